import { readFileSync } from "node:fs";
import { html, raw } from "hono/html";

type Markup = ReturnType<typeof html>;

const style = read("site.css");

/** A plain page of the web site. */
export function page({ title, body, script }: { title: string; body: Markup; script?: string }): Markup {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="data:," />
        <title>${title}</title>
        <style>
          ${raw(style)}
        </style>
        ${script && html`<script type="module" src="/site/${script}"></script>`}
      </head>
      <body>
        <main>
          <h1>${title}</h1>
          ${body}
        </main>
      </body>
    </html>`;
}

export function read(name: string): string {
  return readFileSync(new URL(name, import.meta.url), "utf8");
}

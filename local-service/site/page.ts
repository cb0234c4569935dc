import { readFileSync } from "node:fs";
import { html, raw } from "hono/html";

type Markup = ReturnType<typeof html>;

interface SitePage {
  title: string;
  body: Markup;
  /** Files of this folder, in the order in which they run. They can load modules. */
  scripts?: string[];
  /** Addresses of our scripts, which run after them. */
  ours?: string[];
  /** Addresses of sheets beside the site's own. */
  styles?: string[];
  /** For the scripts: what the page is about. */
  data?: Record<string, string>;
  /** The site's header and footer, where a page shows them. */
  before?: Markup;
  after?: Markup;
}

/** Our settings, and the site's module loader, which finds our modules by their names. */
export const moduleLoader = [
  "/assessment/settings.js",
  "/site/loader.js",
  "/site/require.js",
  "/media/require.config.js",
].map((address) => html`<script src="${address}"></script>`);

/** A plain page of the web site. It runs and shows nothing but what comes from the site itself. */
export function page(given: SitePage): Markup {
  const { title, body, scripts = [], ours = [], styles = [], data = {}, before = "", after = "" } = given;
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta http-equiv="Content-Security-Policy" content="default-src 'self'; img-src * data:" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="data:," />
        <title>${title}</title>
        ${["/site/site.css", ...styles].map((address) => html`<link rel="stylesheet" href="${address}" />`)}
        ${scripts.length > 0 ? moduleLoader : ""}
        ${scripts.map((name) => html`<script type="module" src="/site/${name}"></script>`)}
        ${ours.map((address) => html`<script defer src="${address}"></script>`)}
      </head>
      <body>
        ${before}
        <main ${raw(attributes(data))}>
          <h1>${title}</h1>
          ${body}
        </main>
        ${scripts.length > 0 ? html`<pre id="site-log" role="log"></pre>` : ""}
        ${after}
      </body>
    </html>`;
}

const attributes = (data: Record<string, string>) =>
  Object.entries(data)
    .map(([name, value]) => `data-${name}="${value}"`)
    .join(" ");

export function read(name: string): string {
  return readFileSync(new URL(name, import.meta.url), "utf8");
}

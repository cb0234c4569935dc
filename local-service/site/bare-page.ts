import { html } from "hono/html";
import { moduleLoader } from "./page.ts";

/** A page of the web site that knows our modules by their names alone, and has looks of its own. */
export const barePage = () => html`<!doctype html>
  <html lang="en">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <link rel="icon" href="data:," />
      <title>A bare page</title>
      <link rel="stylesheet" href="/site/bare-page.css" />
      ${moduleLoader}
    </head>
    <body>
      <main><h1>A bare page</h1></main>
    </body>
  </html>`;

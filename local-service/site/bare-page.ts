import { html } from "hono/html";

/** A page of the web site that knows our modules by their names alone, and has looks of its own. */
export const barePage = () => html`<!doctype html>
  <html lang="en">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <link rel="icon" href="data:," />
      <title>A bare page</title>
      <link rel="stylesheet" href="/site/bare-page.css" />
      <script src="/assessment/settings.js"></script>
      <script data-main="/media/require.config" src="/site/require.js"></script>
    </head>
    <body>
      <main><h1>A bare page</h1></main>
    </body>
  </html>`;

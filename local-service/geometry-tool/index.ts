/*
 * Serves a small geometry tool: two pages that differ only in their script, the files these pages
 * load, and a drawn picture of a triangle. `toolPage` writes the shared frame, and the script
 * fills it in the browser. All routes begin with `address`, by which `isGeometryTool` recognises
 * them too.
 */
import { readFileSync } from "node:fs";
import { Hono } from "hono";
import { html } from "hono/html";
import type { ServiceContext } from "../context.ts";

const address = "/assessment/tools/geometry-tool/";

export const isGeometryTool = (path: string): boolean => path.startsWith(address);

/** Stands for the site's geometry tool, with which authors make figures that learners move: here, a triangle. */
export const geometryTool = new Hono<ServiceContext>()
  .get(`${address}author.embed.html`, (context) => context.html(toolPage("author.js")))
  .get(`${address}embed.html`, (context) => context.html(toolPage("embed.js")))
  .get(`${address}picture.svg`, (context) => {
    const { points = "", circle = "0,0,0" } = context.req.query();
    // Both values go into the markup unescaped, so these patterns must admit nothing but digits,
    // commas and the minus sign. A circle's centre may lie outside the picture and be negative;
    // its radius may not. Missing points fail the first pattern.
    if (!/^[\d,]+$/.test(points) || !/^-?\d+,-?\d+,\d+$/.test(circle)) return context.notFound();
    // The default "0,0,0" has radius 0, and SVG draws no such circle.
    const [x, y, radius] = circle.split(",");
    const around = `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="#78908d" stroke-width="4"/>`;
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 500 500">${around}<polygon points="${points}" fill="#e0f2f0" stroke="#0a7570" stroke-width="8"/></svg>`;
    return context.body(picture, 200, { "Content-Type": "image/svg+xml" });
  })
  .get(`${address}:file{(author|embed|triangle)\\.js|tool\\.css}`, (context) => {
    // The route's pattern lets four names through: author.js, embed.js, triangle.js and tool.css.
    // A new file has to be added there. Reading on each request shows edits without a restart.
    const file = context.req.param("file");
    const type = file.endsWith(".css") ? "css" : "javascript";
    const text = readFileSync(new URL(file, import.meta.url), "utf8");
    return context.body(text, 200, { "Content-Type": `text/${type}; charset=utf-8` });
  });

/**
 * The policy blocks inline scripts and styles, so both are loaded by address. A module runs after
 * the page is parsed, when the empty `svg` and `output` are already there.
 */
const toolPage = (script: string) =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta http-equiv="Content-Security-Policy" content="default-src 'self'" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>Triangle</title>
        <link rel="stylesheet" href="${address}tool.css" />
        <script type="module" src="${address}${script}"></script>
      </head>
      <body>
        <svg viewBox="0 0 500 500" role="group" aria-label="Triangle"></svg>
        <output></output>
      </body>
    </html>`;

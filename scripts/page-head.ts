import { readFileSync } from "node:fs";
import { posix } from "node:path";
import postcss from "postcss";
import type { HtmlTagDescriptor, Plugin, Rolldown } from "vite";
import { contentPolicy, readSettings } from "./content-policy.ts";

/** The web site serves these pages at addresses of any depth, so that their files need absolute addresses. */
export const isAtAnyDepth = (page: string) => /^\/?ui\/browse\/(practice\/)?index\.html$/.test(page);

const addressOf = (file: string, page: string) =>
  isAtAnyDepth(page) ? `/assessment/${file}` : posix.relative(posix.dirname(page), `/${file}`);

const meta = (attrs: HtmlTagDescriptor["attrs"]): HtmlTagDescriptor => ({ tag: "meta", attrs });

/** What every page begins with. Its own file names only its title, its style sheets and its scripts. */
export const pageHead: Plugin = {
  name: "page-head",
  transformIndexHtml: (_, { path }) =>
    [
      meta({ charset: "utf-8" }),
      meta({
        "http-equiv": "Content-Security-Policy",
        content: contentPolicy(readSettings("static/settings.js")),
      }),
      meta({ name: "viewport", content: "width=device-width, initial-scale=1, viewport-fit=cover" }),
      { tag: "link", attrs: { rel: "icon", href: addressOf("img/icon.svg", path) } },
      // A script that is waited for would hold up the request for all that follows it.
      { tag: "script", attrs: { defer: true, src: addressOf("settings.js", path) } },
    ].map((tag) => ({ ...tag, injectTo: "head-prepend" as const })),
};

/** Every page shows text at once: in its own typeface from the first picture on. */
export const typefaceFirst: Plugin = {
  name: "typeface-first",
  transformIndexHtml: {
    order: "post",
    handler: (_, { path, bundle = {} }) =>
      Object.keys(bundle)
        .filter((file) => /figtree-latin-wght-normal.*woff2$/.test(file))
        .map((file) => ({
          tag: "link",
          injectTo: "head",
          attrs: {
            rel: "preload",
            as: "font",
            type: "font/woff2",
            crossorigin: true,
            href: addressOf(file, path),
          },
        })),
  },
};

/** Where a page wants the looks of its loader; what else it shows at first is hidden there. */
const firstLook = '<style id="first-look">';

/** Pages with `firstLook` show their loader at once. Their style sheets load meanwhile, for `putSheetsOn`. */
export const loaderFirst: Plugin = {
  name: "loader-first",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(page) {
      if (!page.includes(firstLook)) return page;
      const sheets = / *<link rel="stylesheet" crossorigin[^>]*>\n/g;
      const ahead = (page.match(sheets) ?? [])
        .join("")
        .replaceAll('rel="stylesheet"', 'rel="preload" as="style" data-sheet');
      return (
        page
          .replace(sheets, "")
          .replace(firstLook, () => firstLook + rulesOfLoader())
          // Behind the scripts, they would load last.
          .replace(/ *<script type="module"/, (script) => ahead + script)
      );
    },
  },
};

/** What our sheets say of a page in which only its loader stands. */
function rulesOfLoader(): string {
  const read = (name: string) => readFileSync(`www/styles/${name}.css`, "utf8");
  const tokens = new Map(
    [...read("tokens").matchAll(/(--[\w-]+):\s*([^;]+);/g)].map(([, name = "", value = ""]) => [name, value]),
  );
  const sheet = postcss.parse(["page", "progress", "main"].map(read).join("\n"));
  sheet.each((node) => {
    const isWanted =
      node.type === "rule"
        ? /^(\*|(html|body|p|a)\b|:is\(p\b)|loader|unseen/.test(node.selector)
        : node.type === "atrule" && /breathe|be-seen|reduced-motion/.test(node.params);
    if (!isWanted) node.remove();
  });
  sheet.walkComments((comment) => {
    comment.remove();
  });
  return String(sheet)
    .replace(/var\((--[\w-]+)\)/g, (_, name) => tokens.get(name)!)
    .replace(/\s+/g, " ");
}

/**
 * A page that will soon need another module names it: `<template data-files-of="src/player/player.ts">`. The build
 * puts links to all its files there, and they load from the moment when a script takes them out.
 */
export const filesAhead: Plugin = {
  name: "files-ahead",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler: (page, { path, bundle = {} }) =>
      page.replace(/<template data-files-of="([^"]+)">/g, (opening, modules: string) => {
        const files = new Set(modules.split(" ").flatMap((module) => filesOf(module, bundle)));
        const missing = [...files]
          .map((file) => addressOf(file, path))
          .filter((href) => !page.includes(href));
        return opening + missing.map(linkTo).join("");
      }),
  },
};

const linkTo = (href: string) =>
  `<link ${href.endsWith(".css") ? 'rel="preload" as="style"' : 'rel="modulepreload"'} crossorigin href="${href}">`;

/** The files that load with a module, its style sheets included. */
function filesOf(module: string, bundle: Rolldown.OutputBundle): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === "chunk");
  const first = chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith(`/${module}`));
  if (!first) throw new Error(`No file of the build begins with ${module}`);
  const files = new Set([first.fileName]);
  for (const name of files) {
    const chunk = chunks.find(({ fileName }) => fileName === name);
    for (const file of [...(chunk?.imports ?? []), ...(chunk?.viteMetadata?.importedCss ?? [])])
      files.add(file);
  }
  return [...files];
}

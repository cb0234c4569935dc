import { posix } from "node:path";
import type { HtmlTagDescriptor, Plugin, Rolldown } from "vite";

/** The web site serves these pages at addresses of any depth, so that their files need absolute addresses. */
export const isAtAnyDepth = (page: string) => /^\/?ui\/browse\/(practice\/)?index\.html$/.test(page);

const addressOf = (file: string, page: string) =>
  isAtAnyDepth(page) ? `/assessment/${file}` : posix.relative(posix.dirname(page), `/${file}`);

/** Refuses inline script, so that markup which slipped through the cleaner stays harmless. */
const contentPolicy = [
  "default-src 'self'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "img-src * data: blob:",
  "media-src *",
  "font-src 'self' data:",
  "connect-src *",
  "frame-src *",
  "object-src 'none'",
  "base-uri 'none'",
].join("; ");

const meta = (attrs: HtmlTagDescriptor["attrs"]): HtmlTagDescriptor => ({ tag: "meta", attrs });

/** What every page begins with. Its own file names only its title, its style sheets and its scripts. */
export const pageHead: Plugin = {
  name: "page-head",
  transformIndexHtml: (_, { path }) =>
    [
      meta({ charset: "utf-8" }),
      meta({ "http-equiv": "Content-Security-Policy", content: contentPolicy }),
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

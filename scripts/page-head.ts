import { posix } from "node:path";
import type { HtmlTagDescriptor, Plugin } from "vite";

/** The web site serves these at addresses of any depth, so that the files they name stand at absolute ones. */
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

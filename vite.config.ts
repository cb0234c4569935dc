import { readdirSync } from "node:fs";
import { join, posix, resolve } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { localServicePlugin } from "./local-service/vite-plugin.ts";
import { ofCache, parts } from "./scripts/parts.ts";

const pages = resolve("www");

/** Refuses inline script on every page, so that markup which slipped through the cleaner stays harmless. */
const contentPolicy: Plugin = {
  name: "content-policy",
  transformIndexHtml: () => [
    {
      tag: "meta",
      injectTo: "head-prepend",
      attrs: {
        "http-equiv": "Content-Security-Policy",
        content: [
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
        ].join("; "),
      },
    },
  ],
};

/** The web site serves these at addresses of any depth, so that the files they name stand at absolute ones. */
const isAtAnyDepth = (page: string) => /^\/?ui\/browse\/(practice\/)?index\.html$/.test(page);

/** Every page shows text at once: in its own typeface from the first picture on. */
const typefaceFirst: Plugin = {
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
            href: isAtAnyDepth(path)
              ? `/assessment/${file}`
              : posix.relative(posix.dirname(path), `/${file}`),
          },
        })),
  },
};

/**
 * The cipher library keeps all its modes in one file, and the build each file in one place. The first question
 * needs one mode; the cache, which comes behind it, takes its own from a copy.
 */
const cipherOfCache: Plugin = {
  name: "cipher-of-cache",
  enforce: "pre",
  apply: "build",
  async resolveId(name, importer, options) {
    if (name !== "@noble/ciphers/aes.js" || !importer?.endsWith("/passphrase.ts")) return null;
    const found = await this.resolve(name, importer, { ...options, skipSelf: true });
    return found && { ...found, id: `${found.id}?${ofCache}` };
  },
};

export default defineConfig({
  root: pages,
  base: "./",
  publicDir: resolve("static"),
  plugins: [contentPolicy, typefaceFirst, cipherOfCache, localServicePlugin()],
  server: { host: "127.0.0.1", fs: { allow: [resolve(".")] } },
  experimental: {
    renderBuiltUrl: (file, { hostId, hostType }) =>
      hostType === "html" && isAtAnyDepth(hostId) ? `/assessment/${file}` : { relative: true },
  },
  build: {
    outDir: resolve("dist"),
    emptyOutDir: true,
    target: "es2022",
    rollupOptions: {
      input: readdirSync(pages, { recursive: true, encoding: "utf8" })
        .filter((name) => name.endsWith(".html"))
        .map((name) => join(pages, name)),
      output: { codeSplitting: { groups: parts } },
    },
  },
});

import { readdirSync } from "node:fs";
import { join, resolve } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { localServicePlugin } from "./local-service/vite-plugin.ts";
import { oldestBrowsers } from "./scripts/oldest-browsers.ts";
import { filesAhead, isAtAnyDepth, loaderFirst, pageHead, typefaceFirst } from "./scripts/page-head.ts";
import { ofCache, parts } from "./scripts/parts.ts";

const pages = resolve("www");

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
  plugins: [
    pageHead,
    typefaceFirst,
    filesAhead,
    loaderFirst,
    cipherOfCache,
    localServicePlugin({ allBranches: true }),
  ],
  server: { host: "127.0.0.1", fs: { allow: [resolve(".")] } },
  experimental: {
    renderBuiltUrl: (file, { hostId, hostType }) =>
      hostType === "html" && isAtAnyDepth(hostId) ? `/assessment/${file}` : { relative: true },
  },
  build: {
    outDir: resolve("dist"),
    emptyOutDir: true,
    target: oldestBrowsers,
    // The one file above the usual limit draws rare formulas, and loads with the first of them.
    chunkSizeWarningLimit: 1000,
    rollupOptions: {
      input: readdirSync(pages, { recursive: true, encoding: "utf8" })
        .filter((name) => name.endsWith(".html"))
        .map((name) => join(pages, name)),
      output: { codeSplitting: { groups: parts } },
    },
  },
});

import { readdirSync } from "node:fs";
import { join, resolve } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { localServicePlugin } from "./local-service/vite-plugin.ts";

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

/** What every page loads. */
const core = [
  "lit-html|dompurify|@noble.ciphers",
  "platform.(address|authored-parts|cipher|cleaner|http|layers|markup|math|secrets|settings|storage|shell)",
  "runtime.(ae|config|log|device|encoding|start|address.(add|page|return|addresses)|requests|frame)",
  "src.analytics",
  "assessment.(answers|grading|member|question-instances|requests|tests|stored-scores)",
];
/** What the player's first question waits for; the rest of the player is named, so that it comes later. */
const practice = [
  "src.attempt.(?!adaptive.lesson|encouragement|lab-host|walkthrough.(actions|pictures|view))",
  "src.questions.[a-z-]+\\.ts",
  "src.player.(?!around|(dialogs|ending|gates|leaving|panels).view|panels.videos-view|dialogs.sign|ending.pictures|errors.report|help.(hints|solution|got-it|formulas)|timer.time)",
];
const anyOf = (names: string[]) => new RegExp(names.join("|"));

/** Left alone, the build makes fifty small files of the player, which together compress badly. */
const parts = [
  { name: "preload", test: /preload-helper/, priority: 1 },
  { name: "core", test: anyOf(core) },
  { name: "practice", test: anyOf(practice) },
];

export default defineConfig({
  root: pages,
  base: "./",
  publicDir: resolve("static"),
  plugins: [contentPolicy, localServicePlugin()],
  server: { host: "127.0.0.1", fs: { allow: [resolve(".")] } },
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

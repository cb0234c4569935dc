import { build } from "vite";

await build({ logLevel: "warn" });

// Host pages of the web site load the analytics library as one classic script.
await build({
  configFile: false,
  logLevel: "warn",
  publicDir: false,
  build: {
    outDir: "dist/ui/public/lib/orvexjs",
    target: "es2022",
    rollupOptions: {
      input: "www/ui/public/lib/orvexjs/orvexjs.ts",
      output: { format: "iife", entryFileNames: "orvexjs.js" },
    },
  },
});

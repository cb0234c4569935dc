import { readdirSync } from "node:fs";
import { build } from "vite";
import { ownVariables, withoutVersions } from "./guest.ts";

await build({ logLevel: "warn" });

await buildScript("ui/opening", "ui/opening");

// Host pages load these as one classic script each, with its style sheet beside it.
await buildScript("ui/public/lib/orvexjs/orvexjs", "ui/public/lib/orvexjs/orvexjs");
await buildScript("ui/controllers/calyra", "ui/controllers/calyra");
await buildScript("ui/basicmath/arithmetic-interactive", "ui/basicmath/arithmetic-interactive");
await buildScript("ui/basicmath/arithmetic-interactive", "ui/basicmath/app/math-widget.min");
await buildScript(
  "ui/davidivedar/media/scratchpad/scratchpad",
  "ui/davidivedar/media/scratchpad/dist/scratchpad.min",
);
const siteModules = "ui/davidivedar/media/common/js";
for (const file of readdirSync(`www/${siteModules}`, { recursive: true, encoding: "utf8" })) {
  const [name, ending] = file.split(/\.(?=\w+$)/);
  if (ending === "ts") await buildScript(`${siteModules}/${name}`, `${siteModules}/${name}`);
}
await buildScript("ui/davidivedar/config/practice-app-config", "ui/davidivedar/config/practice-app-config");
await buildScript("ui/browse/collection", "ui/browse/dist/collection");
await buildScript("ui/browse/collection", "ui/davidivedar/collection/dist/collection");

async function buildScript(source: string, address: string): Promise<void> {
  const [, folder, name] = /(.*)\/(.*)/.exec(address)!;
  await build({
    configFile: false,
    logLevel: "warn",
    publicDir: false,
    base: "./",
    plugins: [ownVariables, withoutVersions],
    build: {
      outDir: `dist/${folder}`,
      emptyOutDir: false,
      cssCodeSplit: false,
      target: "es2022",
      rollupOptions: {
        input: `www/${source}.ts`,
        output: {
          format: "iife",
          entryFileNames: `${name}.js`,
          assetFileNames: ({ names }) => (names[0]?.endsWith(".css") ? `${name}.css` : "[name][extname]"),
        },
      },
    },
  });
}

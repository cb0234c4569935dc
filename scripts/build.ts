import { readdirSync } from "node:fs";
import { build, type Plugin } from "vite";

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
await buildScript("ui/browse/collection", "ui/browse/dist/collection");
await buildScript("ui/browse/collection", "ui/davidivedar/collection/dist/collection");

/** A host page has variables of its own, so that ours hold only inside what is ours there. */
function ownVariables(): Plugin {
  const ours = [
    "collection-browser",
    "modality_quick_assign_notification",
    "practice-badge",
    "concept-coversheet",
    "adaptive-walkthrough",
    "choice-dialog",
    "restart-modal",
    "window-page-disable",
    "reveal-modal-bg",
  ];
  return {
    name: "own-variables",
    enforce: "post",
    generateBundle(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== "asset" || !file.fileName.endsWith(".css")) continue;
        const roots = ours.map((name) => `.${name}`).join(",");
        file.source = String(file.source).replaceAll(":root{", `:where(${roots}){`);
      }
    },
  };
}

async function buildScript(source: string, address: string): Promise<void> {
  const [, folder, name] = /(.*)\/(.*)/.exec(address)!;
  await build({
    configFile: false,
    logLevel: "warn",
    publicDir: false,
    base: "./",
    plugins: [ownVariables()],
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

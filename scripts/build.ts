import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { basename } from "node:path";
import { build } from "vite";
import { ownRules, ownStyles, withoutVersions } from "./guest.ts";
import { licenses } from "./licenses.ts";
import { oldestBrowsers } from "./oldest-browsers.ts";

await build({ logLevel: "warn" });

/** Each is one classic script, with its style sheet beside it: pages of others load it by its address. */
const scripts: [source: string, address?: string][] = [
  ["ui/opening"],
  ["ui/public/lib/orvexjs/orvexjs"],
  ["ui/controllers/calyra"],
  ["ui/public/lib/standard-selector/standard-selector"],
  ["ui/basicmath/arithmetic-interactive"],
  ["ui/basicmath/arithmetic-interactive", "ui/basicmath/app/math-widget.min"],
  ["ui/davidivedar/config/practice-app-config"],
  ["ui/davidivedar/media/scratchpad/scratchpad", "ui/davidivedar/media/scratchpad/dist/scratchpad.min"],
  ["ui/browse/collection", "ui/browse/dist/collection"],
  ["ui/browse/collection", "ui/davidivedar/collection/dist/collection"],
  ["ui/davidivedar/media/require.config"],
  ["ui/davidivedar/media/main"],
  ["ui/davidivedar/media/__main"],
  ...siteModules("ui/davidivedar/media/common/js"),
  ...siteModules("ui/davidivedar/media/account/js"),
];
/** Pages know these sheets by addresses of their own; all others lie beside their script. */
const sheets: Record<string, string> = {
  "ui/davidivedar/media/common/js/views/share.via.email.view":
    "ui/davidivedar/media/common/css/share.via.email",
  "ui/davidivedar/media/common/js/views/shareplane.view": "ui/davidivedar/media/common/css/shareplane",
};

await Promise.all(scripts.map(([source, address = source]) => buildScript(source, address)));
nameByContent("ui/opening", "ui/index.html");
writeFileSync("dist/licenses.txt", licenses());

/**
 * Puts a hash of the script's content into its name, as other files have it, so that browsers can keep it from page to
 * page.
 */
function nameByContent(script: string, page: string): void {
  const file = `dist/${script}.js`;
  const hash = createHash("sha256").update(readFileSync(file)).digest("hex").slice(0, 8);
  const address = `assets/${basename(script)}-${hash}.js`;
  renameSync(file, `dist/${address}`);
  const markup = readFileSync(`dist/${page}`, "utf8");
  writeFileSync(`dist/${page}`, markup.replaceAll(`./${basename(script)}.js`, `../${address}`));
}

function siteModules(folder: string): [source: string][] {
  if (!existsSync(`www/${folder}`)) return [];
  const files = readdirSync(`www/${folder}`, { recursive: true, encoding: "utf8" });
  return files.filter((file) => file.endsWith(".ts")).map((file) => [`${folder}/${file.slice(0, -3)}`]);
}

async function buildScript(source: string, address: string): Promise<void> {
  const folder = address.replace(/\/[^/]*$/, "");
  await build({
    configFile: false,
    logLevel: "warn",
    publicDir: false,
    base: "./",
    plugins: [ownStyles, ownRules, withoutVersions],
    build: {
      outDir: "dist",
      emptyOutDir: false,
      cssCodeSplit: false,
      target: oldestBrowsers,
      rollupOptions: {
        input: `www/${source}.ts`,
        output: {
          format: "iife",
          entryFileNames: `${address}.js`,
          assetFileNames: ({ names }) =>
            names[0]?.endsWith(".css") ? `${sheets[address] ?? address}.css` : `${folder}/[name][extname]`,
        },
      },
    },
  });
}

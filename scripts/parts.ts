import { existsSync, readFileSync } from "node:fs";
import { join, resolve } from "node:path";

/** The files and packages that load together with these: all that they import, but for what waits for an `import()`. */
function loadedWith(...files: string[]): Set<string> {
  const found = new Set(files.map((file) => resolve("src", file)));
  for (const file of found) {
    if (!file.endsWith(".ts")) continue;
    const imports = readFileSync(file, "utf8").matchAll(
      /^(?:import|export)\s(?!type\s)(?:[^"';]*\sfrom\s)?\s*"([^"]+)"/gm,
    );
    for (const [, name = ""] of imports) {
      const path = join(file, "..", name);
      if (!name.startsWith(".")) found.add(`/node_modules/${/^(@[^/]+\/)?[^/]+/.exec(name)![0]}/`);
      else if (existsSync(`${path}.ts`)) found.add(`${path}.ts`);
      else if (existsSync(join(path, "index.ts"))) found.add(join(path, "index.ts"));
    }
  }
  return found;
}

const first = loadedWith(
  "shell/start/first.ts",
  "runtime/index-page/start.ts",
  "player/run/first-request.ts",
);
const everyPage = loadedWith("shell/start/rest.ts");
const player = loadedWith("player/player.ts");

/** Marks the copy of a package's file that waits with the cache. */
export const ofCache = "of-cache";

const holds = (files: Set<string>, id: string) =>
  files.has(id) ||
  (!id.endsWith(ofCache) &&
    [...files].some((file) => file.startsWith("/node_modules/") && id.includes(file)));
/** What every page loads, and the player too. */
const isCore = (id: string) => holds(first, id) || (holds(everyPage, id) && holds(player, id));

/**
 * Which modules the build puts into one file. Left alone it makes fifty small files of the player, which together
 * compress badly.
 */
export const parts = [
  { name: "preload", test: /preload-helper/, priority: 1 },
  { name: "core", test: isCore },
  /** What the player's first question waits for. */
  { name: "practice", test: (id: string) => holds(player, id) },
];

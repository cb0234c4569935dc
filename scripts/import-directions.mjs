// Each folder of src/ imports only from itself and from those above it in these lists. What lower code needs
// of higher code, it asks of the page's namespace at the moment of the call. Circles are Biome's to find.
import { readdirSync, readFileSync } from "node:fs";
import { join, relative, resolve, sep } from "node:path";

/** Shared folders, in their order. */
const shared = [
  "platform",
  "runtime",
  "components",
  "assessment",
  "content",
  "analytics",
  "shell",
  "arithmetic",
  "questions",
  "scratchpad",
  "attempt",
  "resources",
  "subjects",
  "checkpoints",
  "sharing",
];
/** Screens, each at addresses of its own. None may import another. */
const screens = ["player", "details", "home", "browse", "summer", "account", "authoring", "site"];
/** What a folder inside a screen can't import, though it lies in that screen or above it. */
const refused = {
  "authoring/rich-text": ["authoring", "questions"],
  "authoring/pickers": ["authoring/rich-text", "authoring/question", "authoring/quiz", "authoring/preview"],
  "authoring/question": ["authoring/quiz", "authoring/preview"],
  "authoring/quiz": ["authoring/question", "authoring/preview"],
  "authoring/preview": ["authoring/question", "authoring/quiz"],
};
/** Folders inside a screen that import nothing else of it than these. */
const openTo = {
  "details/shared": [],
  "details/report": ["details/shared"],
  "details/graph": ["details/shared"],
};
/**
 * The screen whose regions may only import each other's `state.ts`. What touches several regions stands beside their
 * folders.
 */
const regionsOf = "player";
/** Not a region: all regions may import from here. */
const open = "player/page";

const source = resolve("src");
const faults = [];
for (const file of readdirSync(source, { recursive: true }).filter((name) => name.endsWith(".ts"))) {
  const folder = file.split(sep)[0];
  if (![...shared, ...screens].includes(folder)) {
    faults.push(`src/${file}: scripts/import-directions.mjs doesn't say where the folder "${folder}" stands`);
    continue;
  }
  const text = readFileSync(join(source, file), "utf8");
  for (const [, address] of text.matchAll(/\b(?:from|import)\s*\(?\s*["'](\.[^"']*)["']/g)) {
    const target = relative(source, resolve(source, file, "..", address));
    const other = target.split(sep)[0];
    if (other === "..") {
      if (!file.endsWith(".test.ts")) faults.push(`src/${file} imports ${address}, which lies outside src/`);
    } else if (!mayImport(folder, other)) {
      faults.push(`src/${file} imports ${address}: ${folder} can't depend on ${other}`);
    } else {
      const part = partOf(file);
      const closed =
        closedTo(part, target) ?? (file.endsWith(".test.ts") ? undefined : otherRegion(part, target));
      if (closed) faults.push(`src/${file} imports ${address}: ${part} can't depend on ${closed}`);
    }
  }
}
if (faults.length) {
  console.error(faults.join("\n"));
  process.exit(1);
}

function mayImport(folder, other) {
  if (folder === other) return true;
  if (!shared.includes(other)) return false;
  return screens.includes(folder) || shared.indexOf(other) < shared.indexOf(folder);
}

/** Names what `part` may not import if `target` lies in it; undefined if it may. */
function closedTo(part, target) {
  if (isIn(part, target)) return undefined;
  const screen = part.split("/")[0];
  if (openTo[part] && isIn(screen, target) && !openTo[part].some((name) => isIn(name, target)))
    return `the rest of ${screen}`;
  return refused[part]?.find((name) => isIn(name, target));
}

/** The region of the same screen that the target lies in, unless it is that region's state. */
function otherRegion(part, target) {
  const region = partOf(target);
  const isBetween = isIn(regionsOf, part) && !part.endsWith(".ts") && target.split(sep).length > 2;
  if (!isBetween || !isIn(regionsOf, region) || region === part || region === open) return undefined;
  return /^state(\.ts)?$/.test(target.split(sep)[2]) ? undefined : `more of ${region} than its state.ts`;
}

/** The folder that a file stands in, inside the one of src/. */
function partOf(file) {
  return file.split(sep).slice(0, 2).join("/");
}

function isIn(folder, target) {
  return `${target.replaceAll(sep, "/")}/`.startsWith(`${folder}/`);
}

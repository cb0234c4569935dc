// A folder of src/ imports only from itself and from folders above it in this list. What a lower part
// needs of a higher one, it asks of the page's namespace at the moment of the call.
import { readdirSync, readFileSync } from "node:fs";
import { join, relative, resolve, sep } from "node:path";

const order = [
  "platform",
  "runtime",
  "assessment",
  "content",
  "analytics",
  "shell",
  "arithmetic",
  "questions",
  "scratchpad",
  "attempt",
  "resources",
  "player",
  "checkpoints",
  "details",
  "home",
  "browse",
  "summer",
  "account",
  "site",
  "authoring",
];

const source = resolve("src");
const faults = [];
for (const file of readdirSync(source, { recursive: true }).filter((name) => /\.ts$/.test(name))) {
  const folder = file.split(sep)[0];
  const place = order.indexOf(folder);
  if (place < 0) {
    faults.push(`src/${file}: src/ has no folder "${folder}" in the order of scripts/import-directions.mjs`);
    continue;
  }
  const text = readFileSync(join(source, file), "utf8");
  for (const [, address] of text.matchAll(/\b(?:from|import)\s*\(?\s*["'](\.[^"']*)["']/g)) {
    const target = relative(source, resolve(source, file, "..", address));
    const other = target.split(sep)[0];
    if (target.startsWith("..") ? !file.endsWith(".test.ts") : order.indexOf(other) > place) {
      faults.push(
        `src/${file} imports ${address}: ${folder} can't depend on ${target.startsWith("..") ? "what lies outside src/" : other}`,
      );
    }
  }
}
if (faults.length) {
  console.error(faults.join("\n"));
  process.exit(1);
}

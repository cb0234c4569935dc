// An iPhone before iOS 16.4 refuses a whole file for one look-behind in it, and the build can't write it otherwise.
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const { dependencies } = JSON.parse(readFileSync("package.json", "utf8"));
const folders = ["src", "www", ...Object.keys(dependencies).map((name) => join("node_modules", name))];
const faults = folders.flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.(ts|m?js)$/.test(file) && !/\.(test|d)\.ts$/.test(file))
    .map((file) => join(folder, file))
    .filter((file) => /\(\?<[=!]/.test(readFileSync(file, "utf8"))),
);
if (faults.length) {
  console.error(faults.map((file) => `${file} has a look-behind, which iOS 15.4 can't read`).join("\n"));
  process.exit(1);
}

import { existsSync, readdirSync, readFileSync } from "node:fs";

/** Under each installed folder, its package. The project itself stands under "". */
type Packages = Record<string, { license?: string; dev?: boolean }>;

/** The licences of the libraries and typefaces that the pages are built from, which have to go with every copy. */
export function licenses(): string {
  const packages: Packages = JSON.parse(readFileSync("package-lock.json", "utf8")).packages;
  return Object.entries(packages)
    .filter(([folder, { dev }]) => folder && !dev && existsSync(folder))
    .flatMap(([folder, { license }]) => [
      `# ${folder.split("node_modules/").at(-1)} (${license})`,
      ...textsIn(folder),
    ])
    .join("\n\n");
}

const textsIn = (folder: string): string[] =>
  readdirSync(folder)
    .filter((name) => /^(licen[cs]e|notice)/i.test(name))
    .map((name) => readFileSync(`${folder}/${name}`, "utf8"));

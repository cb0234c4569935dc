import { spawnSync } from "node:child_process";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join, resolve } from "node:path";
import { afterAll, expect, test } from "vitest";

const root = mkdtempSync(join(tmpdir(), "directions-"));
afterAll(() => rmSync(root, { recursive: true }));

test("each folder imports from those above it, and authoring keeps its own order", () => {
  const imports: [file: string, address: string, isRefused: boolean][] = [
    ["platform/a.ts", "../runtime/ae", true],
    ["sharing/a.ts", "../checkpoints/state", false],
    ["home/a.ts", "../summer/state", true],
    ["authoring/quiz/a.ts", "../question/state", true],
    ["authoring/quiz/b.ts", "../pickers/standards/state", false],
    ["authoring/question/answers/a.ts", "../../../questions/registry", false],
    ["authoring/preview/a.ts", "../quiz/state", true],
    ["authoring/pickers/a.ts", "../rich-text/editor", true],
    ["authoring/pickers/b.ts", "../leaving", false],
    ["authoring/rich-text/a.ts", "../leaving", true],
    ["authoring/rich-text/b.ts", "../../questions/registry", true],
    ["authoring/rich-text/c.ts", "./schema", false],
    ["authoring/rich-text/d.ts", "../../platform/markup", false],
  ];
  for (const [file, address] of imports) {
    const path = join(root, "src", file);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, `import { a } from "${address}";\n`);
  }
  const { status, stderr } = spawnSync(process.execPath, [resolve("scripts/import-directions.mjs")], {
    cwd: root,
    encoding: "utf8",
  });
  const refused = imports.filter(([, , isRefused]) => isRefused).map(([file]) => `src/${file}`);
  const named = stderr.trim().split("\n");
  expect(named.map((line) => line.split(" ")[0]).sort()).toEqual(refused.sort());
  expect(status).toBe(1);
});

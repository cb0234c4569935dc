import { spawnSync } from "node:child_process";
import { expect, test } from "vitest";

test.each(["SIGTERM", "SIGINT"])("a command fails when %s ends one of its steps, and says so", (signal) => {
  const endStep = `if (process.argv[1].endsWith("build.ts")) process.kill(process.pid, "${signal}");`;
  const { status, stderr } = spawnSync(process.execPath, ["scripts/run.mjs", "build"], {
    env: { ...process.env, NODE_OPTIONS: `--import=data:text/javascript,${encodeURIComponent(endStep)}` },
    encoding: "utf8",
  });
  expect(stderr).toContain(`was ended by ${signal}`);
  expect(status).toBe(1);
});

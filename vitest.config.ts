import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { localServicePlugin } from "./local-service/vite-plugin.ts";
import { findChromium } from "./scripts/chromium.mjs";

/** Tests of functions that know no page run without one. */
const decisions = "src/**/*.pure.test.ts";

export default defineConfig({
  test: {
    // What a page writes to its console shows where a test fails.
    silent: "passed-only",
    browser: { connectTimeout: 180_000 },
    projects: [
      {
        plugins: [localServicePlugin()],
        // All found anew before the first test: a dependency met later, as after a change to the code, would
        // reload the page under a running test.
        optimizeDeps: { entries: ["src/**/*.ts", "www/**/*.ts"], force: true },
        test: {
          name: "pages",
          include: ["src/**/*.test.ts", "www/**/*.test.ts"],
          exclude: [decisions],
          setupFiles: ["tests/setup/page.ts"],
          // Generous, so that a busy machine fails nothing that works.
          testTimeout: 30_000,
          expect: { poll: { timeout: 10_000 } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: "chromium" }],
          },
        },
      },
      { test: { name: "decisions", environment: "node", include: [decisions] } },
      {
        test: {
          name: "service",
          environment: "node",
          include: ["local-service/**/*.test.ts", "scripts/**/*.test.ts"],
          testTimeout: 30_000,
        },
      },
    ],
  },
});

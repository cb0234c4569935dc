import { test as base } from "@playwright/test";
import { type RunningService, startLocalService } from "../local-service/server.ts";

/** Each test has a local service of its own, so that sessions and planned answers never mix. */
export const test = base.extend<{ app: RunningService }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixtures from the pattern
  app: async ({}, use) => {
    const app = await startLocalService();
    await use(app);
    await app.close();
  },
  baseURL: async ({ app }, use) => use(app.address),
});

export { expect } from "@playwright/test";

import { test as base, expect } from "@playwright/test";
import { type RunningService, startLocalService } from "../local-service/server.ts";
import { allowCookies, openAppOnPhone } from "./phone.ts";

interface Setting {
  app: RunningService;
  /** The learner has never practised, so that a walkthrough comes before the first question. */
  isNewcomer: boolean;
  /** At the goal of a practice, a memory boost of three questions is offered. */
  hasMemoryBoost: boolean;
  /** Each subject has a collection that stands for it, as with `npm start`. */
  hasAllBranches: boolean;
}

/** Each test has a local service of its own, so that sessions and planned answers never mix. */
export const test = base.extend<Setting>({
  app: async ({ hasMemoryBoost, hasAllBranches }, use) => {
    const app = await startLocalService({ allBranches: hasAllBranches });
    if (!hasMemoryBoost) {
      const offers = "/assessment/api/get/spacedPractice/prereqs/*";
      app.service.answerNext(offers, { response: {}, times: Number.POSITIVE_INFINITY });
    }
    await use(app);
    await app.close();
    expect(app.phone.missed, "asked of the phone, which hasn't got it").toEqual([]);
  },
  baseURL: async ({ app }, use) => use(app.address),
  isNewcomer: [false, { option: true }],
  hasMemoryBoost: [false, { option: true }],
  hasAllBranches: [false, { option: true }],
  context: async ({ context, app, baseURL, isNewcomer }, use) => {
    context.on("page", (page) => openAppOnPhone(page, app));
    await allowCookies(context, app);
    if (!isNewcomer) {
      await context.addCookies([{ name: "walkthrough", value: "walkthrough", url: baseURL }]);
      await context.addInitScript(() => {
        try {
          const name = "davidive_dar_config";
          const state = JSON.parse(localStorage.getItem(name) ?? "{}");
          localStorage.setItem(name, JSON.stringify({ ...state, walkthrough: "walkthrough" }));
        } catch {
          // Some pages have no storage.
        }
      });
    }
    await use(context);
  },
});

export { expect };

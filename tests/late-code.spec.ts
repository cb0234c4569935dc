import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { answerRightly, question, signIn } from "./learner.ts";

test.use({ hasTouch: true });

/** Loses files as Firefox does: once lost, they stay lost for as long as the page lives. */
async function loseFiles(page: Page, files: RegExp): Promise<{ isLost: boolean }> {
  const fate = { isLost: false, isOver: false };
  page.on("request", (request) => {
    if (request.isNavigationRequest() && fate.isLost) fate.isOver = true;
  });
  await page.route(files, (route) => {
    if (fate.isOver) return route.continue();
    fate.isLost = true;
    return route.abort();
  });
  return fate;
}

test("formulas whose code is lost never show as code, and come with the next question", async ({
  app,
  page,
}) => {
  await signIn(page);
  const fate = await loseFiles(page, /assets\/katex.*\.js/);
  await page.goto("/ui/index.html?test/view/practice/Equivalent-Fractions-practice");
  await expect(question(page).locator("[data-tex-drawn]").first()).toHaveAttribute("aria-busy", "true");
  expect(fate.isLost).toBe(true);
  await expect(page.locator("#questionContainer")).not.toContainText("@$");

  const loaded = page.waitForEvent("load");
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Next" }).tap();
  await loaded;
  await expect(question(page)).toBeVisible();
  expect(app.service.attempts.of("ada").at(-1)!.correctAnswers).toBe(1);
  while (!(await page.locator("#questionContainer .katex").count())) {
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    await expect(question(page)).toBeVisible();
  }
});

test("a page whose formulas can't be had at all loads itself again once, and is practised on", async ({
  app,
  page,
}) => {
  await signIn(page);
  await page.route(/assets\/katex.*\.js/, (route) => route.abort());
  // Late enough for the code to be lost before the first question comes.
  app.service.answerNext("/assessment/api/start/test/*", { delay: 1000, times: Number.POSITIVE_INFINITY });
  let loads = 0;
  page.on("load", () => {
    loads += 1;
  });
  await page.goto("/ui/index.html?test/view/practice/Equivalent-Fractions-practice");
  for (let right = 1; right <= 4; right++) {
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    if (right === 1) await expect.poll(() => loads).toBe(2);
  }
  await expect(question(page)).toBeVisible();
  expect(loads).toBe(2);
});

test("a question whose code was lost comes all the same", async ({ app, page }) => {
  await signIn(page);
  const fate = await loseFiles(page, /assets\/kind.*\.js/);
  await page.goto("/ui/index.html?test/view/practice/States-of-Matter-practice");
  for (let right = 1; right <= 10; right++) {
    const retry = page.getByRole("button", { name: "Retry" });
    await expect(question(page).or(retry)).toBeVisible();
    if (await retry.isVisible()) await retry.tap();
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
  }
  expect(fate.isLost).toBe(true);
});

test("a new build over an open practice takes neither its hints nor its next question, and nobody is asked to leave", async ({
  app,
  page,
}) => {
  await signIn(page);
  await page.goto("/assessment/ui/?test/view/practice/Linear-Equations-practice");
  await expect(question(page)).toBeVisible();
  await page.waitForLoadState("networkidle");
  await loseFiles(page, /assets\//);
  await page.getByRole("button", { name: "Hint", exact: true }).tap();
  await page.getByRole("region", { name: "Hints" }).getByRole("button", { name: "Close" }).tap();

  await answerRightly(page, app);
  // A question whether to leave would be answered with no, and the page would stay.
  const loaded = page.waitForEvent("load");
  await page.getByRole("button", { name: "Next" }).tap();
  await loaded;
  await expect(question(page)).toBeVisible();
  expect(app.service.attempts.of("ada").at(-1)!.correctAnswers).toBe(1);
});

test("help whose code can't be had says so, and opens as soon as it can", async ({ page }) => {
  await signIn(page);
  await page.route(/assets\/actions-/, (route) => route.abort());
  await page.goto("/assessment/ui/?test/view/practice/Linear-Equations-practice");
  const hint = page.getByRole("button", { name: "Hint", exact: true });
  const loaded = page.waitForEvent("load");
  await hint.tap();
  await loaded;
  await hint.tap();
  const message = page.getByRole("alert").filter({ hasText: "Please try again." });
  await expect(message).toBeVisible();
  await page.unroute(/assets\/actions-/);
  await hint.tap();
  await expect(page.getByRole("region", { name: "Hints" })).toBeVisible();
  await expect(message).toBeHidden();
});

import type { Locator, Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answerRightly, signIn } from "./learner.ts";

test.use({ hasTouch: true, isNewcomer: true });

const app = "/ui/index.html?test/view/practice/Linear-Equations-practice";
const web = "/assessment/ui/?test/view/practice/Linear-Equations-practice";
const byFinger = (control: Locator) => control.tap();
const byKeyboard = (control: Locator) => control.press("Enter");

/** Expects the question to be in sight, and covered by nothing. */
async function expectQuestionInSight(page: Page): Promise<void> {
  await expect(page.locator("[data-stem]")).toBeInViewport({ ratio: 1 });
  // Waits until taps are taken again. Before, an unseen shield lies over the page and would count as covering it.
  await expect(page.locator(".holds-taps")).toHaveCount(0);
  const isCovered = await page.locator("[data-stem]").evaluate((stem) => {
    const { left, top, bottom } = stem.getBoundingClientRect();
    // Transparent elements, such as the layer behind a dialog, don't cover anything.
    const seen = (y: number) =>
      document.elementsFromPoint(left + 2, y).find((element) => getComputedStyle(element).opacity !== "0");
    return [top + 2, bottom - 2].some((y) => !stem.contains(seen(y) ?? null));
  });
  expect(isCovered).toBe(false);
}

for (const [width, height, address, press] of [
  [390, 844, app, byFinger],
  [844, 390, app, byFinger],
  [768, 1024, web, byFinger],
  [1280, 800, web, byKeyboard],
] as const) {
  test(`a newcomer is shown around, and finds hints and the solution, at ${width} × ${height}`, async ({
    app,
    page,
  }) => {
    await page.setViewportSize({ width, height });
    await page.emulateMedia({ reducedMotion: "reduce" });
    await signIn(page);
    await page.clock.install();
    await page.goto(address);
    const button = (name: string) => page.getByRole("button", { name, exact: true });

    await press(button("Next slide"));
    await expect(page.getByRole("heading", { name: "ADAPTIVE QUESTIONS" })).toBeInViewport({ ratio: 1 });
    expect(await seriousProblems(page)).toEqual([]);
    await press(button("Start practicing"));

    const question = page.locator('#questionContainer[data-mode="question"]:not(.waits) [data-stem]');
    await expect(question).toBeVisible();
    await page.clock.fastForward(23_000);
    await page.clock.fastForward(1800);
    const offer = page.getByRole("button", { name: /^GET A HINT We have \d hints?/ });
    await expect(offer).toBeInViewport({ ratio: 1 });
    await expectQuestionInSight(page);
    expect(await seriousProblems(page)).toEqual([]);

    await press(offer);
    const hints = page.getByRole("region", { name: "Hints" });
    await expect(hints).toBeInViewport({ ratio: 1 });
    await expectQuestionInSight(page);
    expect(await seriousProblems(page)).toEqual([]);
    // Fails where an answer can't be scrolled out from under the hints.
    for (const answer of await page.locator(".response-row").all()) await answer.tap({ trial: true });
    while (await hints.isVisible()) {
      await press(button("Got It"));
      await page.clock.runFor(700);
    }

    const { prepared } = app.service.questions.find((await question.getAttribute("data-qid"))!)!;
    const [right] = JSON.parse(prepared.rightInput);
    const wrong = prepared.shown.responseObjects!.findIndex(({ optionKey }) => optionKey !== right);
    await press(page.locator(".response").nth(wrong));

    await press(button("Solution"));
    const solution = page.getByRole("region", { name: "Solutions" });
    await expect(solution).toBeInViewport({ ratio: 1 });
    await expectQuestionInSight(page);
    expect(await seriousProblems(page)).toEqual([]);
    await page.keyboard.press("Escape");
    await expect(solution).toBeHidden();
    await press(button("Next"));
    await expect(page.locator("#questionContainer")).toHaveAttribute("data-mode", "question");
    await expect(page.locator("#questionContainer")).toBeFocused();
    // The tip comes once the scratchpad can be opened again.
    const tip = page.getByText("Try scratchpad as a tool.");
    await expect(tip).toBeVisible();
    await answerRightly(page, app);
    await expect(page.locator("#questionContainer")).toHaveAttribute("data-mode", "feedback");
    await expect(tip).toBeHidden();
  });
}

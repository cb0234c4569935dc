import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answer, question, signIn } from "./learner.ts";

test.use({ hasTouch: true });

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const questions = "/assessment/api/render/questionInstance/*";
const answers = "/assessment/api/submit/answer/*";
const starts = "/assessment/api/start/test/*";

const needsHelp = (page: Page) => page.getByRole("dialog", { name: "Need more help?" });
const inDiagnostic = { area: "#dtAttemptModal .quiz-card" };

/** A practice on a concept that builds on one other. */
async function practise(page: Page): Promise<void> {
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/Slope-of-a-Line-practice");
}

test("whoever is stuck finds out what is missing, looks at it, and goes on", async ({ app, page }) => {
  await practise(page);
  for (let mistakes = 1; mistakes <= 4; mistakes++) {
    await answer(page, app, { wrongly: true });
    if (mistakes < 4) await button(page, "Next").tap();
  }
  await expect(needsHelp(page)).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  await page.keyboard.press("Shift+Tab");
  expect(await needsHelp(page).locator(":focus").count()).toBe(1);
  const before = app.service.receivedAt(questions).length - 1;

  // The next question is lost on its way, and with it the answer.
  app.service.answerNext(questions, { drop: true, times: 2 });
  await answer(page, app, inDiagnostic);
  await expect(needsHelp(page).getByText("You are currently offline!")).toBeVisible();
  await expect(async () => {
    await button(page, "Retry").last().tap({ timeout: 1000 });
    await expect(button(page, "Next")).toBeVisible({ timeout: 1000 });
  }).toPass();
  await button(page, "Next").tap();
  await answer(page, app, { ...inDiagnostic, wrongly: true });
  await button(page, "View Recommendations").tap();
  const asked = app.service.receivedAt(questions).slice(before);
  expect(asked[0]!.form).not.toHaveProperty("evalResultEnc");
  for (const { form, path } of asked.slice(1)) {
    expect(form).toHaveProperty("evalResultEnc");
    expect(path).toMatch(/\/2\/\w+$/);
  }
  expect(app.service.receivedAt(answers).map(({ form }) => form)).toMatchObject([
    { sequence: "2", submitLastAnswer: "true", practiceType: "'diagnostic practice" },
  ]);

  await button(page, "Complete 1 to resume practice").tap();
  expect(await seriousProblems(page)).toEqual([]);
  // On the web, the resource opens beside the practice.
  await page.evaluate(() => {
    const tile = document.createElement("div");
    tile.setAttribute("data-artifact", "1");
    tile.setAttribute("data-conceptId", "MAT.ALG.130");
    ae.views.diagnosticTest!.recommendationDoneCallback({ elem: tile });
  });
  await button(page, "Return to Practice").tap();
  await expect(question(page)).toBeVisible();
  expect(app.service.receivedAt("/assessment/api/mark/diagnostic/report/*")).toHaveLength(1);
  expect(app.service.receivedAt(questions).at(-1)!.form).toMatchObject({ resumeActivity: "true" });
  expect(app.service.receivedAt("/quorvi/*")).toEqual([]);
});

test("a learner who wants no help is asked once, and then left in peace", async ({ app, page }) => {
  // Even before the first question: the practice then begins after all.
  app.service.answerNext(starts, { status: 14054 });
  await practise(page);
  await button(page, "I don't want any help").tap();
  await button(page, "Are you sure about that?").tap();
  await expect(question(page)).toBeVisible();
  await expect(needsHelp(page)).toBeHidden();
  expect(app.service.receivedAt(starts)).toHaveLength(3);
  expect(app.service.receivedAt(answers)).toEqual([]);
  expect(app.service.receivedAt("/assessment/api/submit/test/*")).toEqual([]);
  const actions = () =>
    app.service
      .receivedAt("/orvex/record/event")
      .filter(({ form }) => form.eventType === "VDQ_USER_ACTION")
      .map(({ form }) => JSON.parse(form.payload!).desc);
  await expect.poll(actions).toEqual(["skip_diagnostic"]);
});

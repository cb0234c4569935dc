import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { answerRightly, question, signIn } from "./learner.ts";
import { holdRequests } from "./network.ts";

// Lets the browser keep pages that are left, and show them again as they were. Playwright switches that off.
test.use({
  hasTouch: true,
  launchOptions: async ({ launchOptions }, use) =>
    use({ ...launchOptions, ignoreDefaultArgs: ["--disable-back-forward-cache"] }),
});

/** The picture of a score with which a report opens stays hidden in its page for a moment. */
const shownScores = (page: Page) => page.locator(".score > .percent").filter({ visible: true });

/**
 * Presses the browser's Back or Forward, until another page is there. `goBack` fails when the browser drops a page that it
 * had kept and loads it anew, or when a page sends its visitor on at once.
 */
async function step(page: Page, by: -1 | 1): Promise<void> {
  const arrival = page.waitForEvent("framenavigated", (frame) => frame === page.mainFrame());
  // Not at once: the page may go while it still owes its answer.
  await page.evaluate((by) => void setTimeout(() => history.go(by)), by);
  await arrival;
}

test("whoever goes back finds neither the logo, nor the sign-in, nor the last member", async ({ page }) => {
  await page.goto("/assessment/ui/error.html");
  await page.goto("/");
  await page.getByRole("link", { name: "Sign In" }).click();
  await page.getByLabel("Username or Email").fill("ada");
  await page.getByRole("textbox", { name: "Password" }).fill("fractions");
  await page.keyboard.press("Enter");
  const home = page.getByRole("heading", { name: "Hello, Ada!" });
  await expect(home).toBeVisible();

  await step(page, -1);
  await expect(page).toHaveURL(/error\.html$/);
  await step(page, 1);
  await expect(home).toBeVisible();

  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("button", { name: "Sign Out" }).click();
  await page.waitForURL("**/login.html");
  await step(page, -1);
  await expect(page.getByRole("link", { name: "Sign In" })).toBeVisible();
  await expect(home).toBeHidden();
});

test("whoever goes back to a collection at home finds what was practised meanwhile", async ({
  app,
  page,
}) => {
  await signIn(page);
  await page.goto("/assessment/ui/davidivedar/index.html");
  await page.getByRole("button", { name: "Math", exact: true }).tap();
  await page.getByRole("button", { name: "Geometry" }).tap();
  await page.getByRole("button", { name: "Triangles" }).tap();
  const concept = page.getByRole("listitem").filter({ hasText: "Area of Triangles" });
  await concept.getByRole("link").tap();
  await page.getByRole("button", { name: "Start practicing" }).waitFor();
  const pointsAndAwards = { "MAT.GEO.110": { correctAnswers: 7, goal: 10 } };
  app.service.answerNext("/assessment/api/get/info/pointsAndAwards/concepts/my", {
    response: { pointsAndAwards },
  });
  await step(page, -1);
  await expect(concept).toContainText("70%");
});

test("going back to a practice doesn't show it to another member", async ({ page }) => {
  await signIn(page);
  await page.goto("/assessment/ui/?test/view/practice/MAT.ALG.130/Linear-Equations-practice");
  const question = page.locator("#questionContainer [data-qid]");
  await expect(question).not.toBeEmpty();
  const first = await question.getAttribute("data-qid");
  await page.goto("/assessment/ui/error.html");
  await signIn(page, "ben");
  await step(page, -1);
  await expect(question).not.toBeEmpty();
  await expect(question).not.toHaveAttribute("data-qid", first!);
});

test("the score with which a report opens is only for the learner who has reached it", async ({
  app,
  page,
}) => {
  await signIn(page);
  await page.goto("/ui/index.html?test/view/quiz/Lines-and-Slopes/ben");
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Done", exact: true }).tap();
  await page.getByRole("button", { name: "Yes", exact: true }).tap();
  await expect(page.getByText("1 of 10 right")).toBeVisible();

  await signIn(page, "dora");
  await page.reload();
  await expect(page.getByText("This isn't your report")).toBeVisible();
  await expect(page.getByText("1 of 10 right")).toBeHidden();
  await page.getByRole("button", { name: "Go back" }).tap();
  await expect(page.getByRole("heading", { name: "Hello, Dora!" })).toBeVisible();
});

test("whoever practises on and goes back to the report finds the new score alone", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/assessment/ui/?test/view/practice/Linear-Equations-practice");
  const scores = shownScores(page);
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Submit", exact: true }).tap();
  await expect(scores).toHaveText("10%");
  await page.getByRole("button", { name: "Keep practicing" }).tap();
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Next", exact: true }).tap();
  await question(page).waitFor();
  await step(page, -1);
  await expect(scores).toHaveText("20%");

  const sendReport = await holdRequests(page, "**/get/detail/testScore/*");
  await page.reload();
  await expect(scores).toHaveCount(0);
  sendReport();
  await expect(scores).toHaveText("20%");
});

for (const place of ["/ui/index.html", "/assessment/ui/"])
  test(`from ${place}, one step back from a report leads past pages that would show it again`, async ({
    app,
    page,
  }) => {
    await signIn(page);
    await page.goto(place.replace(/[^/]*$/, "error.html"));
    await page.goto(`${place}?test/detail/practice/Linear-Equations-practice&isPageView=true`);
    await page.locator(".takePractice").tap();
    const scores = shownScores(page);
    const done = page.getByRole("button", { name: /^(Submit|Done)$/ });
    await answerRightly(page, app);
    await done.tap();
    await expect(scores).toHaveText("10%");
    await page.getByRole("button", { name: "Keep practicing" }).tap();
    await answerRightly(page, app);
    await done.tap();
    await expect(scores).toHaveText("20%");
    // The player shows the score first, until the report's page is there.
    await expect(page.getByRole("button", { name: "Keep practicing" })).toBeVisible();

    await step(page, -1);
    await expect(page).toHaveURL(/error\.html$/);
    await step(page, 1);
    await expect(scores).toHaveText("20%");
    await expect(page).toHaveURL(/isPageView=true$/);
  });

/** Has the browser load pages anew after Back, as a phone does that is short of memory. */
const forgetPages = (page: Page) => page.addInitScript(() => addEventListener("unload", () => {}));

for (const [how, prepare] of [
  ["kept", async () => {}],
  ["forgotten", forgetPages],
] as const)
  test(`one step back from a practice's report leads to where it was found, with pages ${how}`, async ({
    app,
    page,
  }) => {
    await prepare(page);
    await signIn(page);
    await page.goto("/assessment/ui/browse/practice/algebra/?topic=MAT.ALG.200");
    await page.getByRole("link", { name: "Slope of a Line", exact: true }).tap();
    await page.locator(".takePractice").tap();
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Submit", exact: true }).tap();
    await expect(page.getByRole("button", { name: "Keep practicing" })).toBeVisible();
    await step(page, -1);
    await expect(page).toHaveURL(/^[^?]*browse/);
  });

test("whoever goes back from a quiz's report can open it again", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/assessment/ui/error.html");
  await page.goto("/assessment/ui/?test/detail/quiz/Lines-and-Slopes/ben&isPageView=true");
  await page.locator(".takePractice").tap();
  await answerRightly(page, app);
  await page.getByRole("button", { name: "Submit", exact: true }).tap();
  await page.getByRole("button", { name: "Yes", exact: true }).tap();
  await expect(page.getByRole("button", { name: "Try Again" })).toBeVisible();
  await step(page, -1);
  await page.locator(".try-container").tap();
  await page.getByRole("button", { name: "view details" }).tap();
  await expect(page.getByText("1 of 10 right")).toBeVisible();
  await expect(page.getByRole("button", { name: "Try Again" })).toBeVisible();
  await expect(page).toHaveURL(/scoreOffset=1/);
});

test("a report that is still open turns in nothing for the next member, and isn't theirs after Back", async ({
  app,
  page,
}) => {
  await signIn(page, "dora");
  const { service } = app;
  const practice = service.tests.find("practice/Pythagorean-Theorem-practice")!;
  const [attempt] = service.attempts.of("dora", practice);
  await page.goto(
    `/assessment/ui/?test/detail/practice/${practice.id}&testScoreID=${attempt!.id}&isPageView=true`,
  );
  const turnIn = page.getByRole("button", { name: "Turn In", exact: true });
  await expect(turnIn).toBeVisible();
  await signIn(page);
  await turnIn.tap();
  await expect(page.getByText("This isn't your report")).toBeVisible();
  expect(service.receivedAt("/vbd/update/my/assignment/status")).toEqual([]);

  await signIn(page, "dora");
  await page.reload();
  await expect(turnIn).toBeVisible();
  await page.goto("/assessment/ui/error.html");
  await signIn(page);
  await step(page, -1);
  await expect(page.getByText("This isn't your report")).toBeVisible();
});

test("whoever goes back to a quiz finds the question that they wrote for it, until they remove its set", async ({
  page,
}) => {
  await signIn(page, "ben");
  await page.goto("/editor/test/quiz/MAT.ALG.210/Lines-and-Slopes/user%3Aben");
  const builder = page.frameLocator("#assessmentFrame");
  const writeQuestion = async (words: string) => {
    await builder.getByRole("button", { name: "Edit the questions about Slope of a Line" }).tap();
    await builder.getByRole("button", { name: "Add Question" }).tap();
    await page.getByLabel("Question Type").selectOption("True/False");
    await page.getByRole("textbox", { name: "Question", exact: true }).fill(words);
    await page.getByRole("button", { name: "Submit" }).tap();
  };
  const save = async (words: string) => {
    const written = builder.locator(".question", { hasText: words });
    await expect(written.getByRole("checkbox")).toBeChecked();
    await builder.getByRole("button", { name: "Save" }).first().tap();
    await expect(builder.getByLabel("Title")).toBeVisible();
  };
  await writeQuestion("Is a wall steep?");
  await page.getByRole("button", { name: "Close" }).tap();
  await step(page, -1);
  await save("Is a wall steep?");
  // The page that has led on to the question opens again, too.
  await step(page, -1);

  await writeQuestion("Is a floor steep?");
  await page.getByRole("button", { name: "Done" }).tap();
  await save("Is a floor steep?");
  await builder.getByRole("button", { name: "Remove Slope of a Line" }).tap();
  await builder.getByRole("button", { name: "Update" }).tap();
  await expect(builder.getByText("Quiz updated successfully")).toBeVisible();
  await step(page, -1);
  await page.getByRole("textbox", { name: "Question", exact: true }).waitFor();
  await step(page, -1);
  await expect(builder.locator(".set")).toHaveText([/Slope-Intercept Form/]);
});

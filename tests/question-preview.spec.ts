import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test.use({ hasTouch: true, viewport: { width: 390, height: 844 } });

const preview = "/assessment/ui/views/question.preview.quorvi.html?qIID=abc";

test("a class reads a question with its hints, and talks about it", async ({ page }) => {
  await signIn(page, "ada");
  await page.goto("/my/groups/discussion/");
  const frame = page.frameLocator("#assessmentFrame");
  await expect(frame.locator(".response-row")).toHaveCount(4);
  await expect(frame.getByRole("heading", { name: "Discussion" })).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);

  await frame.getByRole("button", { name: "Hint", exact: true }).tap();
  const gotIt = frame.getByRole("button", { name: "Got It" });
  await gotIt.tap();
  await gotIt.tap();
  await expect(frame.getByRole("button", { name: "Hint 2" })).toHaveAttribute("aria-current", "true");
  await expect(frame.getByRole("button", { name: "Next hint" })).toBeHidden();
});

test("blanks are fields to try out, nothing an author wrote runs, and no discussion is missed", async ({
  app,
  page,
}) => {
  await signIn(page, "ada");
  app.service.answerNext("/quorvi/ui/vendor/loader", { httpStatus: 404 });
  app.service.answerNext("/assessment/api/render/questionInstance", { status: 1 });
  await page.goto(preview);
  await expect(page.getByText("Unable to load question. Try after some time")).toBeVisible();

  const stem = `<p>A <img src="x" onerror="document.title='run'"> has @@ANS_SEQ@@ legs.</p>`;
  app.service.answerNext("/assessment/api/render/questionInstance", {
    response: {
      _id: "abc",
      questionTypeName: "fill-in-the-blanks",
      stem: { displayText: stem },
      hints: ["Count"],
    },
  });
  await page.getByRole("button", { name: "Try again" }).tap();
  await page.getByRole("textbox").fill("four");
  await page.getByRole("button", { name: "Hint" }).tap();
  await expect(page.getByText("Count")).toBeVisible();
  await expect(page.getByRole("textbox")).toHaveValue("four");
  await expect(page).toHaveTitle("Question Preview");
});

test("the page for one question gives its place to the player", async ({ app, page }) => {
  await signIn(page, "ben");
  await page.goto("/my/tests/");
  const id = app.service.tests.find("quiz/Lines-and-Slopes/ben")!.questions[0]!.id;
  await page.goto(`/assessment/ui/views/question.preview.new.html?${id}`);
  await expect(page.locator("[data-stem]")).not.toBeEmpty();
  expect(page.url()).toContain(`/assessment/ui/?test/view/question/${id}`);
  await page.goBack();
  await expect(page).toHaveURL(/\/my\/tests\/$/);
});

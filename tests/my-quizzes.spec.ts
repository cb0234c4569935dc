import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test.use({ hasTouch: true, viewport: { width: 390, height: 844 } });

const list = "/vbd/get/mylib/info/*";

test("a teacher finds their quizzes again, shares one and goes on with another", async ({ page }) => {
  await signIn(page, "ben");
  await page.goto("/my/tests/");
  const frame = page.frameLocator("#assessmentFrame");
  const cards = frame.locator(".tests > li");
  await expect(cards).toHaveCount(12);
  await expect(cards.first()).toContainText("Monday Warm-Up");

  await frame.getByRole("button", { name: "Share Rocks on the Move" }).tap();
  const opened = page.context().waitForEvent("page");
  await frame.getByRole("button", { name: "Facebook" }).tap();
  expect((await opened).url()).toContain("/asmtquiz/user%3Aben/Rocks-on-the-Move/");

  await frame.getByRole("button", { name: "Page 2" }).tap();
  await expect(cards).toHaveCount(1);
  await frame.getByRole("button", { name: "Edit Lines and Slopes" }).tap();
  await expect(frame.getByLabel("Title")).toHaveValue("Lines and Slopes");
});

test("of two pages asked for the last one stays, and a lost one can be asked for again", async ({
  app,
  page,
}) => {
  await signIn(page, "ben");
  await page.goto("/assessment/ui/views/test.home.html");
  await expect(page.locator(".tests > li")).toHaveCount(12);
  expect(await seriousProblems(page)).toEqual([]);
  app.service.answerNext(list, { delay: 500 });
  const late = page.waitForResponse(/pageNum=2/);
  await page.getByRole("button", { name: "Page 2" }).tap();
  await page.getByRole("button", { name: "Page 1" }).tap();
  await late;
  await expect(page.getByRole("heading", { name: "Monday Warm-Up" })).toBeVisible();

  app.service.answerNext(list, { drop: true });
  await page.getByRole("button", { name: "Next page" }).tap();
  await page.getByRole("button", { name: "Try again" }).tap();
  await expect(page.getByRole("heading", { name: "Lines and Slopes" })).toBeVisible();
});

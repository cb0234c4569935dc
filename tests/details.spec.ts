import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { question, signIn } from "./learner.ts";

test.use({ hasTouch: true });

const practice = "test/detail/practice/algebra/linear-equations-practice&isPageView=true";
const quiz = "test/detail/quiz/Lines-and-Slopes/ben&isPageView=true";
const start = (page: Page) => page.locator(".takePractice");
const testInfo = "/assessment/api/get/info/test/*";

/** Changes what the service tells of the test. */
const retell = (page: Page, change: object) =>
  page.route("**/get/info/test/**", async (route) => {
    const reply = await (await route.fetch()).json();
    Object.assign(reply.response.test, change);
    await route.fulfill({ json: reply });
  });

test("a practice says what it asks for, and one tap leads to its first question and back", async ({
  page,
}) => {
  await signIn(page);
  // An adaptive practice takes its questions from a pool, and need not count them.
  await retell(page, { availableQuestionsCount: 6, questionsCount: undefined, eta: 750 });
  await page.goto(`/ui/index.html?${practice}`);
  await expect(page.getByText("Get 6 correct answers to complete your practice goal")).toBeVisible();
  await expect(page.getByText("12 mins")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Prepare before you practice" })).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);

  await start(page).tap();
  await expect(page.getByText("Linear Equations")).toBeVisible();
  await question(page).waitFor();
  await page.goBack();
  await expect(start(page)).toBeVisible();
});

test("whoever has few tries left is asked before one is used", async ({ app, page }) => {
  await signIn(page);
  const tries = { attemptsCount: 2, policies: [{ name: "noofattempts", value: 5 }] };
  await retell(page, tries);
  await page.goto(`/ui/index.html?${quiz}`);
  await start(page).tap();
  await expect(page.getByText("There are only 3 more attempts remaining for you.")).toBeVisible();
  await page.getByRole("button", { name: "Later" }).tap();
  expect(app.service.receivedAt("/assessment/api/start/test/*")).toEqual([]);

  await retell(page, { ...tries, attemptsCount: 1 });
  await page.reload();
  await start(page).tap();
  await question(page).waitFor();
});

test("of twelve attempts at a quiz the last five are seen, and each opens", async ({ page }) => {
  await signIn(page, "dora");
  await page.goto(`/ui/index.html?${quiz}`);
  const points = page.locator(".try-container");
  await expect(points).toHaveCount(5);
  await points.first().tap();
  await page.getByRole("button", { name: "view details" }).first().tap();
  await expect(page).toHaveURL(/test\/detail\/quiz\/\w+&scoreOffset=5&/);

  await page.goto(`/ui/index.html?${quiz}&attemptPage=true`);
  await expect(page.getByText("TRY #12")).toBeVisible();

  // Who has none yet is offered the first.
  await signIn(page, "ada");
  await page.goto(`/ui/index.html?${quiz}&assignmentId=501`);
  await expect(page.getByRole("button", { name: "Start", exact: true })).toBeVisible();
});

test("a quiz that is opened by its id can be printed, and turned in to a partner's app", async ({
  app,
  page,
}) => {
  const id = app.service.tests.find("quiz/Lines-and-Slopes/ben")!.id;
  await signIn(page, "dora");
  await page.goto(`/assessment/ui/?test/detail/quiz/${id}&isPageView=true`);
  await page.getByRole("button", { name: "Download worksheet" }).tap();
  await page.getByRole("button", { name: "PDF" }).tap();
  await expect(page.getByText("Your worksheet is being generated.")).toBeVisible();

  const launch = "context=partnerAppMaths&appID=maths-app&launch_key=sample-launch";
  await page.goto(`/assessment/ui/?test/detail/quiz/${id}&${launch}`);
  await expect(page.getByText("TURN IN YOUR SCORE")).toBeVisible();
});

test("framed, a teacher looks and a learner starts", async ({ page }) => {
  const framed = `/exercise/?frame=${encodeURIComponent(`/assessment/ui/?${practice}`)}`;
  const frame = page.frameLocator("#assessmentFrame");
  await signIn(page);
  await page.goto(framed);
  await expect(frame.getByRole("button", { name: "Start practicing" })).toBeVisible();
  await signIn(page, "ben");
  await page.reload();
  await expect(frame.getByRole("button", { name: "Preview" })).toBeVisible();
});

for (const [what, answer, said] of [
  ["lost", { drop: true }, "lost network connection"],
  ["troubled", { httpStatus: 500 }, "Something went wrong on our side"],
] as const) {
  test(`where the service is ${what}, the page says so and can be asked again`, async ({ app, page }) => {
    app.service.answerNext(testInfo, answer);
    await page.goto(`/ui/index.html?${practice}`);
    await expect(page.getByText(said)).toBeVisible();
    await page.getByRole("button", { name: "Try again" }).tap();
    await expect(start(page)).toBeVisible();
  });
}

test("a guest sees the practice, and signs in for the report of an attempt", async ({ page }) => {
  await page.goto(`/assessment/ui/?${practice}`);
  await expect(start(page)).toBeVisible();
  await page.getByRole("button", { name: "Download worksheet" }).tap();
  await expect(page.getByText("Sign in or join Zembra to practice")).toBeVisible();

  await page.goto(`/assessment/ui/?${practice}&testScoreID=597a64e76f976708d5cf7ff6`);
  await expect(page).toHaveURL(/\/auth\/signin\?returnTo=http.*testScoreID/);
});

test("a concept that is tapped stands there by name before its page's scripts", async ({ page }) => {
  await signIn(page);
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto("/assessment/ui/browse/practice/algebra/");
  const concept = page.getByRole("link", { name: "Linear Equations", exact: true });
  await expect(concept).toBeVisible();
  await page.route(/assets\/(?!opening)[^/]*\.js/, () => {});
  await concept.tap({ noWaitAfter: true });
  await expect(page.getByRole("heading", { name: "Linear Equations" })).toBeVisible();
  await expect(page).toHaveURL(/test\/detail/);
});

test.describe("in a phone's browser", () => {
  test.use({ userAgent: "Mozilla/5.0 (iPhone; CPU iPhone OS 15_4 like Mac OS X) Safari/604.1" });

  test("whoever closes the offer of the app on one page has closed it on all", async ({ page }) => {
    const offer = page.getByRole("complementary", { name: "Get the app" });
    await page.goto("/assessment/ui/browse/practice/");
    await expect(offer).toBeVisible();
    await page.goto("/assessment/ui/?test/detail/practice/Linear-Equations-practice&isPageView=true");
    await offer.getByRole("button", { name: "Close" }).tap();
    await expect(offer).toBeHidden();
    await page.goto("/assessment/ui/browse/practice/");
    await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
    await expect(offer).toBeHidden();
  });
});

test("a guest whom the site takes for a member isn't sent to and fro", async ({ app, page }) => {
  const signedOut = { status: 11009, response: {} };
  for (const path of ["/assessment/api/get/info/my", "/assessment/api/get/info/test/*"])
    app.service.answerNext(path, { ...signedOut, times: Number.POSITIVE_INFINITY });
  await page.route(/\/auth\/signin\?/, (route) => {
    const back = new URL(route.request().url()).searchParams.get("returnTo")!;
    const next = /next=(.*)$/.exec(back)?.[1];
    const target = JSON.stringify(next ? decodeURIComponent(next) : back);
    return route.fulfill({ contentType: "text/html", body: `<script>location.replace(${target})</script>` });
  });
  await page.goto("/assessment/ui/?test/detail/practice/Linear-Equations-practice");
  await expect(page.getByText("Please login to start practice")).toBeVisible();
  await page.goto("/assessment/ui/views/test.builder.html?create");
  await expect(page.getByRole("button", { name: "Try again" })).toBeVisible();
});

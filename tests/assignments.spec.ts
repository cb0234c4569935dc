import type { Page } from "@playwright/test";
import type { Assignment } from "../local-service/samples/assignments.ts";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answerRightly, question, signIn } from "./learner.ts";
import { holdRequests } from "./network.ts";

test.use({ hasTouch: true });
test.beforeEach(({ page }) => signIn(page));

const home = "/ui/davidivedar/index.html";
const screen = `${home}?referrer=myAssignmentPage`;
const lists = "/vbd/get/my/assignments";

const entries = (page: Page) => page.locator("[data-assignment]");
const title = (page: Page) => page.getByRole("heading", { level: 1 });
const tab = (page: Page, name: RegExp) => page.getByRole("tab", { name });
const back = (page: Page) => page.getByRole("button", { name: "Back" });

/** What the browser tells the page when the app was in the background. */
const comeToFront = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event("visibilitychange")));

/** An assignment with one practice, done or not. */
const given = (id: number, done = false): Assignment => ({
  id,
  name: `assignment ${id}`,
  group: "Year 9 maths",
  learner: "ada",
  parts: [
    {
      encodedID: "MAT.ALG.110",
      name: "One-Step Equations",
      handle: "One-Step-Equations",
      collectionHandle: "ready-for-algebra",
      collectionCreatorID: 3,
      conceptCollectionHandle: "ready-for-algebra-::-one-step-equations",
      type: "domain",
      zembraModalityCount: { asmtpractice: 1 },
      ...(done && { turnedIn: { score: 100, at: "2026-01-01T10:00:00" } }),
    },
  ],
});
const many = (count: number, first = 1, done = false) =>
  Array.from({ length: count }, (_, place) => given(first + place, done));

test("a part is practised and turned in, and the learner comes back to the same place with new progress", async ({
  app,
  page,
}) => {
  app.service.assignments.replace(many(3));
  await page.goto(home);
  await page.getByRole("button", { name: "Menu" }).tap();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /My Assignments/ })
    .tap();
  await entries(page).nth(1).tap();
  await expect(title(page)).toHaveText("Assignment 2");
  expect(await seriousProblems(page)).toEqual([]);

  await page.getByRole("button", { name: "Start Assignment" }).tap();
  await expect(page).toHaveURL(/&ep=\S+index\.html\?assignmentId=2&referrer=myAssignmentPage$/);
  await page.getByRole("button", { name: "Start practicing" }).tap();
  for (let right = 1; right <= 5; right++) {
    await expect(question(page)).toBeVisible();
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
  }
  const [start] = app.service.receivedAt("/assessment/api/start/test/*");
  expect(start?.form).toMatchObject({ collectionHandle: "ready-for-algebra" });

  await page.getByRole("button", { name: "Turn In", exact: true }).tap();
  await page.getByRole("button", { name: "Continue" }).tap();
  await expect(page.getByText("You successfully completed this assignment")).toBeVisible();
  await back(page).tap();
  await expect(title(page)).toHaveText("Assignment 2");
  await expect(page.getByText("1/1")).toBeVisible();
  await back(page).tap();
  await expect(tab(page, /^COMPLETE/)).toHaveAttribute("aria-selected", "true");
});

test("on a report, the late notice to turn in doesn't move the buttons under a finger", async ({ page }) => {
  const tellOfAssignment = await holdRequests(page, "**/vbd/get/my/*/groups*");
  const again = page.getByRole("button", { name: "Keep practicing" });
  const turnIn = page.getByRole("button", { name: "Turn In", exact: true });
  await signIn(page, "dora");
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(`${home}?assignmentId=601&referrer=myAssignmentPage`);
  await page.getByRole("button", { name: "Start Assignment" }).tap();
  await again.waitFor();
  const place = await again.boundingBox();
  tellOfAssignment();
  // A trial waits until the notice has unfolded.
  await turnIn.tap({ trial: true });
  expect(await again.boundingBox()).toEqual(place);
});

test("a long list goes on as it is scrolled, and ends", async ({ app, page }) => {
  app.service.assignments.replace([...many(25), ...many(12, 101, true)]);
  const pagesAsked = () =>
    app.service.receivedAt(lists).map(({ query }) => `${query.filters?.slice(6, 9)} ${query.pageNum}`);
  await page.goto(screen);
  await expect(async () => {
    await entries(page).last().scrollIntoViewIfNeeded();
    await expect(entries(page)).toHaveCount(25, { timeout: 500 });
  }).toPass();
  await entries(page).last().scrollIntoViewIfNeeded();
  await tab(page, /^COMPLETE/).tap();
  await expect(entries(page)).toHaveCount(10);
  await entries(page).last().scrollIntoViewIfNeeded();
  await page.getByRole("button", { name: "Load more" }).tap();
  await expect(entries(page)).toHaveCount(12);
  expect(pagesAsked().sort()).toEqual(["com 1", "com 2", "upc 1", "upc 2", "upc 3"]);
});

test("whoever goes back while a practice is looked up is free to open another", async ({ app, page }) => {
  app.service.assignments.replace(many(2));
  await page.goto(screen);
  const release = await holdRequests(page, "**/get/info/test/practice/encodedid/**");
  await entries(page).first().tap();
  const start = page.getByRole("button", { name: "Start Assignment" });
  await start.tap();
  await back(page).tap();
  await entries(page).nth(1).tap();
  const answered = page.waitForResponse(/practice\/encodedid/);
  release();
  await answered;
  await start.tap();
  await expect(page).toHaveURL(/test\/detail.*assignmentId=2/);
});

test("an address opens its assignment wherever that stands", async ({ app, page }) => {
  app.service.assignments.replace([...many(25), ...many(2, 101, true)]);
  await page.goto(`${screen}&assignmentId=15`);
  await expect(title(page)).toHaveText("Assignment 15");
  await back(page).tap();
  await expect(entries(page).filter({ hasText: "Assignment 15" })).toBeInViewport();

  await page.goto(`${screen}&assignmentId=102`);
  await expect(title(page)).toHaveText("Assignment 102");
  await expect(page.getByRole("button", { name: /Assignment$/ })).toHaveCount(0);
  await back(page).tap();
  await expect(tab(page, /^COMPLETE/)).toHaveAttribute("aria-selected", "true");

  // An assignment that the teacher has taken back.
  await page.goto(`${screen}&assignmentId=999`);
  await expect(tab(page, /^INCOMPLETE/)).toHaveAttribute("aria-selected", "true");
});

for (const [what, answer] of Object.entries({
  refused: { status: 2063, response: { message: "We are moving house." } },
  "not found": { httpStatus: 404 },
  lost: { drop: true },
})) {
  test(`a list that is ${what} can be asked for again`, async ({ app, page }) => {
    app.service.answerNext(lists, { ...answer, times: 2 });
    await page.goto(screen);
    if (what === "refused") await expect(page.getByText("We are moving house.")).toBeVisible();
    await page.getByRole("button", { name: "Try again" }).tap();
    await expect(entries(page).first()).toBeVisible();
  });
}

test("on a phone that keeps the app open for days, new assignments show when it comes to the front", async ({
  app,
  page,
}) => {
  app.service.assignments.replace([]);
  await page.goto(screen);
  await expect(page.getByText("assigned any concepts yet.")).toBeVisible();
  app.service.assignments.replace(many(1));
  await comeToFront(page);
  await expect(entries(page)).toHaveCount(1);
});

test("a learner who has practised on another device reports and turns in the present score", async ({
  app,
  page,
}) => {
  await signIn(page, "dora");
  const { service } = app;
  const collection = "geometry-in-order";
  for (const { parts } of service.assignments.of("dora"))
    for (const part of parts) part.collectionHandle = collection;
  const practice = service.tests.find("practice/Pythagorean-Theorem-practice")!;
  const attempt = service.attempts.of("dora", practice).find((each) => each.collection === collection)!;
  const answerElsewhere = () => {
    const sequence = attempt.nextSequence;
    attempt.answer({ sequence, userInput: attempt.questionAt(sequence)!.prepared.rightInput });
  };
  await page.goto(
    `/ui/index.html?test/detail/practice/${practice.id}&testScoreID=${attempt.id}&isPageView=true`,
  );
  await expect(page.getByText("2 of 10 correct answers")).toBeVisible();

  answerElsewhere();
  const turnIn = page.getByRole("button", { name: "Turn In", exact: true });
  service.answerNext("/assessment/api/get/detail/testScore/*", { drop: true });
  await turnIn.tap();
  await expect(page.getByText("Please try again.")).toBeVisible();
  await turnIn.tap();
  await expect(page.getByText("You are turning in your score of 30%")).toBeVisible();

  answerElsewhere();
  await page.reload();
  await expect(page.getByText("4 of 10 correct answers")).toBeVisible();
});

test("a concept without a practice is learned in one's own way, and marked as done", async ({
  app,
  page,
}) => {
  await page.goto(`${screen}&assignmentId=510`);
  await page.getByRole("button", { name: /Select your way of learning/ }).tap();
  await expect(page.getByRole("button", { name: "Video(2)" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Vorbund® Textbook(1)" })).toBeVisible();

  // Its teacher puts another concept before it while the app is in the background.
  const name = await title(page).textContent();
  const { parts } = app.service.assignments.of("ada").find(({ id }) => id === 510)!;
  parts.unshift({ ...parts[0]!, encodedID: "SCI.PHY.110", name: "Speed" });
  const isNews = page.waitForResponse(`**${lists}*`);
  await comeToFront(page);
  await (await isNews).finished();
  await expect(title(page)).toHaveText(name!);
  parts.shift();

  const done = page.getByRole("button", { name: "Done studying?" });
  app.service.answerNext("/vbd/update/my/assignment/status", { httpStatus: 500 });
  await done.tap();
  await expect(page.getByRole("alert")).not.toBeEmpty();
  await done.tap();
  await expect(done).toHaveAccessibleName(/^Completed/);
  await back(page).tap();
  await expect(page.getByText("1/2")).toBeVisible();
});

test("from 768 pixels on, the lists stand beside the open assignment", async ({ app, page }) => {
  app.service.assignments.replace([...many(2), ...many(1, 101, true)]);
  await page.setViewportSize({ width: 768, height: 1024 });
  await page.goto(screen);
  await expect(title(page)).toHaveText("Assignment 1");
  await entries(page).filter({ hasText: "Assignment 101" }).tap();
  await expect(title(page)).toHaveText("Assignment 101");
  await expect(entries(page)).toHaveCount(3);
  expect(await seriousProblems(page)).toEqual([]);

  await page.keyboard.press("Escape");
  await expect(entries(page).last()).toBeFocused();
  await expect(title(page)).toHaveText("Assignment 101");
  await page.keyboard.press("Escape");
  await expect(title(page)).toHaveText("Hello, Ada!");
});

for (const [where, collection, score] of [
  ["by itself", "", "100"],
  ["in a collection", "geometry-in-order", "30"],
] as const) {
  test(`a practice that was given out ${where} reports, goes on with and turns in one attempt`, async ({
    app,
    page,
  }) => {
    // Dora has practised the concept both in its collection and outside of it.
    await signIn(page, "dora");
    const { service } = app;
    const parts = service.assignments.of("dora").flatMap(({ parts }) => parts);
    for (const part of parts) part.collectionHandle = collection;
    await page.goto(`${home}?assignmentId=601&referrer=myAssignmentPage`);
    await page.getByRole("button", { name: "Start Assignment" }).tap();
    await page.getByRole("button", { name: "Keep practicing" }).tap();
    await question(page).waitFor();
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Done" }).tap();
    await page.getByRole("button", { name: "Turn In", exact: true }).tap();
    await page.getByRole("button", { name: "Continue" }).tap();
    await expect(page.getByText("You successfully completed this assignment")).toBeVisible();

    const practice = service.tests.find("practice/Pythagorean-Theorem-practice")!;
    const attempt = service.attempts.of("dora", practice).find((each) => each.collection === collection)!;
    const asked = service.receivedAt("/assessment/api/get/detail/testScore/*").map(({ path }) => path);
    expect(new Set(asked.map((path) => path.split("/").at(-1)))).toEqual(new Set([attempt.id]));
    const sent = service.receivedAt("/vbd/update/my/assignment/status").map(({ form }) => form);
    expect(sent).toMatchObject(Array(2).fill({ testScoreID: attempt.id, score }));
  });
}

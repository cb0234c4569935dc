/*
 * Breaks off quizzes by reloads, closed pages, lost replies, second devices and a change of
 * member, and checks that answers, clock and number of tries survive. The tests steer the browser
 * while reading and changing the local service's own attempt objects, so one side can be moved
 * without the other knowing. Most run through begin, which signs in and leaves an open question on
 * the screen, and then compare the report with what the service holds. The app and the site get
 * separate addresses because they send answers at different moments.
 */
import type { Page } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";
import { expect, test } from "./app.ts";
import { answer, answerRightly, signIn, signInAs } from "./learner.ts";

test.use({ hasTouch: true });

const quiz = "quiz/Lines-and-Slopes/ben";
const inApp = `/ui/index.html?test/view/${quiz}`;
const onSite = `/assessment/ui/?test/view/${quiz}`;

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const number = (page: Page) => page.locator("#seqNo");
const message = (page: Page, name: string) => page.getByRole("dialog", { name });
/**
 * Entry 0 of the list at the moment of the call, and undefined before a quiz has begun. Tests that
 * start a further try hold on to the object from before, since the list changes.
 */
const attemptOf = ({ service }: RunningService) => service.attempts.of("ada")[0]!;

/** The teacher allows a single try. */
function allowOneTry({ service }: RunningService, perma = quiz): void {
  const test = service.tests.find(perma)!;
  // Taking out an existing limit first leaves exactly one policy of that name, whether the test
  // had one or not.
  const others = test.policies.filter(({ name }) => name !== "noofattempts");
  service.tests.keep({ ...test, policies: [...others, { name: "noofattempts", value: 1 }] });
}

/** Answers the first questions rightly, and leaves the one after them on the screen. */
async function begin(page: Page, app: RunningService, address: string, answers: number): Promise<void> {
  await signIn(page);
  await page.goto(address);
  // Waiting for the number keeps the next answer from going to the old question: with 2 answers it
  // waits for "2.", then "3.". With 0 the loop doesn't run, so callers wait for the first question
  // themselves.
  for (let answered = 1; answered <= answers; answered++) {
    await answerRightly(page, app);
    await expect(number(page)).toHaveText(`${answered + 1}.`);
  }
}

async function submit(page: Page): Promise<void> {
  // The anchors exclude "Submit Quiz", the button that other tests tap directly and that asks for
  // no confirmation there.
  await page.getByRole("button", { name: /^(Done|Submit)$/ }).tap();
  await button(page, "Yes").tap();
}

// The shorthand object supplies both parts: the variable's name ends up in the test's title, its
// value is the address to open.
for (const [place, address] of Object.entries({ inApp, onSite })) {
  test(`an interrupted quiz goes on with its answers and its clock, as one try: ${place}`, async ({
    app,
    page,
  }) => {
    allowOneTry(app);
    await begin(page, app, address, 2);
    const attempt = attemptOf(app);
    // Six of its ten minutes have gone.
    attempt.startedAt = new Date(Date.now() - 6 * 60_000);
    await page.goto(address.replace("view", "detail"));
    await expect(page.getByText("See how well you know this concept.")).toBeVisible();
    await button(page, "Continue").tap();
    await expect(number(page)).toHaveText("3.");
    // Four minutes are left, less the seconds spent since, so the clock reads 3:59 or a little
    // under and its minutes show 03. The start was moved in the service alone, so the page must
    // take its time from there.
    await expect(page.locator("#timerCrono .min")).toHaveText("03");
    await answerRightly(page, app);
    await expect(number(page)).toHaveText("4.");
    await page.reload();
    await expect(number(page)).toHaveText("4.");

    // Once every question has its answer, only the way to submit them is left.
    for (const { served } of attempt.submissions)
      attempt.answer({ questionInstanceID: served.id, userInput: served.prepared.rightInput });
    await page.reload();
    await expect(number(page)).toHaveText("10.");
    await button(page, "Submit Quiz").tap();
    await expect(page.getByText("10 of 10 right")).toBeVisible();
    await expect(page.getByText("You have exhausted all attempts for this quiz.")).toBeVisible();
    expect(app.service.attempts.of("ada")).toHaveLength(1);
  });
}

for (const [place, address, home] of [
  ["app", inApp, "/ui/davidivedar/index.html"],
  ["site", onSite, "/assessment/ui/browse/practice/"],
] as const) {
  test(`the ${place} hands a quiz in only once its time is over, with every answer`, async ({
    app,
    context,
    page,
  }) => {
    await begin(page, app, address, 2);
    await page.close();
    const attempt = attemptOf(app);
    const again = await context.newPage();
    await again.goto(home);
    // Opening the home page is enough to bring both answers to the service. Waiting for them here
    // separates that from what opening the quiz does next.
    await expect.poll(() => attempt.correctAnswers).toBe(2);
    await again.goto(address);
    await expect(number(again)).toHaveText("3.");
    expect(attempt.submittedAt).toBeUndefined();
    await again.close();

    // Whoever opens the quiz itself gets its report, and doesn't begin another one.
    const late = await context.newPage();
    // Moves the clock of this page only, one minute past the quiz's ten; the service keeps real
    // time. It has to be installed before the page loads, so that its scripts start with the later
    // time.
    await late.clock.install({ time: Date.now() + 11 * 60_000 });
    await late.goto(address);
    await message(late, "Your last quiz is handed in").getByRole("button").tap();
    await expect(late.getByText("2 of 10 right")).toBeVisible();
    expect(attempt.submittedAt).toBeDefined();
    expect(app.service.attempts.of("ada")).toHaveLength(1);
  });
}

test("once a quiz is handed in, a reload leads to its report", async ({ app, page }) => {
  // The clock must be replaced before the quiz starts its timers, or fastForward wouldn't reach
  // them.
  await page.clock.install();
  await begin(page, app, onSite, 1);
  await page.clock.fastForward("10:00");
  await expect(message(page, "Time's up")).toBeVisible();
  await page.reload();
  await expect(page.getByText("1 of 10 right")).toBeVisible();
  expect(app.service.attempts.of("ada")).toHaveLength(1);

  // The same where the reply was lost.
  await page.goto(onSite);
  await answerRightly(page, app);
  await expect(number(page)).toHaveText("2.");
  // The service still takes the submission and only its reply is lost: after the reload the report
  // is there, and the count of two shows that no third try was begun.
  app.service.answerNext("/assessment/api/submit/test/*", { drop: true });
  await submit(page);
  await expect(page.getByText("Network error! Submission unsuccessful.")).toBeVisible();
  await page.reload();
  await expect(page.getByText("1 of 10 right")).toBeVisible();
  expect(app.service.attempts.of("ada")).toHaveLength(2);
});

test("a fault of the service takes no answer from a quiz that goes on", async ({ app, page }) => {
  await begin(page, app, inApp, 2);
  app.service.answerNext("/assessment/api/submit/answer/*", { httpStatus: 500 });
  await page.reload();
  await expect(number(page)).toHaveText("3.");
  // Read once without polling: both answers have to be with the service by the time the third
  // question is shown, despite the failed request.
  expect(attemptOf(app).correctAnswers).toBe(2);
});

test("a quiz that was left here and handed in on another device isn't handed in again", async ({
  app,
  context,
  page,
}) => {
  await begin(page, app, onSite, 1);
  await page.close();
  // Hands the attempt in at the service, as another device would, while this browser still holds
  // its own record of an open quiz.
  attemptOf(app).submit();
  const late = await context.newPage();
  await late.clock.install({ time: Date.now() + 11 * 60_000 });
  await late.goto(onSite.replace("view", "detail"));
  await button(late, "Try Again").tap();
  await expect(number(late)).toHaveText("1.");
  expect(app.service.attempts.of("ada")).toHaveLength(2);
});

test("where the service begins another try at each start, the one that was left isn't handed in after it", async ({
  app,
  context,
  page,
}) => {
  await begin(page, app, inApp, 1);
  const left = attemptOf(app);
  // Defining the property on the object itself overrides an inherited one, even a getter, which a
  // plain assignment could not. The service then no longer sees a quiz to go on with, and the
  // reload starts a new try.
  Object.defineProperty(left, "isOpenQuiz", { value: false });
  await page.reload();
  for (const next of ["2.", "3."]) {
    await answerRightly(page, app);
    await expect(number(page)).toHaveText(next);
  }
  await submit(page);
  await expect(page.getByText("2 of 10 right")).toBeVisible();
  await page.close();

  const late = await context.newPage();
  await late.clock.install({ time: Date.now() + 11 * 60_000 });
  await late.goto(inApp);
  await expect(number(late)).toHaveText("1.");
  // The abandoned try keeps its one right answer and stays open, though its time is long over and
  // a later one was handed in.
  expect(left).toMatchObject({ correctAnswers: 1 });
  expect(left.submittedAt).toBeUndefined();
});

test.describe("a quiz without a clock, which shows each verdict", () => {
  const untimed = "quiz/Monday-Warm-Up/ben";
  const answers = "**/submit/answer/**";
  const verdicts = (app: RunningService) => attemptOf(app).submissions.map(({ correct }) => correct);

  test.beforeEach(async ({ app, page }) => {
    allowOneTry(app, untimed);
    await begin(page, app, `/ui/index.html?test/view/${untimed}`, 0);
    await expect(number(page)).toHaveText("1.");
  });

  test("asks no question again on another device", async ({ app, browser, page, baseURL }) => {
    await answer(page, app, { wrongly: true });
    // The page may close only once the service has the verdict; otherwise the other device could
    // rightly be asked the first question again.
    await expect.poll(() => verdicts(app)[0]).toBe(false);
    await page.close();
    const other = await (await browser.newContext({ baseURL })).newPage();
    await begin(other, app, `/assessment/ui/?test/view/${untimed}`, 0);
    await expect(number(other)).toHaveText("2.");
  });

  test("goes on without a network, and doesn't wait for an answer that is on its way", async ({
    app,
    page,
  }) => {
    // Here the next question comes only after a tap on Next, unlike in begin, where answering
    // alone moves on.
    const answerAndGoOn = async (next: string) => {
      await answerRightly(page, app);
      await button(page, "Next").tap();
      await expect(number(page)).toHaveText(next);
    };
    // The app's own files are on the phone.
    await page.route(`${app.address}/**`, (route) => route.abort());
    await answerAndGoOn("2.");
    await answerAndGoOn("3.");
    await expect(page.getByRole("dialog")).toHaveCount(0);
    await page.unrouteAll();
    await answerAndGoOn("4.");
    // Two answers were given while requests were aborted and one after; three right ones mean that
    // the earlier two were sent later.
    await expect.poll(() => attemptOf(app).correctAnswers).toBe(3);

    // A handler that does nothing leaves the request hanging, with neither a reply nor an error to
    // react to. The report still has to count all five answers.
    await page.route(answers, () => {});
    await answerAndGoOn("5.");
    await answerRightly(page, app);
    await button(page, "Submit Quiz").tap();
    await expect(page.getByText("5 of 5 right")).toBeVisible();
    await expect(page.getByRole("dialog")).toHaveCount(0);
  });
});

for (const [place, address] of Object.entries({ inApp, onSite })) {
  test(`of two devices, the slower one says that its answer came too late: ${place}`, async ({
    app,
    browser,
    page,
    baseURL,
  }) => {
    await begin(page, app, address, 1);
    // A new context has its own cookies and storage, so this device knows only what the service
    // tells it.
    const other = await (await browser.newContext({ baseURL, hasTouch: true })).newPage();
    await begin(other, app, onSite, 0);
    // The site has sent the first answer on, the app has not.
    const isSent = address === onSite;
    await expect(number(other)).toHaveText(isSent ? "2." : "1.");
    await answer(other, app, { wrongly: true });
    await expect(number(other)).toHaveText(isSent ? "3." : "2.");
    await submit(other);
    // On the site the first right answer had arrived and the other device got the second wrong: 1
    // of 10. In the app that device got the first question itself and answered it wrongly: 0 of
    // 10.
    const score = `${Number(isSent)} of 10 right`;
    await expect(other.getByText(score)).toBeVisible();

    await answerRightly(page, app);
    // The site sends the answer at once and learns that it is late. The app still keeps it, so it
    // takes the submission to bring the message up.
    if (address === inApp) await submit(page);
    await message(page, "Some answers came too late").getByRole("button").tap();
    await expect(page.getByText(score)).toBeVisible();
    expect(app.service.attempts.of("ada")).toHaveLength(1);
  });
}

test("a quiz during which somebody else signed in says so, and is handed in by its learner", async ({
  app,
  page,
}) => {
  await begin(page, app, inApp, 1);
  // Changes who is signed in while the quiz stays open on the screen; the submission is the first
  // step that has to notice.
  await signIn(page, "dora");
  await submit(page);
  await expect(page.getByText("Somebody else is signed in here now.")).toBeVisible();
  await button(page, "Sign In").tap();
  await signInAs(page, "ada", "fractions");
  await expect(page.getByText("1 of 10 right")).toBeVisible();
});

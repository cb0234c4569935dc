import { devices, type Page, type Route } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answer, answerRightly, signIn } from "./learner.ts";

const { userAgent } = devices["Pixel 7"];
const phone = { userAgent, hasTouch: true };

/** The page of one exercise, which always has this problem. */
async function serveProblem(page: Page, operand1: string, operator: string, operand2: string): Promise<void> {
  const variables = Object.entries({ operand1, operand2, operator });
  const questionVariableVaules = variables.map(([name, value]) => ({ name, value }));
  await page.route("**/api/render/questionInstance?*", (route) =>
    route.fulfill({
      json: {
        responseHeader: { status: 0 },
        response: { _id: "instance", evalData: { instance: { questionVariableVaules } } },
      },
    }),
  );
}

const exercise = "/assessment/ui/basicmath/mathWidget.html?qid=1";
const practice = "/assessment/ui/?test/view/practice/Multiplication-as-Equal-Groups-practice";
const message = (page: Page) => page.locator("#messageBar");
const stem = (page: Page) => page.locator("#questionContainer [data-stem]");

test.describe("on a phone", () => {
  test.use(phone);

  test("a practice mixes long-hand arithmetic with other questions", async ({ app, page }) => {
    await signIn(page);
    await page.goto(practice);
    const kinds: (string | null)[] = [];
    while (kinds.length < 5) {
      const question = await stem(page).getAttribute("data-qid");
      const kind = await stem(page).getAttribute("data-qtype");
      kinds.push(kind);
      await answerRightly(page, app);
      if (kind !== "arithmetic-interactive") await page.getByRole("button", { name: "Next" }).tap();
      if (kinds.length < 5) await expect(stem(page)).not.toHaveAttribute("data-qid", question!);
    }
    // The exercise must leave nothing behind that would keep later questions from being answered.
    const last = kinds.lastIndexOf("arithmetic-interactive");
    expect([kinds.indexOf("arithmetic-interactive") < last, last < 4]).toEqual([true, true]);

    await expect(page).toHaveURL(/test\/detail.*testScoreID=/);
    const attempt = app.service.attempts.find(/testScoreID=(\w+)/.exec(page.url())![1]!)!;
    expect(attempt.correctAnswers).toBe(5);
  });

  /** Reaches the goal with an exercise. Returns the id of that question. */
  async function workToGoal(page: Page, app: RunningService): Promise<string | null> {
    await signIn(page);
    const setGoal = async (route: Route) => {
      const reply = await (await route.fetch()).json();
      reply.response.testScore.pointsAndAwards.goal = 2;
      await route.fulfill({ json: reply });
    };
    await page.route("**/start/test/*", setGoal, { times: 1 });
    await page.goto(practice);
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    await expect(page.getByRole("grid")).toBeVisible();
    const worked = await stem(page).getAttribute("data-qid");
    await answerRightly(page, app);
    return worked;
  }

  test("at the goal, an exercise leads where any other question does", async ({ app, page }) => {
    const worked = await workToGoal(page, app);
    const praise = page.getByRole("dialog", { name: "Great job!" });
    await praise.getByRole("button", { name: "Keep practicing" }).tap();
    await expect(stem(page)).not.toHaveAttribute("data-qid", worked!);
    await expect(praise).toBeHidden();
  });

  test("a memory boost may begin with an exercise, and goes on from it", async ({ app, page }) => {
    await signIn(page);
    await page.goto(`${practice}&spractice=true&seid=MAT.EM3.110`);
    await expect(page.getByRole("grid")).toBeVisible();
    expect((await page.getByRole("grid").boundingBox())!.width).toBeGreaterThan(200);
    await answer(page, app, { area: "#spAttemptModal .quiz-card" });
    await expect(page.getByText("Question 1: right")).toBeAttached();
    await page.getByRole("button", { name: "Next", exact: true }).tap();
    await expect(page.getByRole("region", { name: "Question 2 of 3" })).toBeVisible();
  });

  test.describe("with a memory boost at the goal", () => {
    // A tablet, where the boost is narrower than the screen.
    test.use({ hasMemoryBoost: true, viewport: { width: 820, height: 1180 } });

    test("the boost's exercise stands in the boost with all its keys, not in place of the one below", async ({
      app,
      page,
    }) => {
      await workToGoal(page, app);
      const boost = page.locator("#spAttemptModal .quiz-card");
      await expect(boost.getByRole("button", { name: "0", exact: true })).toBeInViewport({ ratio: 1 });
      await answer(page, app, { area: "#spAttemptModal .quiz-card" });
      await expect(page.getByText("Question 1: right")).toBeAttached();
    });
  });

  test("the practice widget begins with an exercise, and its attempt with the answer", async ({
    app,
    page,
  }) => {
    await signIn(page);
    await page.goto(`${practice}&fromPracticeWidget=true`);
    // This question is an easy one; after the reload, a harder one comes.
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    await expect(page.getByRole("grid")).toBeVisible();
    await page.reload();
    await expect(page.getByRole("grid")).toBeVisible();
    const worked = await stem(page).getAttribute("data-qid");
    await answerRightly(page, app);

    await expect(page.locator("#completed")).toHaveText("2");
    await expect(stem(page)).not.toHaveAttribute("data-qid", worked!);
  });

  test("whoever loses the network can try again, in spite of the keyboard", async ({
    app,
    page,
    context,
  }) => {
    await signIn(page);
    await page.goto(practice);
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    await expect(page.getByRole("grid")).toBeVisible();
    const worked = await stem(page).getAttribute("data-qid");
    await context.setOffline(true);
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Retry" }).tap();
    await context.setOffline(false);
    await expect(stem(page)).not.toHaveAttribute("data-qid", worked!);
  });

  test("a hint is a key away, and leaves what is written", async ({ app, page }) => {
    await signIn(page);
    await page.goto(practice);
    await answerRightly(page, app);
    await page.getByRole("button", { name: "Next" }).tap();
    await page.getByRole("button", { name: "7", exact: true }).tap();
    // The player has no button to show, so its row leaves the sheet in sight.
    expect((await page.locator(".question-controls").boundingBox())!.height).toBe(0);
    await page.getByRole("button", { name: "Hint", exact: true }).tap();
    const hints = page.getByRole("region", { name: "Hints" });
    await expect(hints).toBeInViewport({ ratio: 1 });
    await hints.getByRole("button", { name: "Close" }).tap();
    await expect(hints).toBeHidden();
    await expect(page.getByRole("gridcell", { name: "units of the answer, 7" })).toBeVisible();
  });

  test("a finger borrows, and the working counts", async ({ app, page }) => {
    await serveProblem(page, "52", "subtract", "18");
    await page.goto(exercise);
    const tap = (name: string) => page.getByRole("button", { name, exact: true }).tap();
    await page.locator('[id="1,2"]').tap();
    await expect(page.locator("#tip")).toHaveText("Press / on your keyboard to cross this digit.");
    await tap("Cross out");
    for (const digit of ["3", "1", "4"]) await tap(digit);
    expect(await seriousProblems(page)).toEqual([]);
    await tap("3");
    await expect(message(page)).toHaveText(/the working does not seem to be correct/);

    await tap("RESTART");
    await page.locator('[id="1,2"]').tap();
    await tap("Cross out");
    for (const digit of ["4", "1", "4", "3"]) await tap(digit);
    await expect(message(page)).toHaveText("You are correct! 52 - 18 = 34");

    const told = app.service
      .receivedAt("/orvex/record/event")
      .find(({ form }) => form.eventType === "VDQ_WIDGET_FEEDBACK");
    expect(JSON.parse(told!.form.payload!)).toMatchObject({
      questionInstanceID: "instance",
      referrer: "Standalone",
    });

    await page.getByRole("button", { name: "TRY ANOTHER" }).tap();
    await expect(page).toHaveURL(/\?qid=1&tryAnother=true$/);
    // Introduction and tips don't come a second time.
    await expect(page.locator("#box")).toBeVisible();
    await expect(page.locator("#tip")).toBeHidden();
  });

  test("the focus stays on the digits, and the next square is said", async ({ page }) => {
    await serveProblem(page, "34", "add", "25");
    await page.goto(exercise);
    const key = page.getByRole("button", { name: "9", exact: true });
    await key.tap();
    await expect(page.getByRole("status")).toHaveText("That's correct. tens of the answer, empty.");
    await expect(key).toBeFocused();
  });

  test("two thumbs type as fast as they like", async ({ page }) => {
    await serveProblem(page, "34", "add", "25");
    await page.goto(exercise);
    const place = async (name: string, id: number) => {
      const key = (await page.getByRole("button", { name, exact: true }).boundingBox())!;
      return { x: key.x + key.width / 2, y: key.y + key.height / 2, id };
    };
    const [left, right] = [await place("9", 0), await place("5", 1)];
    const screen = await page.context().newCDPSession(page);
    // Two thumbs: the second comes down before the first is lifted.
    for (const touchPoints of [[left], [left, right]])
      await screen.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
    await screen.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    await expect(message(page)).toHaveText("You are correct! 34 + 25 = 59");
  });

  test("the web site's page gives it the screen, whatever height that page has", async ({ app, page }) => {
    await serveProblem(page, "39", "multiply", "4");
    const body = `<h1>Practice</h1><iframe id="assessmentFrame" src="${exercise}"></iframe>`;
    await page.route("**/site-page", (route) => route.fulfill({ contentType: "text/html", body }));
    await page.goto(`${app.address}/site-page`);
    const frame = page.frameLocator("iframe");
    await expect(frame.getByRole("grid")).toBeInViewport({ ratio: 1 });
    await expect(frame.getByRole("button", { name: "RESTART" })).toBeInViewport({ ratio: 1 });
  });

  test("turning the phone keeps the practice and what is written", async ({ app, page }) => {
    await signIn(page);
    const [upright, aside] = [
      { width: 390, height: 844 },
      { width: 844, height: 390 },
    ];
    const notice = page.getByText("Please switch to portrait orientation.");
    await page.goto(practice);
    await answerRightly(page, app);
    await page.setViewportSize(aside);
    await page.getByRole("button", { name: "Next" }).tap();
    await expect(notice).toBeVisible();

    await page.setViewportSize(upright);
    await expect(notice).toBeHidden();
    await page.keyboard.press("7");
    const written = page.getByRole("gridcell", { name: "units of the answer, 7" });
    await expect(written).toBeVisible();
    await page.setViewportSize(aside);
    await expect(notice).toBeVisible();
    await page.setViewportSize(upright);
    await expect(written).toBeVisible();
    expect(app.service.receivedAt("/assessment/api/start/test/*")).toHaveLength(1);
  });
});

test("by ear, the squares say where they are, and what a digit leads to is told once", async ({ page }) => {
  await serveProblem(page, "57", "add", "68");
  await page.goto(exercise);
  await page.getByRole("button", { name: "TRY IT" }).press("Enter");
  const said = page.getByRole("status");
  const steps = [
    ["5", "tens of the answer, empty", /^That's correct\. carried above the tens: Click here/],
    ["ArrowUp", "carried above the tens, empty", /^Type the digit that is carried over/],
    ["1", "tens of the answer, empty", ""],
    ["2", "hundreds of the answer, empty", "That's correct."],
    ["1", "hundreds of the answer, 1", "You are correct! 57 + 68 = 125."],
  ] as const;
  for (const [key, square, news] of steps) {
    await page.keyboard.press(key);
    await expect(page.getByRole("gridcell", { name: square, exact: true })).toBeFocused();
    await expect(said).toHaveText(news);
  }
});

test.describe("on a computer without keys", () => {
  test.use({ hasTouch: true, isMobile: true, viewport: { width: 1280, height: 800 } });

  test("the exercise brings its own, and stays in sight above them", async ({ page }) => {
    await serveProblem(page, "34", "add", "25");
    await page.goto(exercise);
    await page.getByRole("button", { name: "9", exact: true }).tap();
    await expect(page.locator("#box")).toBeInViewport({ ratio: 1 });
    const keys = (await page.locator("#keyboard").boundingBox())!;
    const sheet = (await page.locator("#box").boundingBox())!;
    expect(sheet.y + sheet.height).toBeLessThan(keys.y);
    // Whoever finds a keyboard after all may use that.
    await page.keyboard.press("5");
    await expect(message(page)).toHaveText("You are correct! 34 + 25 = 59");
  });
});

test("framed by another host, the exercise tells its height and waits for its learner", async ({
  app,
  page,
}) => {
  await serveProblem(page, "34", "add", "25");
  await page.goto(`${app.address.replace("127.0.0.1", "localhost")}/assessment/ui/error.html`);
  await page.evaluate((address) => {
    const heights: unknown[] = [];
    Object.assign(globalThis, { heights });
    addEventListener("message", ({ data }) => heights.push(data));
    const frame = Object.assign(document.createElement("iframe"), { src: address, height: "600" });
    document.body.replaceChildren(document.createElement("input"), frame);
  }, app.address + exercise);
  const frame = page.frameLocator("iframe");
  const heights = () => page.evaluate(() => (globalThis as any).heights as [string, number][]);
  await frame.getByRole("button", { name: "TRY IT" }).click();
  await expect.poll(heights).toEqual([["setHeight", expect.any(Number)]]);
  await frame.getByRole("button", { name: "Restart" }).click();
  await expect.poll(async () => (await heights()).length).toBe(2);
  expect((await heights())[0]![1]).toBeGreaterThan(300);

  await page.locator("input").click();
  const told = frame.locator("#messageBar");
  await expect(told).toHaveText(/^Did you get distracted\?/);
  await frame.getByRole("button", { name: "RESUME" }).click();
  await expect(told).toHaveText("Use mouse or arrow keys to navigate");
});

test("other pages load the exercise as a plain script", async ({ page }) => {
  await page.goto("/assessment/ui/error.html");
  await page.evaluate(() => {
    document.body.innerHTML = '<div id="arithmetic-interactive"></div>';
  });
  const evalData = { instance: { questionVariableVaules: [{ name: "operand1", value: "4" }] } };
  for (const operand2 of ["5", "3"]) {
    evalData.instance.questionVariableVaules[1] = { name: "operand2", value: operand2 };
    await page.addScriptTag({ url: "./basicmath/arithmetic-interactive.js" });
    await page.evaluate(
      (question) => {
        const { createContainers, processResponse } = globalThis as any;
        createContainers();
        processResponse(question);
      },
      { evalData },
    );
    await page.getByRole("button", { name: "TRY IT" }).click();
  }
  // The second script has taken over from the first, and one key is one digit.
  await page.keyboard.press("7");
  await expect(message(page)).toHaveText("You are correct! 4 + 3 = 7");
});

/*
 * Plays practices and quizzes in a touch browser as a learner would, and holds what the page shows
 * against what the local service has received. Faults are queued on app.service before the tap
 * that meets them, or requests are held back until a test releases them. Where a test compares
 * answers, noteAnswers has to run before the page is opened, as it hooks into the player while
 * that starts. Some tests act inside page.evaluate, to see what one tap has done before the
 * browser gets to anything else.
 */
import { gzipSync } from "node:zlib";
import type { Page, Response } from "@playwright/test";
import type { GivenAnswer } from "../src/attempt/record/index.ts";
import { expect, test } from "./app.ts";
import { answerRightly, question, signIn } from "./learner.ts";
import { holdRequests } from "./network.ts";

test.use({ hasTouch: true });

const next = (page: Page) => page.getByRole("button", { name: "Next" });
const stem = (page: Page) => page.locator("#questionContainer [data-stem]");

/** Notes every answer that the learner's page hands to the attempt. */
async function noteAnswers(page: Page): Promise<GivenAnswer[]> {
  const given: GivenAnswer[] = [];
  await page.exposeFunction("noteAnswer", (answer: GivenAnswer) => void given.push(answer));
  // An init script runs in pages loaded from now on, before their own scripts, so the listener is
  // there when the player announces itself. Called after goto, this would note nothing until
  // another load.
  await page.addInitScript(() => {
    window.addEventListener("message", ({ data }) => {
      // Tells that the player's view is there, on which the listener is set.
      if (data !== "ae.controllers.tv.init") return;
      ae.views.tv!.on("submitResponse", ({ response }: { response: unknown }) =>
        (window as any).noteAnswer(response),
      );
    });
  });
  return given;
}

test("a whole practice reaches the service, whatever the network does", async ({ app, page, context }) => {
  await signIn(page);
  const given = await noteAnswers(page);
  await page.goto("/ui/index.html?test/view/practice/States-of-Matter-practice");
  const questions = "/assessment/api/render/questionInstance/*";

  // Rounds 2, 4, 6 and 8 meet a fault: a dropped request, two answers that come 1.5 seconds late
  // and an HTTP 503. Each is queued before the question is answered, since the request that it is
  // meant for follows the answer.
  for (let right = 1; right <= 10; right++) {
    // The request for the next question carries the answer.
    if (right === 2) app.service.answerNext(questions, { drop: true });
    if (right === 4 || right === 6) app.service.answerNext(questions, { delay: 1500 });
    if (right === 8) app.service.answerNext(questions, { httpStatus: 503 });

    const question = await stem(page).getAttribute("data-qid");
    await answerRightly(page, app);
    await expect(page.locator("#questionContainer")).toHaveAttribute("data-mode", "feedback");

    const retry = page.getByRole("button", { name: "Retry" }).last();
    if (right === 6) {
      const offline = page.getByRole("dialog", { name: "Activities aren't available right now!" });
      await context.setOffline(true);
      await expect(offline).toBeVisible();
      await context.setOffline(false);
      await expect(offline).toBeHidden();
    }
    // Either button may come, depending on the fault. isVisible doesn't wait, so without this line
    // it could look before Retry is there, and the tap on Next would wait in vain.
    await expect(next(page).or(retry)).toBeVisible();
    if (await retry.isVisible()) await retry.tap();
    await next(page).tap();
    if (right < 10) await expect(stem(page)).not.toHaveAttribute("data-qid", question!);
  }

  await page.getByRole("button", { name: "Stop for now" }).tap();
  await expect(page).toHaveURL(/test\/detail.*testScoreID=/);
  const attempt = app.service.attempts.find(new URL(page.url()).href.match(/testScoreID=(\w+)/)![1]!)!;
  // Question and input are compared pair by pair in order, so an answer that a retry lost, stored
  // twice or put in another place fails here.
  expect(
    attempt.submissions.map(({ questionInstanceID, userInput }) => [questionInstanceID, userInput]),
  ).toEqual(given.map(({ data }) => [data.questionInstanceID, data.userInput]));
  expect(attempt.correctAnswers).toBe(10);
  expect(app.service.receivedAt("/assessment/api/submit/test/*")).toHaveLength(1);

  // Escape stands for the phone's back button.
  await page.getByRole("heading", { name: "You reached your goal!" }).waitFor();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(/\/davidivedar\/index\.html$/);
});

test("the verdict and the next question stand there in the frame of the tap", async ({ page }) => {
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
  await page.locator(".response-row").first().waitFor();

  // Two fingers at once: one answer.
  const tapped = await page.evaluate(() => {
    const sent: unknown[] = [];
    ae.views.tv!.on("submitResponse", (answer) => void sent.push(answer));
    // These clicks run one after the other in a single task, with no reply from the service and no
    // painting between them. The verdict counted on the next line must therefore have been put
    // there by the click itself.
    for (const row of document.querySelectorAll<HTMLElement>(".response-row")) row.click();
    return { sent: sent.length, verdicts: document.querySelectorAll(".correct-block, .wrong-block").length };
  });
  expect(tapped).toEqual({ sent: 1, verdicts: 1 });

  await expect(next(page)).toBeVisible();
  const [before, after, mode] = await page.evaluate(() => {
    // The element is kept from before the click, so the new question has to be written into the
    // same one. A stem that was replaced would leave the old id here, and the test would fail.
    const question = document.querySelector<HTMLElement>("[data-stem]")!;
    const before = question.dataset.qid;
    document.getElementById("nextQuestion")!.click();
    return [before, question.dataset.qid, document.getElementById("questionContainer")!.dataset.mode];
  });
  expect(after).not.toBe(before);
  expect(mode).toBe("question");
});

test("on a small phone, the verdict on the last answer is in sight above Next", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
  await page.locator(".response-row").last().tap();
  await next(page).waitFor();
  // elementFromPoint gives the topmost element, so a bar that covers the words, or a point outside
  // the window, makes this false. The point is 4 pixels above the lower edge, where something
  // fixed to the bottom would cover the words first.
  const isInSight = () =>
    page.locator(".feedback-bubble").evaluate((words) => {
      const { left, bottom } = words.getBoundingClientRect();
      return words.contains(document.elementFromPoint(left + 20, bottom - 4));
    });
  await expect.poll(isInSight).toBe(true);
});

test("a quick double tap on an answer doesn't tap its verdict away", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/States-of-Matter-practice");
  await page.locator("#questionContainer [data-short-answer]").fill("steam");
  // Measured while the button exists: the second tap goes to the same spot on the glass, whatever
  // has come under it by then. A tap on the locator would look for the button instead.
  const { x, y, width, height } = (await page.getByRole("button", { name: "Check It" }).boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await tap();
  await next(page).waitFor();
  await tap();
  await expect(page.locator("#questionContainer")).toHaveAttribute("data-mode", "feedback");
  expect(app.service.receivedAt("/assessment/api/start/test/*")).toHaveLength(1);
});

test.describe("a newcomer", () => {
  test.use({ isNewcomer: true });

  test("who is being shown around sees nothing else, and hears of a lost network", async ({
    page,
    context,
  }) => {
    await signIn(page);
    await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
    const secondSlide = page.getByRole("heading", { name: "ADAPTIVE QUESTIONS" });
    await page.getByRole("button", { name: "Next slide" }).tap();
    await expect(secondSlide).toBeInViewport({ ratio: 1 });
    expect(await page.evaluate(() => document.documentElement.scrollHeight)).toBe(844);

    await page.waitForFunction(() => globalThis.davidiveDarHelper);
    const offline = page.getByRole("dialog", { name: "Activities aren't available right now!" });
    await context.setOffline(true);
    await expect(offline).toBeVisible();
    await context.setOffline(false);
    await expect(offline).toBeHidden();
    await expect(secondSlide).toBeInViewport({ ratio: 1 });
  });

  test("who taps twice to start finds the first question, and nothing over it", async ({ page }) => {
    await signIn(page);
    // The page's clock is replaced before it loads, so that it can be stopped later. From then on
    // time passes for the page by runFor alone: three tries of the loop below make 48
    // milliseconds, even if each took half a second here.
    await page.clock.install();
    await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
    const start = (await page.getByRole("button", { name: "Start practicing" }).boundingBox())!;
    const tap = () => page.touchscreen.tap(start.x + start.width / 2, start.y + start.height / 2);
    // However slow this machine is, the second tap follows soon.
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
    await tap();
    await expect(async () => {
      await page.clock.runFor(16);
      await expect(question(page)).toBeVisible({ timeout: 500 });
    }).toPass();
    await tap();
    await page.clock.runFor(1000);
    await expect(page.getByRole("button", { name: "Scratchpad" })).toHaveAttribute("aria-expanded", "false");
  });
});

test("a quick double tap answers one question, also where the next one comes under the finger", async ({
  page,
}) => {
  await signIn(page);
  const given = await noteAnswers(page);
  await page.goto("/ui/index.html?test/view/quiz/Lines-and-Slopes/ben");
  const number = page.locator("#seqNo");
  let taps = 0;
  for (let sequence = 1; sequence <= 8; sequence++) {
    await expect(number).toHaveText(`${sequence}.`);
    const option = page.locator("[data-qtype=true-false], [data-qtype=multiple-choice]");
    if (await option.count()) {
      const row = page.locator(".response-row").last();
      // A trial waits until the row could be tapped, without tapping it. The raw touches below
      // don't wait for anything, and the box must be measured when the row has come to rest.
      await row.tap({ trial: true });
      const { x, y, height } = (await row.boundingBox())!;
      for (const _ of "12") await page.touchscreen.tap(x + 40, y + height / 2);
      taps++;
    } else await page.keyboard.press("ArrowRight");
  }
  await expect.poll(() => given).toHaveLength(taps);
});

test("the first question waits for little script", async ({ page }) => {
  const scripts: Promise<number>[] = [];
  const weigh = (response: Response) => {
    // The formula engine doesn't count, as it loads only with the first formula.
    if (response.request().resourceType() !== "script" || /formula|katex/.test(response.url())) return;
    // body gives the script unpacked, so it is packed again to weigh about what travels over the
    // network.
    scripts.push(response.body().then((script) => gzipSync(script).length));
  };
  page.on("response", weigh);
  const sendQuestion = await holdRequests(page, "**/render/questionInstance/**");
  await signIn(page);
  const asked = page.waitForRequest("**/render/questionInstance/**");
  await page.goto("/assessment/ui/?test/view/practice/Linear-Equations-practice");
  await asked;
  // What loads behind the question may still be on its way when the test ends.
  page.off("response", weigh);
  const sizes = await Promise.all(scripts);
  // Without a starting value, reduce throws on an empty list, so a run that noticed no script
  // fails instead of passing with 0 bytes.
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThan(102_000);
  sendQuestion();
  await page.locator(".response-row").first().waitFor();
});

test("the first request leaves before the player's code is there", async ({ app, page }) => {
  const sendCode = await holdRequests(page, /assets\/player-/);
  const test = "/assessment/api/get/info/test/practice/Linear-Equations-practice";
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice", { waitUntil: "commit" });
  await expect.poll(() => app.service.receivedAt(test)).toHaveLength(1);
  sendCode();
  await page.locator(".response-row").first().waitFor();
  // Still one: the player has taken over the reply to the early request rather than asking again.
  expect(app.service.receivedAt(test)).toHaveLength(1);
});

for (const request of ["get/info/test/practice", "start/test", "render/questionInstance"]) {
  test(`whatever becomes of ${request}, one tap brings the first question`, async ({ app, page }) => {
    await signIn(page);
    // Each fault hits one request, so the tap on the button gets a good answer. The first breaks
    // the connection, the second is an error in HTTP, the third sets the status field instead.
    for (const fault of [{ drop: true }, { httpStatus: 404 }, { status: 10001 }]) {
      app.service.answerNext(`/assessment/api/${request}/*`, fault);
      await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
      const again = page.getByRole("button", { name: /Retry|Try again/ });
      await again.waitFor();
      await expect(page.locator(".question-wait .loader:visible")).toHaveCount(0);
      await again.tap();
      await expect(page.locator(".response-row").first()).toBeVisible();
    }
  });
}

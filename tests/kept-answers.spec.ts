/*
 * Closes pages before their answers or submissions have arrived and checks what later pages of the
 * same browser do with them. A test typically loses a request, closes the page, opens another in
 * the same context, which shares its storage and cookies, and then reads the attempt from the
 * local service. What is kept belongs to a learner or a guest, so several tests change who is
 * signed in between the pages. Requests to the address in late show when a kept answer was sent by
 * itself.
 */
import type { Page, Route } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";
import { expect, test } from "./app.ts";
import { answerRightly, question, signIn, signInAs } from "./learner.ts";

test.use({ hasTouch: true });

const practice = "/ui/index.html?test/view/practice/Linear-Equations-practice";
const onWebSite = "/assessment/ui/?test/view/practice/Linear-Equations-practice";
const home = "/ui/davidivedar/index.html";
const next = (page: Page) => page.getByRole("button", { name: "Next" });
/**
 * During a practice an answer normally goes along with the request for the next question. Requests
 * here are therefore kept answers sent afterwards, and their number tells how often that was
 * tried.
 */
const late = "/assessment/api/submit/answer/*";

const lose = (route: Route) => route.abort();

/** The answer would travel with the next question's request, which never arrives. */
async function answerAndClose(page: Page, app: RunningService): Promise<void> {
  await signIn(page);
  await page.goto(practice);
  await question(page).waitFor();
  // Blocked only after the first question is on the screen, because that one comes by the same
  // kind of request.
  await page.route("**/render/questionInstance/**", lose);
  await answerRightly(page, app);
  await page.close();
}

/** The same without a network. The page is closed only once the request has failed. */
async function answerOfflineAndClose(page: Page, app: RunningService): Promise<void> {
  await page.context().setOffline(true);
  // Listening starts before the answer is given; the request could otherwise fail before anyone
  // waits for it. The promise is awaited further down.
  const lost = page.waitForEvent("requestfailed", (request) => request.url().includes("/questionInstance/"));
  await answerRightly(page, app);
  await lost;
  await page.close();
  await page.context().setOffline(false);
}

test("an answer given without a network outlives its page, and waits for its learner", async ({
  app,
  context,
  page,
}) => {
  // The browser puts a closing page back online for a moment. If the page heard of that, it would send its answer.
  await context.addInitScript(() => addEventListener("online", (event) => event.stopImmediatePropagation()));
  await signIn(page);
  await page.goto(onWebSite);
  await question(page).waitFor();
  await answerRightly(page, app);
  await next(page).tap();
  await question(page).waitFor();
  await answerOfflineAndClose(page, app);
  const [attempt] = app.service.attempts.of("ada");
  expect(attempt).toMatchObject({ correctAnswers: 1 });

  // The same happens to a guest on this phone, who gets back only their own answers.
  await context.request.get(`${app.address}/auth/signout`);
  // The first guest sees 0 of 10, so the member's kept answer isn't counted for them. The second
  // sees 1 of 10, the answer that the first guest left behind. Each leaves one more answer unsent.
  for (const progress of [/0\s*\/\s*10/, /1\s*\/\s*10/]) {
    const guest = await context.newPage();
    await guest.goto(onWebSite);
    await question(guest).waitFor();
    await expect(guest.locator("#container")).toContainText(progress);
    await answerOfflineAndClose(guest, app);
  }
  expect(attempt).toMatchObject({ correctAnswers: 1 });
  // This single request carried the first guest's answer. The member's first one went with the
  // next question and doesn't count here.
  expect(app.service.receivedAt(late)).toHaveLength(1);

  const again = await context.newPage();
  await signIn(again);
  await again.goto(onWebSite);
  await question(again).waitFor();
  await expect(again.locator("#container")).toContainText(/2\s*\/\s*10/);
  // The kept answer is now the second right one; the undefined entry is the question handed out
  // and not yet answered.
  expect(attempt!.submissions.map(({ correct }) => correct)).toEqual([true, true, undefined]);
  await again.goto(`/assessment${home}`);
  await again.getByRole("heading", { name: "Hello, Ada!" }).waitFor();
  // One request for the guest and one for the member. The second guest's answer is still waiting:
  // neither the practice nor the home page sends it under a member's name.
  expect(app.service.receivedAt(late)).toHaveLength(2);
});

test("closed right after an answer, or a submission, the app sends it when it opens", async ({
  app,
  context,
  page,
}) => {
  await answerAndClose(page, app);

  const again = await context.newPage();
  await again.goto(home);
  const [attempt] = app.service.attempts.of("ada");
  await expect.poll(() => attempt!.correctAnswers).toBe(1);
  // Sending a kept answer must not end the practice, which is opened again below.
  expect(attempt!.submittedAt).toBeUndefined();

  await again.goto(practice);
  await question(again).waitFor();
  await again.route("**/submit/test/**", lose);
  // Set up before the tap so that the request can't slip by. Waiting for it makes sure that the
  // submission was under way when the page closed.
  const asked = again.waitForRequest("**/submit/test/**");
  await again.getByRole("button", { name: "Done" }).tap();
  await asked;
  await again.close();
  const third = await context.newPage();
  await third.goto(home);
  await expect.poll(() => attempt!.submittedAt).toBeDefined();
});

test("who is signed out meanwhile can sign in, and finds every answer", async ({ app, page }) => {
  await signIn(page);
  await page.goto(onWebSite);
  await answerRightly(page, app);
  await next(page).tap();
  await question(page).waitFor();
  // Signs out behind the open page's back, so the page finds out only when it sends the next
  // answer.
  await page.request.get("/auth/signout");
  await answerRightly(page, app);
  await next(page).tap();
  await page.getByRole("button", { name: "Sign In" }).tap();
  await signInAs(page, "ada", "fractions");
  await question(page).waitFor();
  await expect(page.locator("#container")).toContainText(/2\s*\/\s*10/);
});

test("a quiz that an earlier app has kept is handed in at its end, though the service didn't say whose it is", async ({
  app,
  context,
  page,
}) => {
  await signIn(page);
  await page.goto(home);
  await page.getByRole("heading", { name: "Hello, Ada!" }).waitFor();
  // From here on this page can't learn who is signed in, so the quiz is kept without a confirmed
  // owner. The route belongs to this page alone; the one opened later gets a true reply.
  await page.route("**/get/info/my*", (route) => route.fulfill({ status: 500 }));
  await page.goto("/ui/index.html?test/view/quiz/Lines-and-Slopes/ben");
  for (const number of ["2.", "3."]) {
    await answerRightly(page, app);
    await expect(page.locator("#seqNo")).toHaveText(number);
  }
  // That app did not note the end.
  await page.evaluate(() => {
    // The entries are copied before the loop, so writing to the storage doesn't disturb it. JSON
    // leaves out a property that is undefined, so the stored record ends up with no endsAt at all.
    for (const [name, text] of Object.entries(localStorage))
      if (name.startsWith("unconfirmedAttempt"))
        localStorage.setItem(name, JSON.stringify({ ...JSON.parse(text), endsAt: undefined }));
  });
  await page.close();

  const again = await context.newPage();
  await again.clock.install({ time: Date.now() + 11 * 60_000 });
  await again.goto(home);
  await expect(again.getByRole("dialog", { name: "Your last quiz is handed in" })).toBeVisible();
  const [attempt] = app.service.attempts.of("ada");
  expect(attempt).toMatchObject({ correctAnswers: 2, submittedAt: expect.any(Date) });
});

test("answers to one practice don't hold up another, and outlive a fault of the service", async ({
  app,
  context,
  page,
}) => {
  await answerAndClose(page, app);
  app.service.answerNext(late, { status: 10001 });
  const again = await context.newPage();
  const other = "/ui/index.html?test/view/practice/States-of-Matter-practice";
  await again.goto(other);
  await question(again).waitFor();
  await expect.poll(() => app.service.receivedAt(late)).toHaveLength(1);
  // Shortens each path to its action, such as "submit/answer", so that the order can be compared.
  // The kept answer may go out only after the new practice has started.
  const order = app.service.received.map(({ path }) => path.replace(/.*api\/(\w+\/\w+).*/, "$1"));
  expect(order.indexOf("submit/answer")).toBeGreaterThan(order.lastIndexOf("start/test"));

  await again.goto(other);
  // The second entry is the practice that was answered first; nothing was answered in the other
  // one. The failed reply didn't discard the answer, so opening a page again delivers it.
  const [, attempt] = app.service.attempts.of("ada");
  await expect.poll(() => attempt).toMatchObject({ correctAnswers: 1 });
});

test("what the service can't take any more is dropped, and its learner told once", async ({
  app,
  context,
  page,
}) => {
  await answerAndClose(page, app);

  // This status means refusal for good, unlike the 10001 above: the answer is dropped instead of
  // being kept for another attempt.
  app.service.answerNext(late, { status: 14006 });
  const again = await context.newPage();
  await again.goto(home);
  const notice = again.getByRole("dialog", { name: "Some answers came too late" });
  await expect(notice).toBeVisible();
  expect(app.service.attempts.of("ada")).toMatchObject([{ correctAnswers: 0 }]);
  await notice.getByRole("button").tap();
  await again.goto(practice);
  await question(again).waitFor();
  // Still one request after two more pages, so the refused answer wasn't offered again.
  expect(app.service.receivedAt(late)).toHaveLength(1);
});

for (const [page, address] of [
  ["the pages to browse", "/assessment/ui/browse/practice/"],
  ["the details of another practice", "/assessment/ui/?test/detail/practice/Photosynthesis-practice"],
] as const) {
  test(`what was answered before the site knew its member goes out on ${page}`, async ({ app, context }) => {
    const first = await context.newPage();
    await signIn(first);
    // The question of who is signed in never gets a reply, so the answer is kept before the page
    // knows its owner.
    await first.route("**/get/info/my*", () => {});
    await first.goto(onWebSite);
    await question(first).waitFor();
    await first.route("**/render/questionInstance/**", lose);
    await answerRightly(first, app);
    await first.close();

    // Another member must not hand it in.
    const other = await context.newPage();
    await signIn(other, "dora");
    await other.goto(address);
    // The answer is in fact sent once while the second member is signed in. What matters is that
    // the attempt stays at 0 and that the answer is still there when its owner returns.
    await expect.poll(() => app.service.receivedAt(late)).toHaveLength(1);
    const [attempt] = app.service.attempts.of("ada");
    expect(attempt).toMatchObject({ correctAnswers: 0 });
    await signIn(other);
    await other.goto(address);
    await expect.poll(() => attempt!.correctAnswers).toBe(1);
  });
}

test("a report waits for the answer that was kept, and counts it", async ({ app, context, page }) => {
  await answerAndClose(page, app);
  const report = await context.newPage();
  await report.goto("/ui/index.html?test/detail/practice/Linear-Equations-practice&isPageView=true");
  // The answer has to arrive before the report is drawn up, which would otherwise show 0 of 10.
  await expect(report.getByText("1 of 10 correct answers")).toBeVisible();
});

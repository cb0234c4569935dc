/*
 * Follows learners through the summer challenge: invitation, countdown, choice of subjects, daily
 * cards and the turn of the day, both on the page itself and inside the frame of the surrounding
 * site. A test arranges the learner's standing on the local service, directly or through placeAda,
 * before the dashboard is loaded. Tests that depend on the date set the service's clock and the
 * browser's to the same moment, because both take part in deciding what is shown. What was saved
 * is checked from the requests that the service received, and what lasts is checked by reloading.
 */
import type { Page } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answerRightly, signIn } from "./learner.ts";

// Playwright's tap throws in a context without touch, and several tests below tap the links on the
// cards.
test.use({ hasTouch: true });

const home = "/ui/davidivedar/index.html";
/**
 * A string matches here as part of a name and in either case, so it must still fit just one button
 * on the page, or the click fails.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();
const title = (page: Page) => page.getByRole("heading", { level: 1 });
const saved = "/assessment/api/sc/update/member";

test("whoever declines finds the subjects, also the next morning; the next member is invited", async ({
  app,
  page,
}) => {
  await signIn(page, "gwen");
  await page.goto(home);
  await press(page, "I don't want to participate");
  await expect(title(page)).toHaveText("Hello, Gwen!");
  // The choice has to outlast the page: after a reload, the subjects come up again instead of the
  // invitation.
  await page.reload();
  await expect(title(page)).toHaveText("Hello, Gwen!");

  // The second member signs in using the same browser, so this also shows that the refusal of the
  // first one isn't applied to whoever comes next.
  app.service.season.place("dora", { day: 3 });
  await press(page, "Menu");
  await press(page, "Sign Out");
  await page.waitForURL(/login/);
  await signIn(page, "dora");
  await page.goto(home);
  await expect(title(page)).toContainText("Korvella");
  expect(await seriousProblems(page)).toEqual([]);

  // The menu leads to the subjects, and back to the challenge.
  await press(page, "Menu");
  await press(page, "Subjects");
  await expect(title(page)).toHaveText("Hello, Dora!");
  await press(page, "Menu");
  await press(page, "Korvella Dashboard");
  await expect(title(page)).toContainText("Korvella");
  await page.goBack();
  await expect(title(page)).toHaveText("Hello, Dora!");
});

test("whoever has used the app since the last summer is invited to the next one", async ({ app, page }) => {
  // Without a login, signIn takes ada, as the greeting below shows.
  await signIn(page);
  await page.goto(home);
  await press(page, "Menu");
  await press(page, "Subjects");
  await expect(title(page)).toHaveText("Hello, Ada!");
  await press(page, "Menu");
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /My Assignments/ })
    .click();
  await page.waitForURL(/assignmentPage/);
  // The new season begins after ada has already chosen the subjects in this browser. That earlier
  // choice must not hide the invitation when she comes home.
  app.service.season.place("ada", { day: 1 });
  await page.goto(home);
  await press(page, "I accept the challenge");

  // What was chosen but not saved must survive a moment without network.
  await press(page, "Start Zembra Korvella");
  await page.getByText("Algebra").click();
  // The event is fired inside the page while the browser's real connection stays up, so this tests
  // how the page reacts to the event and not how requests fail.
  await page.evaluate(() => phone!.fire("offline"));
  await expect(page.getByRole("dialog", { name: "Activities aren't available right now!" })).toBeVisible();
  await page.evaluate(() => phone!.fire("online"));
  await expect(page.getByLabel("Algebra")).toBeChecked();
  // Three times Next leads from the first subjects past science and English to the coach, where
  // the set-up can be completed.
  for (const name of ["Next", "Next", "Next", "Complete Set Up"]) await press(page, name);
  await expect(cardsIn(page)).toContainText(["Algebra"]);
});

test("whoever joins early sees how long it is until the start", async ({ app, page }) => {
  // Months count from zero, so this is June 9 at 19:54:54. Nine days later it is June 18 at the
  // same time, and 4 hours, 5 minutes and 6 seconds more reach midnight, the start of June 19.
  // That gives the 09:04:05:06 expected below.
  const now = new Date(2026, 5, 9, 19, 54, 54);
  app.service.season.setClock(now);
  app.service.season.place("hugo", { day: -9 });
  // A fixed time stops the countdown from ticking; with a running clock, the exact seconds could
  // pass before they are checked.
  await page.clock.setFixedTime(now);
  await signIn(page, "hugo");
  await page.goto(home);
  // The connection is dropped instead of answered, so the alert has to speak of the connection.
  // The second press then enrols as usual.
  app.service.answerNext("/assessment/api/sc/enroll/member", { drop: true });
  await press(page, "I accept the challenge");
  await expect(page.getByRole("alert")).toContainText("connection");
  await press(page, "I accept the challenge");
  await press(page, "I don't need a coach");
  await expect(title(page)).toHaveText("Hugo,you're in!");
  await expect(page.getByRole("timer", { name: "09:04:05:06" })).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  await press(page, "View subjects");
  await expect(title(page)).toHaveText("Hello, Hugo!");
  await page.reload();
  await expect(title(page)).toHaveText("Hello, Hugo!");

  // On the first day, the challenge comes first; after that, whatever they choose.
  const start = new Date(2026, 5, 19, 8);
  // Both clocks move to the morning of the first day before the reload, so that the page and the
  // service agree that the challenge has begun.
  app.service.season.setClock(start);
  await page.clock.setFixedTime(start);
  await page.reload();
  await expect(page.getByRole("button", { name: "Start Zembra Korvella" })).toBeVisible();
  await press(page, "Menu");
  await press(page, "Subjects");
  await expect(title(page)).toHaveText("Hello, Hugo!");
});

test("a subject of the countdown opens with the collection that stands for it", async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await signIn(page, "hugo");
  await page.goto(home);
  // Hugo isn't placed in this test, so he has the standing that the service gives him from the
  // outset, which is the countdown.
  await press(page, "Geometry");
  await expect(title(page)).toHaveText("Geometry in Order");
});

test("on a phone, a member picks subjects step by step, and needs no coach", async ({ app, page }) => {
  await signIn(page, "gwen");
  await page.goto(home);
  await press(page, "I accept the challenge");
  expect(await seriousProblems(page)).toEqual([]);
  await press(page, "Start Zembra Korvella");
  // The names stand for the steps that each press leads to. No subject is chosen on the way, which
  // sets up the refusal that follows.
  for (const _ of ["science", "english", "coach"]) await press(page, "Next");
  // Without a subject, it leads back to them.
  await press(page, "Complete Set Up");
  await press(page, "OK");
  await page.getByText("Algebra").click();
  expect(await seriousProblems(page)).toEqual([]);
  await press(page, "Next");
  await page.getByText("Earth Science").click();
  await press(page, "Next");
  await press(page, "Next");
  // A name without an address is incomplete, so the set-up stops and asks for the address.
  await page.getByLabel("Coach's name").fill("Mr. Hollis");
  await press(page, "Complete Set Up");
  await expect(page.getByText("Please enter coach email")).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  // Blanks count as no name. The coach becomes optional again, and the form checked at the end has
  // neither a name nor an address.
  await page.getByLabel("Coach's name").fill("  ");
  // Each step has its own place in the history, so going back shows the English subjects instead
  // of leaving the set-up.
  await page.goBack();
  await expect(page.getByLabel("Spelling")).toBeVisible();
  await press(page, "Next");
  app.service.answerNext(saved, { httpStatus: 503 });
  await press(page, "Complete Set Up");
  await expect(page.getByText("Something went wrong on our side. Please try again.")).toBeVisible();
  await press(page, "Try again");
  await expect(page.getByText("Rock Cycle")).toBeVisible();
  // The first entry is the save that was answered with 503, so it is skipped; the second one was
  // sent by Try again and must carry the complete form.
  const [, form] = app.service.receivedAt(saved).map(({ form }) => form);
  expect(form).toEqual({
    branches: "MAT.ALG,SCI.ESC",
    timezone: expect.any(String),
    coachType: "teacher",
    notification: "true",
    emails: "true",
  });
});

test("the site's page takes the address of what its frame shows", async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await signIn(page, "gwen");
  await page.goto("/summer/");
  const framed = page.frameLocator("#assessmentFrame");
  await framed.getByRole("button", { name: "I accept the challenge" }).click();
  await expect(page).toHaveURL(/\/summer\/subjects\/$/);
  // At this width the set-up can be completed right away, without going through the steps that a
  // phone shows.
  await framed.getByRole("button", { name: "Complete Set Up" }).click();
  await expect(framed.getByText("Please select a subject first")).toBeVisible();
  await framed.getByRole("button", { name: "OK" }).click();
  await expect(framed.getByRole("heading", { name: "PICK YOUR SUBJECT(S)." })).toBeInViewport();
  await framed.getByText("Algebra").click();
  // Scrolled to the very bottom, the page has to bring the top of the dashboard back into view by
  // itself; otherwise the viewport check below would pass without proving anything.
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  await framed.getByRole("button", { name: "Complete Set Up" }).click();
  await expect(page).toHaveURL(/\/summer\/dashboard\/$/);
  await expect(framed.getByText("Zembra Korvella Dashboard")).toBeInViewport();
});

/** On the twelfth day, with so many right answers to the cards of that or an earlier day. */
function placeAda({ service }: RunningService, cards: Record<string, [day: number, right: number]>): void {
  const concepts = Object.entries(cards);
  // The first seven characters of a concept name its branch: "MAT.ALG.130" gives "MAT.ALG". The
  // pair of numbers is split here, the day going to the card and the right answers to the attempts
  // below.
  service.season.place("ada", {
    day: 12,
    enrolledDay: 5,
    branches: concepts.map(([concept]) => concept.slice(0, 7)),
    cards: Object.fromEntries(concepts.map(([concept, [day]]) => [concept, day])),
  });
  const policies = [{ name: "adaptive", value: true }];
  // A concept with no right answers gets no attempt at all, so its card still offers to start
  // practicing.
  for (const [concept, [, right]] of concepts.filter(([, [, right]]) => right > 0)) {
    const test = service.tests.ofConcept(concept)!;
    const attempt = service.attempts.start(test, "ada", policies, { attemptType: "SC2017" });
    // Counts from 1 up to and including the wanted number, so 6 answers questions 1 to 6, each
    // with its own right input. This goes straight to the service, without the browser, and has to
    // happen before the page loads.
    for (let sequence = 1; sequence <= right; sequence++) {
      const { id, prepared } = attempt.questionAt(sequence)!;
      attempt.answer({ questionInstanceID: id, userInput: prepared.rightInput });
    }
  }
}

/**
 * Takes anything that can look up a role, so it serves the page as well as the site's frame. The
 * walkthrough comes up on the first visit and has to be finished before the cards are used.
 */
async function sitThroughWalkthrough(area: Pick<Page, "getByRole">): Promise<void> {
  for (const name of ["Next", "Next", "Okay, got it!"]) {
    await area.getByRole("button", { name, exact: true }).click();
  }
}

/**
 * Given a list, toContainText wants exactly as many cards as texts, in the same order, so the
 * checks on these cards cover their number and order as well.
 */
const cardsIn = (area: Pick<Page, "locator">) => area.locator("#practiceCardContainer > li");

test("the seventh right answer fills the card's ring, and moves it down to the others", async ({
  app,
  page,
}) => {
  // The goal is seven right answers: with six given, the card asks for 1 more, and a single answer
  // in the browser completes it.
  placeAda(app, { "MAT.ALG.130": [12, 6], "MAT.GEO.120": [12, 0] });
  await signIn(page);
  await page.goto(home);
  await sitThroughWalkthrough(page);
  await page.getByRole("link", { name: "Get 1 more correct" }).tap();
  await answerRightly(page, app);
  await press(page, "Next");
  await press(page, "Stop for now");
  await press(page, "Go back to my dashboard");
  // The finished card is first seen in its old place and then below the other. Both checks retry
  // until they hold, so they follow the move as it happens.
  await expect(cardsIn(page)).toContainText(["Algebra", "Geometry"]);
  await expect(cardsIn(page)).toContainText(["Geometry", "Algebra"]);
  await page.reload();
  await expect(cardsIn(page)).toContainText(["Start Practicing", "Great work! Keep going"]);
});

test("from the site's dashboard, a practice takes the whole window, and leads back there", async ({
  app,
  page,
}) => {
  placeAda(app, { "MAT.ALG.130": [12, 6] });
  await signIn(page);
  await page.goto("/summer/dashboard/");
  const framed = page.frameLocator("#assessmentFrame");
  await sitThroughWalkthrough(framed);
  await framed.getByRole("link", { name: "Get 1 more correct" }).tap();
  await expect(page).toHaveURL(
    /\/assessment\/ui\/\?test\/view\/practice\/algebra\/Linear-Equations-practice/,
  );
  // The practice has left the frame and fills the window, so the answer is given on the page
  // itself and no longer in the frame.
  await answerRightly(page, app);
  await press(page, "Next");
  await press(page, "Stop for now");
  await press(page, "Go back to my dashboard");
  await expect(page).toHaveURL(/\/summer\/dashboard\/$/);
  await expect(framed.getByRole("img", { name: "Goal reached" })).toBeVisible();
  await framed.getByRole("link", { name: "View practice report" }).tap();
  await page.getByRole("button", { name: "Back", exact: true }).click();
  await expect(page).toHaveURL(/\/summer\/dashboard\/$/);
});

test("whoever has finished every subject adds one, and finds its card", async ({ app, page }) => {
  // Seven right answers on day 11 complete the one subject there is, so on day 12 there is nothing
  // left to practice.
  placeAda(app, { "SCI.PHY.110": [11, 7] });
  await signIn(page);
  await page.goto(home);
  await sitThroughWalkthrough(page);
  await press(page, "ADD SUBJECTS");
  await page.goBack();
  await press(page, "ADD SUBJECTS");
  await page.getByText("Geometry").click();
  for (const name of ["Next", "Next", "Done"]) await press(page, name);
  await expect(page.getByText("Practice every day to keep your brain active")).toBeVisible();
  await expect(cardsIn(page)).toContainText(["Geometry"]);
  // One save in the list shows that opening the subjects and going back sent nothing. The new
  // subject is sent together with the one from before, not in its place.
  expect(app.service.receivedAt(saved).map(({ form }) => form.branches)).toEqual(["MAT.GEO,SCI.PHY"]);
});

test("an earlier day stays open until midnight", async ({ app, page }) => {
  // Moves the service and the browser together; if one were left behind, they would disagree about
  // which day is yesterday.
  const at = async (time: string) => {
    app.service.season.setClock(time);
    await page.clock.setFixedTime(new Date(time));
  };
  await at("2026-06-30T21:00");
  // June 30 is day 12, so the unfinished algebra card of day 11 belongs to June 29, which is
  // yesterday until midnight.
  placeAda(app, { "MAT.ALG.130": [11, 2], "MAT.GEO.120": [12, 0] });
  await signIn(page);
  await page.goto(home);
  await sitThroughWalkthrough(page);
  await press(page, "Previous day");
  await expect(title(page)).toContainText("Yesterday");
  await page.reload();
  await expect(title(page)).toContainText("Yesterday");
  await at("2026-07-01T07:00");
  await page.reload();
  await expect(title(page)).toContainText("Today July 1");
});

test("at midnight, the open dashboard turns to the next day", async ({ app, page }) => {
  const evening = new Date("2026-07-01T23:59");
  app.service.season.setClock(evening);
  // Installed and not fixed, because the page has to notice midnight through its own timers, which
  // fastForward can then set off.
  await page.clock.install({ time: evening });
  placeAda(app, { "MAT.ALG.130": [12, 2] });
  await signIn(page);
  await page.goto(home);
  await sitThroughWalkthrough(page);
  await expect(cardsIn(page)).toContainText(["Linear Equations"]);
  app.service.season.setClock("2026-07-02T00:01");
  await page.context().setOffline(true);
  // "02:00" is two minutes, which takes the page from 23:59 to 00:01. The service's clock was
  // moved first, so it already answers for July 2. Midnight passes without a network, so the new
  // day's card has to be fetched once the connection is back.
  await page.clock.fastForward("02:00");
  await page.context().setOffline(false);
  await expect(title(page)).toContainText("Today July 2");
  await expect(cardsIn(page)).toContainText(["Slope of a Line"]);
});

/*
 * Exercises the summer dashboard through a real browser: its week and all-days views, the way back
 * from the settings, the coach form, the closing report and the coach's view of a student. Where a
 * test depends on how far a learner has come, it sets that up on the local service before the page
 * loads, since the dashboard shows what the service reports. Failures are queued with answerNext
 * just ahead of the step that sends the request, and the test then goes on or tries again to show
 * that the page recovers. Views that have settled are also passed to seriousProblems, which has to
 * come back empty.
 */
import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const home = "/ui/davidivedar/index.html";
/**
 * The exact name matters: Playwright refuses to click when a name fits several buttons, and a
 * loose "Back" or "Menu" would also fit longer names that contain it.
 */
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });

/** Opens the dashboard without its walkthrough. */
async function openDashboard(page: Page, login: string): Promise<void> {
  await signIn(page, login);
  // The init script runs before the page's own scripts on each later load, so it has to be
  // registered before goto. It spreads the stored state first and sets one key on top, which
  // leaves other saved settings as they were; with nothing stored yet, it starts from an empty
  // object.
  await page.addInitScript(() => {
    const state = JSON.parse(localStorage.getItem("davidive_dar_config") ?? "{}");
    localStorage.setItem("davidive_dar_config", JSON.stringify({ ...state, "dashboard-walkthrough": true }));
  });
  await page.goto(home);
}

test("a learner looks back at their weeks, and opens a day from its star", async ({ app, page }) => {
  const { season } = app.service;
  season.setClock("2026-07-16T10:00");
  // The browser gets the same moment as the service, or the two would disagree on which day is
  // today. An installed clock keeps running, so timers in the page still fire.
  await page.clock.install({ time: new Date("2026-07-16T10:00") });
  // Days count along with the clock set above: day 16 is July 16, so the card placed on day 12
  // belongs to July 12, the day opened further down. Enrolment on day 9 is July 9, in the week
  // before this one, which is the earliest week the test expects to reach.
  season.place("ada", { day: 16, enrolledDay: 9, branches: ["MAT.ALG"], cards: { "MAT.ALG.210": 12 } });
  await openDashboard(page, "ada");
  await tab(page, "WEEK").click();
  await expect(page.locator("#weekLabel")).toHaveText("This Week");
  expect(await seriousProblems(page)).toEqual([]);
  await press(page, "Previous week");
  await expect(page.locator("#weekLabel")).toHaveText("Last Week");
  await expect(page.getByRole("button", { name: "Previous week" })).toBeDisabled();
  // The button just pressed is now disabled and can't keep the focus, so a keyboard user has to
  // find it on the opposite button instead of at the top of the page.
  await expect(page.getByRole("button", { name: "Next week" })).toBeFocused();

  await tab(page, "ALL").click();
  await expect(page.locator(".week-view")).toHaveCount(8);
  await expect(page.locator("#remainingWeekMessage")).toHaveText(
    "Get up and stretch! You’ve almost completed a month of practice!",
  );
  expect(await seriousProblems(page)).toEqual([]);
  await page.locator('[data-dayhandle="12"]').click();
  await expect(page.getByRole("heading", { level: 1 })).toContainText("July 12");
  await expect(page.locator("#practiceCardContainer > li")).toContainText("Slope of a Line");
  await tab(page, "WEEK").click();
  // Changing the tab is a step in the browser's history, so going back from the week returns to
  // the day that was opened from its star.
  await page.goBack();
  await expect(tab(page, "DAY")).toHaveAttribute("aria-selected", "true");
});

test("the settings lead back to the week, unless that is lost", async ({ app, page }) => {
  await openDashboard(page, "iris");
  const throughSettings = async () => {
    await tab(page, "WEEK").click();
    await expect(page.locator("#weekLabel")).toBeVisible();
    await press(page, "Menu");
    await press(page, "Settings");
    await page.waitForURL(/account\.settings/);
    // The way out is handed back as a function, not taken at once, so that a caller can queue a
    // failing answer while the settings are still open.
    return () => page.getByRole("link", { name: "Exit" }).click();
  };
  // The inner await walks into the settings and yields the exit function; the outer one waits for
  // the click that it makes.
  await (await throughSettings())();
  await expect(page.locator("#weekLabel")).toBeVisible();

  await press(page, "Menu");
  await page.getByRole("button", { name: /My Assignments/ }).click();
  await expect(page.getByRole("button", { name: "Pick a subject to practice" })).toBeVisible();
  await page.goBack();
  await expect(page.locator("#dayLabel")).toBeVisible();
  await page.goForward();
  await press(page, "Pick a subject to practice");
  await expect(page.getByRole("heading", { name: "Hello, Iris!" })).toBeVisible();
  await press(page, "Menu");
  await press(page, "Korvella Dashboard");

  const exit = await throughSettings();
  // Queued after the dashboard has loaded its reports and before the exit, so the failure hits the
  // request made on return. Without the reports the week can't be restored, and the page falls
  // back to today.
  app.service.answerNext("/assessment/api/sc/get/reports/all", { httpStatus: 500 });
  await exit();
  await expect(page.locator("#dayLabel")).toHaveText("Today");
  await tab(page, "ALL").click();
  // One failing answer was queued, so asking again succeeds and the weeks appear.
  await press(page, "Try again");
  await expect(page.locator(".week-view")).toHaveCount(8);
});

test("whoever joins before the start may name a coach, once", async ({ app, page }) => {
  app.service.season.place("gwen", { day: -8 });
  await signIn(page, "gwen");
  await page.goto(home);
  await press(page, "I accept the challenge");
  // Pressed with both fields empty, so that both messages have to show together.
  await press(page, "Add Coach");
  await expect(page.getByText("Please enter coach name")).toBeVisible();
  await expect(page.getByText("Please enter coach email")).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  await page.getByLabel("Coach's name").fill("Ben Okafor");
  await page.getByLabel("Coach's email").fill("ben@school.academy");
  app.service.answerNext("/assessment/api/sc/update/member", { httpStatus: 500 });
  // The first save fails. The second press comes without filling in the fields again, so it
  // succeeds only if the form has kept what was typed.
  await press(page, "Add Coach");
  await expect(page.getByRole("alert")).not.toBeEmpty();
  await press(page, "Add Coach");
  await expect(page.getByRole("timer")).toBeVisible();
  expect(app.service.season.partOf({ login: "gwen" })).toMatchObject({ coachEmail: "ben@school.academy" });
  // After a reload the countdown has to come straight back, without the question about a coach.
  await page.reload();
  await expect(page.getByRole("timer")).toBeVisible();
});

test("after the summer, its report tells what it came to", async ({ app, page }) => {
  await signIn(page, "jona");
  await page.goto(home);
  await press(page, "Menu");
  app.service.answerNext("/assessment/api/sc/get/reports/summary", { httpStatus: 500 });
  await press(page, "Korvella Report");
  await press(page, "Try again");
  await expect(page.locator(".report-container")).toContainText("Jona, congratulations for your dedication");
  expect(await seriousProblems(page)).toEqual([]);
  await press(page, "Back");
  await expect(page.getByRole("button", { name: "Menu" })).toBeVisible();
  await expect(page.locator(".final-report")).toHaveCount(0);

  await signIn(page, "ada");
  await page.goto("/summer/");
  const frame = page.frameLocator("#assessmentFrame");
  await expect(frame.getByText("Looks like, you didn't practice in the summer of 2017.")).toBeVisible();
});

test("a coach looks at a student's days, and changes nothing", async ({ app, page }) => {
  const { season } = app.service;
  season.place("emil", { day: 12 });
  season.place("dora", { day: 12, enrolledDay: 2, branches: ["MAT.ALG"], cards: { "MAT.ALG.130": 12 } });
  await signIn(page, "emil");
  // The wait starts before the page is opened and is awaited afterwards; started later, it could
  // miss a request sent during loading. Its pattern also checks that the reports asked for are the
  // student's and not those of the coach who is signed in.
  const asked = page.waitForRequest(/get\/reports\/all.*studentID=1004/);
  await page.goto("/assessment/ui/davidivedar/index.html?studentId=1004&coachView=true");
  await asked;
  await expect(page.locator(".student-name")).toHaveText("Dora Lindqvist's Dashboard");
  await expect(page.locator("#practiceCardContainer > li")).toContainText("Linear Equations");
  // The card is shown, but holds nothing to click, so a coach can't start a practice in the
  // student's name.
  await expect(page.locator("#practiceCardContainer").locator("a, button")).toHaveCount(0);
  await expect(page.getByRole("button", { name: /SUBJECTS/ })).toHaveCount(0);
  await press(page, "Back");
  await page.waitForURL(/lib\/summer\/coach/);
});

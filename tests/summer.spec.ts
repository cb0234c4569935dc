import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const home = "/ui/davidivedar/index.html";
const press = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();
const title = (page: Page) => page.getByRole("heading", { level: 1 });
const saved = "/assessment/api/sc/update/member";

test("who declines finds the subjects, also the next morning; the next member is invited", async ({
  app,
  page,
}) => {
  await signIn(page, "gwen");
  await page.goto(home);
  await press(page, "I don't want to participate");
  await expect(title(page)).toHaveText("Hello, Gwen!");
  await page.reload();
  await expect(title(page)).toHaveText("Hello, Gwen!");

  app.service.season.place("dora", { day: 3 });
  await press(page, "Menu");
  await press(page, "Sign Out");
  await page.waitForURL(/login/);
  await signIn(page, "dora");
  await page.goto(home);
  await expect(title(page)).toContainText("Korvella");

  // From the menu, the subjects are one tap away, and the challenge another.
  await press(page, "Menu");
  await press(page, "Subjects");
  await expect(title(page)).toHaveText("Hello, Dora!");
  await press(page, "Menu");
  await press(page, "Korvella Dashboard");
  await expect(title(page)).toContainText("Korvella");
  await page.goBack();
  await expect(title(page)).toHaveText("Hello, Dora!");
});

test("who joins early sees how long it is until the start", async ({ app, page }) => {
  const now = new Date(2026, 5, 9, 19, 54, 54);
  app.service.season.setClock(now);
  app.service.season.place("hugo", { day: -9 });
  await page.clock.setFixedTime(now);
  await signIn(page, "hugo");
  await page.goto(home);
  app.service.answerNext("/assessment/api/sc/enroll/member", { drop: true });
  await press(page, "I accept the challenge");
  await expect(page.getByRole("alert")).toContainText("connection");
  await press(page, "I accept the challenge");
  await expect(title(page)).toHaveText("Hugo,you're in!");
  await expect(page.getByRole("timer", { name: "09:04:05:06" })).toBeVisible();
  await press(page, "View subjects");
  await expect(title(page)).toHaveText("Hello, Hugo!");
});

test("on a phone, a member picks subjects step by step, and needs no coach", async ({ app, page }) => {
  await signIn(page, "gwen");
  await page.goto(home);
  await press(page, "I accept the challenge");
  await press(page, "Start Zembra Korvella");
  await page.getByText("Algebra").click();
  await press(page, "Next");
  await page.getByText("Earth Science").click();
  await press(page, "Next");
  await press(page, "Next");
  await page.getByLabel("Coach's name").fill("Mr. Hollis");
  await press(page, "Complete Set Up");
  await expect(page.getByText("Please enter coach email")).toBeVisible();
  await page.getByLabel("Coach's name").fill("  ");
  await page.goBack();
  await expect(page.getByLabel("Spelling")).toBeVisible();
  await press(page, "Next");
  app.service.answerNext(saved, { httpStatus: 503 });
  await press(page, "Complete Set Up");
  await expect(page.getByText("You are currently offline!")).toBeVisible();
  await press(page, "Try again");
  await expect(page.getByText("Rock Cycle")).toBeVisible();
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
  await framed.getByRole("button", { name: "Complete Set Up" }).click();
  await expect(framed.getByText("Please select a subject first")).toBeVisible();
  await framed.getByRole("button", { name: "OK" }).click();
  await framed.getByText("Algebra").click();
  await framed.getByRole("button", { name: "Complete Set Up" }).click();
  await expect(page).toHaveURL(/\/summer\/dashboard\/$/);
});

import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn, wipe } from "./learner.ts";
import { holdRequests } from "./network.ts";

const home = "/ui/davidivedar/index.html";
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const cards = (page: Page) => page.locator("#practiceCardContainer > li");
const card = (page: Page, subject: string) => cards(page).filter({ hasText: subject });

/** Opens the dashboard. Iris is in her third week, and has a card in each state. */
async function openDashboard(page: Page, login = "iris"): Promise<void> {
  await signIn(page, login);
  await page.goto(home);
  // The walkthrough comes the first time.
  await press(page, "Next");
  await press(page, "Next");
  await press(page, "Okay, got it!");
}

test("each subject has a card with its next step, and days that are past stay open", async ({
  app,
  page,
}) => {
  await openDashboard(page);
  await expect(cards(page).locator(".button")).toHaveText([
    "Get 4 more correct",
    "Start Practicing",
    "View practice report",
    "Great work! Keep going",
  ]);
  expect(await seriousProblems(page)).toEqual([]);
  await wipe(page, [100, 180], [300, 180]);
  await expect(page.getByRole("heading", { level: 1 })).toContainText("Yesterday");
  await press(page, "Previous day");
  app.service.answerNext("/assessment/api/sc/get/concepts/pastday/3", { httpStatus: 500 });
  await press(page, "Previous day");
  await press(page, "Try again");
  await expect(card(page, "Slope of a Line")).toBeVisible();
  await page.reload();
  await expect(card(page, "Slope of a Line")).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("heading", { level: 1 })).toContainText("Today");
  await expect(cards(page)).toHaveCount(4);
});

test("whoever isn't signed in any more comes to the sign-in by another try", async ({ page }) => {
  await openDashboard(page);
  await page.request.get("/auth/signout");
  await press(page, "Previous day");
  await press(page, "Try again");
  await expect(page).toHaveURL(/\/login\.html$/);
});

test("a card that has just been completed goes down to the others before one's eyes", async ({ page }) => {
  await openDashboard(page);
  const geometry = await card(page, "Geometry").getAttribute("data-testid");
  await page.evaluate((id) => localStorage.setItem("lastAttemptedTestId", id!), geometry);
  await page.clock.install();
  await page.reload();
  await expect(cards(page).nth(1)).toContainText("Geometry");
  await page.clock.runFor(3500);
  await expect(cards(page).nth(3)).toContainText("Geometry");
  await page.reload();
  await expect(cards(page).nth(3)).toContainText("Geometry");
});

test("another concept takes a card's place, and the old one stays where that fails", async ({
  app,
  page,
}) => {
  app.service.season.place("ada", {
    day: 12,
    enrolledDay: 1,
    branches: ["MAT.ALG", "MAT.GEO"],
    cards: { "MAT.ALG.110": 12 },
  });
  await openDashboard(page, "ada");
  const algebra = cards(page).first();
  const before = await algebra.getByRole("heading").textContent();
  await algebra.getByRole("button", { name: "Skip concept" }).click();
  const choice = page.getByRole("dialog");
  await choice.getByRole("button", { name: "Units" }).click();
  expect(await seriousProblems(page)).toEqual([]);

  // A unit tapped by mistake, whose concepts come late.
  const release = await holdRequests(page, /tests\/unit\/MAT\.ALG\.200/);
  await choice.locator(".track-name-wrapper").nth(1).click();
  await choice.getByRole("button", { name: "Units" }).click();
  await choice.locator(".track-name-wrapper").first().click();
  await expect(choice.getByText("Linear Equations")).toBeVisible();
  const late = page.waitForResponse(/tests\/unit\/MAT\.ALG\.200/);
  release();
  await late;

  const change = "/assessment/api/sc/change/concept/MAT.ALG";
  app.service.answerNext(change, { drop: true });
  await choice.getByText("Linear Equations").click();
  await expect(algebra.getByRole("alert")).toBeVisible();
  await expect(algebra.getByRole("heading")).toHaveText(before!);
  await algebra.getByRole("button", { name: "Try again" }).click();
  await expect(algebra.getByRole("heading")).toContainText("Linear Equations");
  expect(app.service.receivedAt(change).at(-1)!.query).toMatchObject({ encodedID: "MAT.ALG.130" });

  // The service makes the change, but its reply gets lost.
  await page.route(`**${change}*`, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await algebra.getByRole("button", { name: "Skip concept" }).click();
  const other = choice.locator(".select-concept-wrapper:not(.js-selected)").first();
  const title = (await other.innerText()).trim();
  await other.click();
  await expect(algebra.getByRole("heading")).toContainText(title);
});

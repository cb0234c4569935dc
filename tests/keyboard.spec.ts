import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("without a mouse, nobody is thrown back to the start of the page", async ({ page }) => {
  await signIn(page, "dora");
  await page.goto("/ui/davidivedar/index.html");
  await button(page, "Search for a topic").press("Enter");
  await expect(page.getByRole("combobox")).toBeFocused();
  await button(page, "Cancel").press("Enter");
  await expect(button(page, "Search for a topic")).toBeFocused();

  await page.goto("/ui/index.html?test/detail/quiz/Lines-and-Slopes/ben&scoreOffset=1&isPageView=true");
  await button(page, "Review your Answers").press("Enter");
  await expect(page.getByRole("heading", { level: 1 })).toBeFocused();
  // There are two answers, so "Next" is gone and the focus is on "Previous".
  await button(page, "Next answer").press("Enter");
  await expect(button(page, "Previous answer")).toBeFocused();
  await button(page, "Back").press("Enter");
  await expect(button(page, "Review your Answers")).toBeFocused();
});

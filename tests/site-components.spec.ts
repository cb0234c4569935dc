import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

const address = "/components/";

const next = (page: Page, path: RegExp) =>
  page.waitForRequest(path).then((request) => request.url().replace(new URL(request.url()).origin, ""));

async function openSignIn(page: Page, query = "") {
  await page.goto(address + query);
  await page.getByRole("link", { name: "Sign In" }).click();
  return page.getByRole("dialog", { name: "Sign In" });
}

test("a visitor of the web site signs in over the page, and comes back to it", async ({ app, page }) => {
  const dialog = await openSignIn(page, "?returnTo=https://other.example/");
  await expect(dialog).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  const submit = dialog.getByRole("button", { name: "Sign In", exact: true });
  await dialog.getByLabel("Password").evaluate((field: HTMLInputElement) => {
    field.value = "fractions";
    field.dispatchEvent(new InputEvent("input", { bubbles: true, inputType: "insertFromPaste" }));
  });
  await expect(submit).toBeEnabled();
  await submit.click();
  await expect(dialog.getByRole("alert").locator("p:visible")).toHaveText(
    "Please enter username and password.",
  );
  expect(app.service.receivedAt("/auth/login/member")).toHaveLength(0);

  await dialog.getByLabel("Username or Email").fill("ada");
  const here = encodeURIComponent(page.url());
  const completed = next(page, /signin-complete/);
  await submit.click();
  expect(await completed).toBe(`/account/signin-complete/zembra/?redirect=${here}`);
  await page.getByRole("button", { name: "Ada" }).click();
  await page.getByRole("link", { name: "Sign out" }).click();
  await expect(page.getByRole("heading", { name: "Signed out" })).toBeVisible();
  await page.goto(address);
  await expect(page.getByRole("link", { name: "Sign In" })).toBeVisible();
});

test("a new member who comes from another provider completes their sign-up", async ({ context, page }) => {
  await context.route(/\/auth\/login\/member\/google/, (route) =>
    route.fulfill({
      contentType: "text/html",
      body: `<script>opener.postMessage('{"auth_new":0}', "*")</script>`,
    }),
  );
  const dialog = await openSignIn(page);
  const here = encodeURIComponent(page.url());
  const completed = next(page, /signup\/complete/);
  await dialog.getByRole("button", { name: "Sign in with Google" }).click();
  expect(await completed).toBe(`/auth/signup/complete?returnTo=${here}`);
});

test("a title that can't be is said to be so, and mended", async ({ page }) => {
  await page.goto(address);
  await page.getByRole("button", { name: "Check the title" }).click();
  const dialog = page.getByRole("dialog", { name: "Invalid Title" });
  await expect(dialog).toContainText("Slash ( / ) is not a valid character in title.");
  await dialog.getByRole("button", { name: "Edit Title" }).click();
  await expect(page.getByLabel("Title of a book")).toBeFocused();
  await expect(dialog).toHaveCount(0);
});

test("members change their settings on the web site, too, once they have signed in", async ({ page }) => {
  await page.goto("/account/settings/");
  const dialog = page.getByRole("dialog", { name: "Sign In" });
  await dialog.getByLabel("Username or Email").fill("ada");
  await dialog.getByLabel("Password").fill("fractions");
  await page.keyboard.press("Enter");
  const name = page.getByLabel("Full Name");
  await expect(name).toHaveValue("Ada Winter");
  await page.getByLabel("Email", { exact: true }).fill("ada@example.org");
  await page.getByRole("textbox", { name: "Password", exact: true }).fill("fractions");
  await page.getByRole("button", { name: "Save Changes" }).first().click();
  await expect(page.getByText("Your settings have been saved.")).toBeVisible();
  await page.reload();
  await expect(page.getByLabel("Email", { exact: true })).toHaveValue("ada@example.org");
});

import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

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
  const menu = page.getByRole("button", { name: "Ada" });
  await expect(menu).toHaveAttribute("aria-expanded", "false");
  await menu.click();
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

test("the search box suggests, and asks for the same words once", async ({ app, page }) => {
  const hits = [
    { title: "Volt < Watt", type: "lesson" },
    { title: "Currents", cctitles: ["Amps", "Alternating"], type: "book" },
  ];
  const asked = () => app.service.receivedAt("/vbd/search/hints/*").length;
  await page.goto(address);
  await expect(page.getByRole("navigation", { name: "Trail" })).toHaveText("HomeMy classComponents <all>");
  await page.getByRole("button", { name: "Search", exact: true }).click();
  const box = page.getByRole("combobox", { name: "Search" });
  app.service.answerNext("/vbd/search/hints/*", { response: { hits } });
  await box.pressSequentially("lt");
  const found = page.getByRole("option");
  await expect(found).toHaveText(["Volt < Watt", "Alternating"]);
  expect(await found.locator("strong").allTextContents()).toEqual(["lt", "lt"]);
  await box.fill("");
  await expect(found).toHaveCount(0);
  await box.fill("lt ");
  await expect(found).toHaveCount(2);
  expect(asked()).toBe(1);
  await box.press("ArrowDown");
  await box.press("ArrowDown");
  await box.press("Enter");
  await box.fill("amps (");
  await box.press("Enter");
  await expect(page.getByRole("log")).toHaveText("Search for: Alternating Search for: amps (");
});

test("a page's text field becomes a picker of standards", async ({ page }) => {
  await page.goto(address);
  const field = page.getByLabel("What the lesson teaches");
  await field.pressSequentially("slope");
  await page.getByRole("button", { name: "Browse" }).click();
  const dialog = page.getByRole("dialog", { name: "Standards" });
  await dialog.getByRole("checkbox").first().check();
  await dialog.getByRole("button", { name: "Add Standards" }).click();
  await expect(field).toHaveValue("8.EE.B.5");
});

test("the paper plane rides beside a wide page, and the footer tells friends of the site", async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 1201, height: 700 });
  await page.goto(address);
  const plane = page.getByRole("button", { name: "Share this page" });
  await expect(plane).toHaveCSS("position", "fixed");
  await page.setViewportSize({ width: 1200, height: 700 });
  await expect(plane).toHaveCSS("position", "absolute");
  await expect(plane).toHaveCSS("right", "10px");

  await page.getByRole("link", { name: "Tell a friend" }).click();
  const dialog = page.getByRole("dialog", { name: "Share Zembra" });
  await expect(dialog.getByLabel("Your name")).toBeVisible();
  expect(await seriousProblems(page)).toEqual([]);
  await page.keyboard.press("Escape");

  // The dialog must not show anything of what was shared before.
  await page.getByRole("button", { name: "Invite to a discussion" }).click();
  await expect(page.getByRole("dialog")).not.toContainText("Share on");
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Share a lesson" }).click();
  const lesson = page.getByRole("dialog", { name: "Share this Resource" });
  await expect(lesson.getByRole("link", { name: "Facebook" })).toBeVisible();
  await lesson.getByLabel("Your name").fill("Ada");
  await lesson.getByLabel("From").fill("ada@example.org");
  await lesson.getByLabel("To").fill("b@example.org");
  app.service.answerNext("/vbd/send/email", { status: 10001, response: { message: "Enough for today." } });
  await lesson.getByRole("button", { name: "Send" }).click();
  await expect(lesson.getByRole("alert")).toHaveText("Enough for today.");
  await expect(lesson.getByLabel("To")).toHaveValue("b@example.org");
});

test("pages of the site ask for a member's settings and change them, and hear of a refusal", async ({
  app,
  page,
}) => {
  const told: string[] = [];
  page.on("dialog", (dialog) => {
    told.push(dialog.message());
    void dialog.accept();
  });
  const call = (module: string, name: string, ...given: unknown[]) =>
    page.evaluate(
      ([module, name, given]) =>
        new Promise((tell) => {
          const { require } = globalThis as any;
          require([module], (operations: any) => {
            operations[name](...given).then(tell, (reason: unknown) => tell(reason ?? "refused"));
          });
        }),
      [module, name, given] as const,
    );
  const controller = "account/controllers/account";
  const service = "account/services/zembra.account";
  await signIn(page);
  await page.goto(address);

  const ada = app.service.members.find("ada")!;
  expect(await call(controller, "saveProfile", { givenName: "Ada", lastName: "Lake" })).toEqual({});
  expect(await call(service, "setUserTimeZone", { timezone: "Asia/Tokyo" })).toMatchObject({
    responseHeader: { status: 0 },
  });
  expect(ada).toMatchObject({ lastName: "Lake", timezone: "Asia/Tokyo" });
  expect(await call(controller, "passwordChange", { "old password": "x", password: "y" })).toBe("refused");
  expect(told).toEqual([expect.stringContaining("The Password you have entered")]);

  await signIn(page, "ben");
  expect(await call(controller, "setUserTimeZone", { timezone: "US/Pacific" })).toBe("refused");
  expect(await call(service, "setUserTimeZone", { timezone: "US/Pacific" })).toBe("error");
  expect(app.service.members.find("ben")!.timezone).toBeUndefined();
});

test("where scroll bars take room, a dialog on a long page leaves the page where it is", async ({
  app,
  playwright,
  launchOptions,
}) => {
  const browser = await playwright.chromium.launch({
    ...launchOptions,
    ignoreDefaultArgs: ["--hide-scrollbars"],
  });
  const page = await browser.newPage({ viewport: { width: 1280, height: 420 } });
  await page.goto(app.address + address);
  const heading = page.getByRole("heading").first();
  const left = (await heading.boundingBox())!.x;
  await page.getByRole("link", { name: "Sign In" }).click();
  await expect(page.getByRole("dialog", { name: "Sign In" })).toBeVisible();
  expect(await page.evaluate(() => innerWidth - document.documentElement.offsetWidth)).toBeGreaterThan(0);
  expect((await heading.boundingBox())!.x).toBe(left);
  await browser.close();
});

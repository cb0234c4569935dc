import { gzipSync } from "node:zlib";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";
import { holdRequests } from "./network.ts";

test("under /assessment/ the pages are part of the web site", async ({ page }) => {
  await page.goto("/assessment/ui/error.html");
  expect(await page.evaluate(() => assessment_configs.isApp())).toBe(false);
});

test("the logo waits for little script", async ({ page }) => {
  const scripts: Promise<Buffer>[] = [];
  page.on("response", (response) => {
    if (response.request().resourceType() !== "script") return;
    // A script that loads after the logo may be cut off when the next page opens.
    scripts.push(response.body().catch(() => Buffer.alloc(0)));
  });
  const showLogo = await holdRequests(page, "**/img/logo.svg");
  await page.goto("/", { waitUntil: "domcontentloaded" });
  const sizes = (await Promise.all(scripts)).map((script) => gzipSync(script).length);
  expect(sizes.length).toBeGreaterThan(1);
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThan(40_000);

  showLogo();
  await expect(page).toHaveURL(/\/login\.html/);
});

test("pages with much to load say so before their style sheets are there", async ({ page }) => {
  await signIn(page, "ben");
  const screens = {
    "/ui/browse/index.html": "h1",
    "/account.settings.html": ".app-header",
    "/ui/views/test.home.html": "h1",
    "/ui/views/test.builder.html?create": "input",
    "/ui/views/question.builder.html?create/MAT.ALG.130": "select",
  };
  for (const [address, screen] of Object.entries(screens)) {
    const release = await holdRequests(page, /\.css$/);
    await page.goto(address, { waitUntil: "commit" });
    await expect(page.locator(".page-loader .loader")).toHaveCSS("width", "10px");
    await expect.poll(() => page.evaluate(() => performance.getEntriesByName("first-paint").length)).toBe(1);
    await expect(page.locator(screen).first()).toBeHidden();
    release();
    await expect(page.locator(screen).first()).toBeVisible();
    await page.unroute(/\.css$/);
  }
});

test("the app starts by itself once the network is back", async ({ app, page, context }) => {
  const versions = "/assessment/api/app/versions";
  app.service.answerNext(versions, { delay: 200, drop: true });
  await page.goto("/");
  await expect.poll(() => app.service.receivedAt(versions)).toHaveLength(1);
  await context.setOffline(true);
  await expect(page.getByRole("dialog", { name: "Activities aren't available right now!" })).toBeVisible();

  await context.setOffline(false);
  await expect(page).toHaveURL(/\/login\.html/);
  expect(app.service.receivedAt(versions)).toHaveLength(2);
});

test("a home page without a network says so once", async ({ page }) => {
  await page.route(/\/(assessment\/api|vbd)\//, (route) => route.abort());
  const registered = page.waitForRequest("**/register/device");
  await page.goto("/ui/davidivedar/index.html");
  await registered;
  await expect(page.getByRole("alert")).toContainText("We can't reach Zembra right now");
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("an update that can wait is put off", async ({ app, page }) => {
  const builds = { current: 251919, min: 251918 };
  const response = { app_version_support: { android: builds } };
  app.service.answerNext("/assessment/api/app/versions", { response });
  await page.goto("/");
  await page
    .getByRole("dialog", { name: "Update available" })
    .getByRole("button", { name: "Not now" })
    .click();
  await expect(page).toHaveURL(/\/login\.html/);
});

/*
 * Puts the account page and the sign-in dialog into a foreign page and checks both directions: our
 * style sheets leave that page's computed styles as they were, and our parts keep their sizes,
 * focus and typed keys against its rules. The order matters: the styles are recorded on the bare
 * page, compared once the built sheets are added, and only then do modules run. The sheets are
 * listed from dist while the tests are being collected, so a build has to exist by then.
 */
import { readdirSync } from "node:fs";
import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";

const media = "ui/davidivedar/media";
/**
 * Names are relative to the media directory, and the pattern wants a slash before common or
 * account: "x/common/a.css" passes, "common/a.css" does not.
 */
const sheets = readdirSync(`dist/${media}`, { recursive: true, encoding: "utf8" }).filter((name) =>
  /(common|account)\/.*\.css$/.test(name),
);

/** Somebody else's page, whose styles know many of our names, with a dialog open. */
const hostPage = `<!doctype html><title>Elsewhere</title>
<style>
  html { font-size: 10px }
  body { font: 14px/1.4 serif }
  input[type="checkbox"] { margin: 4px 0 0 }
  input[type="password"] { height: 20px; padding: 0 }
  .close { opacity: 0.2 }
  .reveal-modal { display: none; visibility: hidden; margin-left: -40% }
  .reveal-modal.shown { display: block; visibility: visible }
  .modal { position: fixed; z-index: 1050; inset: 0; background: white }
</style>
<main>
  <h1>Elsewhere</h1>
  <p class="field-hint">A hint</p> <p class="terms-line">Terms</p> <p class="hide">Hidden by script</p>
  <label><input type="checkbox" /> A box</label> <input type="checkbox" role="switch" />
  <div class="reveal-modal shown">A dialog <button class="close button">Close</button></div>
  <div class="reveal-modal-bg"></div>
  <div class="modal" tabindex="-1"><p class="header content field card">Another dialog</p></div>
</main>
<div id="account"></div>
<script src="/assessment/settings.js"></script>
<script src="/site/loader.js"></script>
<script src="/site/require.js"></script>
<script src="/media/require.config.js"></script>`;

const looks = (page: Page) =>
  page.evaluate(() =>
    [document.documentElement, ...document.querySelectorAll("body, main, main *")].map((element) => {
      // The filter below drops any name containing "height", so line-height and min-height go too.
      // Computed origins are pixel values derived from the box, so they shift when it grows.
      const style = getComputedStyle(element);
      // The page may grow by what we add to it.
      const names = [...style].filter((name) => !/^--|height|block-size|origin/.test(name));
      return names.map((name) => `${element.className} ${name}: ${style.getPropertyValue(name)}`);
    }),
  );

/**
 * Resolves as soon as the called function returns, not when its requests or drawing are done, so
 * callers go on with assertions that retry. A module that fails to load rejects the promise.
 */
const use = (page: Page, module: string, act: string) =>
  page.evaluate(
    ([name, then]) =>
      new Promise<void>((done, failed) => {
        const { require } = globalThis as any;
        require([name], (found: any) => {
          found[then!](document.getElementById("account"));
          done();
        }, failed);
      }),
    [module, act],
  );

test("on the pages of others nothing changes, and ours look and work as at home", async ({ app, page }) => {
  await page.route("**/elsewhere", (route) => route.fulfill({ contentType: "text/html", body: hostPage }));
  const form = { login: "ada", token: "fractions", authType: "zembra" };
  await page.request.post("/auth/login/member", { form });
  await page.goto("/elsewhere");
  const before = await looks(page);
  // The tag counts as added once its sheet has loaded, so the comparison below, which doesn't
  // retry, sees every sheet applied.
  for (const sheet of sheets) await page.addStyleTag({ url: `${app.address}/assessment/${media}/${sheet}` });
  expect(await looks(page)).toEqual(before);

  await use(page, "account/controllers/account", "load");
  // The dialog of the page itself is in the way of a click.
  await page.getByRole("button", { name: "Notifications about content, tips, and 1 group" }).press("Enter");
  // The host has a switch of its own in main, hence the search inside #account. Its root font size
  // is 10px: a width of 3.25rem would be 32.5px here instead of 52px.
  const toggle = page.locator("#account [role=switch]").first();
  await expect(toggle).toHaveCSS("width", "52px");
  await expect(toggle).toHaveCSS("height", "32px");

  // The page's own dialog holds on to the focus, as many do.
  await page.evaluate(() => {
    const dialog = document.querySelector<HTMLElement>(".modal")!;
    document.addEventListener("focusin", ({ target }) => dialog.contains(target as Node) || dialog.focus());
  });
  await use(page, "common/views/login.popup.view", "showLoginDialogue");
  const dialog = page.getByRole("dialog", { name: "Sign In" });
  const password = dialog.getByLabel("Password");
  await expect(password).toHaveCSS("font-size", "16px");
  await expect(password).toHaveCSS("height", "52px");
  await dialog.getByLabel("Username or Email").click();
  // Keys go to whatever holds the focus, so this text reaches the field only if the host's
  // listener hasn't pulled the focus away.
  await page.keyboard.type("ada");
  await password.click();
  await page.keyboard.type("wrong");
  app.service.answerNext("/auth/login/member", { status: 1009, response: {} });
  await dialog.getByRole("button", { name: "Sign In", exact: true }).click();
  await expect(dialog.getByRole("alert").locator("p:visible")).toHaveText(
    "Login failed. Please try again later.",
  );

  // What the page opens later lies above ours, and is alone to hear Escape.
  const later = page.locator(".modal");
  await later.evaluate((element) => {
    element.style.zIndex = "2000";
  });
  await later.press("Escape");
  await expect(dialog).toBeVisible();
});

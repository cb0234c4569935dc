/*
 * Checks the sign-in dialog by its outcome: the request to the completion page, whose address
 * names the way of signing in and where to return. Passwords go through the dialog's form,
 * providers through a pop-up that posts its result back, or through the page itself where pop-ups
 * can't report. Planned answers and routes stand in for failures, slow replies and a provider's
 * page. Waits for a request are set up before the action that causes it, since they don't see
 * earlier ones.
 */
import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

const practice = "/assessment/ui/?test/detail/practice/MAT.ALG.130";

/** Waits for the request to the web site's page that completes a sign-in, and gives its address. */
const completion = (page: Page) =>
  page
    .waitForRequest((request) => request.url().includes("/account/signin-complete/"))
    .then((request) => request.url().replace(new URL(request.url()).origin, ""));

/**
 * Waits for a heading before calling `signin`, so that the page has had time to set it up.
 * `returnTo` is where the visitor should land afterwards; empty names no place.
 */
async function openDialog(page: Page, returnTo = "") {
  await page.goto(practice);
  await expect(page.getByRole("heading").first()).toBeVisible();
  await page.evaluate((address) => signin!.alertToSignin(address), returnTo);
  return page.getByRole("dialog", { name: "Sign In" });
}

test("a visitor signs in with a password, by keyboard alone", async ({ app, page }) => {
  const dialog = await openDialog(page, "/assessment/ui/error.html?a=1&b=2");
  const login = dialog.getByLabel("Username or Email");
  const problem = dialog.getByRole("alert").locator("p:visible");
  expect(await seriousProblems(page)).toEqual([]);

  await login.press("Enter");
  await expect(problem).toHaveText("Please enter username and password.");
  await login.pressSequentially("ada");
  await expect(problem).toHaveCount(0);
  await page.keyboard.press("Tab");
  await page.keyboard.type("wrong");
  // Neither the empty form nor the typing has reached the service.
  expect(app.service.receivedAt("/auth/login/member")).toHaveLength(0);
  await page.keyboard.press("Enter");
  await expect(problem).toHaveText("Incorrect login or password.");

  // Fails one request only. The next Enter repeats "wrong" and meets this failure instead of the
  // refusal.
  app.service.answerNext("/auth/login/member", { httpStatus: 500 });
  await page.keyboard.press("Enter");
  await expect(problem).toHaveText("Login failed. Please try again later.");

  // Focus is still in the password field, so selecting all and typing replaces "wrong".
  await page.keyboard.press("ControlOrMeta+a");
  await page.keyboard.type("fractions");
  const completed = completion(page);
  await page.keyboard.press("Enter");
  // The return address is encoded as a whole. Its "&b=2" becomes "%26b%3D2" and stays part of
  // `redirect`.
  expect(await completed).toBe(
    `/account/signin-complete/zembra?redirect=${encodeURIComponent(`${app.address}/assessment/ui/error.html?a=1&b=2`)}`,
  );
  const sent = app.service.receivedAt("/auth/login/member");
  // Three requests: the refusal, the planned failure and the success.
  expect(sent.map(({ form }) => form?.token)).toEqual(["wrong", "wrong", "fractions"]);
  expect(sent[0]!.form).toEqual({ login: "ada", token: "wrong", authType: "zembra" });
});

test("whoever opens the dialog again can try another password while the last one is being checked", async ({
  app,
  page,
}) => {
  const dialog = await openDialog(page);
  const signIn = async (password: string) => {
    await dialog.getByLabel("Username or Email").fill("ada");
    await dialog.getByLabel("Password").fill(password);
    await page.keyboard.press("Enter");
  };
  // Holds only the first check for three seconds, so the second password is sent while it is
  // pending.
  app.service.answerNext("/auth/login/member", { delay: 3000 });
  await signIn("wrong");
  await dialog.getByRole("button", { name: "Close" }).click();
  await page.evaluate(() => signin!.alertToSignin(""));
  const completed = completion(page);
  await signIn("fractions");
  expect(await completed).toContain("/account/signin-complete/zembra?");
});

test("only the pop-up's own result from our own site signs in", async ({ context, page }) => {
  // On its way the pop-up shows a page of the provider, which posts messages too.
  const stranger = "https://provider.example/";
  // The first visit is sent on to the provider's page; an address with "again" reaches the local
  // service.
  await context.route(/\/auth\/login\/member\/facebook/, (route) =>
    route.request().url().includes("again")
      ? route.fallback()
      : route.fulfill({ contentType: "text/html", body: `<script>location.href = "${stranger}"</script>` }),
  );
  await context.route(stranger, (route) =>
    route.fulfill({ contentType: "text/html", body: "<button>Go on</button>" }),
  );
  const dialog = await openDialog(page, "https://other.example/");
  const here = page.url();
  const origin = new URL(here).origin;
  // Writes each message's origin into the page, so the test knows that a message arrived before it
  // checks that nothing came of it.
  await page.evaluate(() => {
    addEventListener("message", (event) => document.body.append(`heard ${event.origin} `));
  });

  const asked = page.waitForEvent("popup");
  const request = context.waitForEvent("request", (sent) => sent.url().includes("/member/facebook"));
  await dialog.getByRole("button", { name: "Sign in with Facebook" }).click();
  const popUp = await asked;
  // The inner address is encoded twice: ":" becomes "%3A", then "%253A".
  expect((await request).url()).toBe(
    `${origin}/auth/login/member/facebook?url=${origin.replaceAll(":", "%253A")}/auth/verify/member/facebook`,
  );

  await popUp.getByRole("button").waitFor();
  // The right window and the right content, but the provider's origin.
  await popUp.evaluate(() => opener.postMessage('{"auth":0}', "*"));
  await expect(page.getByText(`heard ${stranger.slice(0, -1)}`)).toBeAttached();
  // The right origin and content, but sent by the page itself instead of the pop-up.
  await page.evaluate(() => postMessage('{"auth":0}', location.origin));
  await expect(page.getByText(`heard ${origin}`)).toBeAttached();
  expect(page.url()).toBe(here);

  const completed = completion(page);
  await popUp
    .evaluate((address) => location.assign(address), `${origin}/auth/login/member/facebook?again`)
    .catch(() => {}); // the pop-up closes itself
  // The return address on another site, given when the dialog opened, is not used: the visitor
  // comes back to the current page.
  expect(await completed).toBe(`/account/signin-complete/facebook/?redirect=${encodeURIComponent(here)}`);
});

test.describe("where pop-ups can't report", () => {
  test.use({ userAgent: "Mozilla/5.0 (iPhone) CriOS/120 Mobile Safari" });

  test("the page itself goes to the sign-in service and comes back", async ({ page }) => {
    const dialog = await openDialog(page);
    const here = page.url();
    await dialog.getByRole("button", { name: "Show More" }).click();
    const request = page.waitForRequest(/\/auth\/login\/member\/azure/);
    await dialog.getByRole("button", { name: "Microsoft" }).click();
    const { searchParams } = new URL((await request).url());
    // With no opener to report to, the service is told where to send the visitor back.
    expect([searchParams.get("popup"), searchParams.get("returnTo")]).toEqual(["false", here]);
    await expect(page).toHaveURL(here);
  });
});

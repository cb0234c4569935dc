import type { APIRequestContext, Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { question, signIn } from "./learner.ts";

const home = "/ui/davidivedar/index.html";

const openLink = (page: Page, link: string) => page.evaluate((url) => phone!.openLink(url), link);

const token = "0123456789abcdef".repeat(4);

/** Signs in as the system's browser does, and returns the link that leads back to the app. */
async function signInOutside(request: APIRequestContext): Promise<string> {
  const verify = `/auth/verify/member/app/google/zembraapp?token=${token}`;
  const reply = await request.get(
    `/auth/login/member/google?popup=false&returnTo=${encodeURIComponent(verify)}`,
  );
  return /zembraapp:\/\/login\?data=[^"]+/.exec(await reply.text())![0];
}

test("a sign-in link from the browser opens the home page, and only once", async ({ app, page, request }) => {
  const link = await signInOutside(request);
  // Nobody is signed in, so the home page leads to the sign-in page.
  await page.goto(home);
  await page.waitForURL("**/login.html");
  await page.waitForLoadState("networkidle");
  await page.evaluate(
    (waiting) => davidiveDarHelper!.appLocalStorage.setItem("google-auth-token", waiting),
    token,
  );
  await openLink(page, link);
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();

  const session = () => page.context().cookies(app.address);
  const cookies = await session();
  expect(cookies.map(({ name }) => name)).toContain("zembra_session");
  await openLink(page, link);
  expect(await session()).toEqual(cookies);
  await page.reload();
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();
});

test("a sign-in goes on when the phone has closed the app meanwhile", async ({ app, page, request }) => {
  const link = await signInOutside(request);
  await page.addInitScript((waiting) => {
    if (location.pathname !== "/") return;
    localStorage.setItem("davidive_dar_config", JSON.stringify({ "google-auth-token": waiting }));
  }, token);
  // The link comes while the start page is finding out that nobody is signed in.
  const member = "/assessment/api/get/info/my";
  // The senders of events ask too.
  app.service.answerNext(member, { delay: 1000, times: 2 });
  app.service.answerNext("/auth/get/info/my", { delay: 2000 });
  const asked = page.waitForRequest(`**${member}?*`);
  await page.goto("/");
  await asked;
  await openLink(page, link);
  await page.waitForURL(`**${home}`);
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();
});

test("a link that starts the app opens, whatever practice was left last", async ({ page }) => {
  await signIn(page);
  await page.goto(home);
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();
  await page.evaluate(() =>
    davidiveDarHelper!.appLocalStorage.setItem("practiceHandle", "Linear-Equations-practice"),
  );
  await openLink(page, "zembraapp://assignment?assignmentPage=true&assignmentId=501");
  await page.goto("/");
  await expect(page.getByRole("heading", { name: "Lines, Step By Step" })).toBeVisible();
});

test("what a notification offers during a quiz opens after it, and nothing leads out of the quiz", async ({
  page,
}) => {
  await signIn(page);
  const registered = page.waitForResponse("**/vbd/register/device");
  await page.goto("/ui/index.html?test/view/quiz/Lines-and-Slopes/ben");
  await question(page).waitFor();
  await registered;
  const notify = (additionalData: object) =>
    page.evaluate((data) => phone!.notify({ title: "Hi", message: "There", additionalData: data }), {
      foreground: true,
      ...additionalData,
    });
  const notice = page.getByRole("dialog", { name: "Hi" });
  await notify({});
  await expect(notice.getByRole("button")).toHaveText("Dismiss");
  await notify({ action: "zembraapp://assignment?assignmentPage=true&assignmentId=501" });
  await notice.getByRole("button", { name: "OK" }).click();
  await expect(question(page)).toBeVisible();

  await page.goto(home);
  await expect(page.getByRole("heading", { name: "Lines, Step By Step" })).toBeVisible();
  await page.goto(home);
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();
});

test("without an answer the home page offers to try again", async ({ page }) => {
  await signIn(page);
  await page.route(/get\/info\/my\?.*content=zembraapp/, (route) => route.abort(), { times: 1 });
  await page.goto(home);
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("heading", { name: "Hello, Ada!" })).toBeVisible();
});

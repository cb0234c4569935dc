import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const signUpButton = (page: Page) => page.getByRole("button", { name: "Sign Up" });

/** The first of this month, that many years ago, as a date field takes it. */
function bornYearsAgo(years: number): string {
  const today = new Date();
  const date = new Date(today.getFullYear() - years, today.getMonth(), 1);
  return `${date.getFullYear()}-${String(date.getMonth() + 1).padStart(2, "0")}-01`;
}

async function enterBirthday(page: Page, date: string): Promise<void> {
  const field = page.getByLabel("Date of birth");
  await field.focus();
  await field.fill(date);
  await field.blur();
}

async function fillSignUp(page: Page, changes: Record<string, string> = {}): Promise<void> {
  const fields = {
    "Full Name": "Ann Mary Lee",
    Email: "ann@example.org",
    Password: "long division",
    ...changes,
  };
  await page.goto("/login.html");
  await page.getByRole("button", { name: "Join" }).click();
  await enterBirthday(page, bornYearsAgo(14));
  for (const [label, text] of Object.entries(fields)) {
    await page.getByRole("textbox", { name: label }).fill(text);
  }
}

test("whoever presses Sign Up above the empty form is told what it needs", async ({ page }) => {
  await page.goto("/login.html");
  await page.getByRole("button", { name: "Join" }).click();
  // It looks disabled.
  await signUpButton(page).click({ force: true });
  const message = page.getByText("Please enter fullname, email and password.");
  await expect(message).toBeVisible();
  const name = page.getByLabel("Full Name");
  await expect(name).toBeFocused();

  await name.fill("Ann");
  await expect(message).toBeHidden();
  await name.fill("");
  await name.press("Enter");
  await expect(message).toBeVisible();
});

test("a new person joins, signs out and signs in again", async ({ app, page }) => {
  test.slow(); // eight pictures, each of them examined
  const lookAround = async (name: string) => {
    for (const [device, width, height] of [
      ["desktop", 1280, 800],
      ["phone", 390, 844],
    ] as const) {
      await page.setViewportSize({ width, height });
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(width);
      expect(await seriousProblems(page)).toEqual([]);
      await page.screenshot({ path: test.info().outputPath(`${name}-${device}.png`) });
    }
  };
  await page.emulateMedia({ reducedMotion: "reduce" });

  await page.goto("/");
  await page.waitForURL("**/login.html");
  await expect(page.getByRole("heading", { name: "Master Math and Science concepts" })).toBeVisible();
  await lookAround("landing");

  await fillSignUp(page);
  await expect(page.getByText("Passwords have no blanks")).toBeVisible();
  await lookAround("sign-up");
  await signUpButton(page).click();
  await expect(page.getByRole("heading", { name: "Hello, Ann!" })).toBeVisible();
  expect(app.service.receivedAt("/auth/create/member")[0]!.form).toMatchObject({
    givenName: "Ann",
    surname: "Mary Lee",
    token: "longdivision",
    role: "student",
  });

  await page.getByRole("button", { name: "Menu" }).click();
  await expect(page.getByRole("dialog", { name: "Menu" })).toBeVisible();
  await lookAround("menu");
  await page.getByRole("button", { name: "Sign Out" }).click();
  await page.waitForURL("**/login.html");

  // From here on by keyboard alone.
  await page.getByRole("link", { name: "Sign In" }).press("Enter");
  await expect(page.getByRole("heading", { name: "Sign In" })).toBeFocused();
  await lookAround("sign-in");
  for (let stop = 0; stop < 3; stop++) await page.keyboard.press("Tab");
  await page.keyboard.type("ann@example.org");
  await page.keyboard.press("Tab");
  await page.keyboard.type("longdivision");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("heading", { name: "Hello, Ann!" })).toBeVisible();
});

test("under thirteen a parent or teacher makes the account", async ({ app, page }) => {
  await fillSignUp(page);
  const popUp = page.getByText("Your teacher or parent will need to setup the account for you.");
  await enterBirthday(page, bornYearsAgo(12));
  await expect(popUp).toBeVisible();
  await expect(signUpButton(page)).toBeDisabled();

  // After the message was closed, the button shows it again.
  await page.getByRole("button", { name: "Close" }).click();
  await expect(popUp).toBeHidden();
  await signUpButton(page).click({ force: true });
  await expect(popUp).toBeVisible();

  await enterBirthday(page, bornYearsAgo(14));
  await expect(popUp).toBeHidden();
  await expect(page.getByLabel("Date of birth")).toHaveValue(/^[A-Z][a-z]+ 1, \d{4}$/);
  await expect(signUpButton(page)).toBeEnabled();

  const attempts = () =>
    app.service
      .receivedAt("/orvex/record/event")
      .filter(({ form }) => form.eventType === "VDQ_SIGNUP_U13")
      .map(({ form }) => JSON.parse(form.payload!).attempt);
  await expect.poll(attempts).toEqual(["over13", "under13", "over13"]);
});

test("a message that appears on leaving a field doesn't move the next control away from a press", async ({
  page,
}) => {
  await fillSignUp(page, { Password: "short" });
  await page.getByLabel("Show password").click();
  await expect(page.getByLabel("Show password")).toBeChecked();
});

test("a name, an address or a password that no account can have is refused with its reason", async ({
  app,
  page,
}) => {
  await fillSignUp(page);
  for (const [label, text, message] of [
    ["Full Name", "ann@lee", "Double quotes, smaller than (<) or @ are not allowed."],
    ["Password", "a b c d e", "Enter at least 6 characters."],
    ["Email", "ann@example.o", "Enter a valid email address"],
    ["Email", "ada@example.org", "This email address is already taken."],
  ] as const) {
    const field = page.getByRole("textbox", { name: label });
    const allowed = await field.inputValue();
    await field.fill(text);
    await signUpButton(page).click();
    await expect(page.getByText(message)).toBeVisible();
    await expect(signUpButton(page)).toBeEnabled();
    await field.fill(allowed);
  }
  expect(app.service.receivedAt("/auth/create/member")).toEqual([]);
});

for (const path of ["/auth/validate/member/email", "/auth/create/member"]) {
  test(`a sign-up can be tried again when ${path} gave no answer`, async ({ app, page }) => {
    await fillSignUp(page);
    await page.getByRole("textbox", { name: "Password" }).blur();
    await page.waitForLoadState("networkidle");
    app.service.answerNext(path, { httpStatus: 500 });
    await signUpButton(page).click();
    await expect(page.getByText("There was an error when we tried to reach our server.")).toBeVisible();
    await expect(page.getByText("Please wait...")).toBeHidden();
    await signUpButton(page).click();
    await expect(page.getByRole("heading", { name: "Hello, Ann!" })).toBeVisible();
  });
}

test("on an iPhone the form comes back with the reason for which the service refuses it", async ({
  app,
  page,
}) => {
  await page.goto("/login.html");
  await page.evaluate(() =>
    phone!.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" } }),
  );
  await fillSignUp(page);
  app.service.answerNext("/auth/create/member", { status: 1, response: { message: "<b>Not</b> today" } });
  await signUpButton(page).click();
  await expect(page.getByText("<b>Not</b> today")).toBeVisible();
});

test("a refused sign-in says why, and back leads to the landing screen before it closes the app", async ({
  app,
  page,
}) => {
  await page.goto("/login.html");
  const signIn = page.getByRole("button", { name: "Sign In", exact: true });
  const landing = page.getByRole("heading", { name: "Master Math" });
  await page.getByRole("link", { name: "Sign In" }).click();
  await signIn.click();
  await expect(page.getByText("Please enter username and password.")).toBeVisible();

  await page.getByLabel("Username or Email").fill("ada");
  await expect(signIn).toBeDisabled();
  await page.getByRole("textbox", { name: "Password" }).fill("decimals");
  await signIn.click();
  await expect(page.getByText("Incorrect login or password.")).toBeVisible();
  for (const answer of [{ status: 1, response: {} }, { httpStatus: 500 }]) {
    app.service.answerNext("/auth/login/member", answer);
    await signIn.click();
    const problem = page.getByRole("status").filter({ hasText: "There was a problem signing you in." });
    await expect(problem).toBeVisible();
    await expect(page.getByText("Please wait...")).toBeHidden();
  }

  const pressBack = () => page.evaluate(() => phone!.fire("backbutton"));
  await pressBack();
  await expect(landing).toBeVisible();
  await pressBack();
  await expect(page.getByText("The app is closed.")).toBeVisible();
});

test("Enter sends the e-mail address that Facebook doesn't know, and signs in no second time", async ({
  app,
  page,
}) => {
  await page.goto("/login.html");
  await page.evaluate(() =>
    phone!.set({ facebookLogin: { status: "connected", authResponse: { accessToken: "no-email" } } }),
  );
  await page.getByRole("link", { name: "Sign In" }).click();
  await page.getByRole("button", { name: /Facebook/ }).press("Enter");
  await page.getByRole("dialog").getByRole("textbox").fill("ann@example.org");
  await page.keyboard.press("Enter");
  await expect(page.getByText("We've emailed you instructions")).toBeVisible();
  expect(app.service.receivedAt("/auth/verify/member/facebook")).toHaveLength(1);
});

test("opening the page with signout=true ends the session", async ({ page }) => {
  await signIn(page);
  await page.goto("/login.html?from=menu&signout=true");
  await expect(page.getByText("You are now signed out.")).toBeVisible();
  const cookies = await page.context().cookies();
  expect(cookies.map(({ name }) => name)).not.toContain("zembra_session");
});

test("a phone held sideways shows both ways in", async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto("/login.html?signout=true");
  await expect(page.getByText("You are now signed out.")).toBeVisible();
  for (const control of [
    page.getByRole("link", { name: "Sign In" }),
    page.getByRole("button", { name: "Join" }),
  ]) {
    await expect(control).toBeInViewport({ ratio: 1 });
  }
});

test("back abandons a slow sign-up, and leaves the form ready for the next", async ({ app, page }) => {
  await fillSignUp(page);
  const account = { id: 7, email: "ann@example.org" };
  app.service.answerNext("/auth/create/member", { delay: 500, response: account });
  await signUpButton(page).click();
  await expect(page.getByText("Please wait...")).toBeVisible();
  await page.evaluate(() => phone!.fire("backbutton"));
  await expect(page.getByRole("heading", { name: "Master Math" })).toBeVisible();
  await expect(page.getByText("Please wait...")).toBeHidden();

  await page.getByRole("button", { name: "Join" }).click();
  await expect(page.getByLabel("Full Name")).toHaveValue("Ann Mary Lee");
  // The delay gives the abandoned sign-up time to go through, which it must not.
  app.service.answerNext("/auth/validate/member/email", { delay: 1000, body: "true" });
  await signUpButton(page).click();
  await expect(page.getByRole("heading", { name: "Hello, Ann!" })).toBeVisible();
  expect(app.service.receivedAt("/auth/login/member")).toHaveLength(1);
});

test("a session that ended by itself leaves no scores to the next person", async ({ page }) => {
  await page.goto("/login.html");
  await page.evaluate(() => localStorage.setItem("SC::user::monthly::scores::DATA", "92%"));
  await page.reload();
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem("SC::user::monthly::scores::DATA")))
    .toBeNull();
});

test("a half-filled sign-in outlives a lost connection", async ({ context, page }) => {
  await page.goto("/login.html");
  await page.getByRole("link", { name: "Sign In" }).click();
  await page.getByLabel("Username or Email").fill("ada");
  const lost = page.getByRole("dialog", { name: "Activities aren't available right now!" });
  await context.setOffline(true);
  await expect(lost).toBeVisible();
  await context.setOffline(false);
  await expect(lost).toBeHidden();
  await expect(page.getByLabel("Username or Email")).toHaveValue("ada");
});

test("a half-filled sign-up outlives a lost connection", async ({ context, page }) => {
  await fillSignUp(page);
  const lost = page.getByRole("dialog", { name: "Activities aren't available right now!" });
  await context.setOffline(true);
  await expect(lost).toBeVisible();
  await context.setOffline(false);
  await expect(lost).toBeHidden();
  await signUpButton(page).click();
  await expect(page.getByRole("heading", { name: "Hello, Ann!" })).toBeVisible();
});

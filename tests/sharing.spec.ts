/*
 * Follows the sharing dialog from the button on a page to the e-mail request that the local
 * service receives. The guest's test covers bad addresses, a refusal, success, and the ways in and
 * out of the dialog. The member's test changes who is signed in while the dialog stays open. Both
 * read the service's record, so they check what was sent as well as what the page says.
 */
import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const browse = "/assessment/ui/browse/practice/";
const emails = "/vbd/send/email";

const plane = (page: Page) => page.getByRole("button", { name: "Share this page" });
const dialogOf = (page: Page) => page.getByRole("dialog", { name: "Share this Resource" });

test("a guest sends what they look at to friends", async ({ app, page }) => {
  // Runs before the page's own scripts on each load, so that the list exists when the first event
  // is reported.
  await page.addInitScript(() => {
    globalThis.dataLayer = [];
  });
  await page.goto(browse);
  await page.getByText("Math", { exact: true }).click();
  await page.getByRole("link", { name: "Algebra" }).click();
  await expect(page).toHaveURL(/algebra/i);
  // The second click must not open another dialog: the locators below are strict and fail on two
  // matches.
  await plane(page).dblclick();
  const dialog = dialogOf(page);
  await expect(dialog.getByRole("link", { name: /^http/ })).toHaveAttribute(
    "href",
    /algebra.*utm_medium=email/i,
  );
  expect(await seriousProblems(page)).toEqual([]);
  await dialog.getByLabel("Your name").fill("Zoë");
  await dialog.getByLabel("From").fill("zoe@example.org");

  // The wrong address is selected, so that typing replaces it.
  const to = dialog.getByLabel("To");
  await to.fill("a@example.org,no,<c@example.org>");
  await dialog.getByRole("button", { name: "Send" }).click();
  await expect(dialog.getByText("Enter a valid email")).toBeVisible();
  expect(await page.evaluate(() => String(getSelection()))).toBe("no");
  // One bad address among three holds back the whole e-mail.
  expect(app.service.receivedAt(emails)).toEqual([]);

  await to.fill("a@example.org,<c@example.org>");
  // Plans a single refusal, so the second Send, with the form unchanged, gets the service's usual
  // answer.
  app.service.answerNext(emails, { status: 1, response: {} });
  await dialog.getByRole("button", { name: "Send" }).click();
  await expect(dialog.getByRole("alert")).toHaveText(
    "Sorry, We couldn't perform this action. Please try again after sometime.",
  );
  await expect(to).toHaveValue("a@example.org,<c@example.org>");
  await dialog.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("Your message has been sent.")).toBeVisible();
  const email = JSON.parse(
    Buffer.from(app.service.receivedAt(emails).at(-1)!.form.data!, "base64").toString(),
  );
  // The angle brackets are gone from the receivers. The name is percent-encoded before base64,
  // which keeps it ASCII: "ë" becomes "%C3%AB".
  expect(email).toMatchObject({
    receivers: "a@example.org,c@example.org",
    senderName: Buffer.from("Zo%C3%AB").toString("base64"),
    senderEmail: "zoe@example.org",
    purpose: "share",
  });
  // The page's event list may learn that something was shared, but not with whom.
  const told = await page.evaluate(() => JSON.stringify(dataLayer));
  expect(told).toContain("vdq_share_complete");
  expect(told).not.toContain("c@example.org");

  await page.getByRole("button", { name: "Done" }).click();
  await page.getByRole("combobox").fill("slope");
  await page.keyboard.press("Enter");
  await expect(plane(page)).toBeHidden();
  await page.goBack();
  // Counts the button, since coming back from the search must not leave a second one.
  await expect(plane(page)).toHaveCount(1);
  await plane(page).press("Enter");
  await expect(dialog.getByLabel("To")).toHaveValue("");
  await page.keyboard.press("Escape");
  await expect(plane(page)).toBeFocused();
  await plane(page).press("Enter");
  await expect(dialog).toBeVisible();
  await page.goBack();
  await expect(dialog).toBeHidden();
});

test("a member's e-mail from a page of the site never goes out in another's name", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/components/");
  await page.getByRole("link", { name: "Tell a friend" }).click();
  const dialog = page.getByRole("dialog", { name: "Share Zembra" });
  await dialog.getByLabel("To").fill("a@example.org");
  // Changes the session behind the open dialog without reloading the page, so the dialog still
  // belongs to the first member.
  await signIn(page, "ben");
  await dialog.getByRole("button", { name: "Send" }).click();
  await expect(dialog.getByRole("alert")).toContainText("You aren't signed in here any more.");
  expect(app.service.receivedAt(emails)).toEqual([]);
  // The same dialog, still filled in, sends once its own member is back.
  await signIn(page);
  await dialog.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("Your message has been sent.")).toBeVisible();
});

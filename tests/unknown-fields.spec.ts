/*
 * Checks that pages still open when fields of a record are null. The first test rewrites the
 * service's replies on their way to the browser and visits several pages, gathering uncaught
 * errors to the end. The second skips the network and hands such records directly to the views of
 * pages that are already loaded.
 */
import { expect, test } from "./app.ts";
import { answerRightly, signIn } from "./learner.ts";

test.use({ hasTouch: true });

/** Fields that the service may not know, and that each of these pages gets on without. */
const unknown =
  /^(summerChallenge|status|policies|hints|availableQuestionsCount|encodedIDs|spacedPractice|topStreak|resource|role)$/;

test("pages open as well where the service writes null for what it doesn't know", async ({ app, page }) => {
  const errors: Error[] = [];
  page.on("pageerror", (error) => errors.push(error));
  // Set up before signing in, so that the replies to the sign-in are rewritten as well.
  await page.route(/\/(api|auth|vbd|taxonomy)\//, async (route) => {
    const reply = await route.fetch();
    const { responseHeader, response } = await reply.json().catch(() => ({}));
    // A reply that isn't JSON, or has no response in it, goes through unchanged.
    if (!response) return route.fulfill({ response: reply });
    // The replacer is called for keys at any depth, so a matching field becomes null inside nested
    // records too, along with whatever it held. The pattern covers whole names: "role" is emptied,
    // but "roles" would stay.
    const known = JSON.stringify(response, (name, value) => (unknown.test(name) ? null : value));
    return route.fulfill({ response: reply, json: { responseHeader, response: JSON.parse(known) } });
  });

  await signIn(page);
  await page.goto("/ui/davidivedar/index.html");
  await expect(page.getByRole("button", { name: "Math", exact: true })).toBeVisible();

  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
  for (const right of [0, 1]) {
    // Shows 0/10 before the first answer and 1/10 after it, so the count still moves on without
    // the missing fields.
    await expect(page.locator("#container")).toContainText(`${right}/10`);
    await answerRightly(page, app);
  }

  await page.goto("/account.settings.html");
  await page.getByRole("button", { name: "Notifications about content, tips, and 1 group" }).click();
  await expect(page.getByText("Year 9 maths")).toBeVisible();

  await signIn(page, "dora");
  await page.goto("/ui/index.html?test/detail/practice/Photosynthesis-practice&isPageView=true");
  await expect(page.getByText(/^\d+x$/)).toBeVisible();

  // Checked last, because an error may come up on any of the pages visited, even where the
  // expected text did appear.
  expect(errors).toEqual([]);
});

test("other people's pages hand over records with null, too", async ({ page }) => {
  await signIn(page, "dora");
  await page.goto("/assessment/ui/?test/detail/quiz/Lines-and-Slopes/ben&scoreOffset=1&isPageView=true");
  await expect(page.getByText("TRY #12")).toBeVisible();
  await page.evaluate(() => {
    const shown = ae.controllers.ta!.getTestScoreDetail()!;
    // Spread after the shown record, these values replace its own. The number changes from 12 to 3
    // so that the new heading proves the view was drawn again.
    const lacking = { attemptNum: 3, submissions: null, theta: null } as object;
    ae.views.ta!.render.attempt({ testScore: { ...shown, ...lacking } });
  });
  await expect(page.getByText("TRY #3")).toBeVisible();

  await signIn(page, "ben");
  await page.goto("/assessment/ui/views/test.builder.html?create");
  await expect(page.getByLabel("Title")).toBeVisible();
  await page.evaluate(() => {
    const builder = ae.views.tb as any;
    builder.render.test({ _id: "1", title: "Slopes", items: null, itemsInput: null });
  });
  await expect(page.getByLabel("Title")).toHaveValue("Slopes");
});

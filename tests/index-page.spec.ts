/*
 * Opens the start page, the embed page and a host page by their addresses and checks what a
 * visitor ends up with: the page shown, the address left in the bar, the style sheets present, and
 * the height of a surrounding frame. Failures are staged by aborting or holding requests in the
 * browser, or by preparing replies in the local service, before the step that needs them. Recovery
 * is then tested by lifting the block and using the control that the page offers.
 */
import type { Page, Route } from "@playwright/test";
import { expect, test } from "./app.ts";
import { answerRightly, signIn } from "./learner.ts";

// Playwright refuses tap() in a context without touch.
test.use({ hasTouch: true });

/**
 * Encoding keeps the inner address in one parameter: "?test/detail/practice/H" becomes
 * "%3Ftest%2Fdetail%2Fpractice%2FH", so its own ? and & can't be read as the host's.
 */
const framed = (address: string) => `/exercise/?frame=${encodeURIComponent(`/assessment/ui/${address}`)}`;

test("on the web a route shows its page under an orderly address", async ({ page }) => {
  await page.goto("/assessment/ui/?test/view/x&launch_key=QUJD==&ep=/a?type=quiz");
  await expect(page.locator("#questionContainer")).toBeAttached();
  // The value of ep is now encoded, so its ? and = no longer look like parts of the outer address,
  // while the == that ends launch_key stays as it was.
  await expect(page).toHaveURL(/\/assessment\/ui\/\?test\/view\/x&launch_key=QUJD==&ep=%2Fa%3Ftype%3Dquiz$/);
  await expect(page.locator("body")).toHaveClass(/test-view practice/);
  // Reads the ids once, in document order and without retrying. Call it after an assertion that
  // has waited for the page to appear.
  const sheets = () => page.locator("style[id]").evaluateAll((sheets) => sheets.map(({ id }) => id));
  expect(await sheets()).toEqual(["testViewCss", "testViewLmsCss"]);

  await page.goto("/assessment/ui/?test/detail/x&launch_key=K3Y&ep=/a&b=1");
  await expect(page.getByRole("heading", { name: "not available" })).toBeVisible();
  // A count of zero would also hold on a page still empty, so this has to follow the wait for the
  // heading.
  await expect(page.getByText("K3Y")).toHaveCount(0);
  expect(await sheets()).toEqual(["testDetailCss", "testAttemptCss", "testViewLmsCss"]);
});

test("in the app the address stays", async ({ page }) => {
  await page.goto("/ui/index.html?test/view/x&ep=/a&b=1");
  await expect(page.locator("#questionContainer")).toBeAttached();
  // Unlike on the web, the slash in ep is left unencoded.
  await expect(page).toHaveURL(/\/ui\/index\.html\?test\/view\/x&ep=\/a&b=1$/);
});

test("a page that can't be loaded says so and can be tried again", async ({ page }) => {
  const parts = /details-/;
  await page.route(parts, (route) => route.abort());
  await page.goto("/assessment/ui/?test/detail/practice/H");
  const reload = page.getByRole("button", { name: "Reload" });
  await expect(reload).toBeVisible();
  // The block has to go before the click, or the second attempt would be aborted like the first.
  await page.unroute(parts);
  await reload.click();
  await expect(page.getByRole("heading", { name: "not available" })).toBeVisible();
});

for (const [what, address, shown] of [
  ["player", "?test/view/practice/Linear-Equations-practice", ".response-row"],
  ["home page", "davidivedar/index.html", ".subject-tile"],
  ["list of subjects", "browse/practice/", ".subject-tile"],
] as const) {
  test(`a ${what} whose script is lost offers to try again`, async ({ page }) => {
    const scripts = "**/assets/*.js";
    await signIn(page);
    await page.route(scripts, (route) => route.abort());
    await page.goto(`/assessment/ui/${address}`);
    const again = page.getByRole("link", { name: "Try again" });
    await expect(again).toBeHidden();
    await page.evaluate(() => {
      // Finishing the animations jumps to their end state, so the test needn't sit out the delay
      // before the link appears.
      for (const wait of document.querySelector(".late")!.getAnimations()) wait.finish();
    });
    await page.unroute(scripts);
    await again.click();
    await expect(page.locator(shown).first()).toBeVisible();
  });
}

test("a host page follows the height and signs guests in", async ({ page }) => {
  await page.goto(framed("?test/detail/practice/H"));
  const frame = page.frameLocator("#assessmentFrame");
  await expect(frame.getByRole("heading", { name: "not available" })).toBeVisible();
  const height = () => page.locator("#assessmentFrame").evaluate((element) => element.clientHeight);
  const before = await height();
  await frame.locator("body").evaluate((body) => {
    body.style.height = "900px";
    // Setting the style alone tells the host nothing here; the call passes the new height on. The
    // check that the frame began below 900 shows that the growth came from this step.
    ae.utils.ui!.resize();
  });
  expect(before).toBeLessThan(900);
  expect(await height()).toBeGreaterThan(900);

  await page.goto(framed("?question/edit/Q1"));
  // Looked up in the host page itself: a page locator doesn't reach into frames, so a dialog
  // inside the frame wouldn't satisfy it.
  await expect(page.getByRole("dialog", { name: "Sign in" })).toBeVisible();
});

test("a route for members opens with the member's name", async ({ app, page }) => {
  app.service.answerNext("/assessment/api/get/info/my", { httpStatus: 404, times: 2 });
  await page.goto("/assessment/ui/?tests");
  await expect(page.getByRole("button", { name: "Reload" })).toBeVisible();

  await page.goto("/assessment/ui/?question/edit/Q1&ep=/p?x=1");
  await expect(page.getByRole("dialog", { name: "Sign In" })).toBeVisible();
  await signIn(page);
  await page.reload();
  // The builder gets ep as a full address, "/p?x=1" having become "http…/p?x=1", followed by the
  // name of the member who has just signed in.
  await expect(page).toHaveURL(/\/ui\/views\/question\.builder\.html\?edit\/Q1&ep=http.*\/p\?x=1&user=ada$/);
});

test("an address without a route of ours is an error", async ({ page }) => {
  // In turn: a parameter but no route, a route with too few parts, and a route whose question mark
  // is encoded and so belongs to its last part.
  for (const address of ["?a=1", "?practice/view", "?test/view/x%3Fa=1"]) {
    await page.goto(`/assessment/ui/${address}`);
    await expect(page.getByText("Error redirecting. Invalid url.")).toBeVisible();
    await expect(page.getByRole("link", { name: "Go to the start page" })).toBeVisible();
  }
  await page.goto("/assessment/ui/embed.html");
  await expect(page).toHaveURL(/\/assessment\/ui\/error\.html$/);
});

test("the embed page frames the test, grows with it and leads to the site", async ({ app, page }) => {
  const show = async (address: string) => {
    await page.goto(`/assessment/ui/embed.html${address}`);
    return page.locator("#embedIframe").getAttribute("src");
  };
  // The first parameter after a hash route is joined with "?". Below, the address already has
  // headless=true, so embed=true follows with "&".
  expect(await show("#test/detail/T1")).toBe("./#test/detail/T1?embed=true");
  await page.goto("about:blank");
  expect(await show("?test/detail/T1&headless=true")).toBe("./?test/detail/T1&headless=true&embed=true");
  await expect(page.getByRole("banner")).toBeHidden();
  await expect.poll(() => app.service.receivedAt("/assessment/api/get/info/test/T1")).toHaveLength(2);

  await show("?test/detail/quiz/Lines-and-Slopes/ben");
  // The link is built from more than the address: MAT.ALG.210 is in neither one. It stands in
  // place of "algebra" in the practice address, and a quiz's last part comes back with "user:"
  // before it.
  const link = page.getByRole("link", { name: "Zembra" });
  await expect(link).toHaveAttribute("href", "/quiz/MAT.ALG.210/Lines-and-Slopes/user:ben");
  await show("?test/detail/practice/algebra/Slope-of-a-Line-practice");
  await expect(link).toHaveAttribute("href", "/practice/MAT.ALG.210/Slope-of-a-Line-practice");

  const heights = await page.evaluate(() =>
    [300, 900, undefined].map((height) => {
      window.assessmentFrameListener!.resize!({ height });
      return document.getElementById("embedIframe")!.style.height;
    }),
  );
  // 500 is the least height: 300 is raised to it, 900 passes unchanged, and a missing height falls
  // back to it.
  expect(heights).toEqual(["500px", "900px", "500px"]);
});

test("the embed page's frame makes room for a picture that comes late, and begins each question at its text", async ({
  app,
  page,
}) => {
  await signIn(page);
  const height = 1500;
  let picture: Route | undefined;
  // Storing the route without answering keeps the request open until the test fulfils it further
  // down.
  await page.route("**/late.svg", (route) => {
    picture = route;
  });
  await page.route("**/render/questionInstance/**", async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.response.stem.displayText = 'How high is it? <img src="/late.svg">';
    await route.fulfill({ response, json });
  });
  // The page counts as loaded only once the picture is there.
  await page.goto("/assessment/ui/embed.html?test/view/practice/Slope-of-a-Line-practice", {
    waitUntil: "commit",
  });
  const frame = page.locator("#embedIframe");
  await expect(frame.contentFrame().locator(".response-row").first()).toBeVisible();
  const body = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="${height}"/>`;
  await picture!.fulfill({ contentType: "image/svg+xml", body });
  // More than 1500, because the question's text and its answers need room besides the picture.
  await expect.poll(async () => (await frame.boundingBox())!.height).toBeGreaterThan(height);

  // A frame is handed over as if it were a page, which works as long as the helper uses only
  // methods that both have. The frame is recognised by the embed=true that the embed page adds.
  await answerRightly(
    page.frames().find((part) => part.url().includes("embed=true")) as unknown as Page,
    app,
  );
  await frame.contentFrame().getByRole("button", { name: "Next" }).tap();
  const stem = frame.contentFrame().locator("[data-stem]");
  // The position is measured from the top of the outer window. A value below zero means that the
  // question starts above the visible part; the limit of -1 leaves room for a fraction of a pixel.
  await expect.poll(async () => (await stem.boundingBox())!.y).toBeGreaterThan(-1);
});

test("whoever closes a long hint in a frame as high as its page is back at the question", async ({
  page,
}) => {
  await signIn(page);
  await page.route("**/render/questionInstance/**", async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.response.hints = ["<p>One more step.</p>".repeat(60)];
    await route.fulfill({ response, json });
  });
  await page.goto("/assessment/ui/embed.html?test/view/practice/Linear-Equations-practice");
  const frame = page.frameLocator("#embedIframe");
  await frame.getByRole("button", { name: "Hint", exact: true }).tap();
  // Playwright scrolls to the button before tapping, so the window may be far below the question
  // when the hint closes.
  await frame.getByRole("button", { name: "Got It" }).tap();
  await expect(frame.locator("[data-stem]")).toBeInViewport();
});

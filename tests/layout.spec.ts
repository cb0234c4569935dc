import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { answerRightly, signIn } from "./learner.ts";

test.use({ hasTouch: true, isMobile: true });
test.beforeEach(({ page }) => signIn(page));

const practice = "/ui/index.html?test/view/practice/Linear-Equations-practice";

/** Sets the size of the text, as readers can do on their phones. */
const enlargeText = (page: Page, percent: number) =>
  page.addStyleTag({ content: `html { font-size: ${percent}% !important }` });
const pageWidth = (page: Page) => page.evaluate(() => document.documentElement.scrollWidth);

for (const [width, height, percent] of [
  [360, 740, 130],
  [390, 844, 150],
  [360, 740, 200],
  [844, 390, 200],
] as const) {
  test(`with text at ${percent} %, a phone of ${width} pixels shows its buttons`, async ({ app, page }) => {
    await page.setViewportSize({ width, height });
    await page.goto(practice);
    await enlargeText(page, percent);
    await answerRightly(page, app);
    for (const name of ["Next", "Solution", "Scratchpad"])
      await expect(page.getByRole("button", { name })).toBeInViewport({ ratio: 1 });
    expect(await pageWidth(page)).toBe(width);

    await page.goto("/ui/index.html?test/view/quiz/Lines-and-Slopes/ben");
    await enlargeText(page, percent);
    const clock = (await page.getByRole("timer").boundingBox())!;
    const time = (await page.locator(".time-left").boundingBox())!;
    expect(time.width).toBeLessThan(clock.width - 20);
    const title = page.getByRole("heading", { name: "Lines and Slopes" });
    const isWhole = ({ scrollWidth, clientWidth, scrollHeight, clientHeight }: Element) =>
      scrollWidth <= clientWidth && scrollHeight <= clientHeight;
    expect(await title.evaluate(isWhole)).toBe(true);
    expect(await pageWidth(page)).toBe(width);
    // There is nothing to press yet, so the answers have the room.
    const controls = await page.locator(".question-controls").boundingBox();
    expect(controls?.height ?? 0).toBeLessThan(20);
  });
}

test("on a phone held sideways, a hint covers neither the question nor an answer", async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto(practice);
  await page.getByRole("button", { name: "Hint" }).tap();
  const hint = (await page.getByRole("region", { name: "Hints" }).boundingBox())!;
  for (const part of await page.locator("#dataStemContainer, .response-row").all()) {
    const { x, width } = (await part.boundingBox())!;
    expect(x + width).toBeLessThanOrEqual(hint.x);
  }
});

test("a title of one endless word stays within its page", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.route(/\/(api|vbd)\//, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll(
      /(?<="(title|name)":")[A-Z][\w -]+/g,
      "Donaudampfschiff".repeat(8),
    );
    await route.fulfill({ response, body });
  });
  const title = page.locator("main").getByText("Donaudampfschiff", { exact: false }).first();
  for (const address of [
    "/ui/davidivedar/index.html?referrer=myAssignmentPage",
    "/ui/index.html?test/detail/practice/algebra/linear-equations-practice&isPageView=true",
    "/ui/index.html?test/detail/quiz/Lines-and-Slopes/ben&isPageView=true",
  ]) {
    await page.goto(address);
    const { x, width } = (await title.boundingBox())!;
    expect(x + width).toBeLessThanOrEqual(360);
    expect(await pageWidth(page)).toBe(360);
  }
});

test("on a wide page, an open hint stays beside every answer, also below a long question", async ({
  page,
}) => {
  await page.setViewportSize({ width: 1280, height: 720 });
  await page.route("**/render/questionInstance/**", async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.response.stem.displayText += "<p>A long story.</p>".repeat(20);
    await route.fulfill({ response, json });
  });
  await page.goto(practice.replace("/ui/index.html", "/assessment/ui/"));
  await page.getByRole("button", { name: "Get a hint" }).tap();
  await expect(page.getByRole("region", { name: "Hints" })).toBeInViewport({ ratio: 1 });
  for (const answer of await page.locator(".response-row").all()) {
    // Fails where something lies over it.
    await answer.tap({ trial: true });
    await expect(answer).toBeInViewport({ ratio: 1 });
  }
});

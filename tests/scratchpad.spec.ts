/*
 * Drives the drawing pad of a practice on an emulated touch phone. Strokes go in as touch events
 * and are read back from the canvas's own pixels, so colour, thickness and place are checked
 * without a screenshot. The first test carries one drawing through closing, turning and reopening,
 * up to the next question. The second runs the page on a pretended clock to see when a hint is
 * offered.
 */
import type { Page } from "@playwright/test";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { answerRightly, signIn, wipe } from "./learner.ts";

// Without `hasTouch`, each `tap()` below would throw.
test.use({ hasTouch: true, isMobile: true, deviceScaleFactor: 2 });
test.beforeEach(({ page }) => signIn(page));

const UPRIGHT = { width: 390, height: 844 };
const SIDEWAYS = { width: 844, height: 390 };
const control = (page: Page) => page.getByRole("button", { name: "Scratchpad" });
async function open(page: Page): Promise<void> {
  await control(page).tap();
  await expect(canvas(page)).toBeVisible();
}
const canvas = (page: Page) => page.locator(".annotation-canvas");
const tool = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).tap();

/** The colour of the pad's paper at a point, and how many pixels high the line is there. */
const inkAt = (page: Page, x: number, y: number) =>
  canvas(page).evaluate(
    (element, [x, y]) => {
      const paper = element as HTMLCanvasElement;
      const density = paper.width / paper.offsetWidth;
      // Reads one pixel column, from 30 CSS pixels above the point to 30 below. `getImageData`
      // counts canvas pixels, hence the factor: at density 2 it takes 120 rows.
      const column = paper.getContext("2d")!.getImageData(x * density, (y - 30) * density, 1, 60 * density);
      const inked = column.data.filter((value, at) => at % 4 === 3 && value > 127).length;
      // A row has four bytes, so the middle row starts at byte 30 * 4 * density. At density 2, 20
      // inked rows give a height of 10.
      return [...column.data.slice(120 * density, 120 * density + 3), Math.round(inked / density)];
    },
    [x, y] as const,
  );

test("a learner's drawing outlives the turns of the phone, and ends with its question", async ({
  app,
  page,
}) => {
  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
  await open(page);
  // Waits until the question has faded in.
  await expect(page.locator("#dataResponseContainer")).toHaveCSS("opacity", "1");
  await tool(page, "thick pen");
  await tool(page, "color");
  expect(await seriousProblems(page)).toEqual([]);
  await tool(page, "red");
  await wipe(page, [40, 600], [350, 600]);
  expect(await inkAt(page, 200, 600)).toEqual([255, 0, 0, 10]);
  await tool(page, "close");
  await expect(canvas(page)).toBeHidden();

  await page.setViewportSize(SIDEWAYS);
  await open(page);
  await wipe(page, [500, 200], [800, 200]);
  // The phone's own way back closes the pad, not the practice; so does turning the phone.
  await page.keyboard.press("Escape");
  await expect(canvas(page)).toBeHidden();
  await open(page);
  await page.setViewportSize(UPRIGHT);
  await expect(canvas(page)).toBeHidden();

  await open(page);
  expect(await inkAt(page, 200, 600)).toEqual([255, 0, 0, 10]);
  await wipe(page, [40, 300], [350, 300]);
  // The reopened pad still draws in red, but with a line of 2 pixels instead of the thick pen's
  // 10.
  expect(await inkAt(page, 200, 300)).toEqual([255, 0, 0, 2]);
  await tool(page, "close");

  await answerRightly(page, app);
  await expect(control(page)).toBeDisabled();
  await page.getByRole("button", { name: "Next" }).tap();
  await open(page);
  expect(await inkAt(page, 200, 600)).toEqual([0, 0, 0, 0]);

  const times = app.service
    .receivedAt("/orvex/record/event")
    .filter(({ form }) => form.eventType === "VDQ_SCRATCHPAD_TIMESPENT");
  // Four pads have closed: by button, by Escape, by turning and by button again. The fifth is
  // still open, so it adds no event.
  expect(times).toHaveLength(4);
});

test("hints are offered once the pad no longer hides the question, and Back closes what is in sight", async ({
  page,
}) => {
  // Must come before `goto`, so that the page's timers start on the pretended clock.
  await page.clock.install();
  await page.goto("/ui/index.html?test/view/practice/Linear-Equations-practice");
  await open(page);
  await page.clock.runFor(120_000);
  await page.keyboard.press("Escape");
  await expect(canvas(page)).toBeHidden();
  await page.clock.runFor(2000);
  const offer = page.getByRole("button", { name: /^GET A HINT/ });
  await expect(offer).toBeInViewport({ ratio: 1 });
  await page.keyboard.press("Escape");
  await expect(offer).toBeHidden();
  await expect(control(page)).toBeVisible();
});

import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

for (const viewport of [
  { width: 390, height: 844 },
  { width: 1280, height: 800 },
]) {
  test(`the styles are accessible and fit a width of ${viewport.width}`, async ({ page }) => {
    await page.setViewportSize(viewport);
    await page.emulateMedia({ reducedMotion: "reduce" });
    await page.goto("/styles/index.html");
    await page.evaluate(() => document.fonts.ready);
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(viewport.width);

    expect(await seriousProblems(page)).toEqual([]);
  });
}

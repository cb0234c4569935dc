import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

for (const name of ["index", "questions"]) {
  for (const viewport of [
    { width: 390, height: 844 },
    { width: 1280, height: 800 },
  ]) {
    test(`the styles' page "${name}" is accessible and fits a width of ${viewport.width}`, async ({
      page,
    }) => {
      await page.setViewportSize(viewport);
      await page.emulateMedia({ reducedMotion: "reduce" });
      await page.goto(`/styles/${name}.html`);
      await page.waitForLoadState("networkidle");
      await page.evaluate(() => document.fonts.ready);
      expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(viewport.width);

      expect(await seriousProblems(page)).toEqual([]);
    });
  }
}

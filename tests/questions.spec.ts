import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

test("every kind of question can be answered by taps, and its verdict read by everybody", async ({
  page,
}) => {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await page.goto("/styles/questions.html?showCorrectAnswer=true");
  const kind = (name: string) => page.locator(`#${name}`);

  for (const name of ["multiple-choice", "true-false", "discussion", "select-all-that-apply"])
    await kind(name).locator(".response").first().click();
  await kind("short-answer").getByRole("textbox").fill("Lyon");
  for (const blank of await kind("fill-in-the-blanks").getByRole("textbox").all()) await blank.fill("3");
  await kind("highlight-the-words").getByRole("button", { name: "went" }).click();
  await kind("drag-and-drop").getByRole("button", { name: "1 over 2" }).click();
  await kind("drag-and-drop").getByRole("button", { name: "Empty place in To eat" }).first().click();
  expect(await seriousProblems(page)).toEqual([]);

  for (const name of ["Check It", "Show correct answer"]) {
    // From the last to the first, since each button disappears when it is pressed.
    for (const button of (await page.getByRole("button", { name }).all()).reverse()) await button.click();
  }
  await expect(page.getByRole("status").filter({ hasText: "Wrong" })).toHaveCount(6);
  expect(await seriousProblems(page)).toEqual([]);
});

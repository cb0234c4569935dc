import type { Locator, Page } from "@playwright/test";
import { wrongInputOf } from "../local-service/questions/mistake.ts";
import type { RunningService } from "../local-service/server.ts";
import { expect, test } from "./app.ts";
import { goTo } from "./keys.ts";
import { question, signIn } from "./learner.ts";

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("without a mouse, nobody is thrown back to the start of the page", async ({ page }) => {
  await signIn(page, "dora");
  await page.goto("/ui/davidivedar/index.html");
  await button(page, "Search for a topic").press("Enter");
  await expect(page.getByRole("combobox")).toBeFocused();
  await page.keyboard.type("slope");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("group", { name: "Results" })).toBeFocused();
  await button(page, "Cancel").press("Enter");
  await expect(button(page, "Search for a topic")).toBeFocused();

  await page.goto("/account.settings.html");
  const name = page.getByLabel("Full Name");
  await name.fill("");
  await name.press("Enter");
  await expect(page.getByText("Please enter a name.")).toBeVisible();
  await expect(name).toBeFocused();

  await page.goto("/ui/index.html?test/detail/quiz/Lines-and-Slopes/ben&scoreOffset=1&isPageView=true");
  await button(page, "Review your Answers").press("Enter");
  await expect(page.getByRole("heading", { level: 1 })).toBeFocused();
  // There are two answers, so "Next" is gone and the focus is on "Previous".
  await button(page, "Next answer").press("Enter");
  await expect(button(page, "Previous answer")).toBeFocused();
  await button(page, "Back").press("Enter");
  await expect(button(page, "Review your Answers")).toBeFocused();
});

async function pressAt(page: Page, target: Locator): Promise<void> {
  await goTo(page, target);
  await page.keyboard.press("Enter");
}

/** Makes a mistake in the question on the screen, and gives its kind. */
async function answerWrongly(page: Page, { service }: RunningService): Promise<string> {
  const stem = question(page);
  const type = (await stem.getAttribute("data-qtype"))!;
  const served = service.questions.find((await stem.getAttribute("data-qid"))!)!;
  const { responseObjects = [] } = served.prepared.shown;
  const entries: any[] = JSON.parse(wrongInputOf(served));
  const rowOf = (key: string) => responseObjects.findIndex(({ optionKey }) => optionKey === key);

  for (const [place, entry] of entries.entries()) {
    if (type === "short-answer" || type === "fill-in-the-blanks") {
      await goTo(page, page.locator("[data-short-answer]").nth(place));
      await page.keyboard.type(entry);
    } else if (type === "highlight-the-words") {
      // The words are one stop, from which the arrows go on.
      if (place === 0) await pressAt(page, stem.locator(".textNode").first());
    } else if (type === "drag-and-drop") {
      const { ansSeq } = responseObjects[rowOf(entry.item)]!;
      await pressAt(page, stem.locator(`.drag-item[data-seq="${ansSeq}"]`));
      const free = page.getByRole("group", { name: `Empty place in ${entry.category}`, exact: true }).first();
      await goTo(page, free, "ArrowRight");
      await page.keyboard.press("Enter");
      await expect(stem.getByRole("status").first()).toHaveText(new RegExp(`is now in ${entry.category}$`));
    } else await pressAt(page, page.locator(".response").nth(rowOf(entry)));
  }
  const check = page.getByRole("button", { name: "Check It" });
  if (type === "short-answer") await page.keyboard.press("Enter");
  else if (await check.isVisible()) await pressAt(page, check);
  return type;
}

test("by keyboard alone, a practice is taken with questions of every kind", async ({ app, page }) => {
  await signIn(page);
  await page.goto("/ui/index.html?test/view/practice/States-of-Matter-practice");
  const kinds = new Set<string>();
  while (kinds.size < 7) {
    await expect(page.getByRole("region", { name: "Question" })).toBeFocused();
    expect(await page.evaluate(() => getSelection()!.rangeCount)).toBe(0);
    kinds.add(await answerWrongly(page, app));
    const verdict = page.locator('#questionContainer[data-mode="feedback"]');
    // The focus is at the verdict, which is said by itself.
    await expect(verdict.locator(":focus")).not.toContainText("Wrong");
    await expect(verdict.getByRole("status").filter({ hasText: /^Wrong$/ })).toHaveCount(1);
    // A screen reader leaves the caret where it has read, and would read the next question from there.
    await page.locator("[data-response]").evaluate((answers) => getSelection()!.collapse(answers));
    await pressAt(page, button(page, "Next"));
  }
});

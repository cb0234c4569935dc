import type { Page } from "@playwright/test";
import type { RunningService } from "../local-service/server.ts";

export const signIn = (page: Page) =>
  page.request.post("/auth/login/member", {
    form: { login: "ada", token: "fractions", authType: "zembra" },
  });

/** A learner who knows every answer, and gives it as a finger does. */
export async function answerRightly(page: Page, { service }: RunningService): Promise<void> {
  const stem = page.locator('#questionContainer[data-mode="question"] [data-stem]');
  const id = await stem.getAttribute("data-qid");
  const type = await stem.getAttribute("data-qtype");
  if (type === "arithmetic-interactive") {
    await workOnPaper(page);
    return;
  }
  const { rightInput, shown } = service.questions.find(id!)!.prepared;
  const entries: any[] = JSON.parse(rightInput);

  for (const [place, entry] of entries.entries()) {
    if (type === "short-answer" || type === "fill-in-the-blanks") {
      await page.locator("#questionContainer [data-short-answer]").nth(place).fill(entry);
    } else if (type === "highlight-the-words") {
      await stem.locator(".answerTextNode").nth(place).tap();
    } else if (type === "drag-and-drop") {
      const { ansSeq } = shown.responseObjects!.find(({ optionKey }) => optionKey === entry.item)!;
      await stem.locator(`.drag-item[data-seq="${ansSeq}"]`).tap();
      const areas = page.getByRole("group", { name: entry.category, exact: true });
      await areas.locator(".dropArea:not(.full)").first().tap();
    } else {
      const row = shown.responseObjects!.findIndex(({ optionKey }) => optionKey === entry);
      await page.locator("#questionContainer .response-row").nth(row).tap();
    }
  }
  const check = page.getByRole("button", { name: "Check It" });
  if (await check.isVisible()) await check.tap();
}

/** Works a sum alone, digit by digit on a keyboard, and hands it in. */
async function workOnPaper(page: Page): Promise<void> {
  const paper = page.getByRole("grid");
  const question = (await paper.getAttribute("aria-label"))!;
  for (const key of digitsOf(question)) await page.keyboard.press(key);
  await page.getByRole("button", { name: "CHECK IT" }).click();
  await page.getByRole("button", { name: "NEXT", exact: true }).click();
}

/** The keys for a question such as "23 × 45 = ?", in the order in which one writes. */
function digitsOf(question: string): string[] {
  const [a = "", sign, b = ""] = question.split(" ");
  const [first, second] = [a, b].map((text) => Number(text.replace(".", ""))) as [number, number];
  const backwards = (number: number) => [...String(number)].reverse();
  if (sign === "÷") return [...String(first / second)].flatMap((digit) => [digit, "ArrowRight"]);
  if (sign === "-") {
    const places = a.split(".")[1]?.length ?? 0;
    return [...String(first - second).padStart(places + 1, "0")].reverse();
  }
  if (sign === "+") return backwards(first + second);
  if (second < 10) return backwards(first * second);
  const tens = Math.floor(second / 10);
  return [first * (second % 10), first * tens * 10, first * second].flatMap(backwards);
}

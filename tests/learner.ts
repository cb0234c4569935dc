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
  const { rightInput, shown } = service.questions.find(id!)!.prepared;
  const entries: any[] = JSON.parse(rightInput);

  for (const [place, entry] of entries.entries()) {
    if (type === "short-answer" || type === "fill-in-the-blanks") {
      await page.locator("#questionContainer [data-short-answer]").nth(place).fill(entry);
    } else if (type === "highlight-the-words") {
      await stem
        .locator(".textNode")
        .nth(entry.index - 1)
        .tap();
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

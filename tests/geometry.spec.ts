import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const builder = "/assessment/ui/views/question.builder.html";

test("an author draws a figure, finds it again as it was, and learners move its corners", async ({
  page,
}) => {
  await signIn(page, "ben");
  await page.goto(`${builder}?create/MAT.GEO.120&qType=geometry-interactive`);
  const tool = page.frameLocator("#geometry-editor");
  const corner = tool.getByRole("button", { name: "Corner A" });
  await corner.press("ArrowRight");
  await page.getByRole("button", { name: "Submit", exact: true }).click();
  await expect(page.getByRole("dialog", { name: "Your question has been saved." })).toBeVisible();

  const id = await page.evaluate(() => (window as any).ae.controllers.qb.get("questionId"));
  const saves: string[] = [];
  page.on("request", (request) => /update\/question/.test(request.url()) && saves.push(request.url()));
  await page.goto("about:blank");
  await page.goto(`${builder}?edit/${id}`);
  await expect(corner).toHaveAttribute("cx", "260");
  // Into the tool and out again.
  await corner.focus();
  await page.getByRole("textbox", { name: "SOURCE" }).focus();

  await page.goto(`/assessment/ui/?test/view/question/${id}`);
  expect(saves).toEqual([]);
  const shown = page.frameLocator("[data-stem] iframe").getByRole("button", { name: "Corner A" });
  await expect(shown).toHaveAttribute("cx", "260");
  await shown.press("ArrowLeft");
  await expect(shown).toHaveAttribute("cx", "250");
});

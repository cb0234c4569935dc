import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";

test.use({
  hasAllBranches: true,
  hasTouch: true,
  isMobile: true,
  viewport: { width: 390, height: 844 },
});

test("a teacher finds concepts for a quiz by subject and branch", async ({ app, page }) => {
  await page.goto("/styles/");
  await page.getByRole("button", { name: "Choose concepts" }).tap();
  const picker = page.getByRole("dialog", { name: "Choose a Concept" });
  const open = (name: string) => picker.getByRole("button", { name, exact: true }).tap();
  const select = picker.getByRole("button", { name: "Select" });
  await open("Mathematics");
  await expect(picker.getByRole("button")).toContainText(["Grade 1", "Arithmetic", "Algebra", "Calculus"]);

  app.service.answerNext("/assessment/api/browse/info/question/counts/collection/algebra", {
    httpStatus: 500,
  });
  await open("Algebra");
  await expect(picker.getByText("unable to load concepts")).toBeVisible();
  await open("Try again");
  await open("Lines and Functions");
  await expect(select).toBeDisabled();
  await picker.getByLabel("Slope of a Line (30 questions)").tap();
  await expect(select).toBeInViewport({ ratio: 1 });
  expect(await seriousProblems(page)).toEqual([]);
  await select.tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  // Concepts that the quiz has already can't be taken out here.
  await page.getByRole("button", { name: "Choose concepts" }).tap();
  await open("Mathematics");
  await open("Algebra");
  await open("Lines and Functions");
  await expect(picker.getByLabel("Slope of a Line (30 questions)")).toBeDisabled();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("standards are picked in a plain text field, near ones above it and all others in a dialog", async ({
  page,
}) => {
  await page.goto("/styles/");
  const field = page.locator("#plain-standards");
  await field.pressSequentially("equa");
  const near = page.locator("#plain-standards_tooltip");
  await near.getByRole("button", { name: "8.EE.C.7" }).tap();
  await expect(field).toHaveValue("8.EE.C.7");

  await field.pressSequentially(",equa");
  await near.getByRole("button", { name: "Browse" }).tap();
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Grades:").selectOption("All");
  await expect(dialog.getByRole("checkbox", { name: "8.EE.C.7" })).toBeChecked();
  await dialog.getByRole("checkbox", { name: "3.OA.A.1" }).tap();
  await dialog.getByRole("button", { name: "Add Standards" }).tap();
  await expect(field).toHaveValue("8.EE.C.7,3.OA.A.1");

  // What is deleted in the field doesn't come back, and its suggestions show at the top of a page, too.
  await field.evaluate((field) => document.body.prepend(field));
  await field.fill("3.OA.A.1,equa");
  await field.press("t");
  await near.getByRole("button", { name: "8.EE.C.7" }).tap();
  await expect(field).toHaveValue("3.OA.A.1,8.EE.C.7");
});

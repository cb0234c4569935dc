import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";

test.beforeEach(async ({ page }) => {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await page.goto("/styles/");
});

/** Drags with touch events, under which the browser would scroll the page. */
async function carryByFinger(page: Page, from: { x: number; y: number }, to: { x: number; y: number }) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: (typeof from)[]) =>
    session.send("Input.dispatchTouchEvent", { type, touchPoints });
  await touch("touchStart", from);
  for (let step = 1; step <= 8; step++)
    await touch("touchMove", { x: from.x, y: from.y + ((to.y - from.y) * step) / 8 });
  await touch("touchEnd");
}

test.describe("a list of 200 rows", () => {
  test.use({ hasTouch: true });

  test("is put in order by mouse, finger and keyboard", async ({ page }) => {
    await page.getByText("200 questions in order").click();
    const list = page.getByRole("list", { name: "Questions" });
    const rows = list.getByRole("listitem");
    const grip = (question: number) =>
      list.getByRole("button", { name: `Move Question ${question}`, exact: true });
    const order = async () => (await rows.allInnerTexts()).map((text) => Number.parseInt(text.slice(9), 10));
    const middle = async (question: number) => {
      const { x, y, width, height } = (await grip(question).boundingBox())!;
      return { x: x + width / 2, y: y + height / 2 };
    };
    await grip(1).evaluate((first) => first.scrollIntoView({ block: "center" }));

    await grip(1).dragTo(grip(4));
    expect((await order()).slice(0, 5)).toEqual([2, 3, 4, 1, 5]);

    const scrolled = await page.evaluate(() => scrollY);
    await carryByFinger(page, await middle(5), await middle(2));
    expect((await order()).slice(0, 5)).toEqual([5, 2, 3, 4, 1]);
    expect(await page.evaluate(() => scrollY)).toBe(scrolled);

    await grip(150).focus();
    for (const key of ["Enter", "ArrowDown", "ArrowDown", "ArrowUp", "Enter"]) await page.keyboard.press(key);
    expect((await order()).slice(148, 152)).toEqual([149, 151, 150, 152]);
    await expect(page.getByText("Question 150: now 151 of 200")).toHaveRole("status");
    await expect(grip(150)).toBeFocused();

    await grip(3).evaluate((held) => held.scrollIntoView({ block: "center" }));
    await carryByFinger(page, await middle(3), await middle(5));
    await grip(3).focus();
    for (const key of ["Enter", "ArrowUp", "Enter"]) await page.keyboard.press(key);
    expect((await order()).slice(0, 5)).toEqual([5, 2, 3, 4, 1]);
  });
});

test.describe("two fields that suggest", () => {
  test.use({ hasTouch: true, viewport: { width: 1280, height: 800 } });

  test("stand beside each other, for finger, mouse and keyboard", async ({ page }) => {
    const concepts = page.locator("#sample-concept");
    const grades = page.locator("#sample-grade");
    const chosen = (name: string) =>
      page.getByRole("list", { name: `Chosen: ${name}` }).getByRole("listitem");
    const options = page.getByRole("listbox", { name: "Suggestions" }).getByRole("option");

    await concepts.pressSequentially("cell");
    await expect(options).toHaveText([
      "Cells",
      "Cell membrane",
      "Cellular respiration",
      "Search in my library",
    ]);
    await grades.click();
    await expect(options).toHaveCount(0);
    await grades.pressSequentially("2");
    await expect(options).toHaveText(["Grade 2", "Grade 12"]);
    await options.first().click();
    await expect(chosen("Grades")).toHaveText(["Grade 2"]);

    await concepts.fill("cells");
    await options.getByText("Cells").tap();
    await expect(chosen("Concepts")).toHaveText(["Cells"]);
    await expect(concepts).toHaveValue("");

    // Choosing "my own library" keeps what was typed.
    await concepts.fill("cells");
    await expect(options).toHaveCount(2);
    await concepts.press("ArrowDown");
    await concepts.press("ArrowDown");
    await concepts.press("Enter");
    await expect(options).toHaveText(["My cells", "Cells & <i>tissues</i>", "Search all concepts"]);
    await expect(concepts).toHaveValue("cells");
    await concepts.press("ArrowDown");
    await concepts.press("ArrowDown");
    await concepts.press("Enter");
    await expect(chosen("Concepts")).toHaveText(["Cells", "Cells & <i>tissues</i>"]);
    await expect(chosen("Grades")).toHaveText(["Grade 2"]);
  });
});

import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";

/** Loads a module by its name on a page that has prepared nothing for it but the markup that the module works on. */
async function load(page: Page, module: string, markup = "") {
  await page.goto("/bare/");
  await page.locator("main").evaluate((main, given) => main.insertAdjacentHTML("beforeend", given), markup);
  return page.evaluateHandle(
    (name) =>
      new Promise<any>((loaded, failed) => {
        const { require } = globalThis as any;
        require(["require.config"], () => require([name], loaded, failed), failed);
      }),
    module,
  );
}

test("the dialog", async ({ page }) => {
  const dialog = await load(page, "common/views/modal.view");
  await dialog.evaluate((view) => view.alert("Your book is saved."));
  const alert = page.getByRole("alertdialog").or(page.getByRole("dialog"));
  await expect(alert).toContainText("Your book is saved.");
  await alert.getByRole("button", { name: "OK" }).click();
  await expect(alert).toHaveCount(0);
});

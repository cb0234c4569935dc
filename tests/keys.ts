import { expect, type Locator, type Page } from "@playwright/test";

/** Presses Tab, or another key, until the control has the focus. */
export async function goTo(page: Page, control: Locator, key = "Tab"): Promise<void> {
  await control.waitFor();
  for (let stops = 0; stops < 60; stops++) {
    if (await control.evaluate((element) => element === document.activeElement)) return;
    await page.keyboard.press(key);
  }
  await expect(control).toBeFocused();
}

/**
 * Presses the key in an editor of texts. A moment after the focus, that puts its own caret there, which would undo what a
 * key has done that comes sooner than from any finger.
 */
export async function pressIn(editor: Locator, key: string): Promise<void> {
  await editor.focus();
  await editor.page().waitForTimeout(50);
  await editor.press(key);
}

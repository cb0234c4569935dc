/*
 * Takes a teacher through writing questions and building a quiz with the keyboard alone. goTo
 * moves the focus to a control by repeating a key, press acts on whatever has the focus, and typed
 * text goes there too, so the steps depend on where the previous one left the focus. That is why
 * the tests check the focus after a control disappears, a dialog opens or an item moves. In the
 * quiz, listen also records what the page's live regions say.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { goTo } from "./keys.ts";
import { signIn } from "./learner.ts";

test.use({ viewport: { width: 1280, height: 800 } });
test.beforeEach(({ page }) => signIn(page, "ben"));

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });

async function press(page: Page, ...keys: string[]): Promise<void> {
  // Keys go one after another, each awaited, because an earlier one may move the focus that the
  // next one relies on.
  for (const key of keys) await page.keyboard.press(key);
}

/** What screen readers say by themselves from now on, in its order. */
async function listen(page: Page): Promise<string[]> {
  // The caller gets this very array, which goes on filling after listen has returned, so it should
  // be read at the end of the test.
  const heard: string[] = [];
  // The function must exist in the page before the script below looks it up on window.
  await page.exposeFunction("say", (text: string) => void heard.push(text));
  await page.evaluate(() => {
    const { say } = window as unknown as { say(text: string): void };
    const last = new Map<Element, string>();
    const read = () => {
      for (const region of document.querySelectorAll<HTMLElement>(
        "[role=status], [role=alert], [aria-live]",
      )) {
        // A hidden region counts as empty. A message that is hidden and then shown again with the
        // same words is therefore recorded twice, while one that merely stays on the page is
        // recorded once.
        const text = region.checkVisibility() ? region.textContent!.replace(/\s+/g, " ").trim() : "";
        if (text && text !== last.get(region)) say(text);
        last.set(region, text);
      }
    };
    read();
    // Attributes are watched as well, since a region can appear or vanish through a class or style
    // alone, with no change to its text.
    const settings = { subtree: true, childList: true, characterData: true, attributes: true };
    new MutationObserver(read).observe(document.body, settings);
  });
  return heard;
}

async function begin(page: Page, type: string, text: string): Promise<void> {
  await page.goto(`/assessment/ui/views/question.builder.html?create/MAT.ALG.130&qType=${type}`);
  // Typing goes to whatever has the focus at that moment, so the editor must be in place and
  // focused first, or the beginning of the text could be lost.
  await expect(field(page, "Question")).toBeFocused();
  await expect(field(page, "Question")).toHaveClass(/ProseMirror/);
  await page.keyboard.type(text);
}

/** Makes the last word of the text an answer. */
async function cutLastWord(page: Page): Promise<void> {
  await press(page, "ControlOrMeta+Shift+ArrowLeft");
  // The button drops its grey look once the page has noticed the selected word. Going on sooner
  // could press it while it still has no word to take.
  await expect(page.locator("#addAnswer")).not.toHaveClass(/dusty-grey/);
  // The button comes before the text in the tab order, so it is reached backwards.
  await goTo(page, button(page, "+ Add Answer"), "Shift+Tab");
  await press(page, "Enter");
  await expect(field(page, "Question")).toBeFocused();
}

async function publish(page: Page): Promise<void> {
  await goTo(page, button(page, "Submit"));
  await press(page, "Enter");
  await expect(page.getByRole("dialog", { name: "Your question has been saved." })).toBeFocused();
}

test("without a mouse, a teacher meets the choice of what is right, and changes it", async ({
  app,
  page,
}) => {
  await begin(page, "true-false", "2 + 2 = 5");
  // The button that takes the table away goes with it, and the author is back in the text.
  for (const name of ["Table", "Remove table"]) {
    // Alt+F10 moves from the text to the toolbar, whose buttons are then reached with the arrow
    // keys instead of Tab.
    await press(page, "Alt+F10");
    await goTo(page, button(page, name), "ArrowRight");
    await press(page, "Enter");
    await expect(field(page, "Question")).toBeFocused();
  }
  await goTo(page, field(page, "Option a"));
  await press(page, "Tab");
  await expect(page.getByRole("radio", { name: "Option a is correct" })).toBeFocused();
  // In a group of radio buttons an arrow key moves the focus and checks the button in one go, so
  // no further key is needed.
  await press(page, "ArrowDown");
  await expect(page.getByRole("radio", { name: "Option b is correct" })).toBeChecked();
  await publish(page);
  // Saving leaves the new question's id in the history state, and with it the test can look up
  // what the service stored.
  const id: string = await page.evaluate(() => history.state.questionId);
  expect(app.service.authored.find(id)!.questionData!.responseObjects).toMatchObject([
    { displayText: "TRUE", isCorrect: "F" },
    { displayText: "FALSE", isCorrect: "T" },
  ]);
});

test("without a mouse, a teacher makes a word a blank, which takes another one, too", async ({ page }) => {
  await begin(page, "fill-in-the-blanks", "The cat sat");
  await cutLastWord(page);
  await goTo(page, button(page, "Add alternate answer"));
  await press(page, "Enter");
  // No field is looked for here: after Enter, the focus has to be in the new answer already, or
  // the word would end up elsewhere.
  await page.keyboard.type("stood");
  await publish(page);
});

test("without a mouse, a teacher sorts words into boxes, and the focus goes with them", async ({ page }) => {
  await begin(page, "drag-and-drop", "Sort: cat");
  await cutLastWord(page);
  // The focus is back in the text after the first cut, so the second word simply continues it.
  await page.keyboard.type(" carrot");
  await cutLastWord(page);
  await goTo(page, button(page, "Category 1"));
  await press(page, "Enter");
  await page.keyboard.type("Animals");
  await goTo(page, button(page, "Add category"));
  await press(page, "Enter");
  await page.keyboard.type("Plants");
  await goTo(page, button(page, "Delete answer carrot"), "Shift+Tab");
  for (const [word, box] of [
    ["carrot", "Plants"],
    ["cat", "Animals"],
  ] as const) {
    await goTo(page, button(page, word), "Shift+Tab");
    await press(page, "Enter");
    await goTo(page, page.getByRole("group", { name: `Answers in ${box}` }), "ArrowDown");
    await press(page, "Enter");
    // The word's button moves to another box, and the focus has to move along. The next word is
    // looked for from there, going backwards.
    await expect(page.getByRole("region", { name: box }).getByRole("button", { name: word })).toBeFocused();
  }
  await publish(page);
});

test("without a mouse, a teacher makes a quiz, and hears once what it lacks", async ({ page }) => {
  await page.goto("/assessment/ui/views/test.builder.html?create");
  const title = page.getByRole("textbox", { name: "Title" });
  await expect(title).toBeVisible();
  // Starts once the form is visible, so the record covers the messages that the teacher's own
  // steps bring about.
  const heard = await listen(page);
  await goTo(page, button(page, "Create"));
  await press(page, "Enter");
  await expect(title).toBeFocused();
  await expect(title).toHaveAttribute("aria-invalid", "true");
  await page.keyboard.type("Slopes");
  await expect(title).toHaveAttribute("aria-invalid", "false");

  await goTo(page, button(page, "Add Question Set"));
  await press(page, "Enter");
  await goTo(page, page.getByRole("combobox", { name: "Search for a concept" }));
  await page.keyboard.type("slope");
  await press(page, "Enter");
  const concept = page.getByRole("checkbox", { name: "Slope of a Line" }).first();
  await expect(concept).toBeVisible();
  await goTo(page, concept);
  await press(page, "Space");
  await goTo(page, button(page, "Select"));
  await press(page, "Enter");
  await expect(button(page, "Add Question Set")).toBeFocused();
  await goTo(page, button(page, "Create"));
  await press(page, "Enter");
  await expect(page.getByRole("dialog", { name: "Quiz created successfully" })).toBeFocused();
  // Messages about loading and searching are left out, as their number may vary with timing. The
  // rest must match as a whole, so a message said twice would fail the test just like a missing
  // one.
  expect(heard.filter((text) => !/^(Loading|searching)/.test(text))).toEqual([
    "You missed some of the required fields.",
    "20 / 100 questions",
    "creating quiz ...",
  ]);

  await press(page, "Escape");
  await goTo(page, button(page, "Remove Slope of a Line"), "Shift+Tab");
  await press(page, "Enter");
  // The button that was pressed disappears along with its question set, so the focus needs a new
  // place that still exists.
  await expect(button(page, "Add Question Set")).toBeFocused();
});

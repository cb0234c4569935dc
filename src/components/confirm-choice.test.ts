/*
 * Opens the question in a real page for each case, answers by a button or by Escape, and checks
 * both the promised answer and that the dialog has left the page.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { confirmChoice } from "./confirm-choice";

const dialog = () => document.querySelector(".choice-dialog");
const press = (name: string) =>
  [...dialog()!.querySelectorAll("button")].find((button) => button.textContent === name)!.click();

test.each([
  ["yes", () => press("Stop"), true],
  ["no", () => press("Go on"), false],
  ["back", () => userEvent.keyboard("{Escape}"), false],
])("a question over the page is answered with %s", async (_, act, isYes) => {
  const answer = confirmChoice({ text: "Stop practicing?", yes: "Stop", no: "Go on" });
  await act();
  expect(await answer).toBe(isYes);
  expect(dialog()).toBeNull();
});

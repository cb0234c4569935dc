/*
 * Pins down which selections `objectionTo` accepts for each type, and the message for those it
 * refuses. The table varies markup and length with whole, free selections, and the last test
 * varies `isWhole` and `isTaken` with plain text.
 */
import { expect, test } from "vitest";
import { type CutType, objectionTo } from "./judge";

/**
 * Its TeX has spaces that would make seven words. As `wordsIn` counts it as one, "is big" beside
 * it makes three, which pass, and "is very big" makes four.
 */
const formula = '<span class="x-zembra-mathEditor" data-tex="x">@$a + b = c + d@$</span>';
const fill = "fill-in-the-blanks";
const highlight = "highlight-the-words";
const drag = "drag-and-drop";

test.each<[string, CutType, string, string | null]>([
  ["three words", fill, "the big dog", null],
  ["four words", fill, "the big red dog", "More than 3 words are not allowed in fill in the blanks field"],
  ["four words to drag", drag, "the big red dog", null],
  ["a formula to type", fill, formula, "html content is not allowed in fill in the blanks field"],
  ["a formula to find", highlight, formula, null],
  ["a formula beside two words", highlight, `${formula} is big`, null],
  [
    "a formula beside three words",
    highlight,
    `${formula} is very big`,
    "More than 3 words are not allowed in highlight the words field",
  ],
  [
    "small letters to type",
    fill,
    "H<sub>2</sub>O",
    "html content is not allowed in fill in the blanks field",
  ],
  ["small letters to find", highlight, "H<sub>2</sub>O", null],
  ["two paragraphs", drag, "<p>a</p><p>b</p>", "html content is not allowed in drag and drop field"],
])("an answer from the question's text: %s", (_, type, html, objection) => {
  expect(objectionTo({ html, isWhole: true, isTaken: false }, type)).toBe(objection);
});

test("only words to highlight have to be whole, and no word is in two answers", () => {
  // Plain and short, so that only the two flags can cause an objection. `isTaken` is judged before
  // the type matters.
  const part = { html: "uga", isWhole: false, isTaken: false };
  expect(objectionTo(part, fill)).toBeNull();
  expect(objectionTo(part, highlight)).toBe("Highlighting part of words is not allowed!!!");
  expect(objectionTo({ ...part, isTaken: true }, drag)).toContain("overlaps");
});

import { hasFormula } from "../../../../assessment/grading/answer-markup";
import { inert } from "../../../../platform/markup";
import type { SelectedWords } from "../../../rich-text";

/** The types whose answers are words of the stem. */
export type CutType = "fill-in-the-blanks" | "highlight-the-words" | "drag-and-drop";

/** The id of the stem's editor. */
export const STEM = "questionStem";

export const MOST_WORDS = 3;

/** A formula counts as one word, whatever spaces its TeX has. */
export function wordsIn(html: string): number {
  const words = inert(html);
  for (const formula of words.querySelectorAll(".x-zembra-mathEditor")) formula.replaceWith("x");
  return words.textContent!.trim().split(/\s+/).length;
}

/** Why the selected words can't be an answer; null when they can. */
export function objectionTo(words: SelectedWords | null, type: CutType): string | null {
  const name = type.replaceAll("-", " ");
  const isFilledIn = type === "fill-in-the-blanks";
  if (!words) return "Please select some content to add an answer";
  if (words.isTaken) return "Selected content overlaps with fill in the blank field";
  const { html, isWhole } = words;
  const noMarkup = `html content is not allowed in ${name} field`;
  const isTooLong = type !== "drag-and-drop" && wordsIn(html) > MOST_WORDS;
  const tooLong = isTooLong ? `More than 3 words are not allowed in ${name} field` : null;
  if (hasFormula(html)) return isFilledIn ? noMarkup : tooLong;
  if (/<span[^>]*x-zembra-(underline|strikethrough)/.test(html)) return tooLong;
  if (type === "highlight-the-words" && !isWhole) return "Highlighting part of words is not allowed!!!";
  if (/<(audio|video|object|embed|iframe|li|p|table|blockquote|hr|span|div)\b/.test(html)) return noMarkup;
  if (isFilledIn && /<(img|sub|sup)\b/.test(html)) return noMarkup;
  return tooLong;
}

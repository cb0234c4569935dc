import { hasFormula, isMarkup } from "../../../../assessment/grading/answer-markup";
import { inert } from "../../../../platform/markup";
import { encodeHTML } from "../../../../runtime/markup-text";
import { asTyped } from "../short-answer/text";
import type { BlanksType } from "./state";

/** Learners type what belongs into a blank, so that only a formula needs markup there. */
const keepsMarkup = (type: BlanksType, text: string): boolean =>
  type === "highlight-the-words" ? isMarkup(text) : hasFormula(text);

/** An answer as it is stored, from its words in the stem. */
export function answerText(type: BlanksType, html: string): string {
  if (!keepsMarkup(type, html)) return asTyped(inert(html).textContent!);
  return html.replace(/&nbsp;|\u00a0/g, " ").trim();
}

/** Turns an answer's text back into markup for the stem. */
export const answerHtml = (type: BlanksType, text: string): string =>
  keepsMarkup(type, text) ? text : encodeHTML(text);

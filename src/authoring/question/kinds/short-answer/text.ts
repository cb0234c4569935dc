import { hasFormula } from "../../../../assessment/grading/answer-markup";
import { inert } from "../../../../platform/markup";
import { encodeHTML } from "../../../../runtime/markup-text";

/** What learners type is text, so that only a formula needs markup. */
export const answerText = (html: string): string =>
  hasFormula(html) ? html : inert(html).textContent!.replaceAll("\u00a0", " ");

/** Turns an answer's text back into markup for an editor. */
export const answerHtml = (text: string): string => (hasFormula(text) ? text : encodeHTML(text));

/** As learners type it, who don't see that its author has put two spaces between two words. */
export const asTyped = (text: string): string =>
  hasFormula(text) ? text.trim() : text.trim().replace(/\s+/g, " ");

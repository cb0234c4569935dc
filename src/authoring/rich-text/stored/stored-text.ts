import { inert } from "../../../platform/markup";
import { ANSWER_CLASS, ANSWER_PLACES, answerNumber } from "./names";

/** Words of a stem that the learner is to give: a blank, a word to highlight, an item to drag. */
export interface AnswerPlace {
  number: number;
  html: string;
}

/** The place of an answer, to be put into a stem. */
export const answerPlace = ({ number, html }: AnswerPlace): string =>
  `<span id="selection_${number}" data-index="${number}" class="${ANSWER_CLASS}" contenteditable="false">${html}</span>`;

/** The answers of a stem, in its order. */
export const answerPlaces = (stem: string): AnswerPlace[] =>
  [...inert(stem).querySelectorAll(ANSWER_PLACES)].map((place) => ({
    number: answerNumber(place),
    html: place.innerHTML,
  }));

/** The stem with the answers' words in it, and no answers. */
export function withoutAnswerPlaces(stem: string): string {
  const text = inert(stem);
  const places = text.querySelectorAll(ANSWER_PLACES);
  for (const place of places) place.replaceWith(...place.childNodes);
  return places.length > 0 ? text.innerHTML : stem;
}

/** What the author has selected, without the spaces around it. */
export interface SelectedWords {
  html: string;
  /** Whether it begins and ends between words. */
  isWhole: boolean;
  /** Whether part of it belongs to an answer already. */
  isTaken: boolean;
}

/** Whether an author would say that something stands there: words, or what counts without any. */
export function hasContent(html: string): boolean {
  return (
    /<(audio|video|img|object|embed|iframe|li|table|blockquote|hr|span|div)/i.test(html) ||
    inert(html).textContent!.trim() !== ""
  );
}

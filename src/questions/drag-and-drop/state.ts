import type { PreparedQuestion } from "../../assessment/grading/prepared-question";
import type { EvalResponse } from "../../assessment/records";
import { inert } from "../../platform/markup";
import { correctAnswers, type Mark, marksOf, type Score, scoreOf } from "../feedback";
import { isStoredAs } from "./stored-item";

export interface Item {
  /** Numbers the items of the text from 1. */
  seq: number;
  /** HTML of the author. */
  content: string;
  /** Names the item in the answer. */
  optionKey: string;
  /** The drop area that holds it; null while it is in the text. */
  area: number | null;
  /** The learner put it there in an earlier try. */
  isRestored: boolean;
}

/** A place for one item. */
interface Area {
  category: string;
  mark?: Mark;
  /** HTML of the item that belongs here, shown on request. */
  correct?: string;
}

export interface DragAndDrop {
  /** HTML in which each item is a `drag-item`. */
  stem: string;
  items: Item[];
  /** In the order of the categories. */
  areas: Area[];
  categories: string[];
  /** The item that was tapped and goes where the next tap says. */
  held: number | null;
  /** The item that was put somewhere last. */
  moved?: number;
  graded?: { score: Score | null; feedback: CategoryText[] };
}

export interface CategoryText {
  category: string;
  texts: string[];
}

export interface DragDropAnswerEntry {
  category: string;
  item: string;
}

export function begin(question: PreparedQuestion, lastAnswer: unknown[]): DragAndDrop {
  const { dropCount, responseObjects } = question;
  const stem = question.stem.displayText;
  const categories = [...(question.categories || [])].filter(Boolean);
  const areas = categories.flatMap((category) =>
    Array.from({ length: Number(dropCount?.[category]) || 0 }, (): Area => ({ category })),
  );
  const items = [...inert(stem).querySelectorAll<HTMLElement>(".drag-item")].map((element, index): Item => {
    // In an attempt that is shown again, the items may have no numbers.
    const seq = Number.parseInt(element.dataset.seq ?? "", 10) || index + 1;
    const option = responseObjects.findLast(({ ansSeq }) => Number(ansSeq) === seq);
    const content = element.innerHTML.trim();
    return { seq, content, optionKey: option?.optionKey ?? "", area: null, isRestored: false };
  });
  return restore({ stem, items, areas, categories, held: null }, lastAnswer as DragDropAnswerEntry[]);
}

/** Each item goes into the first free area of the category that the last answer gave it. */
function restore(state: DragAndDrop, lastAnswer: DragDropAnswerEntry[]): DragAndDrop {
  const stored = lastAnswer.filter((entry) => typeof entry?.item === "string");
  return state.items.reduce((state, item) => {
    const at = [
      stored.findIndex((entry) => item.optionKey && entry.item === item.optionKey),
      stored.findIndex((entry) => isStoredAs(item.content, entry.item)),
    ].find((place) => place >= 0);
    const [entry] = at === undefined ? [] : stored.splice(at, 1);
    const area = state.areas.findIndex(
      ({ category }, index) => category === entry?.category && !itemIn(state, index),
    );
    return area < 0 ? state : withItem(state, { ...item, area, isRestored: true });
  }, state);
}

const withItem = (state: DragAndDrop, item: Item): DragAndDrop => ({
  ...state,
  items: state.items.map((other) => (other.seq === item.seq ? item : other)),
});

export const itemIn = ({ items }: DragAndDrop, area: number): Item | undefined =>
  items.find((item) => item.area === area);

/** Into an area, or back into the text. A full area takes nothing. */
export function put(state: DragAndDrop, seq: number, area: number | null): DragAndDrop {
  const item = state.items.find((item) => item.seq === seq);
  if (state.graded || !item || item.area === area || (area !== null && itemIn(state, area))) return state;
  return { ...withItem(state, { ...item, area, isRestored: false }), held: null, moved: seq };
}

/** The item is held until the next tap, or let go where it was. */
export function hold(state: DragAndDrop, seq: number): DragAndDrop {
  return state.graded ? state : { ...state, held: state.held === seq ? null : seq };
}

export const putHeld = (state: DragAndDrop, area: number | null): DragAndDrop =>
  state.held === null ? state : { ...put(state, state.held, area), held: null };

export function answer(state: DragAndDrop): DragDropAnswerEntry[] {
  return state.areas.flatMap(({ category }, index) => {
    const item = itemIn(state, index);
    return item ? [{ category, item: item.optionKey }] : [];
  });
}

/** The marks come in the order of the areas that hold something. */
export function grade(state: DragAndDrop, result: EvalResponse, showAnswerFeedback: boolean): DragAndDrop {
  const marks = marksOf(result, false, "each")[Symbol.iterator]();
  const areas = state.areas.map((area, index) =>
    itemIn(state, index) ? { ...area, mark: marks.next().value } : area,
  );
  const texts = showAnswerFeedback
    ? (result.feedback ?? []).filter((text) => text !== null && typeof text === "object")
    : [];
  const feedback = state.categories.flatMap((category) => {
    const text = texts.find((text) => text.category === category)?.feedback;
    return text ? [{ category, texts: [text] }] : [];
  });
  return { ...state, areas, held: null, graded: { score: scoreOf(result), feedback } };
}

/** Every area without its right item shows one that belongs into its category and isn't there yet. */
export function reveal(state: DragAndDrop, result: EvalResponse): DragAndDrop {
  const open = (correctAnswers(result) as DragDropAnswerEntry[]).filter(Boolean);
  const take = (category: string, key?: string) => {
    const at = open.findIndex(
      (entry) => entry.category === category && (key === undefined || entry.item === key),
    );
    return at < 0 ? undefined : open.splice(at, 1)[0]!.item;
  };
  state.areas.forEach(({ category, mark }, index) => {
    if (mark?.right) take(category, itemIn(state, index)?.optionKey);
  });
  const contentOf = (key: string) => state.items.find(({ optionKey }) => optionKey === key)?.content ?? key;
  const areas = state.areas.map((area) => {
    const item = area.mark?.right ? undefined : take(area.category);
    return item === undefined ? area : { ...area, correct: contentOf(item) };
  });
  return { ...state, areas, graded: state.graded && withTexts(state.graded, result.correctFeedback ?? []) };
}

function withTexts(
  graded: NonNullable<DragAndDrop["graded"]>,
  more: { category?: string; feedback: string }[],
) {
  const feedback = graded.feedback.map((row) => ({ ...row, texts: [...row.texts] }));
  for (const { category = "", feedback: text } of more) {
    const row = feedback.find((row) => row.category === category);
    // Several items of a category may share their text.
    if (row?.texts.includes(text)) continue;
    if (row) row.texts.push(text);
    else feedback.push({ category, texts: [text] });
  }
  return { ...graded, feedback };
}

import { closeHistory } from "prosemirror-history";
import { Fragment, type Node } from "prosemirror-model";
import { type EditorState, Plugin, TextSelection, type Transaction } from "prosemirror-state";
import { inert } from "../../platform/markup";
import { ANSWER_CLASS, ANSWER_CLASSES } from "./names";
import { nodes } from "./schema";

/** Words of a stem that the learner is to give: a blank, a word to highlight, an item to drag. */
export interface AnswerPlace {
  number: number;
  html: string;
}

/** The place of an answer, to be put into a stem. */
export const answerPlace = ({ number, html }: AnswerPlace): string =>
  `<span id="selection_${number}" data-index="${number}" class="${ANSWER_CLASS}" contenteditable="false">${html}</span>`;

/** The selector of these places in a stem. */
export const ANSWER_PLACES = ANSWER_CLASSES.map((name) => `span.${name}`).join();

/** The number that the place has carried since it was made. */
export const answerNumber = (place: Element): number => Number(place.id.split("_")[1]) || 0;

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

function answersIn(doc: Node): { node: Node; at: number }[] {
  const found: { node: Node; at: number }[] = [];
  doc.descendants((node, at) => {
    if (node.type === nodes.answer) found.push({ node, at });
  });
  return found;
}

/** The selected words, if they can be an answer: they can't across paragraphs, or over another answer. */
function selectedWords({ selection: { $from, $to, empty } }: EditorState): Fragment | null {
  if (empty || !$from.sameParent($to) || !$from.parent.type.contentMatch.matchType(nodes.answer!))
    return null;
  const words = $from.parent.slice($from.parentOffset, $to.parentOffset).content;
  const isText = words.textBetween(0, words.size, "", "x").trim() !== "";
  return isText && !words.content.some((node) => node.type === nodes.answer) ? words : null;
}

export const canCutAnswer = (state: EditorState): boolean => selectedWords(state) !== null;

/** Makes the selected words the answer of this number. */
export function cutAnswer(state: EditorState, number: number): Transaction | null {
  const words = selectedWords(state);
  if (!words) return null;
  const { from, to } = state.selection;
  const transaction = state.tr.replaceWith(from, to, nodes.answer!.create({ number, index: number }, words));
  // A step of its own to undo, however soon its words are changed.
  return closeHistory(transaction).setSelection(TextSelection.create(transaction.doc, from + words.size + 2));
}

/** Puts something else in the place of an answer: its own words, or nothing. */
export function replaceAnswer(
  state: EditorState,
  number: number,
  replacement: (answer: Node) => Fragment | Node,
): Transaction | null {
  const { tr } = state;
  for (const { node, at } of answersIn(state.doc).reverse())
    if (node.attrs.number === number) tr.replaceWith(at, at + node.nodeSize, replacement(node));
  return tr.docChanged ? tr : null;
}

/** The author sees the answers numbered as they follow each other. */
export const answersInOrder = new Plugin({
  appendTransaction(transactions, _, { doc, tr }) {
    if (!transactions.some(({ docChanged }) => docChanged)) return null;
    for (const [before, { node, at }] of answersIn(doc).entries())
      if (node.attrs.index !== before + 1) tr.setNodeAttribute(at, "index", before + 1);
    return tr.docChanged ? tr : null;
  },
});

/** A copied answer is words: its number belongs to one place. */
export const withoutAnswers = (fragment: Fragment): Fragment =>
  Fragment.from(
    fragment.content.flatMap((node): readonly Node[] => {
      if (node.type === nodes.answer) return node.content.content;
      return [node.isText ? node : node.copy(withoutAnswers(node.content))];
    }),
  );

import { closeHistory } from "prosemirror-history";
import { Fragment, type Node, type ResolvedPos } from "prosemirror-model";
import { type EditorState, Plugin, TextSelection, type Transaction } from "prosemirror-state";
import { nodes } from "./schema";
import type { SelectedWords } from "./stored-text";
import { write } from "./write";

function answersIn(doc: Node): { node: Node; at: number }[] {
  const found: { node: Node; at: number }[] = [];
  doc.descendants((node, at) => {
    if (node.type === nodes.answer) found.push({ node, at });
  });
  return found;
}

/** The selection without the spaces at its ends, which stay in the text; null when nothing is left of it. */
function selected({ doc, selection: { from, to } }: EditorState): { from: number; to: number } | null {
  const text = (start: number, end: number) => doc.textBetween(start, end, "", "x");
  while (from < to && !text(from, from + 1).trim()) from++;
  while (from < to && !text(to - 1, to).trim()) to--;
  return from < to ? { from, to } : null;
}

export function selectedWords(state: EditorState): SelectedWords | null {
  const words = selected(state);
  if (!words) return null;
  const { from, to } = words;
  const [start, end] = [state.doc.resolve(from), state.doc.resolve(to)];
  const isInWord = ({ parent, parentOffset: at }: ResolvedPos) =>
    [at - 1, at].every(
      (one) => one >= 0 && one < parent.content.size && /\w/.test(parent.textBetween(one, one + 1)),
    );
  let isTaken = false;
  state.doc.nodesBetween(from, to, (node) => {
    isTaken ||= node.type === nodes.answer;
  });
  const { content } = state.doc.slice(from, to);
  const isLine = start.sameParent(end);
  const line = isLine ? Fragment.from(nodes.paragraph!.create(null, content)) : content;
  return { html: write(state.doc.copy(line)), isWhole: !isInWord(start) && !isInWord(end), isTaken };
}

/** An answer can't reach across paragraphs, or over another one. */
export function canCutAnswer(state: EditorState): boolean {
  const words = selected(state);
  if (!words) return false;
  const [start, end] = [state.doc.resolve(words.from), state.doc.resolve(words.to)];
  const isPlace = start.sameParent(end) && start.parent.type.contentMatch.matchType(nodes.answer!) !== null;
  return isPlace && !selectedWords(state)!.isTaken;
}

/** Makes the selected words the answer of this number. */
export function cutAnswer(state: EditorState, number: number): Transaction | null {
  if (!canCutAnswer(state)) return null;
  const { from, to } = selected(state)!;
  const words = state.doc.slice(from, to).content;
  const transaction = state.tr.replaceWith(from, to, nodes.answer!.create({ number, index: number }, words));
  // Undoing takes back the answer alone, even if its words are changed right afterwards.
  return closeHistory(transaction).setSelection(TextSelection.create(transaction.doc, from + words.size + 2));
}

/** Replaces an answer by its own words, or by nothing. */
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

/** Numbers the answers in the order in which they follow each other in the text. */
export const answersInOrder = new Plugin({
  appendTransaction(transactions, _, { doc, tr }) {
    if (!transactions.some(({ docChanged }) => docChanged)) return null;
    for (const [before, { node, at }] of answersIn(doc).entries())
      if (node.attrs.index !== before + 1) tr.setNodeAttribute(at, "index", before + 1);
    return tr.docChanged ? tr : null;
  },
});

/**
 * Some browsers put the caret into an answer, where nothing can be typed. This moves it beside the answer, and leaves
 * partly selected answers out of a selection.
 */
export const caretBesideAnswers = new Plugin({
  appendTransaction(_, __, { selection, tr }) {
    const { $anchor, $head } = selection;
    const isIn = ({ parent }: ResolvedPos) => parent.type === nodes.answer;
    if (!isIn($anchor) && !isIn($head)) return null;
    const beside = (end: ResolvedPos, isNearStart: boolean) => {
      if (!isIn(end)) return end.pos;
      return isNearStart ? end.before() : end.after();
    };
    const isNearStart = $head.parentOffset < $head.parent.content.size / 2;
    const [anchor, head] = $anchor.sameParent($head)
      ? [beside($head, isNearStart), beside($head, isNearStart)]
      : [beside($anchor, $head.pos < $anchor.pos), beside($head, $anchor.pos < $head.pos)];
    return tr.setSelection(TextSelection.create(tr.doc, anchor, head));
  },
});

/** The numbers of the answers that stay when something is put in the place of the selection. */
export const numbersLeft = ({ doc, selection: { from, to } }: EditorState): number[] =>
  answersIn(doc)
    .filter(({ at }) => at < from || at >= to)
    .map(({ node }) => node.attrs.number);

/** An answer becomes mere words, unless it `isKept`: its number belongs to one place. */
export const withoutAnswers = (fragment: Fragment, isKept: (number: number) => boolean): Fragment =>
  Fragment.from(
    fragment.content.flatMap((node): readonly Node[] => {
      if (node.type === nodes.answer && !isKept(node.attrs.number)) return node.content.content;
      return [node.isText ? node : node.copy(withoutAnswers(node.content, isKept))];
    }),
  );

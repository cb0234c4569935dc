/*
 * Builds glossaries from lines and extends them with Enter. Both commands look up the entry around
 * the caret and work from its depth: one replaces the line or entry, the other inserts behind it
 * or ends the glossary. They return false where they don't apply, which leaves the key to other
 * handlers, and change nothing without dispatch.
 */
import type { Node } from "prosemirror-model";
import { type Command, TextSelection } from "prosemirror-state";
import { nodes } from "../stored/schema";
import { around, depthOf } from "./around";

const isEntry = ({ type }: Node): boolean => type === nodes.term || type === nodes.description;

/** Turns a line into a glossary's term or explanation. Outside of a glossary, it starts a new one. */
export const definition =
  (type: "term" | "description"): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const line = around(state, isEntry);
    const create = (words: Node) =>
      type === "term"
        ? nodes.term!.create({ tag: "dt" }, words.content)
        : nodes.description!.create({ tag: "dd" }, nodes.paragraph!.create(null, words.content));
    if (!$from.parent.inlineContent || line?.type === nodes[type]) return false;
    // Only the caret's line goes into the new entry, so an explanation of several blocks would
    // lose the others.
    if (line && line.childCount !== 1 && line.type === nodes.description) return false;
    // Within a glossary the whole entry is replaced, not just the paragraph in it; elsewhere the
    // line itself.
    const depth = line ? depthOf(state, isEntry) : $from.depth;
    if (depth === 0) return false;
    const entry = create($from.parent);
    const container = line ? entry : nodes.definitions!.create({ tag: "dl" }, entry);
    const [start, end] = [$from.index(depth - 1), $from.indexAfter(depth - 1)];
    if (!$from.node(depth - 1).canReplaceWith(start, end, container.type)) return false;
    const from = $from.before(depth);
    const tr = state.tr.replaceWith(from, $from.after(depth), container);
    dispatch?.(tr.setSelection(TextSelection.near(tr.doc.resolve(from + 1))).scrollIntoView());
    return true;
  };

const isEmpty = (entry: Node) =>
  entry.textContent === "" && entry.childCount <= 1 && !entry.firstChild?.isAtom;

/** Enter in a glossary: after a term comes what explains it, then the next term; an empty entry ends it. */
export const nextEntry: Command = (state, dispatch) => {
  const { $from, empty } = state.selection;
  const { tr } = state;
  const depth = depthOf(state, isEntry);
  const entry = $from.node(depth);
  // In a term, the line is the entry. In an explanation, the paragraph must also be the last
  // block: only then does the position after it reach the entry's end.
  const isAtEnd = $from.parentOffset === $from.parent.content.size && $from.after() >= $from.end(depth);
  // Lists and other blocks within an explanation handle Enter themselves.
  if (depth === 0 || !empty || !isAtEnd || $from.depth > depth + 1) return false;
  const after = $from.after(depth);
  const glossary = $from.node(depth - 1);
  if (!isEmpty(entry)) {
    const next = entry.type === nodes.term ? nodes.description! : nodes.term!;
    tr.insert(after, next.createAndFill({ tag: next === nodes.term ? "dt" : "dd" })!);
    dispatch?.(tr.setSelection(TextSelection.near(tr.doc.resolve(after + 1))).scrollIntoView());
    return true;
  }
  // An empty entry ends the glossary only as its last one.
  if ($from.indexAfter(depth - 1) < glossary.childCount) return false;
  const [from, to] =
    glossary.childCount > 1
      ? [$from.before(depth), after]
      : [$from.before(depth - 1), $from.after(depth - 1)];
  const end = $from.after(depth - 1);
  // The paragraph goes in first, while the positions before it still hold. With an empty last term
  // at 10 to 12 and the glossary's end at 13, the deletion moves that end to 11, where the new
  // paragraph begins.
  tr.insert(end, nodes.paragraph!.create({ p: true })).delete(from, to);
  dispatch?.(
    tr.setSelection(TextSelection.near(tr.doc.resolve(tr.mapping.map(end, -1)), 1)).scrollIntoView(),
  );
  return true;
};

/*
 * Switches marks over the selection as ProseMirror commands and reports which are on there. The
 * reports and the span commands start from the same list of marks, so what is shown as on is what
 * the next command takes off. Class and colour spans share one mark type and differ only in the
 * attribute they keep, so they are swapped one by one and not by type.
 */
import { toggleMark } from "prosemirror-commands";
import type { Mark } from "prosemirror-model";
import type { Command, EditorState } from "prosemirror-state";
import type { Kept } from "../stored/kept";
import { marksOf } from "../stored/schema";

const wrap = (name: string, value: string): Mark =>
  marksOf.wrap!.create({ tag: "span", kept: [[name, value]] });

const marksIn = ({ doc, selection: { from, to, $from, empty }, storedMarks }: EditorState): Mark[] => {
  // At a caret, marks waiting for the next letter win over those of the text around it. An empty
  // stored list counts too, since `??` passes over null alone.
  if (empty) return [...(storedMarks ?? $from.marks())];
  const found: Mark[] = [];
  doc.nodesBetween(from, to, (node) => {
    if (node.isInline) found.push(...node.marks);
  });
  return found;
};

/**
 * One marked piece is enough: a selection that is half bold counts as bold.
 */
export const isMarked = (state: EditorState, name: "strong" | "em" | "sub" | "sup" | "link"): boolean =>
  marksIn(state).some(({ type }) => type === marksOf[name]);
/**
 * `eq` compares the attributes as well, so a span that keeps a style beside this class doesn't
 * count.
 */
export const hasClass = (state: EditorState, name: string): boolean =>
  marksIn(state).some((mark) => mark.eq(wrap("class", name)));

/** Puts a span around the words and takes out those that it replaces, but no other. */
function rewrap(mark: Mark | null, isReplaced: (mark: Mark) => boolean): Command {
  return (state, dispatch) => {
    const { tr, selection } = state;
    // `toggleMark` knows whether words can have marks here.
    if (!toggleMark(marksOf.wrap!)(state)) return false;
    const replaced = marksIn(state).filter(isReplaced);
    if (selection.empty) {
      for (const old of replaced) tr.removeStoredMark(old);
      if (mark) tr.addStoredMark(mark);
    } else {
      // Taking out comes first: if the colour chosen is the one already there, the old mark equals
      // the new one, and the other order would leave the words without it.
      for (const old of replaced) tr.removeMark(selection.from, selection.to, old);
      if (mark) tr.addMark(selection.from, selection.to, mark);
    }
    dispatch?.(tr);
    return true;
  };
}

export const toggleClass =
  (name: string): Command =>
  (state, dispatch) => {
    const mark = wrap("class", name);
    return rewrap(hasClass(state, name) ? null : mark, (old) => old.eq(mark))(state, dispatch);
  };

/** Null takes the colour away. */
export const colour = (property: "color" | "background-color", value: string | null): Command =>
  rewrap(
    value ? wrap("style", `${property}: ${value};`) : null,
    ({ attrs }) =>
      (attrs.kept as Kept | undefined)?.length === 1 &&
      new RegExp(`^${property}:[^;]*;?$`).test(attrs.kept[0][1]),
  );

export const toggle = (name: "strong" | "em" | "sub" | "sup"): Command => toggleMark(marksOf[name]!);

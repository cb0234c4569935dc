import type { Mark } from "prosemirror-model";
import type { Command, EditorState } from "prosemirror-state";
import type { Kept } from "./stored/kept";
import { marksOf } from "./stored/schema";

interface LinkAround {
  from: number;
  to: number;
  href: string;
  kept: Kept;
}

/** The whole link in which the caret or the selection begins. */
export function linkAround({ selection: { $from, from, to } }: EditorState): LinkAround | null {
  const { parent } = $from;
  const markOf = (index: number): Mark | undefined =>
    marksOf.link!.isInSet(parent.maybeChild(index)?.marks ?? []);
  let first = $from.index();
  // A caret at the end of a link counts as in the link.
  if (!markOf(first) && $from.textOffset === 0 && from === to && first > 0) first--;
  const mark = markOf(first);
  if (!mark) return null;
  let last = first;
  while (first > 0 && markOf(first - 1)?.eq(mark)) first--;
  while (markOf(last + 1)?.eq(mark)) last++;
  const start = $from.start();
  const sizeBefore = (index: number) => {
    let size = 0;
    for (let before = 0; before < index; before++) size += parent.child(before).nodeSize;
    return size;
  };
  const kept: Kept = mark.attrs.kept;
  return {
    from: start + sizeBefore(first),
    to: start + sizeBefore(last + 1),
    href: kept.find(([name]) => name === "href")?.[1] ?? "",
    kept,
  };
}

/** Removes the link, and keeps its words. */
export const unlink: Command = (state, dispatch) => {
  const link = linkAround(state);
  if (!link) return false;
  dispatch?.(state.tr.removeMark(link.from, link.to, marksOf.link!));
  return true;
};

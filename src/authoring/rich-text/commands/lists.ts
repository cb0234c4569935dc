import { autoJoin } from "prosemirror-commands";
import type { Node } from "prosemirror-model";
import { liftListItem, wrapInList } from "prosemirror-schema-list";
import type { Command, EditorState, Transaction } from "prosemirror-state";
import type { Kept } from "../stored/kept";
import { nodes } from "../stored/schema";
import { around, depthOf, isInside } from "./around";

const isList = ({ type }: Node): boolean => type === nodes.list;

/** Turns lines into a list and back, or changes the kind of list. */
export const list =
  (tag: "ul" | "ol"): Command =>
  (state, dispatch) => {
    const other = around(state, isList);
    if (isInside(state, nodes.term!)) return false;
    if (!other) return newList(tag)(state, dispatch);
    if (other.attrs.tag === tag) return liftListItem(nodes.item!)(state, dispatch);
    const at = state.selection.$from.before(depthOf(state, isList));
    dispatch?.(state.tr.setNodeAttribute(at, "tag", tag));
    return true;
  };

/** How a numbered list counts; an empty text takes the usual way. */
export const numbering =
  (style: string): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const depth = depthOf(state, isList);
    const list = $from.node(depth);
    if (depth === 0 || list.attrs.tag !== "ol") return false;
    const others = (list.attrs.kept as Kept).filter(([name]) => name !== "style" && name !== "type");
    const kept = style ? [...others, ["style", `list-style-type: ${style};`]] : others;
    dispatch?.(state.tr.setNodeAttribute($from.before(depth), "kept", kept));
    return true;
  };
export const numberingOf = (state: EditorState): string => {
  const kept: Kept = around(state, isList)?.attrs.kept ?? [];
  return /list-style-type:\s*([\w-]+)/.exec(kept.find(([name]) => name === "style")?.[1] ?? "")?.[1] ?? "";
};

/** Makes a new list, or continues one of the same kind beside it. */
const newList = (tag: string): Command =>
  autoJoin(
    (state, dispatch) => wrapInList(nodes.list!, { tag })(state, dispatch && ((tr) => dispatch(asItems(tr)))),
    (one, other) => one.type === nodes.list && one.attrs.tag === other.attrs.tag,
  );

/** Removes the paragraph tags of lines that become items: the items that authors write have none. */
function asItems(tr: Transaction): Transaction {
  const { $from, $to } = tr.selection;
  const list = $from.blockRange($to, isList);
  if (list)
    tr.doc.nodesBetween(list.start, list.end, (node, at, parent) => {
      const isPlain = node.type === nodes.paragraph && node.attrs.p && node.attrs.kept.length === 0;
      if (isPlain && parent?.type === nodes.item && parent!.childCount === 1)
        tr.setNodeAttribute(at, "p", false);
    });
  return tr;
}

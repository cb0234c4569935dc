import { autoJoin } from "prosemirror-commands";
import { liftListItem, wrapInList } from "prosemirror-schema-list";
import type { Command, EditorState, Transaction } from "prosemirror-state";
import { around, isInside } from "./commands";
import type { Kept } from "./kept";
import { nodes } from "./schema";

/** Into a list, out of it, or from one kind of list to the other. */
export const list =
  (tag: "ul" | "ol"): Command =>
  (state, dispatch) => {
    const other = around(state, (node) => node.type === nodes.list);
    if (isInside(state, nodes.term!)) return false;
    if (!other) return newList(tag)(state, dispatch);
    if (other.attrs.tag === tag) return liftListItem(nodes.item!)(state, dispatch);
    const { $from } = state.selection;
    for (let depth = $from.depth; depth > 0; depth--) {
      if ($from.node(depth) !== other) continue;
      dispatch?.(state.tr.setNodeAttribute($from.before(depth), "tag", tag));
    }
    return true;
  };

/** How a numbered list counts; an empty text takes the usual way. */
export const numbering =
  (style: string): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    let depth = $from.depth;
    while (depth > 0 && $from.node(depth).type !== nodes.list) depth--;
    const list = $from.node(depth);
    if (depth === 0 || list.attrs.tag !== "ol") return false;
    const others = (list.attrs.kept as Kept).filter(([name]) => name !== "style" && name !== "type");
    const kept = style ? [...others, ["style", `list-style-type: ${style};`]] : others;
    dispatch?.(state.tr.setNodeAttribute($from.before(depth), "kept", kept));
    return true;
  };

export const numberingOf = (state: EditorState): string => {
  const kept: Kept = around(state, (node) => node.type === nodes.list)?.attrs.kept ?? [];
  return /list-style-type:\s*([\w-]+)/.exec(kept.find(([name]) => name === "style")?.[1] ?? "")?.[1] ?? "";
};

/** Beside another list of the same kind, the lines join that one. */
const newList = (tag: string): Command =>
  autoJoin(
    (state, dispatch) => wrapInList(nodes.list!, { tag })(state, dispatch && ((tr) => dispatch(asItems(tr)))),
    (one, other) => one.type === nodes.list && one.attrs.tag === other.attrs.tag,
  );

/** Authors' lists have plain items, so the lines that become some lose their tags. */
function asItems(tr: Transaction): Transaction {
  const { $from, $to } = tr.selection;
  const list = $from.blockRange($to, (node) => node.type === nodes.list);
  if (list)
    tr.doc.nodesBetween(list.start, list.end, (node, at, parent) => {
      const isPlain = node.type === nodes.paragraph && node.attrs.p && node.attrs.kept.length === 0;
      if (isPlain && parent?.type === nodes.item && parent!.childCount === 1)
        tr.setNodeAttribute(at, "p", false);
    });
  return tr;
}

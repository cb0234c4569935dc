import type { Node, NodeType } from "prosemirror-model";
import { type Command, type EditorState, TextSelection } from "prosemirror-state";
import { nodes } from "./schema";

/** The innermost node around the caret that meets the test. */
export function around({ selection: { $from } }: EditorState, test: (node: Node) => boolean): Node | null {
  for (let depth = $from.depth; depth > 0; depth--) if (test($from.node(depth))) return $from.node(depth);
  return null;
}

export const isInside = (state: EditorState, type: NodeType, tag?: string): boolean =>
  around(state, (node) => node.type === type && (!tag || node.attrs.tag === tag)) !== null;

export const insert =
  (create: (state: EditorState) => Node): Command =>
  (state, dispatch) => {
    dispatch?.(state.tr.replaceSelectionWith(create(state)).scrollIntoView());
    return true;
  };

/**
 * Sets a block below the line of the caret, or in the place of an empty one. The caret goes into the block, or behind
 * it: there is always a line to go on in.
 */
export const insertBlock =
  (create: (state: EditorState) => Node): Command =>
  (state, dispatch) => {
    const { $to } = state.selection;
    const block = create(state);
    const [parent, index] = [$to.node(-1), $to.indexAfter(-1)];
    if (!parent || !$to.parent.isTextblock || !parent.canReplaceWith(index, index, block.type)) return false;
    const from = $to.parent.content.size > 0 ? $to.after() : $to.before();
    const isLast = index === parent.childCount;
    const { tr } = state;
    tr.replaceWith(from, $to.after(), isLast ? [block, nodes.paragraph!.create({ p: true })] : block);
    const caret = tr.doc.resolve(from + (block.isLeaf ? block.nodeSize : 1));
    dispatch?.(tr.setSelection(TextSelection.near(caret)).scrollIntoView());
    return true;
  };

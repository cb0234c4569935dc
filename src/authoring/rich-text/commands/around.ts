import type { Node, NodeType } from "prosemirror-model";
import { type Command, type EditorState, TextSelection } from "prosemirror-state";
import { nodes } from "../stored/schema";

/** How deep the innermost node around the caret lies that meets the test; 0 without one. */
export function depthOf({ selection: { $from } }: EditorState, test: (node: Node) => boolean): number {
  let depth = $from.depth;
  while (depth > 0 && !test($from.node(depth))) depth--;
  return depth;
}

/** The innermost node around the caret that meets the test. */
export function around(state: EditorState, test: (node: Node) => boolean): Node | null {
  const depth = depthOf(state, test);
  return depth > 0 ? state.selection.$from.node(depth) : null;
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

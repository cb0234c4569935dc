import { Mark, type Node } from "prosemirror-model";
import type { Transaction } from "prosemirror-state";

/**
 * Makes one text of another by changing only what differs, so that the caret stays where it is, and the author can
 * undo what they wrote before. Both nodes have the same type; the content of `now` begins at `start`.
 */
export function rewriteAs(next: Node, tr: Transaction, now = tr.doc, start = 0): void {
  const isAlike =
    now.childCount === next.childCount &&
    now.content.content.every((node, at) => canBecome(node, next.child(at)));
  if (!isAlike) {
    replaceDifference(next, tr, now, start);
    return;
  }
  // From the end on, so that the places before it stay right.
  let place = start + now.content.size;
  for (let at = now.childCount - 1; at >= 0; at--) {
    const [node, other] = [now.child(at), next.child(at)];
    place -= node.nodeSize;
    if (node.eq(other)) continue;
    for (const [name, value] of Object.entries(other.attrs))
      if (JSON.stringify(value) !== JSON.stringify(node.attrs[name])) tr.setNodeAttribute(place, name, value);
    rewriteAs(other, tr, node, place + 1);
  }
}

const canBecome = (node: Node, other: Node): boolean =>
  node.eq(other) || (!node.isText && node.type === other.type && Mark.sameSet(node.marks, other.marks));

function replaceDifference(next: Node, tr: Transaction, now: Node, place: number): void {
  const start = now.content.findDiffStart(next.content);
  if (start === null) return;
  const end = now.content.findDiffEnd(next.content)!;
  const overlap = Math.max(0, start - Math.min(end.a, end.b));
  tr.replace(place + start, place + end.a + overlap, next.slice(start, end.b + overlap));
}

/*
 * Changes the kind of a line, quotes it, indents it, or sets a box or rule beside it. Changes of
 * kind rely on setBlockType, and new blocks on insertBlock, which also places the caret.
 * Indentation is read from the style that a line keeps and written back there, except in lists,
 * where the item changes its level instead.
 */
import { setBlockType, wrapIn } from "prosemirror-commands";
import type { Node, NodeType } from "prosemirror-model";
import { liftListItem, sinkListItem } from "prosemirror-schema-list";
import type { Command } from "prosemirror-state";
import { nodes } from "../stored/schema";
import { depthOf, insertBlock, isInside } from "./around";
import { styleOf, withStyle } from "./looks";

/**
 * The line gets just these attributes and defaults for the rest, so a style kept by the old line
 * isn't carried over.
 */
export const heading = (tag: string): Command => setBlockType(nodes.heading!, { tag });
export const paragraph: Command = setBlockType(nodes.paragraph!, { p: true });
export const preformatted: Command = setBlockType(nodes.pre!, { tag: "pre" });

export const quote: Command = (state, dispatch) => {
  if (isInside(state, nodes.term!)) return false;
  if (!isInside(state, nodes.box!, "blockquote"))
    return wrapIn(nodes.box!, { tag: "blockquote" })(state, dispatch);
  return liftOut(nodes.box!)(state, dispatch);
};

/** Takes the blocks around the caret out of the innermost node of this type. */
const liftOut =
  (type: NodeType): Command =>
  (state, dispatch) => {
    const { $from } = state.selection;
    const depth = depthOf(state, (node) => node.type === type);
    if (depth === 0) return false;
    const { content } = $from.node(depth);
    // The node gives way to its whole content, including blocks that the selection doesn't touch.
    dispatch?.(state.tr.replaceWith($from.before(depth), $from.after(depth), content).scrollIntoView());
    return true;
  };

const INDENT = 30;
const MOST = 90;

/** Moves an item to the next level of its list, and any other line a step to the side. */
export const indent =
  (direction: 1 | -1): Command =>
  (state, dispatch) => {
    if (isInside(state, nodes.item!))
      return (direction > 0 ? sinkListItem : liftListItem)(nodes.item!)(state, dispatch);
    const { $from } = state.selection;
    const line = $from.parent;
    if (line.type !== nodes.paragraph && line.type !== nodes.heading) return false;
    // A line without a margin yields NaN here, which counts as 0.
    const now = Number.parseFloat(styleOf(line).marginLeft) || 0;
    // From 75, a step inwards gives 105 and is cut to 90; from 10, a step back stops at 0.
    const next = Math.max(0, Math.min(MOST, now + direction * INDENT));
    // At either limit nothing would change, so the command reports that it doesn't apply.
    if (next === now) return false;
    const attrs = withStyle(line, "margin-left", next ? `${next}px` : "");
    dispatch?.(state.tr.setNodeMarkup($from.before(), null, attrs));
    return true;
  };

/**
 * ProseMirror throws on empty text nodes, so an empty line is made without content.
 */
const line = (text: string) =>
  nodes.paragraph!.create({ p: true }, text ? nodes.paragraph!.schema.text(text) : null);
const box = (name: string, content: Node) =>
  nodes.box!.create({ tag: "div", kept: [["class", name]] }, content);

/** A box with a heading, to set something apart. */
export const elementBox: Command = insertBlock(() =>
  nodes.box!.create({ tag: "div", kept: [["class", "x-zembra-element-box"]] }, [
    box("x-zembra-element-box-header", line("Example")),
    box("x-zembra-element-box-body", line("")),
  ]),
);

export const rule = (name?: string): Command =>
  insertBlock(() => nodes.rule!.create({ kept: name ? [["class", name]] : [] }));

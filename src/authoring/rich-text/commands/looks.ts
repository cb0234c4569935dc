import type { Attrs, Mark, Node } from "prosemirror-model";
import type { Command, EditorState } from "prosemirror-state";
import { attributeOf, type Kept, withAttribute } from "../stored/kept";
import { marksOf, nodes } from "../stored/schema";

export function styleOf({ attrs }: Node): CSSStyleDeclaration {
  const { style } = document.createElement("p");
  style.cssText = attributeOf(attrs.kept, "style");
  return style;
}

/** The attributes of the line with this property of its style changed, or taken out where the value is empty. */
export function withStyle(line: Node, property: string, value: string): Attrs {
  const style = styleOf(line);
  style.setProperty(property, value);
  return withStyleText(line, style.cssText);
}

const withStyleText = (line: Node, text: string): Attrs => ({
  ...line.attrs,
  kept: withAttribute(line.attrs.kept, "style", text || null),
  // A paragraph needs a tag of its own to have a style.
  ...(line.type === nodes.paragraph && text && { p: true }),
});

/** The paragraphs and headings that the selection touches. */
function linesIn({ doc, selection: { from, to } }: EditorState): { line: Node; at: number }[] {
  const found: { line: Node; at: number }[] = [];
  doc.nodesBetween(from, to, (line, at) => {
    if (line.type === nodes.paragraph || line.type === nodes.heading) found.push({ line, at });
  });
  return found;
}

type Side = "left" | "center" | "right";

export const isAligned = (state: EditorState, side: Side): boolean => {
  const lines = linesIn(state);
  return lines.length > 0 && lines.every(({ line }) => styleOf(line).textAlign === side);
};

/** Aligns the lines with what stands in them, pictures too. A second time, they stand as all others again. */
export const align =
  (side: Side): Command =>
  (state, dispatch) => {
    const lines = linesIn(state);
    if (lines.length === 0) return false;
    const value = isAligned(state, side) ? "" : side;
    const { tr } = state;
    for (const { line, at } of lines) tr.setNodeMarkup(at, null, withStyle(line, "text-align", value));
    dispatch?.(tr.scrollIntoView());
    return true;
  };

/**
 * Removes the formatting of the selected words, or of the caret's line. Links stay, and so do raised and lowered
 * letters: "3⁴" would become "34".
 */
export const plain: Command = (state, dispatch) => {
  const { tr, doc, selection } = state;
  const lines = linesIn(state);
  if (lines.length === 0) return false;
  const { $from } = selection;
  const [from, to] = selection.empty ? [$from.start(), $from.end()] : [selection.from, selection.to];
  doc.nodesBetween(from, to, ({ marks }) => {
    for (const mark of marks) if (isLook(mark)) tr.removeMark(from, to, mark);
  });
  for (const { line, at } of lines)
    if (attributeOf(line.attrs.kept, "style")) tr.setNodeMarkup(at, null, withStyleText(line, ""));
  dispatch?.(tr.setStoredMarks([]));
  return true;
};

/** Whether a mark only changes how words look. A span with an id or an unknown class may have another purpose. */
const isLook = ({ type, attrs }: Mark): boolean =>
  type === marksOf.strong ||
  type === marksOf.em ||
  (type === marksOf.wrap &&
    /^(span|font|big|small|tt|u|s|strike|mark)$/.test(attrs.tag) &&
    (attrs.kept as Kept).every(
      ([name, value]) =>
        /^(style|color|face|size)$/.test(name) ||
        (name === "class" && /^x-zembra-(underline|strikethrough)$/.test(value)),
    ));

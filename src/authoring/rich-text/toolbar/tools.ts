/*
 * Describes the toolbar's buttons and choices as data, which toolbar.ts draws in the order of
 * these lists. An entry ties a name to a ProseMirror command or a dialog, often with a test that
 * shows whether it applies at the caret already. The toolbar calls a command without dispatch to
 * learn whether it fits, and with dispatch to carry it out, so a command must change nothing in
 * the first case. The small functions above the lists build entries that differ only in a mark, a
 * class, a tag or a side.
 */
import { redo, undo } from "prosemirror-history";
import type { Command, EditorState } from "prosemirror-state";
import {
  addColumnAfter,
  addRowAfter,
  deleteColumn,
  deleteRow,
  deleteTable,
  isInTable,
  toggleHeaderRow,
} from "prosemirror-tables";
import { around, isInside } from "../commands/around";
import { definition } from "../commands/glossary";
import { elementBox, heading, indent, paragraph, preformatted, quote, rule } from "../commands/lines";
import { list, numbering as numberedBy, numberingOf } from "../commands/lists";
import { align, isAligned, plain } from "../commands/looks";
import { hasClass, isMarked, toggle, toggleClass } from "../commands/words";
import { chooseCharacter, chooseColour } from "../dialogs/choices";
import { embedPage } from "../dialogs/embed";
import { editFormula } from "../dialogs/formula";
import { editLink } from "../dialogs/link";
import { editPicture } from "../dialogs/picture";
import { editSource } from "../dialogs/source";
import { editTable } from "../dialogs/table";
import type { Editor } from "../editor";
import { insertTable } from "../editor/tables";
import { linkAround, unlink } from "../link-around";
import { nodes } from "../stored/schema";

/**
 * A tool with both command and open is enabled by its command, but a press only opens the dialog:
 * so isInTable, which changes nothing, can guard the table's properties. Without a command, the
 * button is enabled wherever the kind of field allows it. Without inLine, it is disabled in fields
 * of one line.
 */
export interface Tool {
  name: string;
  icon: string;
  /** Changes the text at once. */
  command?: Command;
  /** Opens a dialog that asks for more. */
  open?(editor: Editor): void;
  /** Whether the words at the caret are so already. */
  isOn?(state: EditorState): boolean;
  /** Offered in fields of one line, too: in all, or only in those that learners don't type. */
  inLine?: "always" | "untyped";
}

/**
 * The tag tells apart what shares a node type, such as h3 and h4 among headings. The type has to
 * be a name in the schema: the exclamation mark hides a misspelt one from the compiler.
 */
const isIn = (type: string, tag?: string) => (state: EditorState) => isInside(state, nodes[type]!, tag);
const listTool = (name: string, icon: string, tag: "ul" | "ol"): Tool => ({
  name,
  icon,
  command: list(tag),
  // Outside a list this compares undefined with the tag, so neither list button is pressed.
  isOn: (state) => around(state, ({ type }) => type === nodes.list)?.attrs.tag === tag,
});
/**
 * The same mark goes to the command and to the test, so the button shows as pressed for just what
 * it toggles.
 */
const markTool = (name: string, mark: "strong" | "em" | "sub" | "sup", icon: string): Tool => ({
  name,
  icon,
  command: toggle(mark),
  isOn: (state) => isMarked(state, mark),
});
const classTool = (name: string, icon: string, type: string): Tool => ({
  name,
  icon,
  command: toggleClass(type),
  isOn: (state) => hasClass(state, type),
});
/**
 * The side also names the icon: "left" gives align-left, and the toolbar makes the class
 * rich-text-align-left of it.
 */
const alignTool = (name: string, side: "left" | "center" | "right"): Tool => ({
  name,
  icon: `align-${side}`,
  command: align(side),
  isOn: (state) => isAligned(state, side),
});

/** What nearly every text needs. */
export const first: Tool[] = [
  markTool("Bold", "strong", "bold"),
  listTool("Bulleted list", "bullets", "ul"),
  listTool("Numbered list", "numbers", "ol"),
  { name: "Formula", icon: "formula", open: (editor) => editFormula(editor), inLine: "always" },
  { name: "Picture", icon: "picture", open: editPicture },
  { name: "Link", icon: "link", open: editLink, isOn: (state) => linkAround(state) !== null },
  { name: "Table", icon: "table", command: insertTable },
  { name: "Undo", icon: "undo", command: undo, inLine: "always" },
];

/**
 * Seen only after "More" is pressed. Subscript and superscript are copies of a mark tool with
 * inLine added, so they work in one-line fields that learners don't type, while italic doesn't.
 */
export const more: Tool[] = [
  { name: "Redo", icon: "redo", command: redo, inLine: "always" },
  markTool("Italic", "em", "italic"),
  classTool("Underline", "underline", "x-zembra-underline"),
  classTool("Strikethrough", "strike", "x-zembra-strikethrough"),
  { ...markTool("Subscript", "sub", "subscript"), inLine: "untyped" },
  { ...markTool("Superscript", "sup", "superscript"), inLine: "untyped" },
  { name: "Text colour", icon: "colour", open: chooseColour("color") },
  { name: "Highlight", icon: "highlight", open: chooseColour("background-color") },
  { name: "Remove formatting", icon: "plain", command: plain, inLine: "untyped" },
  alignTool("Align left", "left"),
  alignTool("Centre", "center"),
  alignTool("Align right", "right"),
  {
    name: "Definition list",
    icon: "definitions",
    command: definition("term"),
    isOn: isIn("definitions"),
  },
  { name: "Decrease indent", icon: "outdent", command: indent(-1) },
  { name: "Increase indent", icon: "indent", command: indent(1) },
  { name: "Block quote", icon: "quote", command: quote, isOn: isIn("box", "blockquote") },
  { name: "Unlink", icon: "unlink", command: unlink },
  { name: "Special characters", icon: "characters", open: chooseCharacter, inLine: "always" },
  { name: "Film or simulation", icon: "embed", open: embedPage },
  { name: "Box with a heading", icon: "box", command: elementBox },
  { name: "Horizontal line", icon: "rule", command: rule() },
  { name: "Page break", icon: "page-break", command: rule("x-zembra-pagebreak") },
];

/** For the table around the caret. */
export const ofTable: Tool[] = [
  { name: "Add row", icon: "row-add", command: addRowAfter },
  { name: "Add column", icon: "column-add", command: addColumnAfter },
  { name: "Remove row", icon: "row-remove", command: deleteRow },
  { name: "Remove column", icon: "column-remove", command: deleteColumn },
  { name: "Heading row", icon: "row-heading", command: toggleHeaderRow },
  { name: "Table properties", icon: "table-properties", command: isInTable, open: editTable },
  { name: "Remove table", icon: "table-remove", command: deleteTable },
];

/**
 * Stands outside the lists because the toolbar adds it for administrators alone.
 */
export const source: Tool = { name: "Source code", icon: "source", open: editSource, inLine: "always" };

/**
 * One option of a select. The toolbar finds the chosen style by the option's index, so options and
 * list must keep the same order.
 */
export interface LineStyle {
  name: string;
  command: Command;
  isOn(state: EditorState): boolean;
}

/**
 * If several styles apply at the caret, the toolbar shows the last of them in this list. Item and
 * Description therefore come after Paragraph: a paragraph within a description shows as
 * Description.
 */
export const styles: LineStyle[] = [
  { name: "Section 1", command: heading("h3"), isOn: isIn("heading", "h3") },
  { name: "Section 2", command: heading("h4"), isOn: isIn("heading", "h4") },
  { name: "Section 3", command: heading("h5"), isOn: isIn("heading", "h5") },
  { name: "Paragraph", command: paragraph, isOn: isIn("paragraph") },
  { name: "Preformatted", command: preformatted, isOn: isIn("pre") },
  { name: "Item", command: definition("term"), isOn: isIn("term") },
  { name: "Description", command: definition("description"), isOn: isIn("description") },
];

/**
 * The toolbar also asks the command of the first numbering whether the caret is in a place to be
 * numbered, and disables the whole choice if not. The list below must never be empty.
 */
const numbering = (name: string, style: string): LineStyle => ({
  name,
  command: numberedBy(style),
  isOn: (state) => numberingOf(state) === style,
});

/** For the numbered list around the caret. */
export const numberings: LineStyle[] = [
  numbering("1, 2, 3", ""),
  numbering("a, b, c", "lower-alpha"),
  numbering("A, B, C", "upper-alpha"),
  numbering("i, ii, iii", "lower-roman"),
  numbering("I, II, III", "upper-roman"),
];

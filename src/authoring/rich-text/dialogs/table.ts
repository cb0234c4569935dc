/*
 * Changes two stored attributes of the table around the caret: its border and its summary. The
 * form works on variables read at opening, and saving writes one new attribute list to the table
 * node, leaving rows and cells alone.
 */
import { findTable } from "prosemirror-tables";
import { field } from "../../../components/field";
import { switchLine } from "../../../components/switch";
import type { Editor } from "../editor";
import { attributeOf, type Kept, withAttribute } from "../stored/kept";
import { openForm } from "./form";

/** Changes the table around the caret. */
export function editTable(editor: Editor): void {
  const table = findTable(editor.view.state.selection.$from);
  // Outside a table no dialog opens.
  if (!table) return;
  const old: Kept = table.node.attrs.kept;
  let summary = attributeOf(old, "summary");
  let hasLines = hasBorder(old);

  openForm(editor, {
    title: "Table",
    fields: () => [
      switchLine({
        id: "tableLines",
        label: "Lines between the cells",
        isOn: hasLines,
        turn(isOn) {
          hasLines = isOn;
        },
      }),
      field({
        id: "tableSummary",
        label: "What it shows",
        hint: "For learners who can't see it.",
        value: summary,
        onInput(typed) {
          summary = typed;
        },
      }),
    ],
    save() {
      // Both changes build on the list read at opening, so other attributes are carried along. A
      // blank summary is handed on as null, not as an empty string.
      const kept = withAttribute(
        withAttribute(old, "border", hasLines ? "1" : "0"),
        "summary",
        summary.trim() || null,
      );
      // `table.pos` is the position right before the table, which is where `setNodeAttribute`
      // looks for its node.
      editor.view.dispatch(editor.view.state.tr.setNodeAttribute(table.pos, "kept", kept));
      return true;
    },
  });
}

/**
 * An empty value and "0" mean no lines; anything else, such as "1" or "2", means lines. Saving
 * turns a "2" into "1".
 */
const hasBorder = (kept: Kept): boolean => !/^0?$/.test(attributeOf(kept, "border"));

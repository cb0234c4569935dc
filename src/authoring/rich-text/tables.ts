/*
 * ProseMirror commands that put a table of empty cells at the selection, with the caret in its
 * first cell, and that lead from cell to cell.
 */
import type { Command } from "prosemirror-state";
import { TextSelection } from "prosemirror-state";
import { addRowAfter, goToNextCell, isInTable } from "prosemirror-tables";
import { nodes } from "./schema";

const [ROWS, COLUMNS] = [2, 2];

export const insertTable: Command = (state, dispatch) => {
  if (state.selection.$from.parent.type.spec.code) return false;
  const row = () =>
    nodes.row!.create(
      null,
      Array.from({ length: COLUMNS }, () => nodes.cell!.createAndFill()!),
    );
  const table = nodes.table!.create({ kept: [["border", "1"]] }, Array.from({ length: ROWS }, row));
  const { tr } = state;
  tr.replaceSelectionWith(table);
  let at = tr.mapping.map(state.selection.from, -1);
  // The table may not land exactly at the mapped position, so it is looked up by identity; the
  // mapped one is only the fallback.
  tr.doc.descendants((node, position) => {
    if (node === table) at = position;
  });
  // An author begins at the top.
  dispatch?.(tr.setSelection(TextSelection.near(tr.doc.resolve(at + 1))).scrollIntoView());
  return true;
};

/** To the next cell; in the last one, a new row begins. */
export const nextCell: Command = (state, dispatch, view) => {
  if (!isInTable(state)) return false;
  if (goToNextCell(1)(state, dispatch)) return true;
  return addRowAfter(state, (tr) => {
    dispatch?.(tr);
    // The row is in view.state only after the dispatch; state still ends at the old last cell.
    if (view) goToNextCell(1)(view.state, view.dispatch);
  });
};

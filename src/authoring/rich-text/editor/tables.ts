import type { Command } from "prosemirror-state";
import { addRowAfter, goToNextCell, isInTable } from "prosemirror-tables";
import { insertBlock } from "../commands/around";
import { nodes } from "../stored/schema";

const [ROWS, COLUMNS] = [2, 2];

export const insertTable: Command = (state, dispatch) => {
  if (isInTable(state)) return false;
  const row = () =>
    nodes.row!.create(
      null,
      Array.from({ length: COLUMNS }, () => nodes.cell!.createAndFill()!),
    );
  return insertBlock(() =>
    nodes.table!.create({ kept: [["border", "1"]] }, Array.from({ length: ROWS }, row)),
  )(state, dispatch);
};

/** To the next cell; in the last one, a new row begins. */
export const nextCell: Command = (state, dispatch, view) => {
  if (!isInTable(state)) return false;
  if (goToNextCell(1)(state, dispatch)) return true;
  return addRowAfter(state, (tr) => {
    dispatch?.(tr);
    if (view) goToNextCell(1)(view.state, view.dispatch);
  });
};

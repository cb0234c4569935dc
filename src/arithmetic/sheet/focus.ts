import { makeactive } from "./boxes";
import { getCorrectMessage } from "./messages";
import { activateHorz, activateThisFilledRow, boxesOf, clearCarriesOf, inactivateAll } from "./rows";
import {
  type Box,
  boxAt,
  focusedBox,
  isDigit,
  isFilled,
  isOpen,
  message,
  multiplicandAt,
  rightmostCol,
  type Sheet,
} from "./sheet";
import { triggerTip } from "./tips";

/** Gives the focus to the square to which it has moved. */
export function getfocus(sheet: Sheet): void {
  const { prevFocus, focusRow, focusCol } = sheet;
  // The carries of the first partial product don't count for the second.
  if (sheet.questionType === "multiply" && prevFocus?.row === 3 && focusRow === 4) clearCarriesOf(sheet, 1);
  triggerTip(sheet, "click");
  if (prevFocus) unfocus(boxAt(sheet, prevFocus.row, prevFocus.col));
  sheet.involvesRowChange = prevFocus?.row !== focusRow;
  sheet.prevFocus = { row: focusRow, col: focusCol };
  focus(sheet, focusedBox(sheet));
}

export function moveFocus(sheet: Sheet, row: number, col: number): void {
  sheet.focusRow = row;
  sheet.focusCol = col;
  getfocus(sheet);
}

function focus(sheet: Sheet, box: Box): void {
  box.focused = true;
  // A 0 isn't wrong where no digit is expected: it may lead the quotient.
  const isWrong = takesMainDigit(box) && isDigit(box.mainval) && box.mainval !== "0" && !isFilled(box);
  box.wrong = isWrong;
  if (isWrong && !sheet.involvesRowChange) message(sheet, getCorrectMessage(sheet, "MSG1"), "#FFD700");
}

/** In any other square a digit is a carry. */
export const takesMainDigit = ({ ansval, nocarry }: Box) => ansval !== undefined || nocarry;

export function unfocus(box: Box): void {
  box.focused = false;
  box.wrong = false;
}

/** With help, the learner can go only where the present step wants something. */
export function handleActivationAroundFocus(sheet: Sheet): void {
  if (!sheet.assisted) return;
  const { questionType, focusRow, focusCol, division } = sheet;
  inactivateAll(sheet);
  if (questionType !== "divide") makeactive(sheet, focusedBox(sheet));
  switch (questionType) {
    case "add":
    case "multiplyAdd":
      makeactive(sheet, boxAt(sheet, focusRow - 2, focusCol));
      triggerTip(sheet, "activation");
      break;
    case "subtract":
      activateThisFilledRow(sheet, sheet.addSubtractAnswerRow - 2);
      break;
    case "divideSubtract":
      activateHorz(sheet, sheet.addSubtractAnswerRow - 2, division.divideLeftCol, division.divideRightCol);
      break;
    case "multiply":
      activateLastCarry(sheet);
      activateThisFilledRow(sheet, 1);
      triggerTip(sheet, "activation");
      break;
    case "divide":
      if (division.quotientGrayoutMode)
        activateHorz(sheet, 1, sheet.problem.num2.length + 1, rightmostCol(sheet));
  }
}

/** Both digits of a product's end may be written in any order. */
function activateLastCarry(sheet: Sheet): void {
  const { row, col } = multiplicandAt(sheet);
  const isLeftmost = isDigit(boxAt(sheet, row, col).mainval) && !isDigit(boxAt(sheet, row, col - 1).mainval);
  const next = boxAt(sheet, sheet.focusRow, sheet.focusCol - 1);
  if (isLeftmost && isOpen(next)) makeactive(sheet, next);
}

/** Marks the part of the dividend that a place of the quotient would divide. */
export function grayHorz(sheet: Sheet, row: number, startcol: number, endcol: number): void {
  for (const box of boxesOf(sheet, row, startcol, endcol)) box.basecolor = "gray";
}

export function ungrayAll(sheet: Sheet): void {
  for (const box of Object.values(sheet.box)) {
    if (box.basecolor === "gray" || box.basecolor === "blue") box.basecolor = "normal";
  }
}

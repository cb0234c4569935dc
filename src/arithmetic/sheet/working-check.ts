import { borrows } from "./boxes";
import { type Box, boxAt, isDigit, rightmostCol, type Sheet } from "./sheet";

/**
 * Whether the small digits of a finished addition or subtraction agree with it. A learner who carries in the head
 * writes none, which is right, too.
 */
export function checkWorking(sheet: Sheet): boolean {
  const isFault = sheet.questionType === "add" ? isWrongCarry : isWrongBorrow;
  for (let col = rightmostCol(sheet); col > 0; col--) {
    if (isFault(sheet, boxAt(sheet, 1, col), boxAt(sheet, 3, col))) return false;
  }
  return true;
}

function isWrongCarry(_: Sheet, { carry1 }: Box, answer: Box): boolean {
  if (answer.ansval === undefined || !carry1) return false;
  const due = answer.associatedNumbers.length > 0 ? answer.associatedCarry[0] : 0;
  return due <= 0 || carry1 !== String(due);
}

function isWrongBorrow(sheet: Sheet, top: Box, answer: Box): boolean {
  if (!isDigit(top.mainval)) return false;
  if (answer.ansval === undefined) return isWrongBeyondAnswer(sheet, top, answer);
  const left = answer.associatedCarry[0];
  const lends = left >= 0;
  if (top.crossed && !lends) return true;
  const isWrongReplacement = differs(top.carry1, left);
  if (borrows(answer)) {
    return lends
      ? isWrongReplacement || differs(top.carry2, 1)
      : Boolean(top.carry1 || top.carry2) || differs(top.carry3, 1);
  }
  if (!lends) return false;
  const due = borrowedToLend(top, left);
  return isWrongReplacement || differs(top.carry2, due) || (top.mainval === "0" && differs(top.carry3, due));
}

/** What stands in front of a digit that needs nothing itself: a 0 has to borrow a 1 before it can lend. */
const borrowedToLend = ({ mainval }: Box, left: number) => (mainval === "0" && left >= 0 ? 1 : "");

/** The answer has fewer digits than the number above, whose first digits were all lent. */
function isWrongBeyondAnswer(sheet: Sheet, top: Box, { row, col, associatedCarry: [left] }: Box): boolean {
  const due = borrowedToLend(top, left);
  if (differs(top.carry2, due) || differs(top.carry3, due) || (top.carry1 && !top.crossed)) return true;
  const right = boxAt(sheet, row, col + 1);
  const isCascading =
    col < rightmostCol(sheet) &&
    right.ansval === undefined &&
    right.associatedCarry[0] >= 0 &&
    boxAt(sheet, top.row, col + 1).mainval === "0";
  if (!isCascading) return left >= 0 ? differs(top.carry1, left) : top.crossed;
  if (!top.crossed) return false;
  if (top.mainval === "1") return differs(top.carry1, 0);
  return top.mainval === "0" && top.carry1 !== "9";
}

/** Whether another digit than the right one is written; writing nothing is fine. */
const differs = (written: string, due: number | "") => written !== "" && written !== String(due);

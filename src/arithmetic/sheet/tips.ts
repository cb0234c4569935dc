import { processQuestionType } from "../problem";
import { borrows } from "./boxes";
import { boxAt, dividendUpTo, focusedBox, key, multiplicandAt, type Position, type Sheet } from "./sheet";
import type { TipId } from "./tips-catalogue";

type Source = "click" | "keypress" | "activation" | "error" | "startup";

/**
 * Gives the text of a tip, if it is to be shown: each is shown once, and again after a wrong digit. Also for a tip that
 * isn't shown, the next one of its chain becomes due.
 */
function discoverabilityHint(sheet: Sheet, id: TipId, source: Source): string | false {
  const hint = sheet.hints[id];
  sheet.hintModal = hint.modal && id;
  if (hint.seen && source !== "error") return false;
  hint.seen = true;
  return hint.text;
}

function showTip(sheet: Sheet, text: string | false, { row, col }: Position, place: "above" | "below"): void {
  if (!text || !(sheet.box[key({ row, col })]?.active || sheet.questionType === "divide")) return;
  sheet.tip = { text, cell: key({ row, col }), above: place === "above" };
}

export function hideTip(sheet: Sheet): void {
  sheet.tip = null;
}

/** The tip that greets the learner at the first square. */
export function startupTip(sheet: Sheet, id: TipId): void {
  if (sheet.assisted) showTip(sheet, discoverabilityHint(sheet, id, "startup"), focus(sheet), "below");
}

/** Looks whether the learner's last step, or the square in focus, calls for a tip. */
export function triggerTip(sheet: Sheet, source: Source): void {
  if (!sheet.assisted) return;
  followChain(sheet, source);
  if (!sheet.hintModal || source === "error") openChain(sheet, source);
  askForStart(sheet);
}

const focus = ({ focusRow, focusCol }: Sheet): Position => ({ row: focusRow, col: focusCol });

/** Which tip follows, once the learner has gone to where the last one pointed. */
const arrived: Partial<Record<TipId, TipId>> = {
  ADDHINT2: "ADDHINT3",
  MULHINT2: "MULHINT3",
  DIVHINT2: "DIVHINT3",
  SUBHINT2: "SUBHINT3",
  SUBHINT3: "SUBHINT4",
};

function followChain(sheet: Sheet, source: Source): void {
  const open = sheet.hintModal;
  if (!open) return;
  const cell = sheet.hintModalFocus;
  const next = arrived[open];
  if (next) {
    if (key(cell) !== key(focus(sheet))) return;
    showTip(sheet, discoverabilityHint(sheet, next, source), cell, "above");
    if (next === "SUBHINT4") sheet.hintModalFocus = { row: cell.row, col: cell.col + 1 };
  } else if (open === "SUBHINT4") {
    showTip(sheet, discoverabilityHint(sheet, "SUBHINT5", source), cell, "above");
  } else if (source === "activation" && open === "ADDHINT4") {
    point(sheet, "ADDHINT2", carryCell(sheet), source);
  } else if (source === "activation" && open === "MULHINT4") {
    point(sheet, "MULHINT2", multiplicandAt(sheet), source);
  }
}

const carryCell = ({ focusRow, focusCol }: Sheet): Position => ({ row: focusRow - 2, col: focusCol });

/** Shows the first tip of a chain at a cell. */
function point(sheet: Sheet, id: TipId, cell: Position, source: Source): void {
  sheet.hintModalFocus = cell;
  const place = id.endsWith("4") ? "below" : "above";
  showTip(sheet, discoverabilityHint(sheet, id, source), cell, place);
}

function openChain(sheet: Sheet, source: Source): void {
  const [id, cell] = dueTip(sheet) ?? [];
  if (id && cell) point(sheet, id, cell, source);
}

/** What the square in focus calls for: to write the units of a number above nine, to carry, or to borrow. */
function dueTip(sheet: Sheet): [TipId, Position] | undefined {
  const box = focusedBox(sheet);
  const numbers = box.associatedNumbers;
  const carry = Math.max(0, box.associatedCarry[0]);
  const isMissing = ({ row, col }: Position) => !boxAt(sheet, row, col).carry1;

  if (processQuestionType(sheet.questionType) === "add") {
    if (numbers.reduce((sum, number) => sum + number, carry) >= 10) return ["ADDHINT4", focus(sheet)];
    if (carry > 0 && numbers.length > 0 && isMissing(carryCell(sheet))) return ["ADDHINT2", carryCell(sheet)];
  } else if (processQuestionType(sheet.questionType) === "subtract") {
    const lender = { row: sheet.focusRow - 2, col: sheet.focusCol - 1 };
    if (borrows(box) && !boxAt(sheet, lender.row, lender.col).crossed) return ["SUBHINT2", lender];
  } else if (numbers.length === 2) {
    const product = numbers[0]! * numbers[1]! + carry;
    if (sheet.questionType === "multiply") {
      if (product >= 10) return ["MULHINT4", focus(sheet)];
      if (carry > 0 && isMissing(multiplicandAt(sheet))) return ["MULHINT2", multiplicandAt(sheet)];
    } else {
      if (carry > 0 && isMissing(divisorAt(sheet))) return ["DIVHINT2", divisorAt(sheet)];
      return ["DIVHINT4", focus(sheet)];
    }
  }
}

/** The digit of the divisor that the square in focus, in a product, multiplies. */
function divisorAt({ problem, focusCol, division }: Sheet): Position {
  return { row: 2, col: problem.num2.length - (division.divideRightCol - focusCol) };
}

/** Asks at each place of the quotient whether that is where to begin. */
function askForStart(sheet: Sheet): void {
  const { questionType, division, focusRow, focusCol, problem } = sheet;
  if (questionType !== "divide" || !division.quotientGrayoutMode || focusRow !== 1) return;
  const { mainval } = focusedBox(sheet);
  if (division.quotientEditMode || (mainval !== "" && mainval !== "0")) {
    hideTip(sheet);
    return;
  }
  const cell = { row: division.divideRow, col: focusCol };
  sheet.hintModalFocus = cell;
  const text = `Can you divide ${dividendUpTo(sheet, focusCol)} by ${problem.num2}?`;
  showTip(sheet, text, cell, "below");
}

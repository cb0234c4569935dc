import { getAnswer, type Operation, type QuestionType, signs, withoutDecimal } from "../problem";
import { getNumbersAbove, newBox, setanswer } from "./boxes";
import { getfocus, grayHorz, handleActivationAroundFocus } from "./focus";
import { boxesOf, fillRow, forEachPlace, getNumberHorz, inactivateAll, underLine } from "./rows";
import { type Box, boxAt, isDigit, message, rightmostCol, type Sheet } from "./sheet";
import { startupTip, triggerTip } from "./tips";

/** Writes the problem on the empty sheet, and what each square of its working expects. */
export function layOut(sheet: Sheet): void {
  const create: Record<Operation, (sheet: Sheet) => void> = {
    add: createAddQuestion,
    subtract: createSubtractQuestion,
    multiply: createMultiplyQuestion,
    divide: createDivideQuestion,
  };
  create[sheet.problem.operation](sheet);
}

/** Rules new squares: rows and columns with a margin on each side. */
function generateMathGrid(sheet: Sheet, rows: number, width: number): void {
  sheet.gridRows = rows;
  sheet.gridCols = width + 2;
  sheet.box = {};
  for (let row = 0; row < rows; row++)
    for (let col = 0; col < sheet.gridCols; col++) sheet.box[`${row},${col}`] = newBox(row, col);
}

/** Where an addition or subtraction stands; one within another problem is written below its rows. */
interface Place {
  ansRow: number;
  rightCol: number;
}

function columns(a: string, b: string, answer: string): number {
  const [top, bottom, result] = [a, b, answer].map((number) => withoutDecimal(number).length);
  return Math.max(top!, bottom! + 1, result!);
}

function createAddQuestion(sheet: Sheet): void {
  const { num1, num2 } = sheet.problem;
  const answer = getAnswer(sheet.problem);
  generateMathGrid(sheet, 5, columns(num1, num2, answer));
  writeAddition(sheet, num1, num2, answer, { ansRow: 3, rightCol: rightmostCol(sheet) });
  startupTip(sheet, "ADDHINT1");
  getfocus(sheet);
  instruct(sheet, "navigate");
}

function writeAddition(
  sheet: Sheet,
  a: string,
  b: string,
  answer: string,
  { ansRow, rightCol }: Place,
): void {
  beginColumns(sheet, { ansRow, rightCol });
  const isNested = sheet.questionType === "multiplyAdd";
  fillRow(sheet, ansRow - 2, a, { active: isNested || !sheet.assisted, rightCol });
  fillRow(sheet, ansRow - 1, signs.add + b, { rightCol });
  if (!sheet.assisted) activateNumber(sheet, ansRow - 2);
  fillAns(sheet, ansRow, answer, rightCol);
  underLine(sheet, ansRow - 1, 1, rightCol + 1);
  sheet.sidewaysKeysEnabled = !sheet.assisted;
  handleActivationAroundFocus(sheet);
}

function beginColumns(sheet: Sheet, { ansRow, rightCol }: Place): void {
  sheet.addSubtractAnswerRow = ansRow;
  sheet.addSubtractRightCol = rightCol;
  sheet.carryRow = ansRow - 2;
  inactivateAll(sheet);
  sheet.focusRow = ansRow;
  sheet.focusCol = rightCol;
}

/** Adds up the partial products, once they are written. */
export function createMultiplyAdd(sheet: Sheet): void {
  const ansRow = multipluAnswerRow(sheet);
  const [first, second] = [ansRow - 2, ansRow - 1].map((row) => getNumberHorz(sheet, row));
  sheet.questionType = "multiplyAdd";
  sheet.hintModal = false;
  const place = { ansRow, rightCol: rightmostCol(sheet) };
  writeAddition(sheet, first!, second!, getAnswer(sheet.problem), place);
  getfocus(sheet);
  instruct(sheet, "navigate");
}

/** The row of the sum. A multiplier of one digit has its only product there. */
const multipluAnswerRow = ({ gridRows }: Sheet) => gridRows - 2;

function createSubtractQuestion(sheet: Sheet): void {
  const { num1, num2 } = sheet.problem;
  const answer = getAnswer(sheet.problem);
  generateMathGrid(sheet, 5, columns(num1, num2, answer));
  writeSubtraction(sheet, num1, num2, answer, { ansRow: 3, rightCol: rightmostCol(sheet) });
  startupTip(sheet, "SUBHINT1");
  getfocus(sheet);
  instruct(sheet, "cross");
}

function writeSubtraction(sheet: Sheet, a: string, b: string, answer: string, place: Place): void {
  const { ansRow, rightCol } = place;
  beginColumns(sheet, place);
  fillRow(sheet, ansRow - 2, a, { crossable: true, rightCol });
  fillRow(sheet, ansRow - 1, signs.subtract + b, { rightCol });
  if (!sheet.assisted) activateNumber(sheet, ansRow - 2);
  fillAns(sheet, ansRow, answer, rightCol);
  underLine(sheet, ansRow - 1, rightCol - columns(a, b, answer) + 1, rightCol + 1);
  handleActivationAroundFocus(sheet);
}

/** Takes the product from the part being divided, right where both stand. */
export function createDivideSubtract(sheet: Sheet, part: string, product: string, place: Place): void {
  sheet.questionType = "divideSubtract";
  const answer = getAnswer({ operation: "subtract", num1: part, num2: product });
  writeSubtraction(sheet, part, product, answer, place);
  getfocus(sheet);
}

function createMultiplyQuestion(sheet: Sheet): void {
  const { num1, num2 } = sheet.problem;
  const answer = getAnswer(sheet.problem);
  const multipliers = [...num2].reverse();
  const partials = multipliers.map(
    (digit, k) => getAnswer({ operation: "multiply", num1, num2: digit }) + "X".repeat(k),
  );
  const isLong = partials.length > 1;
  // The last partial product gets the sign of the sum.
  const widest = isLong ? Math.max(partials[0]!.length, partials[1]!.length + 1) : 0;
  generateMathGrid(sheet, isLong ? 5 + partials.length : 5, Math.max(columns(num1, num2, answer), widest));

  const rightCol = rightmostCol(sheet);
  sheet.carryRow = 1;
  fillRow(sheet, 1, num1, { active: true, crossable: true });
  fillRow(sheet, 2, signs.multiply + num2);
  if (isLong) {
    for (const [k, partial] of partials.entries()) fillAns(sheet, 3 + k, partial);
    underLine(sheet, 2, rightCol - Math.max(num1.length, num2.length + 1) + 1, rightCol + 1);
  } else {
    fillAns(sheet, 3, answer);
    underLine(sheet, 2, 1, rightCol + 1);
  }
  sheet.focusRow = 3;
  sheet.focusCol = rightCol;
  handleActivationAroundFocus(sheet);
  startupTip(sheet, "MULHINT1");
  getfocus(sheet);
  instruct(sheet, "navigate");
}

function createDivideQuestion(sheet: Sheet): void {
  const { num1, num2 } = sheet.problem;
  const quotient = getAnswer(sheet.problem);
  const firstCol = num2.length + 1;
  generateMathGrid(sheet, 4 + 2 * quotient.length, num1.length + num2.length);

  const rightCol = rightmostCol(sheet);
  fillRow(sheet, 2, num2 + num1);
  fillAns(sheet, 1, quotient);
  for (const box of boxesOf(sheet, 1)) box.nocarry = true;
  boxAt(sheet, 2, rightCol).bracket = num1.length;
  sheet.division = {
    ...sheet.division,
    divideLeftCol: firstCol,
    divideStartCol: rightCol - quotient.length + 1,
  };
  sheet.focusRow = 1;
  // Alone, the learner can go only where the quotient has a digit.
  sheet.focusCol = sheet.assisted ? firstCol : sheet.division.divideStartCol;
  handleActivationAroundFocus(sheet);
  getfocus(sheet);
  instruct(sheet, "navigate");
  if (sheet.assisted) grayHorz(sheet, 3, firstCol, firstCol);
  triggerTip(sheet, "activation");
}

function activateNumber(sheet: Sheet, row: number): void {
  for (const box of boxesOf(sheet, row)) if (isDigit(box.mainval)) box.active = true;
}

function instruct(sheet: Sheet, what: "navigate" | "cross"): void {
  const navigate = sheet.phone ? "Tap a square and type its digit" : "Use mouse or arrow keys to navigate";
  const cross = `${navigate}, '${sheet.phone ? "/" : "c"}' to cross a number`;
  sheet.initialMessage = what === "cross" ? cross : navigate;
  message(sheet, sheet.initialMessage);
}

type Bookkeeper = (sheet: Sheet, box: Box, digit: string, rightCol: number) => void;

/** Notes in each square the digit expected there, and what it is made of. */
export function fillAns(sheet: Sheet, row: number, number: string, rightCol = rightmostCol(sheet)): void {
  const notes: Record<QuestionType, Bookkeeper> = {
    add: noteSum,
    multiplyAdd: noteSum,
    subtract: noteDifference,
    divideSubtract: noteDifference,
    multiply: noteProduct,
    divide: row > 1 ? noteDivisionProduct : () => {},
  };
  const note = notes[sheet.questionType];
  const expect = (box: Box, digit: string) => {
    note(sheet, box, digit, rightCol);
    setanswer(sheet, box, digit);
  };
  forEachPlace(sheet, row, number, expect, rightCol);
}

const noteSum: Bookkeeper = (sheet, box) => {
  const numbers = getNumbersAbove(sheet, box.row, box.col, 2);
  box.associatedNumbers = numbers;
  const sum = numbers.reduce((total, number) => total + number, Math.max(0, box.associatedCarry[0]));
  if (sum > 9) carryTo(sheet, box, 1);
};

function carryTo(sheet: Sheet, { row, col }: Box, carry: number): void {
  boxAt(sheet, row, col - 1).associatedCarry[0] = carry;
}

const noteDifference: Bookkeeper = (sheet, box) => {
  box.associatedNumbers = getNumbersAbove(sheet, box.row, box.col, 2);
  const [top, bottom] = box.associatedNumbers;
  if (top === undefined || bottom === undefined) return;
  const lent = box.associatedCarry[0];
  if (bottom <= top && !(lent >= 0 && lent < bottom)) return;
  box.associatedCarry[1] = 1;
  lend(sheet, box);
};

/** The 1 comes from the next digit that has one to give; the zeros on the way become nines. */
function lend(sheet: Sheet, { row, col }: Box): void {
  for (let lender = col - 1; lender > 0; lender--) {
    const digit = boxAt(sheet, row - 2, lender).mainval;
    boxAt(sheet, row, lender).associatedCarry[0] = digit === "0" ? 9 : Number(digit) - 1;
    if (digit !== "0") return;
  }
}

const noteProduct: Bookkeeper = (sheet, box, _, rightCol) => {
  const k = box.row - 3;
  noteFactors(sheet, box, boxAt(sheet, 2, rightCol - k).mainval, sheet.box[`1,${box.col + k}`]?.mainval);
};

const noteDivisionProduct: Bookkeeper = (sheet, box, _, rightCol) => {
  const digit = sheet.problem.num2.at(-1 - (rightCol - box.col));
  noteFactors(sheet, box, digit, boxAt(sheet, 1, rightCol).mainval);
};

function noteFactors(sheet: Sheet, box: Box, first = "", second = ""): void {
  if (!isDigit(first) || !isDigit(second)) return;
  box.associatedNumbers = [Number(first), Number(second)];
  const product = Number(first) * Number(second) + Math.max(0, box.associatedCarry[0]);
  if (product > 9) carryTo(sheet, box, Math.floor(product / 10));
}

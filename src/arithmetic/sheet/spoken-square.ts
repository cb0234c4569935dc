import { processQuestionType } from "../problem";
import { takesMainDigit } from "./focus";
import { type Box, rightmostCol, type Sheet } from "./sheet";

/** Names the square by its place in the working and says what it holds, such as "tens of the answer, empty". */
export const spokenSquare = (sheet: Sheet, box: Box): string =>
  `${spokenPlace(sheet, box)}, ${contents(sheet, box) || "empty"}`;

export function spokenPlace(sheet: Sheet, box: Box): string {
  const places = placesOf(sheet, box);
  if (takesMainDigit(box)) return `${places} of the ${rowName(sheet, box.row)}`;
  return isLender(sheet, box) ? `${places} of the upper number` : `carried above the ${places}`;
}

/** One may borrow from the digit; all others that aren't asked for take a carry. */
const isLender = (sheet: Sheet, { crossable }: Box) =>
  crossable && processQuestionType(sheet.questionType) === "subtract";

function contents(sheet: Sheet, box: Box): string {
  const { mainval, carry1, carry2, carry3, crossed } = box;
  if (takesMainDigit(box)) return mainval;
  if (!isLender(sheet, box)) return carry1;
  const digit = crossed ? `${mainval} crossed out` : mainval;
  return [digit, carry1 && `replaced by ${carry1}`, (carry2 || carry3) && "1 borrowed"]
    .filter(Boolean)
    .join(", ");
}

function rowName({ problem, gridRows }: Sheet, row: number): string {
  // Below a long division's bracket, products and what they leave take turns.
  if (problem.operation === "divide") return row === 1 ? "answer" : row % 2 === 1 ? "product" : "remainder";
  if (row === gridRows - 2) return "answer";
  return row === 3 ? "first product" : "second product";
}

const whole = ["units", "tens", "hundreds", "thousands", "ten thousands", "hundred thousands", "millions"];
const parts = ["tenths", "hundredths", "thousandths"];

function placesOf(sheet: Sheet, { row, col }: Box): string {
  const { operation, num1, num2 } = sheet.problem;
  // The divisor stands in front of the dividend, and has units of its own.
  const isInDivisor = operation === "divide" && row === 2 && col <= num2.length;
  const fromTheRight = (isInDivisor ? num2.length : rightmostCol(sheet)) - col;
  const place = fromTheRight - (num1.split(".")[1]?.length ?? 0);
  return (
    (place < 0 ? parts[-place - 1] : whole[place]) ?? `digits in place ${fromTheRight + 1} from the right`
  );
}

import { horizontalQuestion, processQuestionType, remainder } from "../problem";
import { getNumberHorz } from "./rows";
import {
  type Box,
  type Colour,
  dividendUpTo,
  focusedBox,
  key,
  message,
  multiplicandAt,
  report,
  rightmostCol,
  type Sheet,
} from "./sheet";
import { triggerTip } from "./tips";
import { type Rule, rules } from "./wrong-digit-rules";

const layerColours: Colour[] = ["#ffcccc", "#ff9999", "#ff6666", "#ff4444"];

const getMessageColor = ({ messageLayer }: Sheet): Colour => layerColours[messageLayer]!;

/** Says what is wrong with a digit, more plainly from try to try; the fourth time it gives the answer. */
export function getMessage(sheet: Sheet, box: Box): void {
  if (sheet.questionType === "multiply") pointAtFactors(sheet);
  triggerTip(sheet, "error");
  const rule = ruleFor(sheet, box);
  if (!rule) return;
  reportHint(sheet, box, rule.id);
  message(sheet, rule.texts[sheet.messageLayer]!, getMessageColor(sheet));
  sheet.messageLayer = Math.min(3, sheet.messageLayer + 1);
}

function ruleFor(sheet: Sheet, box: Box): Rule | undefined {
  const { division, focusRow, focusCol, problem } = sheet;
  return rules[processQuestionType(sheet.questionType)]({
    answer: box.ansval ?? "",
    numbers: box.associatedNumbers,
    carry: box.associatedCarry,
    divisor: problem.num2,
    isBroughtDown: division.bringDigitDownMode,
    isWrongStart: division.quotientGrayoutMode && focusRow === 1 && focusCol !== division.divideStartCol,
  });
}

/** Draws an arrow from the digit of the multiplier to the one that it multiplies here. */
function pointAtFactors(sheet: Sheet): void {
  const to = multiplicandAt(sheet);
  if (!sheet.box[key(to)]?.active) return;
  sheet.arrow = { from: { row: 2, col: rightmostCol(sheet) - sheet.focusRow + 3 }, to };
}

export function reportHint(sheet: Sheet, { prevmain, mainval }: Box, hintID: string): void {
  const elementID = key(focusedBox(sheet));
  report(sheet, {
    kind: "FEEDBACK",
    elementID,
    interactionType: "type main",
    changeFrom: prevmain,
    changeTo: mainval,
    hintID,
  });
}

const keyed = {
  DIVCORRECT1: () => "Correct! Continue with the division.",
  DIVCORRECT2: ({ problem }: Sheet) =>
    `You are correct! ${horizontalQuestion(problem)} with ${remainder(problem)} as remainder.`,
  DIVCORRECT3: () => "That's correct! Continue by subtracting.",
  MSG1: (sheet: Sheet) =>
    `${focusedBox(sheet).mainval} entered at this place is not correct. Try some other digit.`,
  MSG2: wrongQuotient,
};

/** The text of a right step, or of a digit that can't stay. */
export function getCorrectMessage(sheet: Sheet, id: keyof typeof keyed): string {
  reportHint(sheet, focusedBox(sheet), id);
  return keyed[id](sheet);
}

function wrongQuotient(sheet: Sheet): string {
  const { mainval, ansval } = focusedBox(sheet);
  const product = Number(sheet.problem.num2) * Number(mainval);
  const part = partBeingDivided(sheet);
  return Number(mainval) > Number(ansval)
    ? `${mainval} is incorrect. As ${product} is greater than ${part} try a digit less than ${mainval}.`
    : `${mainval} is incorrect. As a multiplier greater than ${product} can be used to divide ${part} try a digit greater than ${mainval}.`;
}

/** The number that the quotient's digit in work divides, as it is written. */
export function partBeingDivided(sheet: Sheet): string {
  const { division } = sheet;
  if (division.quotientGrayoutMode) return dividendUpTo(sheet, division.divideRightCol);
  const isProductRow = division.quotientEditMode && !division.quotientIntermediateMode;
  return getNumberHorz(sheet, division.divideRow - (isProductRow ? 1 : 0));
}

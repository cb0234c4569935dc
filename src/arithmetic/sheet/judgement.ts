import { horizontalQuestion } from "../problem";
import { freeze } from "./boxes";
import { unfocus } from "./focus";
import { getMessage, reportHint } from "./messages";
import { boxesOf, inactivateAll } from "./rows";
import { type Box, focusedBox, isFilled, isOpen, message, report, type Sheet } from "./sheet";
import { hideTip } from "./tips";
import { checkWorking } from "./working-check";

/**
 * Judges the digit of a square; undefined where none is expected. With help, the learner is told, and a last
 * right digit finishes the problem.
 */
export function authenticate(sheet: Sheet, box: Box): boolean | undefined {
  if (box.ansval === undefined) return undefined;
  if (box.ansval === "X" && isFilled(box)) {
    freeze(box);
    message(sheet, "That's correct", "#88D392");
    reportHint(sheet, box, "Correct Digit");
    return true;
  }
  const isRight = isFilled(box);
  if (!sheet.assisted || !sheet.getNextFocus) return isRight;
  if (isRight) {
    sheet.messageLayer = 0;
    message(sheet, "That's correct", "#88D392");
    box.focused = false;
    box.wrong = false;
    box.basecolor = "correct";
    sheet.arrow = null;
    if (isComplete(sheet)) finish(sheet, box);
    else reportHint(sheet, box, "Correct Digit");
  } else {
    box.wrong = true;
    getMessage(sheet, box);
  }
  return isRight;
}

/** A long division and the partial products of a multiplication go on after their last digit. */
function isComplete(sheet: Sheet): boolean {
  const { questionType, problem } = sheet;
  const hasSumToCome = questionType === "multiply" && problem.num2.length > 1;
  if (questionType === "divide" || questionType === "divideSubtract" || hasSumToCome) return false;
  return !Object.values(sheet.box).some(isOpen);
}

/** All digits of the subtraction within a division are right. */
export function isSubtracted(sheet: Sheet): boolean {
  return sheet.questionType === "divideSubtract" && !boxesOf(sheet, sheet.addSubtractAnswerRow).some(isOpen);
}

function finish(sheet: Sheet, box: Box): void {
  const isColumns = sheet.questionType === "add" || sheet.questionType === "subtract";
  const hasRightWorking = !isColumns || checkWorking(sheet);
  if (isColumns) {
    const working = hasRightWorking ? "Correct" : "Incorrect";
    reportHint(sheet, box, `Problem Finished. Correct answer. ${working} Working`);
  }
  close(sheet);
  if (!isColumns) reportFinish(sheet);
  if (hasRightWorking) message(sheet, `You are correct! ${horizontalQuestion(sheet.problem)}`, "#88D392");
  else
    message(sheet, "Good. That's the correct answer but the working does not seem to be correct", "#FFD700");
}

/** From here on no key does anything. */
export function close(sheet: Sheet): void {
  unfocus(focusedBox(sheet));
  inactivateAll(sheet);
  hideTip(sheet);
  sheet.getNextFocus = false;
  if (sheet.questionType === "multiplyAdd") sheet.questionType = "multiply";
}

export function reportFinish(sheet: Sheet): void {
  report(sheet, { kind: "FEEDBACK", elementID: "problem_finished", interactionType: "Correct answer" });
}

/** Judges all that a learner wrote alone, up to the first square that isn't right. */
function authenticateAns(sheet: Sheet): boolean {
  return Object.values(sheet.box).every((box) => authenticate(sheet, box) !== false);
}

export function checkIt(sheet: Sheet): void {
  if (authenticateAns(sheet)) {
    close(sheet);
    message(sheet, `You are correct! ${horizontalQuestion(sheet.problem)}`, "#88D392");
  } else {
    message(sheet, "Oops! That's not the correct answer", "#ff6666");
    sheet.messageLayer = 0;
  }
}

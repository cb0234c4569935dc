import type { EvalResponse } from "../../assessment/records";

const NOTHING_ENTERED = "Oops. You forgot to enter one or more answers.";

/** What keeps an answer from being sent, in words for the learner; "" when it may go. */
export function answerFault(
  entries: unknown[],
  { type, wantsNumber }: { type: string; wantsNumber: boolean },
): string {
  const isMissing = (entry: unknown) => typeof entry === "string" && entry.trim() === "";
  if (entries.length > 0 && !entries.some(isMissing)) return "";
  // Each blank has an entry. A text that lost its blanks must not hold the learner for ever.
  if (type === "fill-in-the-blanks" && entries.length === 0) return "";
  if (type === "drag-and-drop") return "Please fill at least one drop field.";
  return wantsNumber
    ? "Oops! We expected a number. Please check your answer and try again."
    : NOTHING_ENTERED;
}

/** Grading rounds: whoever previews such a question should know. */
export const ROUNDING =
  "Please note that the answer entered by the student will be rounded to 3 decimal places.";

const readsAsNumber = (text: unknown) => typeof text === "string" && !Number.isNaN(Number(text));
const hasLongFraction = (text: unknown) =>
  readsAsNumber(text) && (String(text).split(".")[1] ?? "").length > 3;

/** A right answer was compared with a number of more than three decimal places. */
export function needsRoundingCaution(type: string, result: EvalResponse): boolean {
  const entered = [result.userAnswer].flat();
  if (type === "short-answer") {
    const isNumber = entered.length === 1 && readsAsNumber(entered[0]);
    return result.correct && isNumber && [result.correctAnswer].flat().some(hasLongFraction);
  }
  if (type !== "fill-in-the-blanks" || !Array.isArray(result.correctAnswer)) return false;
  return result.correctAnswer.some(
    (blank, index) =>
      result.evalAnswers[index] && readsAsNumber(entered[index]) && [blank].flat().some(hasLongFraction),
  );
}

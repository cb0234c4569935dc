import type { EvalResponse } from "../../assessment/records";

/** A note for authors who preview such a question. */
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

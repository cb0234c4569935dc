import type { EvalResponse } from "../assessment/records";
import { parameterReader } from "../runtime/address/page-parameters";

/** What a graded question says of one of its answers. */
export interface Mark {
  right: boolean;
  /** The learner's own answer, or a correct one that was missed and shown on request. */
  whose: "own" | "missed";
  /** HTML of the author. */
  feedback?: string;
}

/** The mark of a correct answer that the learner missed. */
export const missedMark: Mark = { right: true, whose: "missed" };

/** How many answers were right. Only there when some were wrong. */
export interface Score {
  right: number;
  of: number;
}

/** A mark for each entry of the answer, in its order. `each` entry has its own feedback, or all share one. */
export function marksOf(
  result: EvalResponse,
  showAnswerFeedback: boolean,
  feedbackOf: "each" | "all",
): Mark[] {
  const texts = showAnswerFeedback ? (result.feedback ?? []).map((text) => String(text ?? "")) : [];
  return (result.evalAnswers ?? []).map((right, index) => ({
    right: Boolean(right),
    whose: "own",
    // An entry without feedback shows none, even where all share their texts.
    feedback: texts[index] && (feedbackOf === "each" ? texts[index] : texts.join(",")),
  }));
}

export function scoreOf(result: EvalResponse): Score | null {
  const right = rightAnswers(result);
  const of = correctAnswers(result).length;
  return of > 0 && right !== of ? { right, of } : null;
}

/** A page whose address asks for it offers the correct answer to whoever missed a part of it. */
export function offersCorrectAnswer(result: EvalResponse): boolean {
  return scoreOf(result) !== null && parameterReader(frameAddress())("showCorrectAnswer") === "true";
}

export function correctAnswers({ correctAnswer }: EvalResponse): unknown[] {
  if (correctAnswer === undefined || correctAnswer === null) return [];
  return Array.isArray(correctAnswer) ? correctAnswer : [correctAnswer];
}

const rightAnswers = ({ evalAnswers }: EvalResponse) => (evalAnswers ?? []).filter(Boolean).length;

/** The address that the host page gave our frame, which may have moved on since. */
function frameAddress(): string {
  try {
    return window.frameElement?.getAttribute("src") || location.href;
  } catch {
    return location.href;
  }
}

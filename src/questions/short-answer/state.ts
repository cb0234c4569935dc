import type { PreparedQuestion } from "../../assessment/grading/prepared-question";
import { typedText } from "../../assessment/grading/typed-text";
import type { EvalResponse } from "../../assessment/records";
import { getSmartPhoneOS } from "../../runtime/device";
import { correctAnswers, type Mark, marksOf } from "../feedback";
import { asksForNumber, tidied } from "../fields";

export interface ShortAnswer {
  stem: string;
  value: string;
  /** A phone then offers its number keyboard. */
  isNumber: boolean;
  mark?: Mark;
  /** The correct answers, shown on request. */
  correct?: { text: string; feedback: string | undefined };
}

export function begin(question: PreparedQuestion, [lastText]: unknown[]): ShortAnswer {
  return {
    stem: question.stem.displayText,
    value: String(lastText ?? ""),
    isNumber: getSmartPhoneOS() === "iOS" && asksForNumber(question, 0),
  };
}

export const write = (state: ShortAnswer, value: string): ShortAnswer => ({ ...state, value });

export const tidy = (state: ShortAnswer): ShortAnswer => ({ ...state, value: tidied(state.value) });

export function answer({ value }: ShortAnswer): string[] {
  return value.trim() ? [value.trim()] : [];
}

export function grade(state: ShortAnswer, result: EvalResponse, showAnswerFeedback: boolean): ShortAnswer {
  const [entry = state.value] = [result.userAnswer].flat();
  return { ...state, value: String(entry), mark: marksOf(result, showAnswerFeedback, "all")[0] };
}

export function reveal(state: ShortAnswer, result: EvalResponse): ShortAnswer {
  const text = correctAnswers(result).map(String).map(typedText).join(" ");
  return { ...state, correct: { text, feedback: result.correctFeedback?.[0]?.feedback } };
}

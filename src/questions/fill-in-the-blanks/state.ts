/*
 * Holds the blanks of a text and the steps that change them, each of which returns a new state.
 * `begin` makes a blank for each `.fib` field, and from then on position alone links a blank to
 * its last answer, size, mark and correct answer. `reveal` goes by the marks, so it belongs after
 * `grade`: without marks, every blank counts as missed.
 */
import type { PreparedQuestion } from "../../assessment/grading/prepared-question";
import { typedText } from "../../assessment/grading/typed-text";
import type { EvalResponse } from "../../assessment/records";
import { inert } from "../../platform/markup";
import { correctAnswers, type Mark, marksOf } from "../feedback";
import { asksForNumber, tidied } from "../fields";
import { fieldSizes, offersNumberFields } from "./field-size";

export interface Blank {
  value: string;
  /** Width in characters; missing where the accepted answers are unknown. */
  size?: number;
  /**
   * False as well on devices where `offersNumberFields` says no, even if the question asks for a
   * number.
   */
  isNumber: boolean;
  mark?: Mark;
  /** The correct answer, shown on request. */
  correct?: string;
}

export interface Blanks {
  /** HTML with a field of class `fib` for each blank. */
  stem: string;
  blanks: Blank[];
  /** What the author says about the correct answers that are shown. */
  revealed: string[];
}

export function begin(question: PreparedQuestion, lastAnswer: unknown[]): Blanks {
  const stem = question.stem.displayText;
  const sizes = fieldSizes(question.evalData);
  const takesNumbers = offersNumberFields();
  const blanks = [...inert(stem).querySelectorAll(".fib")].map((_, index) => ({
    value: String(lastAnswer[index] ?? ""),
    size: sizes[index],
    isNumber: takesNumbers && asksForNumber(question, index),
  }));
  return { stem, blanks, revealed: [] };
}

export function write(state: Blanks, at: number, value: string): Blanks {
  return {
    ...state,
    blanks: state.blanks.map((blank, index) => (index === at ? { ...blank, value } : blank)),
  };
}

export function tidy(state: Blanks): Blanks {
  return {
    ...state,
    blanks: state.blanks.map((blank) => ({ ...blank, value: tidied(blank.value) })),
  };
}

/** An empty blank is an answer as well: the order tells which is which. */
export const answer = ({ blanks }: Blanks) => blanks.map(({ value }) => value.trim());

/**
 * The result's own copy of the answer replaces the typed value; a blank without an entry there
 * keeps what it has. Where a blank has no verdict of its own, it takes the one on the whole
 * answer.
 */
export function grade(state: Blanks, result: EvalResponse, showAnswerFeedback: boolean): Blanks {
  const marks = marksOf(result, showAnswerFeedback, "each");
  // Accepts a single value as well as a list.
  const entries = [result.userAnswer].flat();
  const blanks = state.blanks.map((blank, index) => ({
    ...blank,
    value: String(entries[index] ?? blank.value),
    mark: marks[index] ?? { right: result.correct, whose: "own" as const },
  }));
  return { ...state, blanks };
}

export function reveal(state: Blanks, result: EvalResponse): Blanks {
  const answers = correctAnswers(result);
  const isMissed = state.blanks.map(({ mark }) => !mark?.right);
  // A blank's answer may be a list itself, whose texts are then joined with commas. A blank that
  // was right stays without `correct`, which tells the view to show nothing more.
  const blanks = state.blanks.map((blank, index) =>
    isMissed[index]
      ? { ...blank, correct: [answers[index] ?? ""].flat().map(String).map(typedText).join(",").trim() }
      : blank,
  );
  const feedback = (result.correctFeedback ?? []).map(({ feedback }) => feedback);
  // Empty texts are dropped only here, while `index` still is the number of the blank: ["a", "b"]
  // with only the second blank missed leaves ["b"].
  return { ...state, blanks, revealed: feedback.filter((text, index) => text && isMissed[index]) };
}

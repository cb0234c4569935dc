/*
 * Holds a question with options as plain values, with functions that lead from one state to the
 * next: begin, choose, grade, reveal. `closed` is the gate they share: `chooseOne` and grading
 * shut it, and `release` opens it again before marks exist. Where a tap doesn't count, the
 * choosing functions return the very object they were given, which the renderer takes as a sign
 * not to draw again.
 */
import type { PreparedQuestion } from "../../assessment/grading/prepared-question";
import type { EvalResponse } from "../../assessment/records";
import { correctAnswers, type Mark, marksOf, missedMark, type Score, scoreOf } from "../feedback";
import { correctOptions } from "./correct-options";

export interface Option {
  /** Names the row on the page: "option_1" is the first. */
  row: string;
  /** Names the option in the answer. */
  optionKey: string | undefined;
  /** HTML of the author. */
  text: string;
  /** Such as "A"; kinds whose options have no label lack it. */
  order?: string;
  chosen: boolean;
  /**
   * Missing until the verdict or `reveal` sets it; `release` takes its presence as a sign that the
   * question is graded.
   */
  mark?: Mark;
}

export interface Options {
  stem: string;
  options: Option[];
  /** The answer is given: no row can be chosen any more. */
  closed: boolean;
  score?: Score | null;
  /** The author's replies to a contribution, which a discussion shows in place of marks. */
  replies?: string[];
}

export function beginLabelled(question: PreparedQuestion, lastAnswer: unknown[]): Options {
  const state = begin(question, lastAnswer);
  // A missing label becomes "", not undefined: the view leaves out the label's element only for
  // undefined.
  const order = (index: number) => question.responseObjects[index]?.orderText ?? "";
  return { ...state, options: state.options.map((option, index) => ({ ...option, order: order(index) })) };
}

/**
 * With a `lastAnswer` of ["key2"] the second option comes back chosen, but the question stays
 * open, so another can still be chosen.
 */
export function begin({ stem, responseObjects }: PreparedQuestion, lastAnswer: unknown[]): Options {
  return {
    stem: stem.displayText,
    options: responseObjects.map(({ optionKey, displayText }, index) => ({
      row: `option_${index + 1}`,
      optionKey,
      text: displayText,
      chosen: lastAnswer.includes(optionKey),
    })),
    closed: false,
  };
}

/** Chooses the only option that counts, and closes the question. */
export function chooseOne(state: Options, row: string): Options {
  const option = state.options.find((option) => option.row === row);
  if (state.closed || !option || option.chosen) return state;
  const options = state.options.map((other) => ({ ...other, chosen: other === option }));
  return { ...state, options, closed: true };
}

export function release(state: Options): Options {
  const options = state.options.map((option) => ({ ...option, chosen: false }));
  // Once any option has a mark, the choice and the verdict stay as they are.
  return state.options.some(({ mark }) => mark) ? state : { ...state, options, closed: false };
}

export function toggle(state: Options, row: string): Options {
  if (state.closed || !state.options.some((option) => option.row === row)) return state;
  const options = state.options.map((option) =>
    option.row === row ? { ...option, chosen: !option.chosen } : option,
  );
  return { ...state, options };
}

export function answer({ options }: Options): string[] {
  // The keys come in the order of the options, and an option without a key adds nothing.
  return options.flatMap(({ chosen, optionKey }) => (chosen && optionKey !== undefined ? [optionKey] : []));
}

/** The marks come in the order of the chosen options. */
function mark(state: Options, marks: Mark[]): Options {
  // Only chosen options take a mark from the iterator. If the first and third of three are chosen,
  // they get marks 0 and 1; when the marks run out, the rest get undefined.
  const next = marks[Symbol.iterator]();
  const options = state.options.map((option) =>
    option.chosen ? { ...option, mark: next.next().value } : option,
  );
  return { ...state, options, closed: true };
}

export function gradeOne(state: Options, result: EvalResponse, showAnswerFeedback: boolean): Options {
  return mark(state, marksOf(result, showAnswerFeedback, "all"));
}

export function gradeEach(state: Options, result: EvalResponse, showAnswerFeedback: boolean): Options {
  return { ...mark(state, marksOf(result, showAnswerFeedback, "each")), score: scoreOf(result) };
}

export function reply(state: Options, { feedback }: EvalResponse, showAnswerFeedback: boolean): Options {
  // Empty replies are dropped. With no reply left, the view draws no block.
  const replies = showAnswerFeedback ? (feedback ?? []).map(String).filter(Boolean) : [];
  return { ...state, closed: true, replies };
}

export function reveal(state: Options, result: EvalResponse): Options {
  const answers = correctAnswers(result).map(String);
  const isCorrect = correctOptions(answers);
  const options = state.options.map((option): Option => {
    // Gathered out here because `option` in the callback of `find` below is the option named by a
    // feedback entry, not this one.
    const names = [option.optionKey, option.text];
    // A chosen option keeps the mark it was graded with. Any other counts as correct if the
    // answers name its key or its text reads the same.
    if (option.chosen || !(answers.includes(option.optionKey ?? "") || isCorrect(option.text))) return option;
    // Entries with empty feedback are passed over, so a later entry for the same option can still
    // supply the text.
    const named = result.correctFeedback?.find(({ option, feedback }) => names.includes(option) && feedback);
    return { ...option, mark: { ...missedMark, feedback: named?.feedback } };
  });
  return { ...state, options };
}

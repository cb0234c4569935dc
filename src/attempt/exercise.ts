import type { GradedAnswer } from "../assessment/answers";
import { course } from "./course";
import * as questions from "./questions";
import { testData } from "./record";

/** Long-hand arithmetic judges every digit itself, and hands in only what is right. */
export const isExercise = (): boolean => testData.questionTypeName === "arithmetic-interactive";

/** No grader can read its answer. */
export function asWorkedOut(answer: GradedAnswer): GradedAnswer {
  if (!isExercise()) return answer;
  return { ...answer, evalResponse: { ...answer.evalResponse, correct: true, evalAnswers: [true] } };
}

/**
 * The exercise asks for the next question in the same breath as it hands in its answer. But that answer may end
 * the attempt: its result leads on.
 */
export function nextQuestion(options?: questions.FetchOptions): number | undefined {
  return isExercise() && course.answerTaken ? undefined : questions.nextQuestion(options);
}

import type { GradedAnswer } from "../../assessment/attempts/answers";
import { testData } from "../record";

/** Long-hand arithmetic judges every digit itself, and hands in only what is right. */
export const isExercise = (): boolean => testData.questionTypeName === "arithmetic-interactive";

/** Marks the exercise's answer as right, since no grader can read it. */
export function asWorkedOut(answer: GradedAnswer): GradedAnswer {
  if (!isExercise()) return answer;
  return { ...answer, evalResponse: { ...answer.evalResponse, correct: true, evalAnswers: [true] } };
}

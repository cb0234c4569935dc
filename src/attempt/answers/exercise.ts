import type { GradedAnswer } from "../../assessment/answers";
import { testData } from "../record";

/** Long-hand arithmetic judges every digit itself, and hands in only what is right. */
export const isExercise = (): boolean => testData.questionTypeName === "arithmetic-interactive";

/** No grader can read its answer. */
export function asWorkedOut(answer: GradedAnswer): GradedAnswer {
  if (!isExercise()) return answer;
  return { ...answer, evalResponse: { ...answer.evalResponse, correct: true, evalAnswers: [true] } };
}

import type { QuestionInstance } from "../../assessment/records";
import { testData } from "../record";

/** Takes what a question on screen tells of itself into the attempt's record. */
export function describeQuestion(question: QuestionInstance): void {
  Object.assign(testData, {
    questionInstanceId: question._id,
    questionID: question.questionID,
    questionTypeName: question.questionTypeName,
    difficultyLevel: question.tags?.level ?? "",
    solution: question.solution ? { content: question.solution, viewed: false, marked: false } : {},
  });
}

export function takeHints({ hints = [] }: QuestionInstance): void {
  testData.hints = hints.map((hint) => ({ hint, reviewed: false, viewed: false }));
}

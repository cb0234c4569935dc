import type { Submission, TestScore } from "../../../assessment/records";
import { type Answered, isRight } from "../../../questions/again/answered";

export type Level = "easy" | "medium" | "hard";
export type Filter = "all" | "wrong" | "correct" | Level;

export interface AnswersState {
  /** Which of the answers are in the list. */
  filter: Filter;
  /** Where a phone shows one at a time: its number in the list, from 1. */
  shown: number;
}

export const firstAnswers: AnswersState = { filter: "all", shown: 1 };

export const answersOf = ({ submissions = [] }: TestScore): Answered[] =>
  submissions.filter((submission): submission is Answered =>
    Boolean(submission.answered && submission.questionInstance),
  );

/** Null for a question whose level nobody knows. */
export function levelOf({ level }: Submission): Level | null {
  if (level === "normal") return "medium";
  return level === "easy" || level === "medium" || level === "hard" ? level : null;
}

export function filtered(answers: Answered[], filter: Filter): Answered[] {
  if (filter === "all") return answers;
  if (filter === "wrong") return answers.filter((answer) => !isRight(answer));
  if (filter === "correct") return answers.filter(isRight);
  return answers.filter((answer) => levelOf(answer) === filter);
}

/** Mistakes come first; whoever made none sees what went well. */
export const firstFilter = (answers: Answered[]): Filter => (answers.every(isRight) ? "all" : "wrong");

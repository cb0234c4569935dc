import type { QuestionInstance } from "../../assessment/records";

/** How an answer was. A question counts as skipped when its answer couldn't be graded. */
export type Mark = "right" | "wrong" | "skipped";

/** The dialogs in which a short quiz is taken, by the ids that others look for. */
export type QuizDialog = "dtAttemptModal" | "spAttemptModal";

export interface QuizState {
  /** Null while no quiz runs. */
  dialog: QuizDialog | null;
  /** How many questions it has. */
  count: number;
  /** How each answer was, in their order. */
  marks: Mark[];
  /** The number of the question on screen, from 1; 0 before the first. */
  shown: number;
  question: QuestionInstance | null;
  /** "question" while it can be answered, "sending" while the answer is on its way, then "verdict". */
  mode: "question" | "sending" | "verdict";
  /** The learner sends the answer with "Check It"; else the choice itself sends it. */
  hasCheckButton: boolean;
  /** The next question is there. */
  hasNext: boolean;
  /** The question's formulas and pictures are still loading. */
  isSettling: boolean;
  /** What the answer lacks, in words. */
  alert: string;
  /** Why nothing goes on, in words; "Retry" stands beside them. */
  trouble: string;
}

export const firstQuiz: QuizState = {
  dialog: null,
  count: 0,
  marks: [],
  shown: 0,
  question: null,
  mode: "question",
  hasCheckButton: false,
  hasNext: false,
  isSettling: false,
  alert: "",
  trouble: "",
};

/** The next question is on its way, or the last answer is. */
export const isWaiting = ({ mode, hasNext, trouble }: QuizState): boolean =>
  !trouble && !hasNext && mode !== "question";

export const isLast = ({ shown, count }: QuizState): boolean => shown >= count;

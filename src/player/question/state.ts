import type { PointsAndAwards, QuestionInstance } from "../../assessment/records";

/** An answer may be given, or its result is shown; "" before the first question. */
export type QuestionMode = "" | "question" | "feedback";

export interface QuestionState {
  mode: QuestionMode;
  /** The question on screen, as the service sent it. */
  questionResponse: QuestionInstance | null;
  questionTypeName: string;
  seqNo: number | null;
  /** What the question waits for; "" when it waits for nothing. */
  loadingMessage: string;
  /** What is wrong with the answer, below it. */
  alert: string;
  /** An answer is on its way: no control takes another. */
  isSending: boolean;
  /** A request failed for want of network, and the learner can repeat it. */
  isOffline: boolean;
  /** The next question is on its way. */
  isFetching: boolean;
  /** The result allows another try. */
  canTryAgain: boolean;
  /** This is the last question without an answer. */
  isLast: boolean;
  /** The progress that the last result brought. */
  pAndF: PointsAndAwards | null;
}

export const firstQuestion: QuestionState = {
  mode: "",
  questionResponse: null,
  questionTypeName: "",
  seqNo: null,
  loadingMessage: "",
  alert: "",
  isSending: false,
  isOffline: false,
  isFetching: false,
  canTryAgain: false,
  isLast: false,
  pAndF: null,
};

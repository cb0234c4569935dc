import { type BoostState, firstBoost } from "./boost/state";
import { type DiagnosticState, firstDiagnostic } from "./diagnostic/state";
import { firstQuiz, type QuizState } from "./quiz/state";
import { firstRecommended, type RecommendedState } from "./recommended/state";

/** The dialogs, by the ids that others look for. */
export type DialogId =
  | "diagnosticLoader"
  | "dtAttemptModal"
  | "diagnosticRecommendation"
  | "spInitModal"
  | "spAttemptModal"
  | "spFeedbackModal";

/** All that lies over the player while its practice waits. One thing at a time has the screen. */
export interface CheckpointsState {
  open: DialogId | null;
  /** The open dialog fades, and something else will take its place. */
  isLeaving: boolean;
  /** The short quiz that runs, whichever it is. */
  quiz: QuizState;
  diagnostic: DiagnosticState;
  /** What the diagnostic leads to. */
  recommended: RecommendedState;
  boost: BoostState;
}

export const firstState: CheckpointsState = {
  open: null,
  isLeaving: false,
  quiz: firstQuiz,
  diagnostic: firstDiagnostic,
  recommended: firstRecommended,
  boost: firstBoost,
};

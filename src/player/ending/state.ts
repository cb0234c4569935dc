import type { PointsAndAwards } from "../../assessment/records";
import type { ProgressState } from "../progress/state";

export interface EndingState {
  /** The learner was taken past the goal already: reaching it no longer stops the run. */
  practiceAutoCompleted: boolean;
  /** The learner has asked to submit. */
  isSubmitting: boolean;
  /** The run is over. */
  isTestComplete: boolean;
}

export const firstEnding: EndingState = {
  practiceAutoCompleted: false,
  isSubmitting: false,
  isTestComplete: false,
};

/** The goal of an adaptive practice is reached, and the learner has not gone on past it already. */
export function isGoalReached(
  { practiceAutoCompleted }: EndingState,
  { questionThreshold }: ProgressState,
  progress?: PointsAndAwards | null,
): boolean {
  if (!progress || practiceAutoCompleted) return false;
  return progress.status === 1 || (progress.correctAnswers ?? 0) >= questionThreshold;
}

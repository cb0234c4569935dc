import type { PointsAndAwards } from "../../assessment/records";
import type { ProgressState } from "../progress/state";

export interface EndingState {
  /** The learner was taken past the goal already: reaching it no longer stops the run. */
  practiceAutoCompleted: boolean;
  /** The learner has asked to submit. */
  isSubmitting: boolean;
  /** The run is over. */
  isTestComplete: boolean;
  /** The learner goes on past the goal; the dialog stays until the next question is there. */
  isGoingOn: boolean;
}

export const firstEnding: EndingState = {
  practiceAutoCompleted: false,
  isSubmitting: false,
  isTestComplete: false,
  isGoingOn: false,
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

/** Where an adaptive practice stands once its learner has read how the last answer went. */
export interface Standing {
  /** The question on screen was the last of the pool, and answered rightly. */
  isPoolUsedUp: boolean;
  isGoalReached: boolean;
  isSignedIn: boolean;
  /** A memory boost waits, and the learner has neither gone past the goal nor taken the diagnostic here. */
  hasMemoryBoost: boolean;
}

export type WayOn = "question" | "dialog" | "memory boost" | "submission";

export function wayOn({ isPoolUsedUp, isGoalReached, isSignedIn, hasMemoryBoost }: Standing): WayOn {
  if (isPoolUsedUp) return hasMemoryBoost ? "memory boost" : "submission";
  if (!isGoalReached) return "question";
  if (!isSignedIn) return "submission";
  return hasMemoryBoost ? "memory boost" : "dialog";
}

/** The first steps in mathematics have a praise of their own. */
export const isElementary = (eids: string[]): boolean => eids[0]?.includes("MAT.EM") ?? false;

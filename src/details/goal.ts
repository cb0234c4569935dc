import { USUAL_GOAL } from "../assessment/goal";
import type { Test } from "../assessment/records";

/** Of an adaptive practice: how far it is to the goal. */
export interface Goal {
  /** Right answers. */
  answers: number;
  /** Null before the first try. */
  reached: number | null;
  minutes: number;
}

const USUAL_MINUTES = 10;

export function goalOf({ availableQuestionsCount, pointsAndAwards, eta }: Test): Goal {
  const possible = Math.min(USUAL_GOAL, availableQuestionsCount || USUAL_GOAL);
  return {
    answers: pointsAndAwards?.goal || possible,
    reached: pointsAndAwards ? (pointsAndAwards.correctAnswers ?? 0) : null,
    // "0 minutes" would promise too much.
    minutes: eta ? Math.max(1, Math.floor(eta / 60)) : USUAL_MINUTES,
  };
}

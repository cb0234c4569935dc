export interface LeavingState {
  /** Per cent, on the score page for guests. */
  testScore: number;
}

export const firstLeaving: LeavingState = { testScore: 0 };

/** The colour of a score, by the names that messages have for theirs. */
export function scoreBand(percent: number): "good" | "fair" | "poor" {
  if (percent > 84.9) return "good";
  return percent < 65 ? "poor" : "fair";
}

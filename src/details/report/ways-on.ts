import type { ReviewState } from "../../assessment/attempts/review";
import { gradeOf } from "../../runtime/score-band";

export type WayOn = "again" | "next" | "boost";

export interface Standing {
  isAdaptive: boolean;
  /** Percent of the goal, or of all questions. */
  percent: number;
  /** How well the learner remembers the concept; "" where it can't be reviewed here. */
  review: ReviewState;
  hasNext: boolean;
  mayTryAgain: boolean;
}

const isReviewDue = (review: ReviewState): boolean => review === "due_for_review" || review === "overdue";

/** What a learner can do after an attempt; the best thing first. */
export function waysOn({ isAdaptive, percent, review, hasNext, mayTryAgain }: Standing): WayOn[] {
  const isDone = isAdaptive ? percent >= 100 : gradeOf(percent) === "good";
  // A concept that is due for review gets a memory boost, not a new practice.
  const again: WayOn[] = mayTryAgain && !(isAdaptive && isDone && isReviewDue(review)) ? ["again"] : [];
  const next: WayOn[] = hasNext ? ["next"] : [];
  if (!isDone) return [...again, ...next];
  const boost: WayOn[] = isAdaptive && isReviewDue(review) ? ["boost"] : [];
  return [...boost, ...next, ...again];
}

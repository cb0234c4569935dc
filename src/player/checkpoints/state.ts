import type { SubmittedTest } from "../../assessment/attempts/tests";

/** A memory boost that is taken in a frame of its own. */
export interface FramedReview {
  testId: string;
  /** The concept for which the learner reviews this one. */
  spFor: string;
}

export interface CheckpointsState {
  review: FramedReview | null;
  /** What the service says of the review that was taken here. */
  taken: Partial<SubmittedTest> | null;
}

export const firstCheckpoints: CheckpointsState = { review: null, taken: null };

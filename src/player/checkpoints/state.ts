import type { SpacedSchedule, TestScore } from "../../assessment/records";

/** A memory boost that is taken in a frame of its own. */
export interface FramedReview {
  testId: string;
  /** The concept for which the learner reviews this one. */
  spFor: string;
}

export interface CheckpointsState {
  review: FramedReview | null;
  /** The review that was taken here, with what comes of it. */
  taken: { testScore: TestScore; schedule: SpacedSchedule } | null;
}

export const firstCheckpoints: CheckpointsState = { review: null, taken: null };

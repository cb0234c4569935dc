import { ads } from "../analytics/ads/controller";
import type { TestScore } from "../assessment/records";
import type { DetailsAddress } from "../runtime/address/details-address";

/** Milliseconds that a learner waits for an event. */
const PATIENCE = 3000;

/** Ends once the event has left, or before long. */
export function logViewedAttempts(
  { context }: DetailsAddress,
  testID: string,
  referrer: string,
): Promise<void> {
  return new Promise((ended) => {
    const callback = { success: ended, error: ended };
    ads.logEvent({ testID, referrer, appContext: context }, "VDQ_ASSESSMENT_ATTEMPTS_NAVIGATE", callback);
    setTimeout(ended, PATIENCE);
  });
}

export function logOpenedAnswers({ context }: DetailsAddress, { _id, testID }: TestScore): void {
  const record = { testID, testScoreID: _id, appContext: context };
  ads.logEvent(record, "VDQ_ASSESSMENT_REVIEW_ANSWERS");
}

export function logFilteredAnswers(
  { context }: DetailsAddress,
  { _id, testID }: TestScore,
  level: string,
): void {
  const filter = { page: "review_questions", filter_type: "difficulty", filter_value: level };
  ads.logEvent({ ...filter, testID, testScoreID: _id, appContext: context }, "VDQ_ASSESSMENT_FILTERS");
}

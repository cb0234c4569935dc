import { ads } from "../analytics/ads/controller";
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

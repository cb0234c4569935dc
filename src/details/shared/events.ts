import { ads } from "../../analytics/ads/controller";
import { patient } from "../../analytics/ads/patience";
import type { DetailsAddress } from "../../runtime/address/details-address";

/** Ends once the event has left, or before long. */
export function logViewedAttempts(
  { context: appContext }: DetailsAddress,
  testID: string,
  referrer: string,
): Promise<void> {
  return new Promise((ended) => {
    const callback = patient({ success: ended, error: ended });
    ads.logEvent({ testID, referrer, appContext }, "VDQ_ASSESSMENT_ATTEMPTS_NAVIGATE", callback);
  });
}

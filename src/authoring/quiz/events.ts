import { ads } from "../../analytics/ads/controller";
import type { EventCallback } from "../../analytics/ads/service";
import { state } from "./store";

const EVENT = "vdq_assessment_customize";

/** The author looks at the questions of a set. */
export function logEditOptionEvent({ encodedID }: { encodedID: string }): void {
  ads.logEvent({ testID: state().quiz.testId, context_eid: encodedID, action: "edit" }, EVENT);
}

/** The author leaves to write a question for a set. */
export function logAddQuestionEvent(
  { encodedID, referrer }: { encodedID: string; referrer: string },
  callback?: EventCallback,
): void {
  const record = { testID: state().quiz.testId, context_eid: encodedID, action: "add_questions", referrer };
  ads.logEvent(record, EVENT, callback);
}

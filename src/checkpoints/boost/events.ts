/*
 * Sends two kinds of events about a boost: the start of its quiz, and single actions of the
 * learner. Both functions read the offer and the concept from the store when they are called, so
 * they must run while that state still belongs to the boost they report.
 */
import { inCollection } from "../../analytics/ads/assessment-event";
import { ads } from "../../analytics/ads/controller";
import type { StartedTest } from "../../assessment/attempts/tests";
import { getCollectionData } from "../../runtime/address/addresses";
import { appContext, inWidget } from "../events";
import { running } from "../quiz/course";
import { state } from "../store";

export const practiceType = () => ({
  practice_type: inWidget("spaced_repetition", "practice_widget_spaced_repetition"),
});

export function logStart({ test }: StartedTest): void {
  const { offer, baseEID } = state().boost;
  const start = {
    testID: test._id,
    referrer: offer.fromTestView ? "practice_tunnel" : "practice_review",
    appContext: appContext(),
    baseContextEID: baseEID,
    contextEID: test.encodedIDs?.[0],
    memberID: offer.userInfo?.uID,
    ...inCollection(getCollectionData()),
    ...practiceType(),
  };
  ads.logEvent(start, "VDQ_ASSESSMENT_START");
}

/** Records what the learner did, and on which card. */
export function logAction(action_type: string, action_name: string, card: string): void {
  const { offer, baseEID } = state().boost;
  // Undefined while no quiz runs, and the key is then left out of the event instead of being sent
  // empty. close() logs before it abandons the quiz, while the attempt can still be read here.
  const contextEID = running()?.record.testScoreObj.encodedIDs?.[0];
  const action = {
    memberID: offer.userInfo?.uID,
    action_type,
    action_name,
    ...(contextEID && { contextEID }),
    baseContextEID: baseEID,
    screen_name: `spaced_repetition_${card}`,
  };
  ads.logEvent(action, "VDQ_ACTION");
}

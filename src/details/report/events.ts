import { ads } from "../../analytics/ads/controller";
import { shortTitle } from "../../runtime/page-name";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { titleOf } from "../shared/facts";
import { introduce } from "../shared/introduce";
import { type ReportState, testOf } from "./state";

/** Tells the analytics that the report was opened, and after which sign-up. */
export function logOpened(state: ReportState): void {
  const { address, place } = state;
  const test = testOf(state);
  const { referrer, authType, context: appContext, isSC } = address;
  if (address.rasp && referrer) {
    const signUp = { referrer, referrer_at: "pr_report", authType: authType || "zembra", appContext };
    ads.logEvent(signUp, "VDQ_SIGNUPS");
  }
  introduce(test, address, place);
  const concept = state.isAdaptive ? `/${test.encodedIDs?.[0] ?? ""}` : "";
  logScreenViewEventForApp(`PracticeReport/${shortTitle(titleOf(test))}${concept}`, { isSC });
}

/** The learner sees how well they remember a concept. */
export function logMemory({ testScore }: ReportState): void {
  const event = {
    memberID: globalThis.ads_userid,
    context_eid: testScore.encodedIDs,
    referrer: "practice_details",
  };
  ads.logEvent(event, "VDQ_MEMORY_BOOST");
}

export function logSwitch({ address, testScore }: ReportState, switchTo: string): void {
  const event = { testID: testScore.testID, switchTo, appContext: address.context };
  ads.logEvent(event, "VDQ_ASSESSMENT_RESULTS_SWITCH");
}

export function logOpenedAnswers({ testScore }: ReportState): void {
  ads.logEvent({ testID: testScore.testID, testScoreID: testScore._id }, "VDQ_ASSESSMENT_REVIEW_ANSWERS");
}

export function logFilteredAnswers({ testScore }: ReportState, level: string): void {
  const filter = { page: "review_questions", filter_type: "difficulty", filter_value: level };
  ads.logEvent({ ...filter, testID: testScore.testID, testScoreID: testScore._id }, "VDQ_ASSESSMENT_FILTERS");
}

export function logSummerView(state: ReportState, part: "Summary" | "ReviewAnswers"): void {
  const test = testOf(state);
  const name = `PracticeReport/${part}/${shortTitle(titleOf(test))}/${test.encodedIDs?.[0] ?? ""}`;
  logScreenViewEventForApp(name, { isSC: true });
}

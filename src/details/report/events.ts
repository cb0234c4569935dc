import { ads } from "../../analytics/ads/controller";
import { shortTitle } from "../../runtime/page-name";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { logViewedAttempts } from "../shared/events";
import { titleOf } from "../shared/facts";
import { introduce } from "../shared/introduce";
import { type ReportState, testOf } from "./state";
import { report } from "./store";

/** Which attempt an event is about. */
interface About {
  testId?: string;
  testScoreId?: string;
}

const appContext = (): string => report().address.context;

/** What the report tells the analytics, by names that pages around it call, too. */
export const reportEvents = {
  logSignUpEvent({ referrer, authType }: { referrer?: string; authType?: string }): void {
    if (!referrer) return;
    const signUp = { referrer, referrer_at: "pr_report", authType: authType || "zembra" };
    ads.logEvent({ ...signUp, appContext: appContext() }, "VDQ_SIGNUPS");
  },
  logResultReportEvent({ testId: testID, switchTo }: About & { switchTo: string }): void {
    ads.logEvent({ testID, switchTo, appContext: appContext() }, "VDQ_ASSESSMENT_RESULTS_SWITCH");
  },
  logViewAttemptsEvent({ testId = "", referrer }: About & { referrer: string }): void {
    void logViewedAttempts(report().address, testId, referrer);
  },
  logToggleAnswersEvent(about: About & { filterType?: string; filterValue: string }): void {
    const { filterType = "answer", filterValue, testId: testID, testScoreId: testScoreID } = about;
    const filter = { page: "review_questions", filter_type: filterType, filter_value: filterValue };
    ads.logEvent({ ...filter, testID, testScoreID }, "VDQ_ASSESSMENT_FILTERS");
  },
  logReviewAnswersEvent({ testId: testID, testScoreId: testScoreID }: About): void {
    ads.logEvent({ testID, testScoreID }, "VDQ_ASSESSMENT_REVIEW_ANSWERS");
  },
};

/** The attempt on screen. */
export const thisAttempt = (): About => {
  const { testID: testId, _id: testScoreId } = report().testScore;
  return { testId, testScoreId };
};

/** Tells the analytics that the report was opened, and after which sign-up. */
export function logOpened(state: ReportState): void {
  const { address, place } = state;
  const test = testOf(state);
  if (address.rasp) reportEvents.logSignUpEvent(address);
  introduce(test, address, place);
  const concept = state.isAdaptive ? `/${test.encodedIDs?.[0] ?? ""}` : "";
  logScreenViewEventForApp(`PracticeReport/${shortTitle(titleOf(test))}${concept}`, { isSC: address.isSC });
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

export function logSummerView(state: ReportState, part: "Summary" | "ReviewAnswers"): void {
  const test = testOf(state);
  const name = `PracticeReport/${part}/${shortTitle(titleOf(test))}/${test.encodedIDs?.[0] ?? ""}`;
  logScreenViewEventForApp(name, { isSC: true });
}

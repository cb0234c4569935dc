import { ads } from "../analytics/ads/controller";
import { patient } from "../analytics/ads/patience";
import type { EventCallback } from "../analytics/ads/service";
import { gup } from "../runtime/address/addresses";
import { ae } from "../runtime/ae";
import { kindOfPractice } from "./course";
import { testData } from "./record";
import { view } from "./view";

/** The callback hears, once and before long, that the event has left or has failed: the page may then go. */
export function logSignUpEvent(
  event: { referrer_at?: string; authType?: string; memberID?: string },
  callback?: EventCallback,
): void {
  const { referrer } = testData;
  const { referrer_at = "", authType, memberID = "" } = event;
  if (!referrer && !referrer_at) return;
  const signUp = {
    referrer,
    referrer_at,
    authType: authType || "zembra",
    memberID,
    // Guests also sign up on the details and the report of a practice, which have no player.
    appContext: ae.views.tv ? view().getContext() : gup("context"),
  };
  ads.logEvent(signUp, "VDQ_SIGNUPS", callback && patient(callback));
}

/** The fields that name the question on screen in events about its help. */
const questionOnScreen = () => ({
  questionID: testData.questionID,
  question_type: testData.questionTypeName,
  testScoreID: testData.testScoreID,
  context_eid: testData.contextEID,
  sequence: testData.sequence,
  difficulty_level: testData.difficultyLevel,
});

interface MemberNews {
  memberID?: string;
}

/** `timeSpent` is how many seconds the hint was held back. */
export function logPracticeHintEvent({ memberID = "", timeSpent }: MemberNews & { timeSpent: number }): void {
  const hint = {
    ...questionOnScreen(),
    practice_type: kindOfPractice(),
    memberID,
    time_to_show: timeSpent,
  };
  ads.logEvent(hint, "VDQ_ASSESSMENT_HINT");
}

export function logPracticeVideoListEvent({ memberID = "" }: MemberNews): void {
  const list = {
    ...questionOnScreen(),
    practice_type: kindOfPractice(),
    memberID,
    appContext: view().getContext(),
  };
  ads.logEvent(list, "VDQ_ASSESSMENT_VIDEO_TAB");
}

export function logPracticeVideoEvent({ videoID, memberID = "" }: MemberNews & { videoID: string }): void {
  const video = {
    ...questionOnScreen(),
    practiceType: "practice",
    videoID,
    memberID,
    appContext: view().getContext(),
  };
  ads.logEvent(video, "VDQ_PRACTICE_VIDEO");
}

export function logImproveQuestionEvent(
  event: MemberNews & { invoke?: "clicked" | "submitted"; issueType?: string },
): void {
  const { memberID = "", invoke = "", issueType } = event;
  const report = {
    questionID: testData.questionID,
    encodedID: testData.contextEID,
    memberID,
    invoke,
    appContext: view().getContext(),
    practiceType: view().getTestType(),
    ...(issueType && { issueType }),
  };
  ads.logEvent(report, "VDQ_IMPROVE_QUESTION");
}

export function logAccessQuestionAnswerEvent(event: MemberNews & { practiceType: string }): void {
  const opened = { ...questionOnScreen(), memberID: event.memberID ?? "", practiceType: event.practiceType };
  ads.logEvent(opened, "VDQ_ASSESSMENT_QUORVI_TAB");
}

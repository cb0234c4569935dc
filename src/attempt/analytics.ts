import { inCollection } from "../analytics/ads/assessment-event";
import { ads } from "../analytics/ads/controller";
import { patient } from "../analytics/ads/patience";
import type { EventCallback } from "../analytics/ads/service";
import { afterPaint } from "../platform/paint";
import { getCollectionData } from "../runtime/address/addresses";
import { course } from "./course";
import { type TestData, testData } from "./record";
import { view } from "./view";

/** What to record about a question. What is missing, the record of the attempt fills in. */
export interface AnswerNews {
  status?: string;
  sequence?: number;
  /** Seconds. */
  timespent?: number;
  practiceType?: string;
  /** Names of the fields that are sent enciphered. */
  encrypted?: string[];
  /** What the learner did in place of an answer. */
  action?: string;
}

const appContext = () => view().getContext();
const practiceType = () => view().getTestType();
const kindOfPractice = () => (course.isInPracticeWidget ? "practice_widget" : "practice");

/** The summer challenge of this year. */
const program = () => (view().isSummerChallenge() ? { program: `korvella${new Date().getFullYear()}` } : {});

/** An answer, a skipped question, or what else the learner did with one. */
export function logAdsEvent(news: AnswerNews = {}): void {
  const moves = view().getMouseMoves();
  const event = {
    artifactID: testData.artifactID,
    status: news.status,
    sequence: news.sequence ?? testData.sequence,
    timespent: news.timespent ?? 0,
    difficultyLevel: testData.difficultyLevel,
    question_type: testData.questionTypeName,
    questionID: testData.questionID,
    questionInstanceID: testData.questionInstanceId,
    testScoreID: testData.testScoreID,
    practiceType: news.practiceType ?? practiceType(),
    context_eid: testData.contextEID,
    appContext: appContext(),
    mousemovecnt: moves.cnt,
    mousemovedist: moves.distance,
    ...(news.encrypted?.length && { encrypted: news.encrypted }),
    ...program(),
    ...(news.action && { action: news.action }),
    ...usedHelp(testData),
  };
  afterPaint(() => ads.logEvent(event));
}

/** The hints and the solution that the learner has had of the question on screen. */
export function usedHelp({ hints, solution }: Pick<TestData, "hints" | "solution">): Record<string, unknown> {
  const texts = (seen: TestData["hints"]) => seen.map(({ hint }) => hint);
  const viewedHints = texts(hints.filter(({ viewed, reviewed }) => viewed || reviewed));
  return {
    hint: viewedHints.length,
    ...(hints.length > 0 && { viewedHints, markedHints: texts(hints.filter(({ reviewed }) => reviewed)) }),
    ...(solution.marked && { markedSolutions: true }),
    ...(solution.viewed && { viewedSolutions: true }),
  };
}

export function logStartTestEvent(): void {
  const { referrer, testID, artifactID, encodedIDs } = testData;
  const contextEID = testData.contextEID || encodedIDs;
  if (referrer && testID) {
    const start = {
      testID,
      referrer,
      appContext: appContext(),
      contextEID,
      ...inCollection(getCollectionData()),
      ...program(),
      practice_type: kindOfPractice(),
    };
    ads.logEvent(start, "VDQ_ASSESSMENT_START");
  }
  if (artifactID) {
    const resource = {
      context_eid: contextEID,
      artifactID,
      modality_type: testData.modalityType,
      other_context_eids: encodedIDs,
    };
    ads.logEvent(resource, "VDQ_MODALITY");
  }
}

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
    appContext: appContext(),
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
    appContext: appContext(),
  };
  ads.logEvent(list, "VDQ_ASSESSMENT_VIDEO_TAB");
}

export function logPracticeVideoEvent({ videoID, memberID = "" }: MemberNews & { videoID: string }): void {
  const video = {
    ...questionOnScreen(),
    practiceType: "practice",
    videoID,
    memberID,
    appContext: appContext(),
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
    appContext: appContext(),
    practiceType: practiceType(),
    ...(issueType && { issueType }),
  };
  ads.logEvent(report, "VDQ_IMPROVE_QUESTION");
}

export function logAccessQuestionAnswerEvent(event: MemberNews & { practiceType: string }): void {
  const opened = { ...questionOnScreen(), memberID: event.memberID ?? "", practiceType: event.practiceType };
  ads.logEvent(opened, "VDQ_ASSESSMENT_QUORVI_TAB");
}

/** Does nothing: the prerequisite diagnostic records a pause itself, with what it then offers. */
export function logAdaptivePauseEvent(): void {}

import { inCollection } from "../analytics/ads/assessment-event";
import { ads } from "../analytics/ads/controller";
import { callLate, loadLate } from "../platform/late-code";
import { afterPaint } from "../platform/view/paint";
import { getCollectionData } from "../runtime/address/addresses";
import { kindOfPractice } from "./course";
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

/** These come after the first question, and so does the code that tells of them. */
const laterEvents = () => import("./later-events");

export const logPracticeHintEvent = callLate(laterEvents, "logPracticeHintEvent");
export const logPracticeVideoListEvent = callLate(laterEvents, "logPracticeVideoListEvent");
export const logPracticeVideoEvent = callLate(laterEvents, "logPracticeVideoEvent");
export const logImproveQuestionEvent = callLate(laterEvents, "logImproveQuestionEvent");
export const logAccessQuestionAnswerEvent = callLate(laterEvents, "logAccessQuestionAnswerEvent");

/** Whoever waits for the event hears also when its code is lost. */
export const logSignUpEvent: typeof import("./later-events").logSignUpEvent = (event, callback) => {
  loadLate(laterEvents).then(
    (events) => events.logSignUpEvent(event, callback),
    () => callback?.error?.(),
  );
};

/** Does nothing: the prerequisite diagnostic records a pause itself, with what it then offers. */
export function logAdaptivePauseEvent(): void {}

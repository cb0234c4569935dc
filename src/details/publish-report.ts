import {
  type AttemptsWanted,
  getAttempts,
  getSummary,
  type ScoredAttempt,
  type SummaryWanted,
  type TestSummary,
} from "../assessment/attempts";
import { type ReviewState, reviewState } from "../assessment/attempts/review";
import { postDownloadRequest } from "../assessment/attempts/test-scores";
import { getTest, type TestInfo, type TestWanted } from "../assessment/attempts/tests";
import { type MemberInfo, member } from "../assessment/member";
import { isMakersOwn } from "../assessment/owner";
import type { SpacedSchedule, Test, TestScore } from "../assessment/records";
import type { Call } from "../assessment/requests";
import { payloadOf } from "../components/outcome";
import { withoutNulls } from "../platform/without-nulls";
import type { DetailsAddress } from "../runtime/address/details-address";
import { ae } from "../runtime/ae";
import { decodeHTML } from "../runtime/markup-text";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { readPage, show, showError, showReportOf } from "./loading";
import { reportEvents } from "./report/events";
import { attemptById, attemptByPlace, notPracticed, untried } from "./report/load";
import { testOf } from "./report/state";
import { report, update } from "./report/store";
import { answer } from "./shared/answer";
import { collectionOf } from "./shared/next/load";
import { nextRequests } from "./shared/next/requests";
import type { NextTest } from "./shared/next/state";
import { testOn } from "./state";
import { state } from "./store";

interface Chosen {
  testScoreId?: string;
}

/** The practice that follows the test on screen, with its collection. */
const next = (): Partial<Test> => (testOn(state()) ?? testOf(report())).nextPractice ?? {};

const view = {
  /** In the app, only the page's address decides which attempt is shown. */
  initialize: (chosen?: Chosen) => showReportOf(assessment_configs.isApp() ? {} : chosen),
  init: showReportOf,
  initPage: showReportOf,
  initAttemptWithTestScoreID: (testScoreId: string) => showReportOf({ testScoreId }),
  initAttemptWithScoreOffset: () => showReportOf({ testScoreId: "" }),
  getContext: () => state().address.context,
  getCrossOriginInfo: readPage,
  /** How well the concept sits in memory, also below the goal. */
  checkMemoryBoostDue: () => reviewState(report().spacedSchedule),
  isSPScheduled: () => Boolean(report().spacedSchedule),
  /** Shows the memory meter and the ways on as for that state. */
  setUIActions: (review: ReviewState) => update({ review }),
  showConfidentLevel: (theta: number | null) =>
    update({ testScore: { ...report().testScore, theta: theta ?? undefined } }),
  updateTestInfo: (test: Test) =>
    update({ testScore: { ...report().testScore, test, testID: test._id, encodedIDs: test.encodedIDs } }),
  get collectionHandle() {
    return next().collectionHandle;
  },
  get collectionCreatorID() {
    return next().collectionCreatorID;
  },
  get conceptCollectionHandle() {
    return next().conceptCollectionHandle;
  },
  render: {
    attempt: ({ testScore }: { testScore: TestScore }) =>
      show({ payload: { page: "report", report: { testScore: withoutNulls(testScore), summary: null } } }),
    attemptsGraph: ({ testScores }: { testScores: TestScore[] }) => update({ attempts: testScores }),
    noAttempts: (testType?: string) => show({ payload: notPracticed(testType) }),
    errorPage: showError,
    nextConcept: (next: NextConcept) => update({ next: nextTestOf(next) }),
  },
};

/** What is to be practised next, as pages around the report name it. Its texts are HTML. */
interface NextConcept {
  title: string;
  /** Its title in the collection. */
  conceptCollectionTitle?: string;
  eid?: string;
  handle: string;
  /** The login of a quiz's owner. */
  login?: string;
  branchHandle?: string;
  collectionHandle?: string;
  collectionCreatorID?: string;
  conceptCollectionHandle?: string;
}

function nextTestOf(next: NextConcept): NextTest {
  const { title, conceptCollectionTitle, eid, handle, login, branchHandle, ...place } = next;
  const isQuiz = login && !place.conceptCollectionHandle && !isMakersOwn({ owner: { login } });
  const branch = place.collectionHandle || branchHandle?.toLowerCase();
  return {
    title: decodeHTML(conceptCollectionTitle || title),
    named: isQuiz ? { handle, owner: `user:${login}` } : { handle, branch },
    encodedID: eid,
    ...collectionOf(place),
  };
}

/** The attempt on the page, which saves a request. Null while it isn't wholly loaded. */
const shownAttempt = (): TestScore | null => (payloadOf(report().whole) ? report().testScore : null);

const controller = {
  ...nextRequests,
  ...reportEvents,
  /** Hands over a test that the learner has tried, and shows any other. */
  getTestInfo({ success, error, ...wanted }: ReportedTest): void {
    const { studentID, noRender, isAttemptPage: attemptPage = false } = wanted;
    const found = (info: TestInfo) => {
      if (info.test.attempts?.length || noRender || studentID) success?.(info);
      else void show({ payload: untried(info, { attemptPage }) });
    };
    const test = getTest({ ...wanted, adaptive: assessment_configs.isAdaptive() });
    void answer(test, { success: found, error: error ?? showFailure });
  },
  /** One attempt by its place. */
  getTestScore({ success, error, excludeMigrated: oldReport, ...wanted }: AttemptByPlace): void {
    const attempt = attemptByPlace({ ...wanted, oldReport }, wanted.testId ?? "");
    void answer(attempt, { success, error: error ?? showFailure });
  },
  /** One attempt by its id, which knows what follows it. */
  getNextPractice({ testScoreId, lmsAppName: context, success, error, ...wanted }: AttemptById): void {
    const shown = shownAttempt();
    if (shown) success?.(shown);
    else {
      void answer(attemptById({ ...wanted, context }, testScoreId), {
        success: ({ testScore, spacedSchedule }) => success?.(testScore, spacedSchedule),
        error,
      });
    }
  },
  getTestSummary({ success, error, ...wanted }: SummaryWanted & Call<TestSummary, RequestFailure>): void {
    const found = (summary: TestSummary) => {
      if (Object.keys(summary.summary.latestScore ?? {}).length > 0) success?.(summary);
      else void view.render.noAttempts();
    };
    void answer(getSummary(wanted), { success: found, error: error ?? showFailure });
  },
  /** Their graph is the page's. */
  getTestScores(wanted: AttemptsWanted): void {
    const found = (attempts: { testScores: TestScore[] }) => {
      if (attempts.testScores.length > 0) view.render.attemptsGraph(attempts);
      else void view.render.noAttempts();
    };
    void answer(getAttempts(wanted), { success: found });
  },
  getUserInfo(callback: (info: MemberInfo | false) => void): void {
    member.getMyInfo({ success: callback, error: () => callback(false) });
  },
  getTestScoreDetail: shownAttempt,
  updateTestScoreDetail: (testScore: TestScore) =>
    update({ testScore: withoutNulls(testScore), whole: { payload: true } }),
  postDownloadRequest,
};

const showFailure = (failure: RequestFailure) => void show({ failure });

interface ReportedTest extends TestWanted, Call<TestInfo, RequestFailure> {
  studentID?: string;
  isAttemptPage?: boolean;
  /** Hands over a test without attempts, too. */
  noRender?: boolean;
}
interface AttemptByPlace extends Partial<DetailsAddress>, Call<ScoredAttempt, RequestFailure> {
  excludeMigrated?: boolean;
}
interface AttemptById extends Partial<DetailsAddress> {
  testScoreId: string;
  lmsAppName?: string;
  success?(attempt: TestScore, schedule?: SpacedSchedule): void;
  error?(failure: RequestFailure): void;
}

/** What the site's dialogs, and pages that frame this one, ask of the report. */
export function publishReport(): void {
  ae.views.ta = view;
  ae.controllers.ta = controller;
}

type View = typeof view;
type Controller = typeof controller;
declare module "../runtime/ae" {
  interface Views {
    ta?: View;
  }
  interface Controllers {
    ta?: Controller;
  }
}

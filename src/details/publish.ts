import { type AttemptsWanted, getAttempts, getSummary } from "../assessment/attempts";
import { getTest, type TestInfo, type TestWanted } from "../assessment/attempts/tests";
import { quiz } from "../assessment/callbacks";
import { member } from "../assessment/member";
import type { TestScore } from "../assessment/records";
import type { Call } from "../assessment/requests";
import { signInWithProvider } from "../attempt/opening/provider";
import { isWebView } from "../attempt/opening/sign-in";
import { outcomeOf } from "../components/outcome";
import { withoutNulls } from "../platform/without-nulls";
import type { ShownAttempt } from "../resources/assigned/model";
import { addParamInUrl } from "../runtime/address/page-address";
import { ae } from "../runtime/ae";
import { Events } from "../runtime/events";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { load, pageOf, readPage, show, showError, showTries } from "./loading";
import { answer } from "./shared/answer";
import { logViewedAttempts } from "./shared/events";
import { nextRequests } from "./shared/next/requests";
import { fillNotice, isSaidElsewhere } from "./shared/turn-in";
import { state } from "./store";

const view = {
  init: load,
  /** The learning platform that opened the page. */
  getContext: () => state().address.context,
  /** Reads again which collection the page around this one is in. */
  getCrossOriginInfo: readPage,
  addParamInUrl,
  setAssignmentNotification(
    artifactID: string | number,
    container: HTMLElement,
    ...about: [collectionHandle?: string, attempt?: ShownAttempt]
  ): void {
    if (artifactID && !isSaidElsewhere(state())) fillNotice(container, artifactID, ...about);
  },
  render: {
    setView: async (info: TestInfo) => show(await outcomeOf(pageOf(withoutNulls(info)))),
    detail: (info: TestInfo) => show({ payload: { page: "details", info: withoutNulls(info) } }),
    attempts: ({ testScores }: { testScores: TestScore[] }) => showTries(testScores),
    noAttempts: () => showTries([]),
    error: () => showError(),
    noQuestionsError: () => show({ payload: { page: "no questions" } }),
  },
};

const controller = {
  ...nextRequests,
  getTestInfo(call: TestWanted & Call<TestInfo, RequestFailure>): void {
    if (!call.testId && !call.testPerma) void showError();
    else void answer(getTest({ ...call, nextPractice: call.adaptive }), { error: showFailure, ...call });
  },
  getTestDetails: quiz.getTestDetails,
  /** Their graph is the page's. */
  getTestScores(wanted: AttemptsWanted): void {
    void answer(getAttempts(wanted), { success: view.render.attempts, error: view.render.noAttempts });
  },
  /** The best attempt; an empty record without one. */
  getTestSummary({ testId, success }: { testId: string; success(best: Partial<TestScore>): void }): void {
    void answer(getSummary({ testId, includeLatest: false }), {
      success: ({ summary }) => success(summary.highestScore ?? {}),
      error: () => success({}),
    });
  },
  async logViewAttemptsEvent({ testId, referrer, callback }: AttemptsEvent): Promise<void> {
    await logViewedAttempts(state().address, testId, referrer);
    callback?.();
  },
  getMyInfo: member.getMyInfo,
  signin_click(provider: string, returnTo: string, referrer?: string): false {
    signInWithProvider(provider, returnTo, referrer);
    return false;
  },
  isWebView,
};

interface AttemptsEvent {
  testId: string;
  referrer: string;
  callback?(): void;
}

const showFailure = (failure: RequestFailure) => void show({ failure });

/** What the site's dialogs, and pages that frame this one, ask of it. */
export function publishDetails(): void {
  ae.views.td = view;
  ae.controllers.td = controller;
  Object.assign(globalThis, { Events });
}

type View = typeof view;
type Controller = typeof controller;
declare module "../runtime/ae" {
  interface Views {
    td?: View;
  }
  interface Controllers {
    td?: Controller;
  }
}

/*
 * Takes the page from its address to a running attempt. The test's info leads through the session
 * check, and perhaps the walkthrough, to the view's own start; a test that already brings a
 * question goes to the practice widget instead. `startTest` sends the request and, on success,
 * fills `testData` and `course`, which the later steps read. A restart comes back through
 * `startTest`, so it meets the same gate and the same refusals.
 */
import { member } from "../assessment/member";
import { getAnswerSynonyms, getAssessmentProperties } from "../assessment/properties";
import type { PointsAndAwards } from "../assessment/records";
import type { Failure } from "../assessment/requests";
import * as tests from "../assessment/tests";
import { getModalityType, gup } from "../runtime/address/addresses";
import { ae } from "../runtime/ae";
import { ERROR_CODES } from "../runtime/config";
import { setCookie } from "../runtime/elements";
import { resize } from "../runtime/frame/frame-size";
import { getAssessmentFrameListener } from "../runtime/frame/frames";
import { disableNetworkModal, log } from "../runtime/requests/requests";
import { clientEvaluation, processOffline } from "../runtime/requests/switches";
import { events } from "./carrier";
import { course, isAdaptive } from "./course";
import { noneAnswered } from "./navigation";
import { pauseSoon } from "./pause";
import { isPhoneLayout, renderQuestionInTest } from "./questions";
import { testData } from "./record";
import { policyValue } from "./recording";
import { startGate, submitTest } from "./submission";
import { type TestInfoSettings, takeTestInfo } from "./test-info";
import { initPracticeWidget } from "./widget";
import { followDialogHeight } from "./widget-frame";

const LOST_NETWORK = "Looks like you have lost network connection. Please try again.";

/** Begins the page's attempt: the player's view reads the address and asks for the test. */
export function init(): void {
  ae.views.tv?.init();
  events.trigger("init");
  window.parent.postMessage("ae.controllers.tv.init", "*");

  // Neither this request nor the one for synonyms is waited for, and a failure is only logged.
  if (isAdaptive()) {
    getAssessmentProperties({
      success: ({ properties }) => {
        if (properties) course.asmtProperties = properties;
        else log("ALERT: Unable to get asmt properties");
      },
      error: () => log("ALERT: Unable to get asmt properties"),
    });
  }
  if (clientEvaluation()) {
    getAnswerSynonyms({
      success: ({ answerSynonyms }) => {
        if (answerSynonyms) course.answerSynonyms = answerSynonyms;
        else log("ALERT: Unable to get answerSynonyms");
      },
      error: () => log("ALERT: Unable to get answerSynonyms"),
    });
  }
}

export function getTestInfo(settings: TestInfoSettings): void {
  takeTestInfo(settings, isPhoneLayout()).then((info) => {
    // The reason of a refusal is no text for a learner: the page has its own.
    if (info) takeTest(info);
    else ae.views.tv?.render.error();
  });
}

function takeTest(info: tests.TestInfo): void {
  const view = ae.views.tv;
  const { test } = info;
  testData.artifactID = test.artifactID ?? "";
  setUserLoginInfo(info);
  // Without `nextItem` there is no question to show yet, so the widget is dropped and the session
  // check decides how to go on.
  if (!test.nextItem) {
    view?.unsetPracticeWidget();
    view?.initTest(info);
    checkSession(test.userLogin);
    return;
  }
  course.isWidgetLastQuestion = test.availableQuestionsCount === 1;
  view?.initQuestionHelper({
    initWidget() {
      course.firstQuestion = true;
      view.bindPracticeEvent();
      view.render.container();
      initPracticeWidget(info);
    },
  });
  if (test.userLogin) course.userSignedIn = true;
  view?.renderTestDetails();
}

/**
 * The record takes the value as it comes, undefined included, while the view gets a strict
 * boolean. `course.userSignedIn` is separate: this code only ever turns it on, and it decides
 * about quiz starts and resuming.
 */
export function setUserLoginInfo({ test }: Partial<tests.TestInfo>): void {
  testData.userSignedIn = test?.userLogin;
  ae.views.tv?.setUserLogin(Boolean(test?.userLogin));
}

/** Decides what the test's visitor may do: go on, sign in first, or go on in the host's own window. */
export function checkSession(userLogin?: boolean): void {
  const view = ae.views.tv;
  // The empty object stands in for a missing host: its methods then read as undefined, and this
  // page takes the step itself.
  const host = getAssessmentFrameListener() || {};
  view?.setUserLogin(Boolean(userLogin));
  if (userLogin) {
    course.userSignedIn = true;
    // Inside the practice widget a signed-in learner stays on this page even if the host could
    // take over. `bind` keeps the host as `this` once the method is passed on as a bare function.
    if (host.setParentURL && !course.isInPracticeWidget) continueInHost(host.setParentURL.bind(host));
    else walkThenStart();
  } else if (gup("type") === "quiz") {
    // Of the visitors who are not signed in, only those of a quiz are stopped; others go on as
    // guests.
    view?.render.loginError();
    if (host.showSigninDialog) host.showSigninDialog({ hashUrl: location.href });
    else signInHere();
  } else if (host.setParentURL) continueInHost(host.setParentURL.bind(host));
  else walkThenStart();
}

function continueInHost(open: (address: string) => void): void {
  disableNetworkModal();
  ae.views.tv?.setBrowserRefresh(false);
  open(location.href);
}

function signInHere(): void {
  setCookie("assessmentFrameUrlConfig", location.href);
  globalThis.signin?.alertToSignin(location.href);
  setTimeout(() => resize({ modal: true }), 500);
}

/** A learner's first adaptive practice begins with the walkthrough. */
function walkThenStart(): void {
  const view = ae.views.tv;
  const walkthrough = globalThis.adaptiveWalkthrough;
  // Any one of these starts the test at once: no walkthrough loaded, a practice that isn't
  // adaptive, or `isSC` or `embed` in the address.
  if (!walkthrough || !isAdaptive() || gup("isSC") || gup("embed")) {
    view?.startTest();
    return;
  }
  walkthrough.init({
    container: document.getElementById("walkthrough"),
    isUserSignedin: course.userSignedIn,
    // The test starts only from this callback, so no attempt is asked for while the walkthrough is
    // open.
    success() {
      view?.hideContainer();
      view?.startTest();
    },
    exit: () => view?.loadUrl(),
  });
}

export interface StartSettings extends tests.NamedTest, tests.CollectionHandles {
  testType?: string;
  data?: tests.StartData;
  /** A practice of the summer challenge. */
  isSC?: unknown;
  /**
   * Runs after the attempt has been copied into `testData`, so it may read the new IDs there.
   */
  success?(started: tests.StartedTest): void;
  /**
   * Follows a refusal or a failed request. It is not called for a network issue, nor for a quiz
   * turned away because nobody is signed in.
   */
  error?(): void;
}

/** Starts an attempt, or takes up the open one. False when the learner must sign in for it. */
export function startTest(settings: StartSettings): false | undefined {
  const view = ae.views.tv;
  testData.contextEID = view?.getContextEIDs() ?? "";
  testData.practiceSubmitted = false;
  startGate();

  // Checked before the request, so a guest's quiz opens no attempt.
  if (settings.testType === "quiz" && !course.userSignedIn) {
    view?.render.loginError();
    const host = getAssessmentFrameListener() || {};
    if (host.showSigninDialog) host.showSigninDialog();
    else ae.controllers.tv?.showSigninDialog?.();
    return false;
  }

  // Names `call` before its declaration, which works because `call` is read only when a retry is
  // made. The retry sends the same object, so the start data isn't built a second time.
  const offerRetry = () => view?.render.error(LOST_NETWORK, () => tests.startTest(call));
  const call: tests.StartCall = {
    testId: settings.testId,
    testPerma: settings.testPerma,
    data: startData(settings),
    // `takeAttempt` must come first: the event's listeners, the caller's `success` and the logging
    // then find the new attempt in the record.
    success(started) {
      takeAttempt(started);
      view?.setBrowserRefresh(true);
      events.trigger("startTest", { response: started });
      settings.success?.(started);
      ae.controllers.tv?.logStartTestEvent?.();
      if (course.userSignedIn) getUserInfo();
    },
    error(failure) {
      // With a response header the service has answered and said no, so repeating the call is not
      // offered. Without one, the learner may try again.
      if (failure.responseHeader) refuseStart(failure);
      else offerRetry();
      settings.error?.();
    },
    networkIssue: offerRetry,
  };
  tests.startTest(call);
}

/**
 * Adds to the caller's `data` object itself when there is one. Handles given beside `data` replace
 * those inside it; absent ones leave them alone.
 */
function startData({ data = {}, isSC, ...handles }: StartSettings): tests.StartData {
  if (processOffline()) Object.assign(data, { instanceBundle: true, evalData: true });
  if (isPhoneLayout()) data["smartphone-ready-only"] = true;
  if (isSC) data.attemptType = "SC2017";
  if (handles.conceptCollectionHandle) data.conceptCollectionHandle = handles.conceptCollectionHandle;
  if (handles.collectionHandle) data.collectionHandle = handles.collectionHandle;
  return data;
}

function takeAttempt({ test, testScore }: tests.StartedTest): void {
  const testType = test.testType?.name ?? "";
  const policies = testScore.policies ?? [];
  // Changes the shared record in place, so modules that imported `testData` see the new attempt.
  // Concepts "a" and "b" become "a,b"; a missing list becomes an empty string.
  Object.assign(testData, {
    testID: test._id,
    testScoreID: testScore._id,
    testScoreObj: testScore,
    testType,
    modalityType: getModalityType(testType),
    encodedIDs: (test.encodedIDs ?? []).join(","),
    noQuestions: testScore.questionsCount ?? 0,
    immediate_evaluation: policyValue(policies, "immediate_evaluation"),
    enable_feedback: policyValue(policies, "enable_feedback"),
  });
  // The widget has a question before it has an attempt, so its sequence is kept; elsewhere
  // counting begins at 1.
  if (!course.isInPracticeWidget) testData.sequence = 1;
  if (testScore.pointsAndAwards?.activityID) takeProgress(testScore.pointsAndAwards);
  if (test.wrongQTimeSpent) testData.wrongQTimeSpent = test.wrongQTimeSpent;

  const timeLimit = policies.find(({ name }) => name === "timelimit");
  if (timeLimit) {
    // A limit of "1800" sets both fields to 1800. Text that is no number gives 0, which means no
    // limit, and `lastTime` then falls back to the view's clock.
    const seconds = Number.parseInt(String(timeLimit.value), 10) || 0;
    testData.timeAvailable = seconds;
    testData.lastTime = seconds || (ae.views.tv?.getTime() ?? 0);
  }
  course.clockStarts = true;
  // Needs `noQuestions` of the new attempt, which was set above.
  course.answered = noneAnswered(testData.noQuestions);
  course.attemptCompleted = false;
}

function takeProgress(progress: PointsAndAwards): void {
  testData.activityID = progress.activityID ?? null;
  testData.pointsAndAwards = progress;
}

/**
 * Chooses the page by the service's status. The two used-up limits end with a back button, a
 * paused practice goes to its pause, and an unlisted status shows the service's own message.
 */
function refuseStart({ responseHeader, response }: Failure): void {
  const view = ae.views.tv;
  const endHere = (message: string) => {
    view?.render.error(message);
    view?.render.backButton();
  };
  switch (responseHeader?.status) {
    case ERROR_CODES.MAXIMUM_TRIAL_ATTEMPT_REACHED:
      askToSignUp();
      break;
    case ERROR_CODES.MAXIMUM_ATTEMPT_REACHED:
      endHere("You have exhausted all allowed attempts for this test.");
      break;
    case ERROR_CODES.NO_TEST_RESTART:
      endHere("You can only restart practice for this concept 3 times.");
      break;
    case ERROR_CODES.PRACTICE_PAUSED:
      pauseSoon();
      break;
    default:
      view?.render.error(response?.message);
  }
}

function askToSignUp(): void {
  const view = ae.views.tv;
  if (course.isInPracticeWidget) {
    view?.setWidgetCookie();
    view?.releaseAnswer();
    // The cookie and the released answer come before this check, so they happen even when the host
    // opens its own sign-in.
    if (!hostAllowsLogin()) return;
  }
  view?.showSignUpDialog();
}

declare global {
  interface Window {
    /** Of the practice widget's host: false when it opened its own sign-in instead. */
    loginCheck?(): boolean;
  }
}

/**
 * Only an explicit true counts as a yes. A host without `loginCheck` yields undefined, and a top
 * window of another origin throws when the property is read; both end as false.
 */
function hostAllowsLogin(): boolean {
  try {
    return window.top?.loginCheck?.() === true;
  } catch {
    return false;
  }
}

/**
 * A reply without a member sets `userInfo` to null, while a failed request leaves the earlier
 * value in place.
 */
export function getUserInfo(settings: Partial<Parameters<typeof member.getMyInfo>[0]> = {}): void {
  member.getMyInfo({
    fresh: settings.fresh || false,
    success(info) {
      testData.userInfo = info.member ?? null;
      settings.success?.(info);
    },
    error: () => settings.error?.(),
  });
}

/** Goes on after a pause. A guest's attempt ends there. */
export function resumePractice(): void {
  const view = ae.views.tv;
  if (course.userSignedIn) {
    // A practice paused at sequence 4 goes on with 5.
    renderQuestionInTest({ sequence: testData.sequence + 1, resume: true });
    return;
  }
  view?.setBrowserRefresh(false);
  submitTest();
  view?.hidePausePage();
  view?.openLimitedAttemptsModal();
  if (course.isInPracticeWidget) followDialogHeight("limitedAttemptsModal");
}

/**
 * Up from the restart request until its `success` or `error`, so a second click meanwhile asks for
 * no further attempt.
 */
let restarting = false;

/** Begins the practice anew, with an attempt of its own. */
export function restartPractice(settings: { success?(): void; error?(): void } = {}): void {
  const view = ae.views.tv;
  if (restarting) return;
  restarting = true;
  // Clears the old attempt's answer and evaluation before the new attempt begins.
  Object.assign(testData, { submission: {}, evalData: null, evalResult: null });

  // An absent parameter becomes undefined, and spreading that below adds no key, so it can't blank
  // a handle that `getDataForPractice` supplied.
  const handle = (name: string) => gup(name) || undefined;
  startTest({
    testId: testData.testID,
    testType: "practice",
    isSC: view?.isSummerChallenge(),
    data: {
      ...view?.getDataForPractice(),
      restartActivity: true,
      assignIDs: gup("assignmentId"),
      ...(handle("collectionHandle") && { collectionHandle: handle("collectionHandle") }),
      ...(handle("conceptCollectionHandle") && {
        conceptCollectionHandle: handle("conceptCollectionHandle"),
      }),
    },
    // The flag falls first, so an error thrown by a later step can't block the next restart. The
    // record already holds the new attempt, and question 1 is therefore asked for in that one.
    success({ testScore }) {
      restarting = false;
      globalThis.adaptiveApp?.resetProgress();
      ae.views.diagnosticTest?.reset();
      view?.setRestartStatus(true);
      view?.updateProgressContainerApp(testScore, true);
      renderQuestionInTest({ sequence: 1 });
      settings.success?.();
    },
    error() {
      restarting = false;
      settings.error?.();
    },
  });
}

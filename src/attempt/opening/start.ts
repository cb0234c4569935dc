/*
 * Starts an attempt and sorts out what can come of it. `startTest` prepares the record and the
 * gate, turns a guest's quiz away to sign in, and otherwise sends one call through the
 * kept-answers layer. A start that succeeds is taken into `testData` and `course` before anyone
 * else hears of it. A refusal is sorted by its status into signing in, signing up, pausing, a
 * final message or an offer to retry.
 */
import type * as tests from "../../assessment/attempts/tests";
import { THIS_SUMMER } from "../../assessment/member/season";
import type { Failure } from "../../assessment/requests";
import { ERROR_CODES } from "../../runtime/config";
import { frameHost } from "../../runtime/frame/host";
import { isSignedOut, LOST_NETWORK } from "../../runtime/requests/envelope";
import { TROUBLE } from "../../runtime/requests/fetch-reply";
import { processOffline } from "../../runtime/requests/switches";
import { logStartTestEvent } from "../analytics";
import { course, isAdaptive, isPhoneLayout } from "../course";
import { events } from "../events";
import { startTest as startAfterKept } from "../kept/opening";
import { page } from "../page";
import { noneAnswered } from "../questions/navigation";
import { pauseSoon } from "../questions/pause";
import { testData } from "../record";
import { attemptStarted, attemptWanted, movedTo } from "../record/attempt";
import { startGate } from "../submission/submission";
import { view } from "../view";
import { hostAllowsLogin } from "./host-login";
import { getUserInfo } from "./opening";
import { showSigninDialog } from "./sign-in";

export interface StartSettings extends tests.NamedTest, tests.CollectionHandles {
  testType?: string;
  data?: tests.StartData;
  /** A practice of the summer challenge. */
  isSC?: unknown;
  success?(started: tests.StartedTest): void;
  /**
   * Called after a refusal or a failure without a reply header. A lost network doesn't call it,
   * nor does a quiz that is turned away for signing in.
   */
  error?(): void;
}

/** Starts an attempt, or takes up the open one. False when the learner must sign in for it. */
export function startTest(settings: StartSettings): false | undefined {
  attemptWanted(view().getContextEIDs());
  startGate();

  // No request is sent here and neither callback runs; the caller learns of it only by the
  // `false`.
  if (settings.testType === "quiz" && !course.userSignedIn) {
    view().render.loginError();
    const host = frameHost();
    // A host frame that has its own sign-in dialog takes precedence over the player's.
    if (host.showSigninDialog) host.showSigninDialog();
    else showSigninDialog();
    return false;
  }

  // Sends the same `call` object again, without repeating the preparation above. It may name
  // `call` before its declaration because it runs only later.
  const retry = () => startAfterKept(call);
  const offerRetry = (message: string) => view().render.error(message, retry);
  const call: tests.StartCall = {
    testId: settings.testId,
    testPerma: settings.testPerma,
    data: startData(settings),
    success(started) {
      // Comes first, so that listeners of `startTest` and the caller's `success` find the new
      // attempt in place.
      takeAttempt(started);
      view().setBrowserRefresh(true);
      events.trigger("startTest", { response: started });
      settings.success?.(started);
      logStartTestEvent();
      if (course.userSignedIn) getUserInfo();
    },
    error(failure) {
      // Only a failure with a response header has a status to sort by; any other gets the general
      // message and a retry.
      if (failure.responseHeader) refuseStart(failure, retry);
      else offerRetry(TROUBLE);
      settings.error?.();
    },
    networkIssue: () => offerRetry(LOST_NETWORK),
  };
  startAfterKept(call);
}

/**
 * Writes into the caller's `data` object if there is one, and returns that same object. Empty
 * handles are skipped, so a value that `data` already holds under their key stays.
 */
function startData({ data = {}, isSC, ...handles }: StartSettings): tests.StartData {
  if (processOffline()) Object.assign(data, { instanceBundle: true, evalData: true });
  if (isPhoneLayout()) data["smartphone-ready-only"] = true;
  if (isSC) data.attemptType = THIS_SUMMER;
  if (handles.conceptCollectionHandle) data.conceptCollectionHandle = handles.conceptCollectionHandle;
  if (handles.collectionHandle) data.collectionHandle = handles.collectionHandle;
  return data;
}

function takeAttempt(started: tests.StartedTest): void {
  attemptStarted(started, view().getTime());
  if (!course.isInPracticeWidget) movedTo(1);
  // Makes `renderQuestionSuccess` take the time when it next shows a question, and then clear this
  // again.
  course.clockStarts = true;
  course.answered = noneAnswered(testData.noQuestions);
  // In an attempt that is continued, questions with an answer aren't asked again.
  for (const { sequence, answered } of started.testScore.submissions ?? []) {
    // The sequence may come as text, so "3" marks entry 3. One without an entry is passed over and
    // doesn't lengthen the list.
    if (answered && Number(sequence) in course.answered) course.answered[Number(sequence)] = true;
  }
  // Has to follow the loop: a continued quiz counts as completed only if no entry is still
  // `false`. With one of five questions open it isn't, and a practice never is here.
  course.attemptCompleted = view().getTestType() === "quiz" && !course.answered.includes(false);
}

function refuseStart({ responseHeader, response }: Failure, retry: () => void): void {
  // For refusals that trying again won't change: a way back in place of a retry.
  const endHere = (message: string) => {
    view().render.error(message);
    view().render.backButton();
  };
  // Checked ahead of the switch, so a signed-out learner is asked to sign in and gets no retry.
  if (isSignedOut(responseHeader?.status)) {
    view().render.loginError();
    return;
  }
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
      // An adaptive practice pauses without an error message; any other shows one, with a retry.
      if (isAdaptive()) pauseSoon();
      else view().render.error(response?.message || "This practice is paused.", retry);
      break;
    case ERROR_CODES.TEST_NOT_AVAILABLE:
      view().render.error(response?.message);
      break;
    default:
      // Also takes a header without a status.
      view().render.error(response?.message || TROUBLE, retry);
  }
}

function askToSignUp(): void {
  // In the widget the cookie is set and the answer released even if the host allows no login; only
  // the dialog is then left out.
  if (course.isInPracticeWidget) {
    view().setWidgetCookie();
    page.releaseAnswer();
    if (!hostAllowsLogin()) return;
  }
  view().showSignUpDialog();
}

import type * as tests from "../../assessment/attempts/tests";
import { member } from "../../assessment/member";
import { getAnswerSynonyms, getAssessmentProperties } from "../../assessment/properties";
import { writeCookie } from "../../platform/storage";
import { gup } from "../../runtime/address/addresses";
import { ERROR_CODES } from "../../runtime/config";
import { resize } from "../../runtime/frame/frame-size";
import { frameHost } from "../../runtime/frame/host";
import { log } from "../../runtime/log";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";
import { disableNetworkModal } from "../../runtime/requests/requests";
import { clientEvaluation } from "../../runtime/requests/switches";
import { course, isAdaptive, isPhoneLayout } from "../course";
import { events } from "../events";
import { keepOwner } from "../kept/store";
import { page } from "../page";
import { memberKnown, testFound, visitorKnown } from "../record/attempt";
import { view } from "../view";
import { initPracticeWidget } from "../widget/first-question";
import { type TestInfoSettings, takeTestInfo } from "./test-info";

/** Begins the page's attempt: the player's view reads the address and asks for the test. */
export function init(): void {
  view().init();
  events.trigger("init");
  window.parent.postMessage("ae.controllers.tv.init", "*");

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

/** Gets the test that the page was opened for, and decides what its visitor may do with it. */
export function openTest(settings: TestInfoSettings): void {
  takeTestInfo(settings, isPhoneLayout()).then(takeTest, ({ status, message }: RequestFailure) => {
    if (status === ERROR_CODES.TEST_NOT_AVAILABLE) {
      // The service's message for this refusal isn't meant for learners.
      view().render.error("This practice can't be found. It may have moved, or is no longer there.");
    } else view().render.error(message, () => openTest(settings));
  });
}

function takeTest(info: tests.TestInfo): void {
  const { test } = info;
  testFound(test.artifactID);
  setUserLoginInfo(info);
  if (!test.nextItem) {
    view().unsetPracticeWidget();
    view().initTest(info);
    checkSession(test.userLogin);
    return;
  }
  course.isWidgetLastQuestion = test.availableQuestionsCount === 1;
  view().initQuestionHelper({
    initWidget() {
      course.firstQuestion = true;
      view().bindPracticeEvent();
      view().render.container();
      initPracticeWidget(info);
    },
  });
  if (test.userLogin) course.userSignedIn = true;
  view().renderTestDetails();
}

export function setUserLoginInfo({ test }: Partial<tests.TestInfo>): void {
  visitorKnown(test?.userLogin);
  view().setUserLogin(Boolean(test?.userLogin));
}

/** Decides what the test's visitor may do: go on, sign in first, or go on in the host's own window. */
export function checkSession(userLogin?: boolean): void {
  const host = frameHost();
  view().setUserLogin(Boolean(userLogin));
  if (userLogin) {
    course.userSignedIn = true;
    if (host.setParentURL && !course.isInPracticeWidget) continueInHost(host.setParentURL.bind(host));
    else walkThenStart();
  } else if (gup("type") === "quiz" || view().getTestType() === "quiz") {
    view().render.loginError();
    if (host.showSigninDialog) host.showSigninDialog({ hashUrl: location.href });
    else signInHere();
  } else if (host.setParentURL) continueInHost(host.setParentURL.bind(host));
  else walkThenStart();
}

function continueInHost(open: (address: string) => void): void {
  disableNetworkModal();
  view().setBrowserRefresh(false);
  open(location.href);
}

function signInHere(): void {
  writeCookie("assessmentFrameUrlConfig", location.href);
  globalThis.signin?.alertToSignin(location.href);
  setTimeout(() => resize({ modal: true }), 500);
}

/** A learner's first adaptive practice begins with the walkthrough. */
function walkThenStart(): void {
  const walkthrough = globalThis.adaptiveWalkthrough;
  if (!walkthrough || !isAdaptive() || gup("isSC") || gup("embed")) {
    view().startTest();
    return;
  }
  walkthrough.init({
    container: document.getElementById("walkthrough"),
    isUserSignedin: course.userSignedIn,
    success() {
      page.leave("container");
      view().startTest();
    },
    exit: () => view().loadUrl(),
  });
}

export function getUserInfo(settings: Partial<Parameters<typeof member.getMyInfo>[0]> = {}): void {
  member.getMyInfo({
    fresh: settings.fresh || false,
    success(info) {
      memberKnown(info.member ?? null);
      keepOwner();
      settings.success?.(info);
    },
    error: () => settings.error?.(),
  });
}

import { callLate, loadLate } from "../platform/late-code";
import { type AttemptController, ae } from "../runtime/ae";
import { type EventOperations, Events } from "../runtime/events";
import { log } from "../runtime/log";
import { bindNetworkEvent } from "../runtime/requests/network";
import { adaptiveApp } from "./adaptive/layer";
import * as analytics from "./analytics";
import { submitResponse } from "./answers/hand-in";
import { getProperties, recordAnswerInTestScore } from "./answers/results";
import * as answers from "./answers/sending";
import * as singleAnswers from "./answers/single";
import * as conceptVideos from "./concept-videos";
import { isAdaptive } from "./course";
import { initEncMessage } from "./encouragement/load";
import type { ErrorReport } from "./error-report";
import { eventOperations } from "./events";
import * as opening from "./opening/opening";
import * as signIn from "./opening/sign-in";
import * as start from "./opening/start";
import { type AttemptPage, showOn } from "./page";
import * as next from "./questions/next";
import * as questions from "./questions/showing";
import * as singleQuestions from "./questions/single";
import * as record from "./record";
import { guardAnswers, submitTest } from "./submission/submission";
import { adaptiveWalkthrough } from "./walkthrough";
import { initPracticeWidget } from "./widget/first-question";
import * as widgetRules from "./widget/rules";

/** These come with the dialogs that offer them, behind the first question. */
type Provider = typeof import("./opening/provider");
type Restart = typeof import("./opening/restart");

const { ATTEMPT_STATUS_CODES, testData, ...recordOperations } = record;
const { usedHelp, ...analyticsOperations } = analytics;
const { hasWidgetQuestion, ...widgetOperations } = widgetRules;
const { nextSequence, answeredCount, ...orderOperations } = next;
const { openTest, ...openingOperations } = opening;

const operations = {
  ...openingOperations,
  getTestInfo: openTest,
  ...start,
  ...questions,
  ...orderOperations,
  ...answers,
  submitResponse,
  ...singleAnswers,
  recordAnswerInTestScore,
  getProperties,
  ...singleQuestions,
  ...widgetOperations,
  ...recordOperations,
  ...analyticsOperations,
  ...conceptVideos,
  ...signIn,
  signin_click(...given: Parameters<Provider["signin_click"]>): false {
    loadLate(() => import("./opening/provider")).then((provider) => provider.signin_click(...given), log);
    return false;
  },
  signInWithProvider: callLate(() => import("./opening/provider"), "signInWithProvider"),
  resumePractice: callLate(() => import("./opening/restart"), "resumePractice"),
  restartPractice(settings: Parameters<Restart["restartPractice"]>[0] = {}): void {
    loadLate(() => import("./opening/restart")).then(
      (restart) => restart.restartPractice(settings),
      () => settings.error?.(),
    );
  },
  reportError(report: ErrorReport): void {
    loadLate(() => import("./error-report")).then(
      (reports) => reports.reportError(report),
      () => report.error?.({}),
    );
  },
  initEncMessage,
  initPracticeWidget,
  submitTest,
};

/**
 * The course of an attempt, a folder for each step:
 * - `opening/` gets the test, asks its visitor to sign in where that must be, and starts the attempt.
 * - `questions/` asks for a question, shows it, and decides which one is next.
 * - `answers/` sends an answer, records it, and takes its result.
 * - `submission/` hands the attempt in once the service has every answer; `gate.ts` decides when.
 * - `kept/` holds on the device what the service has not confirmed, for as long as that takes.
 *
 * `record/` is what others see of the attempt, and alone writes it: each of its functions says what has happened.
 * `course.ts` is what the attempt keeps to itself. Of the screen it asks what stands in `view.ts` by name, and what
 * in `page.ts` of functions that it is handed. `adaptive/`, `walkthrough/`, `widget/`, `encouragement/` and
 * `lab-host/` add to it.
 */

/** Publishes the attempt as `ae.controllers.tv`, and what adaptive practice adds. */
export function publishAttempt(page: AttemptPage): void {
  showOn(page);
  guardAnswers();
  globalThis.adaptiveApp = isAdaptive() ? adaptiveApp : undefined;
  globalThis.adaptiveWalkthrough = adaptiveWalkthrough;
  Object.assign(globalThis, { Events });
  ae.controllers.tv = { ...operations, ...eventOperations } as AttemptController;
}

/** Starts the page's attempt; the player's view and its markup must be there. */
export function startAttempt(): void {
  if (!assessment_configs.isApp()) {
    opening.init();
    return;
  }
  bindNetworkEvent();
  setTimeout(opening.init, 100);
}

type Operations = typeof operations;
declare module "../runtime/ae" {
  interface AttemptController extends Operations, EventOperations {}
}

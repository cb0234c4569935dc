import { type AttemptController, ae } from "../runtime/ae";
import type { EventOperations } from "../runtime/events";
import { bindNetworkEvent } from "../runtime/requests/network";
import { adaptiveApp } from "./adaptive/layer";
import * as analytics from "./analytics";
import * as answers from "./answers";
import { events } from "./carrier";
import * as conceptVideos from "./concept-videos";
import { isAdaptive } from "./course";
import { initEncMessage } from "./encourage";
import { reportError } from "./error-report";
import { nextQuestion, submitResponse } from "./hand-in";
import * as opening from "./opening";
import * as questions from "./questions";
import * as record from "./record";
import * as restart from "./restart";
import { getProperties, recordAnswerInTestScore } from "./results";
import * as signIn from "./sign-in";
import * as singleAnswers from "./single-answers";
import * as singleQuestions from "./single-questions";
import * as start from "./start";
import { guardAnswers, submitTest } from "./submission";
import { adaptiveWalkthrough } from "./walkthrough";
import { initPracticeWidget } from "./widget";
import * as widgetRules from "./widget-rules";
import "./neighbours";
import "./player-view";

const { ATTEMPT_STATUS_CODES, testData, ...recordOperations } = record;
const { usedHelp, ...analyticsOperations } = analytics;
const { hasWidgetQuestion, ...widgetOperations } = widgetRules;
const { nextSequence, ...questionOperations } = questions;

const operations = {
  ...opening,
  ...start,
  ...restart,
  ...questionOperations,
  nextQuestion,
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
  reportError,
  initEncMessage,
  initPracticeWidget,
  submitTest,
};

/** Publishes the attempt as `ae.controllers.tv`, and what adaptive practice adds. */
export function publishAttempt(): void {
  guardAnswers();
  globalThis.adaptiveApp = isAdaptive() ? adaptiveApp : undefined;
  globalThis.adaptiveWalkthrough = adaptiveWalkthrough;
  ae.controllers.tv = { ...operations, ...events } as AttemptController;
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

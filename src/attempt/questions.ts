import * as client from "../assessment/question-instances";
import type { QuestionInstance, Submission } from "../assessment/records";
import type { Failure } from "../assessment/requests";
import { ae } from "../runtime/ae";
import { ERROR_CODES } from "../runtime/config";
import { clientEvaluation } from "../runtime/requests/switches";
import { course, isAdaptive } from "./course";
import { isExercise } from "./exercise";
import { forgetLost, keepLost, repeatLost } from "./lost-requests";
import { answeredPercent, isLastOpen, nextOpen } from "./navigation";
import { pauseSoon } from "./pause";
import { testData } from "./record";
import { isOn, policyValue } from "./recording";
import { describeQuestion, takeHints } from "./shown-question";
import { gateOfAttempt, isAnswerOwed, isSubmitting, submitTest } from "./submission";
import { followWidgetHeight } from "./widget-frame";
import { hasWidgetQuestion, isWidgetFirstQuestion } from "./widget-rules";

export interface FetchOptions {
  sequence?: number;
  /** A paused practice goes on. */
  resume?: boolean;
  /** Fetches ahead: in adaptive practice the question then waits for Next. */
  loadAutomatically?: boolean;
  testType?: string;
  /** Called once the question is there. */
  closeModal?(): void;
  /** Runs in place of showing the question, when the practice widget only needed it to exist. */
  submitCallback?(): void;
}

let asked = 0;
let newestArrived = 0;
/** The question that the learner waits for, and that a lost request did not bring. */
let missing: FetchOptions | undefined;

/** Asks for the question of a sequence. In adaptive practice the request carries the last answer along. */
export function renderQuestionInTest(options: FetchOptions): void {
  const view = ae.views.tv;
  course.firstQuestion = false;
  course.submittingTest = false;
  missing = undefined;
  forgetLost("question");

  const order = ++asked;
  const submission = submissionOf(options.sequence);
  const carries = isAnswerOwed() && carriedAnswer() !== null;
  const tell = gateOfAttempt();
  let outcome: "question" | "refusal" | undefined;
  let sentAgain = false;
  if (carries) tell("leaves");
  view?.trigger("question.fetchStart");

  const call: client.RenderInTestCall = {
    ...requestFields(options.sequence, submission),
    resumeActivity: options.resume || false,
    success(question) {
      outcome = "question";
      // Whoever asked for two questions in turn gets the later one, whichever comes first.
      if (order < newestArrived || testData.testScoreID !== call.testScoreID) return;
      newestArrived = order;
      useSubmission(submission);
      receiveQuestion(question, options);
      repeatLost();
    },
    error(failure) {
      outcome = "refusal";
      if (testData.testScoreID === call.testScoreID) refuseQuestion(failure);
    },
    complete() {
      // The client has sent a dropped request again, and will report that one too.
      if (!outcome && call.reTry && !sentAgain) {
        sentAgain = true;
        return;
      }
      if (testData.testScoreID !== call.testScoreID) return;
      if (outcome && isWidgetFirstQuestion()) {
        // Asked for before the gate hears of the first, or a submission would slip in between.
        renderQuestionInTest({ sequence: testData.sequence, loadAutomatically: !isExercise() });
      } else view?.trigger("question.fetchComplete");
      if (!outcome) {
        missing = options;
        keepLost("question", () => renderQuestionInTest(options));
        view?.showRetryButton();
      }
      if (carries) tell(outcome ? "arrived" : "lost");
    },
  };
  client.renderQuestionInTest(call);
}

function requestFields(sequence = 1, submission: Submission): client.RenderInTestCall {
  const view = ae.views.tv;
  return {
    testID: testData.testID,
    testScoreID: testData.testScoreID,
    sequence,
    submission,
    fetchEvalData: clientEvaluation() && !submission.object,
    evalResult: carriedAnswer(),
    preview: testData.isPreview,
    "smartphone-ready-only": isPhoneLayout(),
    withSolution: view?.getTestType() === "practice" && view.getPolicyValue([], "enable_solution") === true,
  };
}

export function isPhoneLayout(): boolean {
  return Boolean(ae.views.tv?.isMobileView() && !ae.views.tv.isTabletView());
}

/** The answer that completed a goal was posted, and left behind only that it was right. */
function carriedAnswer() {
  return testData.evalResult?.sequence === undefined ? null : testData.evalResult;
}

/** The attempt's record of a sequence. In adaptive practice each question begins a fresh one. */
function submissionOf(sequence = 1): Submission {
  const attempt = testData.testScoreObj;
  if (isAdaptive() && isOn(policyValue(attempt?.policies, "adaptive"))) return {};
  const stored = attempt?.submissions?.find((submission) => Number(submission.sequence) === Number(sequence));
  return stored ?? { sequence };
}

function useSubmission(submission: Submission): void {
  testData.submission = submission;
  const attempt = testData.testScoreObj;
  if (!attempt || submission.sequence === undefined) return;
  attempt.submissions ??= [];
  if (!attempt.submissions.includes(submission)) attempt.submissions.push(submission);
}

/** Brings the last answer to the service without showing the question that comes back. */
export function deliverAnswer(): void {
  const tell = gateOfAttempt();
  let replied = false;
  tell("leaves");
  client.renderQuestionInTest({
    ...requestFields(testData.sequence + 1, {}),
    success() {
      replied = true;
    },
    error() {
      replied = true;
    },
    complete: () => tell(replied ? "arrived" : "lost"),
  });
}

function receiveQuestion(question: QuestionInstance, options: FetchOptions): void {
  const view = ae.views.tv;
  if (course.isWidgetLastQuestion) {
    course.isWidgetLastQuestion = false;
    options.submitCallback?.();
    return;
  }
  const sequence = options.sequence ?? 1;
  question.sequence = sequence;
  testData.sequence = sequence;
  testData.nextQuestionResponse = question;
  testData.keyQuestion = question.keyQuestion ?? false;

  if (course.showHint && view?.getTestType() !== "quiz") {
    course.showHint = false;
    if (testData.hints.length > 0) view?.hideEncouragement();
  }
  course.releaseEncouragement();
  if (question.irtData && options.testType !== "quiz") view?.showConfidentLevel(question.irtData.theta);
  // The exercise has no feedback to wait behind, and its learner shall not get the same one again.
  const isWorkedOut = isExercise() && hasWidgetQuestion();
  if (!isAdaptive() || options.resume || !(options.loadAutomatically || isWorkedOut)) renderQuestionSuccess();
  options.closeModal?.();
}

function refuseQuestion({ responseHeader, response }: Failure<client.NoQuestion>): void {
  const render = ae.views.tv?.render;
  course.showHint = false;
  course.releaseEncouragement({ dontShowMsg: true });
  switch (responseHeader?.status) {
    case ERROR_CODES.TEST_NOT_AVAILABLE:
      render?.error("This test is no longer available");
      break;
    case ERROR_CODES.PRACTICE_PAUSED:
      pauseSoon();
      break;
    case ERROR_CODES.QUESTION_EXHAUSTED:
      endExhausted(response?.modalitiesAvailablity);
      break;
    default:
      render?.questionError(response?.message);
  }
}

function endExhausted(modalities: unknown): void {
  submitTest({
    success(submitted) {
      const view = ae.views.tv;
      const progress = submitted.testScore?.pointsAndAwards;
      if (!course.userSignedIn) {
        view?.hideHeader();
        view?.openLimitedAttemptsModal();
      } else if (progress) view?.pausePractice(true, progress, modalities, submitted);
      else view?.pausePractice(true);
    },
  });
}

/** Shows the question fetched last: at once, or when the learner of an adaptive practice presses Next. */
export function renderQuestionSuccess(): void {
  if (missing) {
    renderQuestionInTest({ ...missing, loadAutomatically: false });
    return;
  }
  const view = ae.views.tv;
  const question = testData.nextQuestionResponse;
  if (!question || (isAdaptive() && isSubmitting())) return;

  describeQuestion(question);
  testData.evalData = question.evalData ?? null;
  testData.policies = question.policies ?? testData.policies;
  if (course.answered[testData.sequence]) course.attemptNum += 1;
  else {
    course.attemptNum = 1;
    takeHints(course.firstQuestion ? { ...question, hints: [] } : question);
  }
  if (isAdaptive() && question.pointsAndAwards) {
    view?.updateProgressContainerApp(question);
    testData.pointsAndAwards = question.pointsAndAwards;
  }
  question.attemptNum = course.attemptNum;
  testData.videos = [];
  course.answerTaken = false;
  if (course.clockStarts && view) testData.lastTime = view.getTime();
  course.clockStarts = false;
  view?.render.question(question);
  if (course.isInPracticeWidget) followWidgetHeight();
}

/** Goes on to the next question, or to the completion when none is left. */
export function nextQuestion(options: FetchOptions = {}): number | undefined {
  return goTo(nextSequence(), options);
}

export function prevQuestion(): number | undefined {
  return goTo(nextOpen(course.answered, testData.sequence, -1));
}

function goTo(sequence: number | undefined, options: FetchOptions = {}): number | undefined {
  const view = ae.views.tv;
  if (!sequence) {
    view?.render.completion();
    return undefined;
  }
  if (view) testData.lastTime = view.getTime();
  renderQuestionInTest({ sequence, ...options });
  return sequence;
}

/** An adaptive practice has no last question: its goal or its pool ends it. */
export function nextSequence(): number | undefined {
  return isAdaptive() ? testData.sequence + 1 : nextOpen(course.answered, testData.sequence, 1);
}

/** Another try of the question on screen. */
export function renderCurrentQuestion(): void {
  renderQuestionInTest({ sequence: testData.sequence });
}

/** Whether every other question has been answered. */
export function checkIfLastQuestion(): boolean {
  return isLastOpen(course.answered, testData.sequence);
}

/** How much of the attempt is done, in percent. A quiz that was answered through stays so. */
export function getAttemptedPercentage(): number {
  return course.attemptCompleted ? 100 : answeredPercent(course.answered);
}

export const isAnswered = (sequence: number): boolean => course.answered[sequence] ?? false;

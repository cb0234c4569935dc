import * as client from "../assessment/question-instances";
import type { QuestionInstance, Submission } from "../assessment/records";
import { ae } from "../runtime/ae";
import { clientEvaluation } from "../runtime/requests/switches";
import { course, isAdaptive } from "./course";
import { isExercise } from "./exercise";
import { releaseCarried } from "./kept/store";
import { forgetLost, keepLost, repeatLost } from "./lost-requests";
import { answeredPercent, isLastOpen, nextOpen } from "./navigation";
import { testData } from "./record";
import { isFinal, refuseQuestion } from "./refusals";
import { describeQuestion, takeHints } from "./shown-question";
import { keepInRecord, submissionOf } from "./stored-submissions";
import { gateOfAttempt, isAnswerOwed, isSubmitting, keepInAttempt } from "./submission";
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
/** Asks again for the question that the learner waits for, when its request did not bring it. */
let askForMissing: (() => void) | undefined;

/** Asks for the question of a sequence. In adaptive practice the request carries the last answer along. */
export function renderQuestionInTest(options: FetchOptions): void {
  const view = ae.views.tv;
  course.firstQuestion = false;
  course.submittingTest = false;
  askForMissing = undefined;
  forgetLost("question");

  const order = ++asked;
  const submission = submissionOf(options.sequence);
  const answered = testData.submission;
  const carries = isAnswerOwed() && carriedAnswer() !== null;
  const tell = gateOfAttempt();
  /** How the service replied; nothing when the request was lost. */
  let outcome: "question" | "refusal" | "end" | undefined;
  let sentAgain = false;
  const askAgain = () => renderQuestionInTest({ ...options, loadAutomatically: false });
  const isWanted = () => order === asked && testData.testScoreID === call.testScoreID;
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
      testData.submission = submission;
      keepInRecord(submission);
      receiveQuestion(question, options);
      repeatLost();
    },
    error(failure) {
      outcome = isFinal(failure) ? "end" : "refusal";
      // The answer that waited for it is not to be lost with it.
      if (isWanted() && !submitDeferred(options)) refuseQuestion(failure, askAgain);
    },
    complete() {
      if (outcome === "question" || outcome === "end") releaseCarried(call);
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
      const isMissing = !outcome || outcome === "refusal";
      if (isMissing && isWanted() && !isSubmitting()) {
        askForMissing = askAgain;
        if (!outcome) {
          keepLost("question", () => renderQuestionInTest(options));
          view?.showRetryButton();
        }
      }
      if (carries && outcome === "refusal") entrustToAttempt(answered);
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

/** Whether the service has read the answer of a request that it refused is not known. */
function entrustToAttempt(answered: Submission): void {
  keepInRecord(answered);
  keepInAttempt();
}

/** Brings the last answer to the service without showing the question that comes back. */
export function deliverAnswer(): void {
  const tell = gateOfAttempt();
  let replied = false;
  tell("leaves");
  const call: client.RenderInTestCall = {
    ...requestFields(testData.sequence + 1, {}),
    success() {
      replied = true;
      releaseCarried(call);
    },
    error(failure) {
      replied = true;
      if (isFinal(failure)) releaseCarried(call);
      else entrustToAttempt(testData.submission);
    },
    complete: () => tell(replied ? "arrived" : "lost"),
  };
  client.renderQuestionInTest(call);
}

/** Submits the practice widget's answer that waited for this question; false when there is none. */
function submitDeferred({ submitCallback }: FetchOptions): boolean {
  if (!course.isWidgetLastQuestion) return false;
  course.isWidgetLastQuestion = false;
  submitCallback?.();
  return true;
}

function receiveQuestion(question: QuestionInstance, options: FetchOptions): void {
  const view = ae.views.tv;
  if (submitDeferred(options)) return;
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

/** Shows the question fetched last: at once, or when the learner of an adaptive practice presses Next. */
export function renderQuestionSuccess(): void {
  if (askForMissing) {
    askForMissing();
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

import type { QuestionInstance } from "../../assessment/records";
import { isExercise } from "../answers/exercise";
import { course, isAdaptive } from "../course";
import { page } from "../page";
import { testData } from "../record";
import { submissionOpened } from "../record/answer";
import { clockRead, keepInRecord } from "../record/attempt";
import { hintsOffered, progressMade, questionArrived, questionShown } from "../record/question";
import { forgetLost, keepLost, repeatLost } from "../submission/lost-requests";
import { submissionOf } from "../submission/stored-submissions";
import { isSubmitting } from "../submission/submission";
import { view } from "../view";
import { followHeight } from "../widget/in-frame";
import { hasWidgetQuestion, isWidgetFirstQuestion } from "../widget/rules";
import { refuseQuestion, waitsForNext } from "./refusals";
import { requestQuestion } from "./request";

export interface FetchOptions {
  sequence?: number;
  /** A paused practice goes on. */
  resume?: boolean;
  /** Fetches ahead: in adaptive practice the question then waits for Next. */
  loadAutomatically?: boolean;
  testType?: string;
  /** Called once the question is there. */
  closeModal?(): void;
}

/** Numbers of requests: of the last one sent, and of the latest whose question has come. */
let asked = 0;
let arrived = 0;
/** What Next does when the request ahead of it did not bring the question: it asks again, or says what is wrong. */
let inPlaceOfQuestion: (() => void) | undefined;

/** Asks for the question of a sequence, and shows it. */
export function renderQuestionInTest(options: FetchOptions): void {
  course.firstQuestion = false;
  course.submittingTest = false;
  inPlaceOfQuestion = undefined;
  forgetLost("question");

  const order = ++asked;
  const isLatest = () => order === asked;
  const isAhead = isAdaptive() && options.loadAutomatically === true;
  const submission = submissionOf(options.sequence);
  const askAgain = () => renderQuestionInTest({ ...options, loadAutomatically: false });
  view().trigger("question.fetchStart");

  requestQuestion({
    sequence: options.sequence,
    submission,
    resume: options.resume,
    isAhead,
    onQuestion(question) {
      // An earlier request that comes late must not replace the question of a later one.
      if (order < arrived) return;
      arrived = order;
      submissionOpened(submission);
      keepInRecord(submission);
      receiveQuestion(question, options);
      repeatLost();
    },
    onRefusal(failure) {
      // An answer that was to follow this question has to be sent all the same.
      if (!isLatest() || sendWaitingAnswer()) return;
      course.showHint = false;
      course.releaseEncouragement({ dontShowMsg: true });
      const refuse = () => refuseQuestion(failure, askAgain);
      // The learner still reads how the last answer went, so the refusal waits for Next.
      if (isAhead && waitsForNext(failure)) inPlaceOfQuestion = refuse;
      else refuse();
    },
    onEnd(outcome) {
      if (outcome !== "lost" && isWidgetFirstQuestion()) {
        // Sent before the gate hears that the first request has ended, or the attempt could be submitted in between.
        renderQuestionInTest({ sequence: testData.sequence, loadAutomatically: !isExercise() });
      } else view().trigger("question.fetchComplete");
      const isMissing = outcome === "refused" || outcome === "lost";
      if (!isMissing || !isLatest() || isSubmitting()) return;
      inPlaceOfQuestion = askAgain;
      if (outcome === "refused") return;
      keepLost("question", () => renderQuestionInTest(options));
      view().showRetryButton();
    },
  });
}

/**
 * Sends the answer that has waited for this question; false when there was none. The practice widget may ask for a
 * question only for that.
 */
function sendWaitingAnswer(): boolean {
  const send = course.sendWaitingAnswer;
  course.sendWaitingAnswer = undefined;
  send?.();
  return send !== undefined;
}

function receiveQuestion(question: QuestionInstance, options: FetchOptions): void {
  if (sendWaitingAnswer()) return;
  const sequence = options.sequence ?? 1;
  question.sequence = sequence;
  questionArrived(question, sequence);

  if (course.showHint && view().getTestType() !== "quiz") {
    course.showHint = false;
    if (testData.hints.length > 0) page.hideEncouragement();
  }
  course.releaseEncouragement();
  if (question.irtData && options.testType !== "quiz") view().showConfidentLevel(question.irtData.theta);
  // After the widget's first exercise there is no feedback to read, so the next question shows without waiting for Next.
  const isWorkedOut = isExercise() && hasWidgetQuestion();
  if (!isAdaptive() || options.resume || !(options.loadAutomatically || isWorkedOut)) renderQuestionSuccess();
  options.closeModal?.();
}

/** Shows the question fetched last: at once, or when the learner of an adaptive practice presses Next. */
export function renderQuestionSuccess(): void {
  if (inPlaceOfQuestion) {
    inPlaceOfQuestion();
    return;
  }
  const question = testData.nextQuestionResponse;
  if (!question || (isAdaptive() && isSubmitting())) return;

  questionShown(question);
  if (course.answered[testData.sequence]) course.attemptNum += 1;
  else {
    course.attemptNum = 1;
    hintsOffered(course.firstQuestion ? [] : question.hints);
  }
  if (isAdaptive() && question.pointsAndAwards) {
    view().updateProgressContainerApp(question);
    progressMade(question.pointsAndAwards);
  }
  question.attemptNum = course.attemptNum;
  course.answerTaken = false;
  if (course.clockStarts) clockRead(view().getTime());
  course.clockStarts = false;
  view().render.question(question);
  followHeight();
}

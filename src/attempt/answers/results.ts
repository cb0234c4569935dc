import type * as client from "../../assessment/attempts/answers";
import type { AnswerResult } from "../../assessment/records";
import type { Failure } from "../../assessment/requests";
import { ERROR_CODES } from "../../runtime/config";
import { encryptData } from "../../runtime/encoding";
import { isSignedOut } from "../../runtime/requests/envelope";
import { enableCalyra } from "../../runtime/requests/switches";
import { logAdsEvent } from "../analytics";
import { course, isAdaptive } from "../course";
import { events } from "../events";
import { page } from "../page";
import { isOn } from "../policies";
import { noneAnswered } from "../questions/navigation";
import { nextSequence } from "../questions/next";
import { askToSignIn } from "../questions/refusals";
import { renderQuestionInTest } from "../questions/showing";
import { type Encouragement, type ShownAnswer, testData } from "../record";
import { goalReached, recordAnswer } from "../record/answer";
import { clockRead } from "../record/attempt";
import { view } from "../view";
import { asWorkedOut, isExercise } from "./exercise";

/** The service will never take this answer: the learner can give another. */
export function refuseAnswer({ responseHeader, response }: Failure): void {
  const { render } = view();
  course.answerTaken = false;
  page.releaseAnswer();
  if (responseHeader?.status === ERROR_CODES.TEST_NOT_AVAILABLE) {
    render.error("This test is no more available");
  } else render.submitResponseError(response?.message);
}

/** The service has not taken this answer now: `send` gives it the same one again. */
export function deferAnswer({ responseHeader, response }: Failure, send: () => void): void {
  if (isSignedOut(responseHeader?.status)) askToSignIn();
  else view().render.submitResponseError(response?.message, send);
}

/** Records what the device has graded; nothing when the service must do it. */
export function recordAnswerInTestScore(answer: client.GradedAnswer): AnswerResult | undefined {
  const terms = { goal: adaptiveGoal(), showVerdict: enableCalyra() };
  const { result, completes } = recordAnswer(asWorkedOut(answer), terms);
  if (completes) goalReached();
  return result;
}

/** Right answers that end an adaptive attempt; unknown until the service has told its properties. */
function adaptiveGoal(): number | undefined {
  const { properties } = getProperties();
  if (!properties) return undefined;
  return view().isSummerChallenge()
    ? assessment_configs.korvella.goal_per_concept
    : (properties.noOfCorrectAnswersToComplete ?? Number.POSITIVE_INFINITY);
}

export function getProperties(): Partial<(typeof course.asmtProperties)[number]> {
  return course.asmtProperties.find(({ key }) => key === "adaptive") ?? {};
}

export function takeResult(
  given: AnswerResult | undefined,
  testType: string,
  request: client.AnswerRequest,
): void {
  const sequence = Number(request.sequence);
  const result: ShownAnswer = given ?? {};
  const isQuiz = testType === "quiz";
  const isEmpty = Object.keys(result).length === 0;

  if (!course.attemptCompleted) course.answered[sequence] = true;
  logAdsEvent({
    ...answerStatus(result, isQuiz),
    timespent: request.timeSpent,
    sequence,
    practiceType: testType,
  });
  clockRead(view().getTime());
  showStreak(result);
  course.showHint = !result.correct && !isQuiz && testData.questionTypeName !== "discussion";
  announce(result, testType, sequence);
  // The learner has left this question meanwhile, so its result isn't shown any more.
  if (request.questionInstanceID !== testData.questionInstanceId) return;

  const next = () => goOn(testType);
  if (isExercise()) {
    // The exercise has shown its learner already how it went, and they have pressed its NEXT.
    if (isAdaptive()) page.leaveExercise(result.pointsAndAwards, next);
    else next();
  } else if (!isEmpty && testType === "practice" && isOn(testData.immediate_evaluation)) {
    view().render.feedback(result, testData.enable_feedback);
  } else next();
}

/** How the answer went, for the analytics: enciphered while a quiz keeps it from its learner. */
export function answerStatus({ correct, submitStatus }: AnswerResult, isQuiz: boolean) {
  const word = (right: boolean) => (right ? "correct" : "wrong");
  if (correct !== undefined) return { status: word(correct) };
  if (!isQuiz) return { status: "skipped" };
  if (submitStatus === undefined) return { status: "answered" };
  return { status: encryptData(word(submitStatus)), encrypted: ["status", "response"] };
}

function showStreak(result: ShownAnswer): void {
  if (isAdaptive()) {
    const signal: Encouragement = new Promise((resolve) => {
      course.releaseEncouragement = resolve;
    });
    result.showEncourageMsg = signal;
    if (assessment_configs.isApp()) view().updateStreakValue(result);
    else signal.then(() => view().updateStreakValue(result));
  } else view().updateProgressContainer(result.streak);
  // With `submitAnswerWhileRender`, the request for the next question releases it.
  if (!result.submitAnswerWhileRender) course.releaseEncouragement();
}

export function announce(result: ShownAnswer, practiceType: string, sequence: number): void {
  const { hints, difficultyLevel: level } = testData;
  Object.assign(result, { sequence, practiceType, hints, level });
  events.trigger("submitAnswer", { response: result });
}

/** Without feedback to show, goes on to the next question, or to the end. */
function goOn(testType: string): void {
  const sequence = nextSequence();
  if (sequence && sequence !== testData.sequence) {
    renderQuestionInTest({ sequence, testType });
    return;
  }
  if (sequence) return;
  if (testType === "quiz") {
    course.attemptCompleted = true;
    course.answered = noneAnswered(course.answered.length - 1);
  }
  view().render.completion();
}

/*
 * Takes the learner's answer, has it graded and leads on to feedback, the next question or the
 * end. submitAndCheckResponse guards against a second answer, and submitResponse then picks the
 * guided, preview or ordinary way. The ordinary way builds a request from the attempt's record,
 * and sendAnswer follows it through grading on the device or by the service, loss and repetition.
 * Its result reaches takeResult once, which updates the analytics, streak and listeners before it
 * decides what to show. The ways share testData and course, so the order of their changes matters.
 */
import * as client from "../assessment/answers";
import type { AnswerResult, EvalResponse } from "../assessment/records";
import type { Failure } from "../assessment/requests";
import { gup } from "../runtime/address/addresses";
import { ae } from "../runtime/ae";
import { ERROR_CODES } from "../runtime/config";
import { base64encode, encryptData } from "../runtime/encoding";
import { enableCalyra, processOffline } from "../runtime/requests/switches";
import { events } from "./carrier";
import { course, isAdaptive } from "./course";
import { asWorkedOut, isExercise } from "./exercise";
import { keepLost } from "./lost-requests";
import { noneAnswered } from "./navigation";
import { deliverAnswer, nextSequence, renderQuestionInTest } from "./questions";
import { type Encouragement, type ShownAnswer, testData } from "./record";
import { answerToCarry, isOn, recordAnswer } from "./recording";
import { gateOfAttempt, keepInAttempt, submitTest } from "./submission";
import { isGoalSubmit } from "./widget-rules";

/** An answer as the player hands it over. */
export interface GivenAnswer {
  /** The player's kind of test, such as "practice" or "quiz". */
  testType: string;
  data: {
    /** JSON text of a list. */
    userInput: string;
    /**
     * Stands in for the record's own id when that is empty; guided and previewed questions use
     * this one directly.
     */
    questionInstanceID?: string;
  };
}

/** Takes an answer, unless the question on screen has got one already. */
export function submitAndCheckResponse(answer: GivenAnswer): void {
  if (course.answerTaken) return;
  // A preview records nothing, and may be answered again and again.
  course.answerTaken = !ae.views.tv?.isPreviewQuestion();
  if (isGoalSubmit()) course.isWidgetLastQuestion = true;
  // Here the answer isn't sent at once: it is handed to the rendering of the following sequence as
  // submitCallback.
  if (course.isWidgetLastQuestion) {
    testData.sequence += 1;
    renderQuestionInTest({ sequence: testData.sequence, submitCallback: () => submitResponse(answer) });
  } else submitResponse(answer);
}

/**
 * Returns false when the answer took the guided or preview way, and undefined when it took the
 * ordinary one. Guided practice is tested first, so it wins where both apply.
 */
export function submitResponse(answer: GivenAnswer): false | undefined {
  const view = ae.views.tv;
  if (view?.isGuidedPractice()) {
    submitResponseForGuidedPractice(answer);
    return false;
  }
  if (view?.isPreviewQuestion()) {
    submitResponseForPreviewQuestion(answer);
    return false;
  }
  // The verdict on the previous answer must not go along with this one.
  testData.evalResult = null;
  course.answerTaken ||= isExercise();
  sendAnswer(requestFor(answer), answer);
}

/**
 * Completes testData.submission in place, so the record and the request share one object. Level
 * and points are overwritten each time, while sequence and ids are filled in only where they are
 * still empty.
 */
function requestFor({ testType, data }: GivenAnswer): client.AnswerRequest {
  const { submission, sequence, questionID, testScoreObj, evalData } = testData;
  const questionInstanceID = testData.questionInstanceId || data.questionInstanceID;
  submission.level = testData.difficultyLevel;
  submission.pointsAndAwards = testData.pointsAndAwards;
  submission.sequence ||= sequence;
  submission.questionInstanceID ||= questionInstanceID;
  submission.questionID ||= questionID;

  // Both parameters are needed: "?spaced=TRUE&spFor=x" sends spFor "x", but without spaced=true,
  // or with an empty spFor, the field is left out.
  const spFor = gup("spaced").toLowerCase() === "true" && gup("spFor");
  return {
    sequence,
    practiceType: testType,
    questionInstanceID,
    userInputEnc: base64encode(data.userInput),
    userInput: data.userInput,
    timeSpent: timeSpent(testType),
    testScoreID: testData.testScoreID,
    testScoreObj: testScoreObj ?? undefined,
    submission,
    policies: testData.policies,
    answerSynonyms: course.answerSynonyms,
    ...(evalData && { evalData }),
    ...(testData.questionTypeName === "select-all-that-apply" && { withAnswer: true }),
    ...(spFor && { spFor }),
  };
}

function timeSpent(testType: string): number {
  const view = ae.views.tv;
  if (!view) return 0;
  // A quiz's clock runs down: from a lastTime of 300 to a current 280, 20 were spent. Other tests
  // have the view measure the time itself.
  return testType === "quiz" ? testData.lastTime - view.getTime() : view.getAdaptiveQuestionTimeSpent();
}

/** Sends one answer until the service has it. Its result counts once, whoever graded it, however often it is sent. */
function sendAnswer(request: client.AnswerRequest, answer: GivenAnswer): void {
  const tell = gateOfAttempt();
  const { sequence, testScoreObj } = request;
  // These flags outlive a single sending. settled lets only the first result through, gradedHere
  // remembers that the device graded, and lost marks the current sending as failed until complete
  // has dealt with it.
  let gradedHere = false;
  let settled = false;
  let lost = false;
  let returned = false;

  const call: client.SubmitAnswerCall = {
    data: request,
    success(result) {
      if (settled) return;
      settled = true;
      // Only the device grades before the call returns.
      gradedHere = !returned;
      // Such an answer travels with the request for the next question, so it is put into
      // evalResult and deliverAnswer is handed to the gate.
      if (gradedHere && result.submitAnswerWhileRender) {
        testData.evalResult = answerToCarry(testData.submission);
        tell("held", deliverAnswer);
      } else if (gradedHere && processOffline()) {
        keepInAttempt();
        tell("recorded");
      }
      takeResult(result, answer.testType, request);
    },
    // A refusal settles the call as well, so a later success is ignored, and it frees the question
    // for another answer.
    error(failure) {
      settled = true;
      course.answerTaken = false;
      refuseAnswer(failure);
    },
    networkIssue() {
      lost = true;
    },
    // Acts on what networkIssue noted before it. The flag is cleared so that a repeated sending is
    // judged by its own outcome.
    complete() {
      if (!lost) {
        tell(gradedHere ? "recorded" : "arrived");
        return;
      }
      lost = false;
      const repeat = () => {
        tell("leaves");
        // Taken out when it was posted; the service's reply brings its streak up to date.
        if (!gradedHere) request.testScoreObj = testScoreObj;
        client.submitAnswer(call);
      };
      // The name holds the sequence, such as "answer 4", so several answers graded on the device
      // can wait side by side. One that the service must grade is kept simply as "answer", and the
      // learner gets a retry button.
      if (gradedHere) {
        // The learner goes on: the attempt carries the answer too.
        keepLost(`answer ${Number(sequence)}`, repeat);
        tell("recorded");
      } else {
        keepLost("answer", repeat);
        tell("lost", repeat);
        ae.views.tv?.showRetryButton();
      }
    },
  };
  tell("leaves");
  client.submitAnswer(call);
  // Must follow the call: a success that runs inside submitAnswer still finds false here, and that
  // is how grading on the device is recognised.
  returned = true;
}

function refuseAnswer({ responseHeader, response }: Failure): void {
  const render = ae.views.tv?.render;
  // The learner can give it again.
  ae.views.tv?.releaseAnswer();
  if (responseHeader?.status === ERROR_CODES.TEST_NOT_AVAILABLE) {
    render?.error("This test is no more available");
  } else render?.submitResponseError(response?.message);
}

/** Records what the device has graded; nothing when the service must do it. */
export function recordAnswerInTestScore(answer: client.GradedAnswer): AnswerResult | undefined {
  const terms = { goal: adaptiveGoal(), showVerdict: enableCalyra() };
  const { result, completes } = recordAnswer(asWorkedOut(answer), terms);
  // evalResult may be null at this point; spreading null adds nothing, so the result is then just
  // { correct: true }.
  if (completes) testData.evalResult = { ...testData.evalResult, correct: true };
  return result;
}

/** Right answers that end an adaptive attempt; unknown until the service has told its properties. */
function adaptiveGoal(): number | undefined {
  const { properties } = getProperties();
  // Undefined means that the goal is not known yet. Known properties without a number give
  // infinity instead, a goal that no count of right answers reaches.
  if (!properties) return undefined;
  return ae.views.tv?.isSummerChallenge()
    ? assessment_configs.korvella.goal_per_concept
    : (properties.noOfCorrectAnswersToComplete ?? Number.POSITIVE_INFINITY);
}

/**
 * An empty object stands for a missing "adaptive" entry, so callers can destructure the result
 * without a check.
 */
export function getProperties(): Partial<(typeof course.asmtProperties)[number]> {
  return course.asmtProperties.find(({ key }) => key === "adaptive") ?? {};
}

function takeResult(given: AnswerResult | undefined, testType: string, request: client.AnswerRequest): void {
  const view = ae.views.tv;
  const sequence = Number(request.sequence);
  const result: ShownAnswer = given ?? {};
  const isQuiz = testType === "quiz";
  const isEmpty = Object.keys(result).length === 0;

  // Indexed by sequence. Once the attempt is completed the list has been reset, and a late result
  // must not mark it again.
  if (!course.attemptCompleted) course.answered[sequence] = true;
  ae.controllers.tv?.logAdsEvent?.({
    ...answerStatus(result, isQuiz),
    timespent: request.timeSpent,
    sequence,
    practiceType: testType,
  });
  // The next quiz question is timed from here; this answer's own time was already fixed in its
  // request.
  if (view) testData.lastTime = view.getTime();
  showStreak(result);
  // A result without a verdict counts as not correct, so a skipped practice question offers the
  // hint too.
  course.showHint = !result.correct && !isQuiz && testData.questionTypeName !== "discussion";
  // Comes before the check below, so listeners hear of each result, even when another question is
  // on screen by now.
  announce(result, testType, sequence);
  // Of a question that its learner has left meanwhile, nothing more is to be shown.
  if (request.questionInstanceID !== testData.questionInstanceId) return;

  if (isExercise()) {
    // Its learner has seen already how it went.
    if (view?.checkPracticeCompletion(result.pointsAndAwards)) submitTest();
    else goOn(testType);
  } else if (!isEmpty && testType === "practice" && isOn(testData.immediate_evaluation)) {
    // Feedback needs a practice, immediate evaluation and a result with content; if one of them is
    // missing, the attempt simply goes on.
    view?.render.feedback(result, testData.enable_feedback);
  } else goOn(testType);
}

/** How the answer went, for the analytics: enciphered while a quiz keeps it from its learner. */
function answerStatus({ correct, submitStatus }: AnswerResult, isQuiz: boolean) {
  const word = (right: boolean) => (right ? "correct" : "wrong");
  // A known verdict is sent in plain words. Without one, a practice answer is "skipped" and a quiz
  // answer "answered", unless submitStatus tells how it went: true then becomes "correct",
  // enciphered.
  if (correct !== undefined) return { status: word(correct) };
  if (!isQuiz) return { status: "skipped" };
  if (submitStatus === undefined) return { status: "answered" };
  return { status: encryptData(word(submitStatus)), encrypted: ["status", "response"] };
}

function showStreak(result: ShownAnswer): void {
  const view = ae.views.tv;
  if (isAdaptive()) {
    // The promise runs its function at once, so releaseEncouragement already belongs to this
    // result when it is called below. In the app the streak changes immediately; elsewhere it
    // waits for the release.
    const signal: Encouragement = new Promise((resolve) => {
      course.releaseEncouragement = resolve;
    });
    result.showEncourageMsg = signal;
    if (assessment_configs.isApp()) view?.updateStreakValue(result);
    else signal.then(() => view?.updateStreakValue(result));
  } else view?.updateProgressContainer(result.streak);
  // Otherwise the request that takes the answer along releases it.
  if (!result.submitAnswerWhileRender) course.releaseEncouragement();
}

function announce(result: ShownAnswer, practiceType: string, sequence: number): void {
  // Changes the result itself, so the feedback shown afterwards finds the sequence, practice type
  // and hints on it too.
  Object.assign(result, { sequence, practiceType, hints: testData.hints });
  events.trigger("submitAnswer", { response: result });
}

/** Without feedback the next question follows, or the end. */
function goOn(testType: string): void {
  // Three outcomes: another sequence is rendered, the current one again means staying put, and
  // none at all ends the attempt.
  const sequence = nextSequence();
  if (sequence && sequence !== testData.sequence) {
    renderQuestionInTest({ sequence, testType });
    return;
  }
  if (sequence) return;
  if (testType === "quiz") {
    course.attemptCompleted = true;
    // The list is indexed by sequence, so a length of 11 stands for questions up to 10, and 10 is
    // passed on.
    course.answered = noneAnswered(course.answered.length - 1);
  }
  ae.views.tv?.render.completion();
}

/** The service grades and records the answers of a guided practice. */
export function submitResponseForGuidedPractice({ testType, data }: GivenAnswer): void {
  const view = ae.views.tv;
  const practiceType = "guided practice";
  const { sequence, lastTime, testScoreID } = testData;
  const now = view?.getTime() ?? lastTime;
  // Positive either way: a quiz going from 300 to 280 gives 20, and a practice going from 50 to 80
  // gives 30.
  const timeSpent = testType === "quiz" ? lastTime - now : now - lastTime;
  testData.evalResult = null;

  let lost = false;
  const call: client.SubmitAnswerCall = {
    data: {
      sequence,
      practiceType,
      questionInstanceID: data.questionInstanceID,
      userInputEnc: base64encode(data.userInput),
      userInput: data.userInput,
      timeSpent,
      testScoreID,
    },
    success(given) {
      const result: ShownAnswer = given ?? {};
      const isEmpty = Object.keys(result).length === 0;
      // Only correct is passed in, so a quiz result without it is logged as "answered" and never
      // takes the enciphered form.
      const { status } = answerStatus({ correct: result.correct }, testType === "quiz");
      ae.controllers.tv?.logAdsEvent?.({ status, timespent: timeSpent, sequence, practiceType });
      announce(result, practiceType, sequence);
      if (!isEmpty && testType === "practice") view?.render.feedback(result);
    },
    error(failure) {
      course.answerTaken = false;
      refuseAnswer(failure);
    },
    networkIssue() {
      lost = true;
    },
    complete() {
      if (!lost) return;
      lost = false;
      // The same call object is sent again, with its time and sequence as they were at the first
      // try; lost was cleared just before, so another failure is kept again.
      keepLost("answer", () => client.submitAnswer(call));
      view?.showRetryButton();
    },
  };
  client.submitAnswer(call);
}

/** Grades the answer to a previewed question; nothing is recorded. */
export function submitResponseForPreviewQuestion({ data }: GivenAnswer): void {
  const { evalData, policies } = testData;
  // Optional fields are left out altogether when the record has nothing for them, rather than sent
  // empty.
  client.evaluateAnswer({
    data: {
      qIID: data.questionInstanceID,
      userInputEnc: base64encode(data.userInput),
      userInput: data.userInput,
      preview: true,
      ...(evalData && { evalData }),
      ...(policies && { policies }),
      ...(course.answerSynonyms.length > 0 && { answerSynonyms: course.answerSynonyms }),
    },
    success(verdict: EvalResponse) {
      // An empty or missing verdict shows no feedback at all.
      if (Object.keys(verdict ?? {}).length > 0) ae.views.tv?.render.feedback(verdict, true);
    },
    error: ({ message }) => ae.views.tv?.render.submitResponseError(message),
  });
}

import * as client from "../../assessment/attempts/answers";
import { type Failure, isRefusedForGood } from "../../assessment/requests";
import { gup } from "../../runtime/address/addresses";
import { base64encode } from "../../runtime/encoding";
import { processOffline } from "../../runtime/requests/switches";
import { course } from "../course";
import { sendAhead } from "../kept/opening";
import { keepAnswer, releaseAnswer } from "../kept/store";
import { deliverAnswer } from "../questions/request";
import { renderQuestionInTest } from "../questions/showing";
import { type GivenAnswer, testData } from "../record";
import { answerGiven, answerHeld, nameSubmission } from "../record/answer";
import { keepLost, repeatLost } from "../submission/lost-requests";
import { gateOfAttempt, keepInAttempt, keepQuiz } from "../submission/submission";
import { view } from "../view";
import { countWidgetQuestion, isGoalSubmit } from "../widget/rules";
import { isExercise } from "./exercise";
import { deferAnswer, recordAnswerInTestScore, refuseAnswer, takeResult } from "./results";
import { submitResponseForGuidedPractice, submitResponseForPreviewQuestion } from "./single";

/** Takes an answer, unless the question on screen has got one already. */
export function submitAndCheckResponse(answer: GivenAnswer): void {
  if (course.answerTaken) return;
  // A preview records nothing, and may be answered again and again.
  course.answerTaken = !view().isPreviewQuestion();
  if (!course.isWidgetLastQuestion && !isGoalSubmit()) {
    submitResponse(answer);
    return;
  }
  course.isWidgetLastQuestion = false;
  course.sendWaitingAnswer = () => submitResponse(answer);
  countWidgetQuestion();
  renderQuestionInTest({ sequence: testData.sequence });
}

export function submitResponse(answer: GivenAnswer): false | undefined {
  if (view().isGuidedPractice()) {
    submitResponseForGuidedPractice(answer);
    return false;
  }
  if (view().isPreviewQuestion()) {
    submitResponseForPreviewQuestion(answer);
    return false;
  }
  answerGiven();
  course.answerTaken ||= isExercise();
  sendAnswer(requestFor(answer), answer);
}

function requestFor({ testType, data }: GivenAnswer): client.AnswerRequest {
  const { sequence, testScoreObj, evalData } = testData;
  const questionInstanceID = testData.questionInstanceId || data.questionInstanceID;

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
    submission: nameSubmission(questionInstanceID),
    policies: testData.policies,
    answerSynonyms: course.answerSynonyms,
    ...(evalData && { evalData }),
    ...(testData.questionTypeName === "select-all-that-apply" && { withAnswer: true }),
    ...(spFor && { spFor }),
  };
}

function timeSpent(testType: string): number {
  return testType === "quiz" ? testData.lastTime - view().getTime() : view().getAdaptiveQuestionTimeSpent();
}

/** Sends one answer until the service has it. Its result counts once, whoever graded it, however often it is sent. */
function sendAnswer(request: client.AnswerRequest, answer: GivenAnswer): void {
  const tell = gateOfAttempt();
  const { sequence, testScoreObj } = request;
  /** Who has given the result; a refusal by the service is one too. */
  let judge: "device" | "service" | undefined;
  /** What became of the last request. */
  let arrival: "taken" | "refused" | "failed" | "lost" = "taken";
  let trouble: Failure = {};
  let isOnItsWay = false;

  const call: client.SubmitAnswerCall = {
    data: request,
    record: recordAnswerInTestScore,
    success(result) {
      if (judge) return;
      // An answer before the call has returned comes from the device, any later one from the service.
      judge = isOnItsWay ? "service" : "device";
      if (judge === "device" && result.submitAnswerWhileRender) {
        answerHeld();
        tell("held", deliverAnswer);
      } else if (judge === "device" && processOffline()) {
        keepInAttempt();
        tell("recorded");
        // A quiz without a clock runs as a practice, and shows each verdict: no other device may ask that question again.
        if (testData.testType === "quiz" && answer.testType !== "quiz") sendAhead(request);
      }
      keepQuiz();
      takeResult(result, answer.testType, request);
    },
    error(failure) {
      if (judge === "device") call.refused?.();
      if (judge) return;
      if (isRefusedForGood(failure.responseHeader?.status)) {
        judge = "service";
        refuseAnswer(failure);
      } else {
        // The service may have recorded the answer all the same, so the learner can't give another.
        arrival = "failed";
        trouble = failure;
      }
    },
    // The attempt takes the answer along when it is submitted.
    refused() {
      arrival = "refused";
      keepInAttempt();
    },
    networkIssue() {
      arrival = "lost";
    },
    complete() {
      if (arrival === "lost" || arrival === "failed") {
        repeatLater(arrival);
        arrival = "taken";
        return;
      }
      if (arrival === "taken") releaseAnswer(request);
      tell(judge === "device" ? "recorded" : "arrived");
    },
  };

  function repeatLater(cause: "lost" | "failed"): void {
    if (judge === "device") {
      // The learner has the verdict and goes on. The retry slot sends the answer, and so does the attempt.
      keepLost(`answer ${Number(sequence)}`, send);
      tell("recorded");
    } else {
      keepLost("answer", send);
      tell("lost", send);
      if (cause === "lost") view().showRetryButton();
      else deferAnswer(trouble, repeatLost);
    }
  }

  function send(): void {
    tell("leaves");
    // The client takes this field out of the record. The service's reply needs it, to bring the streak up to date.
    if (judge !== "device") request.testScoreObj = testScoreObj;
    client.submitAnswer(call);
    isOnItsWay = true;
  }

  keepAnswer(request);
  send();
}

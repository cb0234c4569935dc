/*
 * Sends the answers of a guided practice and of a previewed question through the client, and shows
 * the verdict that comes back. A guided answer is put in the store before it leaves. The flags
 * lost and isFailed then tell `complete` what became of the last request: whether to release the
 * answer, leave it kept, or offer a retry. A previewed answer is neither kept nor repeated.
 */
import * as client from "../../assessment/attempts/answers";
import type { EvalResponse } from "../../assessment/records";
import { isRefusedForGood } from "../../assessment/requests";
import { base64encode } from "../../runtime/encoding";
import { logAdsEvent } from "../analytics";
import { course } from "../course";
import { keepAnswer, releaseAnswer } from "../kept/store";
import { type GivenAnswer, type ShownAnswer, testData } from "../record";
import { answerGiven } from "../record/answer";
import { keepLost } from "../submission/lost-requests";
import { view } from "../view";
import { announce, answerStatus, deferAnswer, refuseAnswer } from "./results";

/** The service grades and records the answers of a guided practice. */
export function submitResponseForGuidedPractice({ testType, data }: GivenAnswer): void {
  const practiceType = "guided practice";
  const { sequence, lastTime, testScoreID } = testData;
  const now = view().getTime();
  // A quiz's clock runs down and the other one up, so the difference is turned round: 480 to 465
  // in a quiz and 10 to 25 elsewhere both give 15.
  const timeSpent = testType === "quiz" ? lastTime - now : now - lastTime;
  answerGiven();

  let lost = false;
  let isFailed = false;
  const send = () => client.submitAnswer(call);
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
      // As submitStatus isn't passed on, an answer without a verdict is logged as "answered" in a
      // quiz and as "skipped" elsewhere.
      const { status } = answerStatus({ correct: result.correct }, testType === "quiz");
      logAdsEvent({ status, timespent: timeSpent, sequence, practiceType });
      announce(result, practiceType, sequence);
      if (!isEmpty && testType === "practice") view().render.feedback(result);
    },
    error(failure) {
      if (isRefusedForGood(failure.responseHeader?.status)) refuseAnswer(failure);
      else {
        isFailed = true;
        deferAnswer(failure, send);
      }
    },
    networkIssue() {
      lost = true;
    },
    complete() {
      if (!lost) {
        // A refusal for good leaves isFailed unset, so the answer is released as after a success,
        // while a deferred one stays kept. Clearing the flag lets the next `send` be judged
        // afresh.
        if (!isFailed) releaseAnswer(call.data);
        isFailed = false;
        return;
      }
      lost = false;
      keepLost("answer", send);
      view().showRetryButton();
    },
  };
  keepAnswer(call.data);
  send();
}

/** Grades the answer to a previewed question; nothing is recorded. */
export function submitResponseForPreviewQuestion({ data }: GivenAnswer): void {
  const { evalData, policies } = testData;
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
      if (Object.keys(verdict ?? {}).length > 0) view().render.feedback(verdict, true);
    },
    error: ({ message }) => view().render.submitResponseError(message),
  });
}

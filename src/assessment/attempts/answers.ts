import { checkRelativeUrlsInQuestion } from "../../runtime/markup-text";
import type { Envelope } from "../../runtime/requests/envelope";
import { showNetworkError } from "../../runtime/requests/requests";
import { clientEvaluation, processOffline } from "../../runtime/requests/switches";
import { readEvalData } from "../grading/eval-data";
import { evaluate } from "../grading/evaluate";
import { practiceLib } from "../grading/practice-lib";
import type { AnswerResult, AnswerSynonyms, EvalResponse, Policy, Submission, TestScore } from "../records";
import {
  type Call,
  type Failure,
  isNoErrorCode,
  keepForRetry,
  logFailure,
  payloadOrFailureTo,
  payloadTo,
  type RepeatableCall,
  request,
} from "../requests";

/** An answer on its way to be graded. */
export interface AnswerRequest {
  testScoreID?: string;
  sequence?: number | string;
  practiceType?: string;
  questionInstanceID?: string;
  qIID?: string;
  userInputEnc?: string;
  timeSpent?: number;
  policies?: Policy[];
  withAnswer?: boolean;
  preview?: boolean;
  spFor?: string;
  /** The fields from here on are for the device alone, and are taken out before the service gets the answer. */
  evalData?: string;
  userInput?: string;
  submission?: Submission;
  testScoreObj?: TestScore;
  answerSynonyms?: AnswerSynonyms[];
}

/** Takes out of the caller's record what only the device needs. */
export function forService(data: AnswerRequest): AnswerRequest {
  for (const name of ["evalData", "userInput", "submission", "testScoreObj", "answerSynonyms"] as const)
    delete data[name];
  return data;
}

/** Whether the device may grade the answer: its question came with evaluation data. */
function isGradedHere({ evalData }: AnswerRequest): boolean {
  return (processOffline() || clientEvaluation()) && !!evalData;
}

/** Grades an answer without recording it, on the device where it can. */
export function evaluateAnswer(call: Call<EvalResponse> & { data: AnswerRequest }): void {
  const { data } = call;
  const evalData = isGradedHere(data) && readEvalData(data.evalData);
  const verdict = evalData && evaluate({ userData: data, evalData });
  if (verdict) {
    call.success?.(checkRelativeUrlsInQuestion(verdict));
    return;
  }
  request("/assessment/api/evaluate/answer", {
    type: "POST",
    data: forService(data),
    success: payloadTo(call, {
      accepts: isNoErrorCode,
      deliver: (verdict: EvalResponse) => call.success?.(checkRelativeUrlsInQuestion(verdict)),
    }),
  });
}

export interface SubmitAnswerCall extends RepeatableCall, Call<AnswerResult, Failure> {
  data: AnswerRequest;
  /** Records an answer that the device has graded in the live attempt; nothing when the service must grade it. */
  record?(answer: GradedAnswer): AnswerResult | undefined;
  /** Runs after each request; not when the device alone recorded the answer. */
  complete?(): void;
  /** The service has refused an answer whose result the learner has already. */
  refused?(): void;
}

/** Grades and records one answer of an attempt, on the device where it can. */
export function submitAnswer(call: SubmitAnswerCall): void {
  const attempt = call.data.testScoreObj;
  const result = recordHere(call);
  if (!result) {
    postAnswer(call, (graded) => {
      call.success?.(checkRelativeUrlsInQuestion(graded));
      const { streak, topStreak } = graded;
      if (attempt && streak) Object.assign(attempt, { streak, topStreak });
    });
    return;
  }
  call.success?.(checkRelativeUrlsInQuestion(result));
  // The answer travels with the next question's request, or in the app with the whole attempt.
  if (!result.submitAnswerWhileRender && !processOffline()) postAnswer(call);
}

function recordHere({ data, record }: SubmitAnswerCall): AnswerResult | undefined {
  const evalResponse = isGradedHere(data) && practiceLib.evaluatePractice(data);
  if (!evalResponse) return undefined;
  const { submission, testScoreObj } = data;
  return record?.({ userData: data, params: data, evalResponse, submission, testScoreObj });
}

/** Without `deliver` the learner has the answer's result already. */
function postAnswer(call: SubmitAnswerCall, deliver?: (graded: AnswerResult) => void): void {
  const { testScoreID, sequence } = call.data;
  const noteRefusal = (reply?: Envelope) => {
    if (!isNoErrorCode(reply?.responseHeader?.status)) call.refused?.();
  };
  request(`/assessment/api/submit/answer/${testScoreID}/${sequence}`, {
    type: "POST",
    data: forService(call.data),
    success: deliver ? payloadOrFailureTo(call, { accepts: isNoErrorCode, deliver }) : noteRefusal,
    error(failed) {
      logFailure(failed);
      keepForRetry(call, () => postAnswer(call, deliver));
      if (deliver && !call.networkIssue) showNetworkError();
    },
    complete: () => call.complete?.(),
  });
}

/** An answer that the device has graded. */
export interface GradedAnswer {
  userData: AnswerRequest;
  /** The same record as `userData`. */
  params: AnswerRequest;
  evalResponse: EvalResponse;
  submission?: Submission;
  testScoreObj?: TestScore;
}

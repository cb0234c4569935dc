import { PATIENCE } from "../platform/http";
import { ERROR_CODES } from "../runtime/config";
import { type Envelope, isSignedOut } from "../runtime/requests/envelope";
import { checkOfflineNetwork } from "../runtime/requests/requests";
import type { AnswerRequest } from "./answers";
import { isRefusedForGood, request } from "./requests";
import { forgetStoredScores } from "./stored-scores";

// What a page did not get through before it was closed, sent by a later one. No retry control repeats these
// requests, and no screen waits for their payload.

/** How the service took it. */
export type Arrival =
  | "taken"
  /** The service will never take it: nothing is left to send. */
  | "refused"
  /** Something went wrong with it, which another time it may not. */
  | "failed"
  /** Not now, or not from whoever is signed in. */
  | "notNow"
  | "offline";

function arrivalOf(reply: Envelope | null): Arrival {
  const status = reply?.responseHeader?.status;
  if (status === 0) return "taken";
  // What answers in the service's place, such as a hotel's network, sends no status.
  if (status === undefined || isSignedOut(status) || status === ERROR_CODES.PRACTICE_PAUSED) return "notNow";
  return isRefusedForGood(status) ? "refused" : "failed";
}

function post(path: string, data: object): Promise<Arrival> {
  forgetStoredScores();
  return new Promise((resolve) =>
    request(path, {
      type: "POST",
      data,
      timeout: PATIENCE,
      success: (reply) => resolve(arrivalOf(reply)),
      error: (failed, textStatus) => resolve(checkOfflineNetwork(failed, textStatus) ? "offline" : "notNow"),
    }),
  );
}

export const submitAnswerLate = (answer: AnswerRequest): Promise<Arrival> =>
  post(`/assessment/api/submit/answer/${answer.testScoreID}/${answer.sequence}`, answer);

export const submitTestLate = (testScoreID: string, testScoreEnc: string): Promise<Arrival> =>
  post(`/assessment/api/submit/test/${testScoreID}`, { testScoreEnc });

import type { AnswerSynonyms } from "./records";
import { type Call, payloadTo, request } from "./requests";

export interface AssessmentProperties {
  key: string;
  properties?: {
    /** Ends an adaptive attempt; the goal that its learner sees may be another number. */
    noOfCorrectAnswersToComplete?: number;
  };
}

export function getAssessmentProperties(call: Call<{ properties?: AssessmentProperties[] }>): void {
  askQuietly("/assessment/api/get/properties", call);
}

/** All of them: a page size of 0 sets no limit. */
export function getAnswerSynonyms(call: Call<{ answerSynonyms?: AnswerSynonyms[] }>): void {
  askQuietly("/assessment/api/browse/info/answerSynonyms?pageNum=0&pageSize=0", call);
}

/** A practice can do without: a lost request must not lay the page's notice over a question that is there. */
function askQuietly<Payload>(path: string, call: Call<Payload>): void {
  request(path, { success: payloadTo(call), error: () => call.error?.({}) });
}

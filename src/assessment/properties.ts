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

/** All synonyms: a page size of 0 sets no limit. */
export function getAnswerSynonyms(call: Call<{ answerSynonyms?: AnswerSynonyms[] }>): void {
  askQuietly("/assessment/api/browse/info/answerSynonyms?pageNum=0&pageSize=0", call);
}

/** For what a practice can do without: when the request is lost, no notice of the page may cover the question. */
function askQuietly<Payload>(path: string, call: Call<Payload>): void {
  request(path, { success: payloadTo(call), error: () => call.error?.({}) });
}

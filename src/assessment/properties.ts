import type { AnswerSynonyms } from "./records";
import { type Call, get } from "./requests";

export interface AssessmentProperties {
  key: string;
  properties?: {
    /** Ends an adaptive attempt; the goal that its learner sees may be another number. */
    noOfCorrectAnswersToComplete?: number;
  };
}

export function getAssessmentProperties(call: Call<{ properties?: AssessmentProperties[] }>): void {
  get("/assessment/api/get/properties", call);
}

/** All of them: a page size of 0 sets no limit. */
export function getAnswerSynonyms(call: Call<{ answerSynonyms?: AnswerSynonyms[] }>): void {
  get("/assessment/api/browse/info/answerSynonyms?pageNum=0&pageSize=0", call);
}

import type { EvalResponse } from "../records";
import { keepForRetry, type RepeatableCall, request } from "../requests";
import type { AnswerRequest } from "./answers";

/** An answer in one of the short quizzes between practices. */
export interface QuizAnswerCall extends RepeatableCall {
  /** With `submitLastAnswer`, the answer ends its quiz. Every earlier one travels with the next question's request. */
  data: AnswerRequest & { submitLastAnswer?: boolean } & Record<string, unknown>;
  /** Null when the device can't grade the answer. */
  success?(verdict: EvalResponse | null): void;
}

/** Posts the answer that ends a quiz; the service takes it whatever it replies. A lost one waits for its retry. */
export function postLastAnswer(
  call: QuizAnswerCall,
  { taken, repeat }: { taken(): void; repeat(call: QuizAnswerCall): void },
): void {
  const { data } = call;
  for (const name of ["evalData", "submission", "testScoreObj"] as const) delete data[name];
  request(`/assessment/api/submit/answer/${data.testScoreID}/${data.sequence}`, {
    type: "POST",
    data,
    success: taken,
    error: () => keepForRetry(call, repeat),
  });
}

import { PATIENCE } from "../platform/http";
import { fetchReply } from "../runtime/requests/fetch-reply";
import { type RenderInTestCall, renderFields, takeQuestionInstance } from "./question-instances";
import type { QuestionInstance } from "./records";

/** The question of one sequence of a short quiz. The answer to the one before comes along as `evalResult`. */
export async function getQuizQuestion(
  wanted: Pick<RenderInTestCall, "evalResult" | "smartphone-ready-only"> &
    Required<Pick<RenderInTestCall, "testID" | "sequence" | "testScoreID">>,
): Promise<QuestionInstance> {
  const { testID, sequence, testScoreID } = wanted;
  const question = await fetchReply<QuestionInstance>(
    `/assessment/api/render/questionInstance/test/${testID}/${sequence}/${testScoreID}`,
    { type: "POST", data: renderFields({ ...wanted, fetchEvalData: true }), timeout: PATIENCE },
  );
  takeQuestionInstance(question);
  return { ...question, sequence: Number(sequence) };
}

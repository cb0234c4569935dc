// What the short quizzes beside a practice ask the service. `diagnostic.ts` and `memory-boost.ts` ask the same for
// callers who pass callbacks.

import { fetchReply } from "../../runtime/requests/fetch-reply";
import type { QuestionInstance } from "../records";
import {
  type DiagnosticInfo,
  type DiagnosticWanted,
  diagnosticQuestion,
  type ViewedArtifact,
  viewedPath,
} from "./diagnostic";
import { boostPath, offerPath, type Rating, ratingPath } from "./memory-boost";
import type { SpacedPractice } from "./next-practices";
import { type RenderInTestCall, renderFields, takeQuestionInstance } from "./question-instances";
import type { TestInfo } from "./tests";

/** The question of one sequence of a short quiz. The answer to the one before comes along as `evalResult`. */
export async function getQuizQuestion(
  wanted: Pick<RenderInTestCall, "evalResult" | "smartphone-ready-only"> &
    Required<Pick<RenderInTestCall, "testID" | "sequence" | "testScoreID">>,
): Promise<QuestionInstance> {
  const { testID, sequence, testScoreID } = wanted;
  const question = await fetchReply<QuestionInstance>(
    `/assessment/api/render/questionInstance/test/${testID}/${sequence}/${testScoreID}`,
    { type: "POST", data: renderFields({ ...wanted, fetchEvalData: true }) },
  );
  takeQuestionInstance(question);
  return { ...question, sequence: Number(sequence) };
}

export function findDiagnostic(wanted: DiagnosticWanted): Promise<DiagnosticInfo> {
  const [path, settings] = diagnosticQuestion(wanted);
  return fetchReply(path, settings);
}

export const markViewed = (viewing: ViewedArtifact): Promise<unknown> => fetchReply(viewedPath(viewing));

export const findMemoryBoost = (encodedID: string): Promise<{ spacedPractice?: SpacedPractice }> =>
  fetchReply(offerPath(encodedID));

/** The memory boost of a concept as a test, with the time of its next review. */
export const findBoostTest = (encodedID: string): Promise<TestInfo> => fetchReply(boostPath(encodedID));

export const markDifficulty = (rating: Rating): Promise<unknown> =>
  fetchReply(ratingPath(rating), {
    type: "POST",
    data: { difficulty: rating.difficulty },
  });

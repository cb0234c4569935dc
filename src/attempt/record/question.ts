import type { ConceptVideo } from "../../assessment/attempts/question-instances";
import type { PointsAndAwards, QuestionInstance } from "../../assessment/records";
import { type TestData, testData, write } from "./test-data";

/** The question that was asked for has come: it is on screen, or held for Next. */
export const questionArrived = (question: QuestionInstance, sequence: number): void =>
  write({ sequence, nextQuestionResponse: question, keyQuestion: question.keyQuestion ?? false });

/** The question that came with the practice widget's test, before there is an attempt. */
export const widgetQuestionArrived = (
  question: QuestionInstance,
  { sequence, pointsAndAwards }: Pick<TestData, "sequence" | "pointsAndAwards">,
): void =>
  write({
    sequence,
    pointsAndAwards,
    nextQuestionResponse: question,
    evalData: question.evalData ?? null,
  });

/** The question comes on screen. */
export const questionShown = (question: QuestionInstance): void =>
  write({
    ...described(question),
    evalData: question.evalData ?? null,
    policies: question.policies ?? testData.policies,
    videos: [],
  });

/** A question without an attempt of its own: of a guided practice, or previewed. */
export const singleQuestionShown = (
  question: QuestionInstance,
  more: Partial<Pick<TestData, "sequence" | "lastTime" | "policies" | "evalData">>,
): void => write({ ...described(question), hints: untouched(question.hints), ...more });

/** The fields that come from the question itself. */
const described = (question: QuestionInstance) => ({
  questionInstanceId: question._id,
  questionID: question.questionID,
  questionTypeName: question.questionTypeName,
  difficultyLevel: question.tags?.level ?? "",
  solution: question.solution ? { content: question.solution, viewed: false, marked: false } : {},
});

/** A question that is tried again keeps the hints that its learner has seen. */
export const hintsOffered = (hints: string[] = []): void => write({ hints: untouched(hints) });

const untouched = (hints: string[] = []) => hints.map((hint) => ({ hint, reviewed: false, viewed: false }));

export const progressMade = (pointsAndAwards: PointsAndAwards): void => write({ pointsAndAwards });

/** The question is about these concepts. Tells which of them were never named before. */
export function conceptsNamed(encodedIDs: string[]): string[] {
  const { videoHelper } = testData;
  const isNew = (eid: string) => !videoHelper.eidArray.includes(eid);
  const unasked = [...new Set(encodedIDs)].filter(isNew);
  videoHelper.eidArray.push(...unasked);
  videoHelper.currentEids = encodedIDs;
  return unasked;
}

export function videosFound(found: ConceptVideo[]): void {
  const { videos, videoHelper } = testData;
  for (const video of found) {
    if (videoHelper.videoIdArray.includes(video._id)) continue;
    videoHelper.videoIdArray.push(video._id);
    videos.push(video);
  }
}

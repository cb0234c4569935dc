import { ae } from "../../runtime/ae";
import type { Envelope } from "../../runtime/requests/envelope";
import { practiceLib } from "../grading/practice-lib";
import type { RecommendedResource, Test } from "../records";
import { type Call, get, given, type Question, request } from "../requests";
import { postLastAnswer, type QuizAnswerCall } from "./last-answer";
import type { CollectionHandles } from "./tests";

/** What the diagnostic found out about a concept that comes before. */
export interface Prerequisite {
  encodedID: string;
  /** 1 recommends to look at it again. */
  status?: number;
  /** The resources that the learner has opened since. */
  viewedArtifacts?: (string | number)[];
}

/** What the learner's diagnostic found. */
export interface DiagnosticReport {
  _id: string;
  testID?: string;
  testScoreID?: string;
  /** The concept whose practice needed it. */
  encodedID?: string;
  enforceDiagnosis?: boolean;
  prereqs?: Prerequisite[];
  /** Viewed resources of the concept itself. */
  viewedArtifacts?: (string | number)[];
}

/** The diagnostic of a concept, or the report of one that is taken; neither when the concept has none. */
export interface DiagnosticInfo {
  test?: Test & { prereqs?: Prerequisite[] };
  diagnosticReport?: DiagnosticReport;
}

export type DiagnosticWanted = CollectionHandles & { encodedId: string };

export const diagnosticQuestion = (wanted: DiagnosticWanted): Question => [
  `/assessment/api/get/info/test/diagnostic/concept/${wanted.encodedId}`,
  { data: given(wanted, "collectionHandle", "conceptCollectionHandle") },
];

export function getDiagnostic(call: Call<DiagnosticInfo> & DiagnosticWanted): void {
  const [path, { data }] = diagnosticQuestion(call);
  get(path, call, data);
}

export interface ViewedArtifact {
  diagnosticReportId: string;
  artifact: string | number;
  /** The prerequisite that the resource belongs to. */
  encodedId?: string;
  /** The resource belongs to the practice's own concept. */
  isBasePracticeRecommendation?: boolean;
}

export function viewedPath(viewing: ViewedArtifact): string {
  const { diagnosticReportId, artifact, encodedId, isBasePracticeRecommendation } = viewing;
  const viewed = isBasePracticeRecommendation ? artifact : `${encodedId},${artifact}`;
  return `/assessment/api/mark/diagnostic/report/${diagnosticReportId}?viewed=${viewed}`;
}

/** Marks a recommended resource as viewed. */
export const addViewedArtifact = (call: Call<unknown> & ViewedArtifact): void => get(viewedPath(call), call);

/** Grades an answer, and posts the last. Its feedback is there at once, while the post is on its way. */
export function submitDiagnosticAnswer(call: QuizAnswerCall): void {
  const verdict = practiceLib.evaluatePractice(call.data);
  if (call.data.submitLastAnswer) {
    postLastAnswer(call, {
      taken: () => ae.views.diagnosticTest?.submitTest(),
      repeat: submitDiagnosticAnswer,
    });
  }
  call.success?.(verdict);
}

export interface RecommendationsCall {
  data: {
    encodedID: string;
    instanceID?: string;
    modalityTypes?: string;
    pageSize?: number;
    conceptCollectionHandle?: string;
    collectionCreatorID?: string | number;
  };
  /** With it, both collection fields are added to `data`. */
  conceptCollectionHandle?: string;
  collectionCreatorID?: string | number;
  /** Gets the whole envelope whatever its status, and the concept that was asked for. */
  success?(reply: Envelope<{ modalities?: RecommendedResource[] }> & { encodedID: string }): void;
  error?(): void;
}

/** The resources that may help with a concept. */
export function getRecommendations(call: RecommendationsCall): void {
  const { data, conceptCollectionHandle, collectionCreatorID } = call;
  if (conceptCollectionHandle) Object.assign(data, { conceptCollectionHandle, collectionCreatorID });
  request("/vbd/get/recommendations?includeEfficacy=true", {
    data,
    success: (reply) => call.success?.({ ...reply, encodedID: data.encodedID }),
    error: () => call.error?.(),
  });
}

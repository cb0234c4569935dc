import {
  type ConceptCounts,
  getQuestionCount,
  getQuestionCountOfConcepts,
  type QuestionCounts,
} from "../../../assessment/authored/quizzes";
import { type Call, tell } from "../../../assessment/requests";
import {
  type Collection,
  type CollectionDetail,
  getCollectionDetail,
  getPublishedCollections,
  getSubjects,
  type PublishedConcepts,
  type SubjectName,
  searchPublishedConcepts,
} from "../../../content/collections";
import { soonest } from "../../../runtime/requests/seen-reply";

/** Without an argument, `error` says that no reply came. */
type PickerCall<Payload, Wanted = unknown> = Omit<Call<Payload>, "error"> & {
  error?(refusal?: unknown): void;
} & Wanted;

interface InBranch {
  branchHandle: string;
}

let stopLatest = () => {};

function ask<Payload>(reply: Promise<Payload>, { success, error }: PickerCall<Payload>): void {
  let isOver = false;
  const once =
    <Told extends unknown[]>(tellIt: (...told: Told) => void) =>
    (...told: Told) => {
      if (!isOver) tellIt(...told);
      isOver = true;
    };
  const lost = once(() => error?.());
  stopLatest = lost;
  const call = {
    success: once((payload: Payload) => success?.(payload)),
    error: once((refusal: unknown) => error?.(refusal)),
  };
  void tell(reply, call, { lost });
}

/** The picker's requests, for other scripts. */
export const services = {
  getAllSubjects({
    pageNum,
    pageSize,
    ...call
  }: PickerCall<{ subjects?: SubjectName[] }, { pageNum?: number; pageSize?: number }>): void {
    ask(getSubjects({ pageNum, pageSize }), call);
  },
  getBranches: (call: PickerCall<{ collections?: Collection[] }>): void =>
    ask(soonest(getPublishedCollections()), call),
  getDescendents: ({ branchHandle, ...call }: PickerCall<CollectionDetail, InBranch>): void =>
    ask(getCollectionDetail({ handle: branchHandle, creatorID: 3 }), call),
  getQuestionCount: ({ branchHandle, ...call }: PickerCall<QuestionCounts, InBranch>): void =>
    ask(getQuestionCount(branchHandle), call),
  getQuestionCountWithSearch({
    encodedIDs,
    ...call
  }: PickerCall<ConceptCounts, { encodedIDs: readonly string[] }>): void {
    ask(getQuestionCountOfConcepts(encodedIDs), call);
  },
  searchConcepts: ({ query, ...call }: PickerCall<PublishedConcepts, { query: string }>): void =>
    ask(searchPublishedConcepts(query), call),
  /** Also tells the latest caller that nothing will come. */
  abortAllRequests: (): void => stopLatest(),
};

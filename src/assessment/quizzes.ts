import { sendRequest } from "../platform/http";
import type { Envelope } from "../runtime/requests/envelope";
import type { QuestionInstance, Test } from "./records";
import {
  type Call,
  type Failure,
  get,
  payloadOrFailureTo,
  payloadTo,
  post,
  type Refusal,
  request,
} from "./requests";

/** What the quiz builder saves; its `description` is encoded like the fields whose names end in "Enc". */
type QuizData = Record<string, unknown>;
type SavedTest = Call<{ test: Test }, Failure>;

export function createTest(call: SavedTest & { data: QuizData }): void {
  request("/assessment/api/create/test", {
    type: "POST",
    data: call.data,
    success: payloadOrFailureTo(call),
  });
}

export function updateTest(call: SavedTest & { testId: string; data: QuizData }): void {
  request(`/assessment/api/update/test/${call.testId}`, {
    type: "POST",
    data: call.data,
    success: payloadOrFailureTo(call),
  });
}

export function copyTest(
  call: Call<{ test: Test }> & {
    testId: string;
    data: { title: string; handle: string; impersonateMemberID?: string | number };
  },
): void {
  post(`/assessment/api/copy/test/${call.testId}`, call, call.data);
}

export function deleteTest(call: Call<unknown> & { testId: string }): void {
  post(`/assessment/api/delete/test/${call.testId}`, call);
}

/** Order and page of a list. */
interface Page {
  /** A field, a comma and "asc" or "desc". */
  sort?: string;
  pageNum?: number;
  pageSize?: number;
}

function pageQuery({ sort, pageNum, pageSize }: Page, usualOrder: string): string {
  return `sort=${encodeURIComponent(sort || usualOrder)}&pageNum=${pageNum || 1}&pageSize=${pageSize || 12}`;
}

/** The member's own tests. */
export function getMyTest(call: Page & Call<{ total: number; tests?: Test[] }>): void {
  get(`/assessment/api/browse/info/tests?ownedByMe=true&${pageQuery(call, "updated,desc")}`, call);
}

/** Tests that everybody may take. */
export function getTests(call: Page & Call<{ total: number; tests?: Test[] }>): void {
  get(`/assessment/api/browse/info/tests?pageNum=${call.pageNum || 1}&pageSize=${call.pageSize || 12}`, call);
}

export interface LibraryQuiz {
  id: string | number;
  title: string;
  summary?: string;
  handle: string;
  realm?: string;
  type: { name: string };
  feedbacks?: { voting?: { like?: number } };
  domain?: { encodedID?: string; handle?: string };
}

export interface QuizLibrary {
  artifacts: LibraryQuiz[];
  total: number;
  offset: number;
  limit: number;
}

/** The quizzes and practices in the member's library. */
export function getMyTestsDetail(call: Page & Call<QuizLibrary>): void {
  const types = encodeURIComponent("asmtquiz,asmtpractice,asmtpracticeint");
  get(`/vbd/get/mylib/info/${types}?ownership=owned&${pageQuery(call, "added,desc")}`, call);
}

/** A concept of a branch with the numbers of its questions, and the concepts below it. */
export type QuestionCounts = Record<string, unknown>;

/** How many questions there are for a quiz, by concept, type and level. A lost request is nobody's matter. */
export function getQuestionCount(
  call: Call<{ questionTypes: unknown; questionsCount: QuestionCounts[] }> & { branchHandle: string },
): void {
  const path = `/assessment/api/browse/info/question/counts/collection/${call.branchHandle}`;
  sendRequest({
    url: `${API_SERVER_URL}${path}?privateQuestionsCount=true&for=quiz`,
    dataType: "json",
    timeout: 0,
    success: payloadTo(call, { accepts: (status) => !status }),
  });
}

const QUIZ_QUESTION_TYPES =
  "multiple-choice,true-false,short-answer,select-all-that-apply,fill-in-the-blanks,highlight-the-words,drag-and-drop,discussion";

/** The questions of some concepts, and those that a quiz holds already. */
export function getQuestionsInfo(
  call: Call<{ questions: QuestionInstance[] }> & {
    eids?: string;
    testId?: string;
    pageSize?: number;
    /** Travels whenever the call has the key. */
    withIlosOnly?: unknown;
  },
): void {
  get(`/assessment/api/browse/info/questions/${QUIZ_QUESTION_TYPES}`, call, {
    eids: call.eids,
    includeQuestionsIn: call.testId,
    pageSize: call.pageSize || 200,
    details: true,
    ...("withIlosOnly" in call && { withIlosOnly: call.withIlosOnly }),
  });
}

interface QuizCollections {
  asmtquiz?: { collections?: { collectionHandle: string; conceptCollectionAbsoluteHandle: string }[] };
}

/** The collections that a quiz belongs to. `success` judges the whole envelope. */
export function getTestDetails(
  call: Call<Envelope<QuizCollections & Refusal>, Failure> & { quizHandle: string; login: string },
): void {
  request(`/vbd/get/perma/info/asmtquiz/${call.quizHandle}/user:${call.login}`, {
    success: (reply) => call.success?.(reply ?? {}),
    error: (failed) => call.error?.(failed),
  });
}

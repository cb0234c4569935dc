import { fetchReply } from "../../runtime/requests/fetch-reply";
import type { QuestionTypeName, Test } from "../records";
import { SAVING } from "../requests";
import type { AuthoredQuestion, AuthoredTest, CountedNode, TypeCounts } from ".";
import { QUIZ_TYPES } from "./quiz-questions";

/** What the quiz builder saves; its `description` is encoded like the fields whose names end in "Enc". */
export interface QuizForm extends Record<string, unknown> {
  title?: string;
  description?: string;
  testTypeName?: string;
  /** JSON text of a list of `Policy`. */
  policies?: string;
  /** JSON text of a list of `QuestionSet`. */
  items?: string;
  /** The concepts of the sets, joined with ",". */
  encodedIDs?: string;
  impersonateMemberID?: string | number;
}

export interface SavedTest {
  test: AuthoredTest;
  /** What the teacher should know of it. */
  message?: string;
}

const post = <Payload>(path: string, data?: object): Promise<Payload> =>
  fetchReply(path, { type: "POST", timeout: SAVING, ...(data && { data: { ...data } }) });

export const createTest = (quiz: QuizForm) => post<SavedTest>("/assessment/api/create/test", quiz);

export const updateTest = (testId: string, quiz: QuizForm) =>
  post<SavedTest>(`/assessment/api/update/test/${testId}`, quiz);

export const copyTest = (
  testId: string,
  copy: { title: string; handle: string; impersonateMemberID?: string | number },
) => post<{ test: AuthoredTest }>(`/assessment/api/copy/test/${testId}`, copy);

export const deleteTest = (testId: string) => post<unknown>(`/assessment/api/delete/test/${testId}`);

/** A quiz, by its id or perma, with its sets as its author sees them; `withQuestions` adds each question itself. */
export const getQuiz = (test: string, { withQuestions = false } = {}): Promise<{ test: AuthoredTest }> =>
  fetchReply(`/assessment/api/get/detail/test/${test}${withQuestions ? "?itemDetails=True" : ""}`);

/** Order and page of a list. */
export interface ListPage {
  /** A field, a comma and "asc" or "desc". */
  sort?: string;
  pageNum?: number;
  pageSize?: number;
}

function pageQuery({ sort, pageNum, pageSize }: ListPage, usualOrder: string): string {
  return `sort=${encodeURIComponent(sort || usualOrder)}&pageNum=${pageNum || 1}&pageSize=${pageSize || 12}`;
}

interface Tests {
  total: number;
  tests?: Test[];
}

/** The member's own tests. */
export const getMyTest = (page: ListPage): Promise<Tests> =>
  fetchReply(`/assessment/api/browse/info/tests?ownedByMe=true&${pageQuery(page, "updated,desc")}`);

/** Tests that everybody may take. */
export const getTests = ({ pageNum, pageSize }: ListPage): Promise<Tests> =>
  fetchReply(`/assessment/api/browse/info/tests?pageNum=${pageNum || 1}&pageSize=${pageSize || 12}`);

/** A place in the tree of subjects. */
export interface LibraryNode {
  encodedID?: string;
  handle?: string;
  /** The next node up. */
  parent?: LibraryNode;
}

export interface LibraryQuiz {
  id: string | number;
  title: string;
  summary?: string;
  handle: string;
  realm?: string;
  type: { name: string };
  feedbacks?: { voting?: { like?: number } };
  /** The concept that the question is about. */
  domain?: LibraryNode;
}

export interface QuizLibrary {
  artifacts: LibraryQuiz[];
  total: number;
  offset: number;
  limit: number;
}

/** The quizzes and practices in the member's library. */
export function getMyTestsDetail(page: ListPage): Promise<QuizLibrary> {
  const types = encodeURIComponent("asmtquiz,asmtpractice,asmtpracticeint");
  return fetchReply(`/vbd/get/mylib/info/${types}?ownership=owned&${pageQuery(page, "added,desc")}`);
}

export interface QuestionCounts {
  questionTypes: { [Type in QuestionTypeName]?: unknown };
  /** The counts of all concepts in the collection. */
  questionsCount: Pick<CountedNode, "contains">;
}

/** How many questions there are for a quiz, by concept, type and level. */
export const getQuestionCount = (collectionHandle: string): Promise<QuestionCounts> =>
  fetchReply(
    `/assessment/api/browse/info/question/counts/collection/${collectionHandle}?privateQuestionsCount=true&for=quiz`,
    { statusOptional: true },
  );

export interface ConceptCounts {
  /** Each names its concept. */
  questionsCount?: TypeCounts[];
  /** The member's own questions about all of these concepts. */
  privateQuestionsCount?: TypeCounts;
}

/** The same for some concepts, whatever collection they are in. */
export const getQuestionCountOfConcepts = (encodedIDs: readonly string[]): Promise<ConceptCounts> =>
  fetchReply(
    `/assessment/api/browse/info/question/counts/${encodedIDs.join(",")}?privateQuestionsCount=true&for=quiz`,
  );

export interface QuestionsWanted {
  eids?: string;
  testId?: string;
  pageSize?: number;
  /** Sent whenever the key is there, whatever its value. */
  withIlosOnly?: unknown;
}

/** The questions of some concepts, and those that a quiz holds already. */
export const getQuestionsInfo = (wanted: QuestionsWanted): Promise<{ questions: AuthoredQuestion[] }> =>
  fetchReply(`/assessment/api/browse/info/questions/${QUIZ_TYPES}`, {
    data: {
      eids: wanted.eids,
      includeQuestionsIn: wanted.testId,
      pageSize: wanted.pageSize || 200,
      details: true,
      ...("withIlosOnly" in wanted && { withIlosOnly: wanted.withIlosOnly }),
    },
  });

export interface QuizCollections {
  asmtquiz?: { collections?: { collectionHandle: string; conceptCollectionAbsoluteHandle: string }[] };
}

/** The collections that a quiz belongs to. */
export const getTestDetails = (quizHandle: string, login: string): Promise<QuizCollections> =>
  fetchReply(`/vbd/get/perma/info/asmtquiz/${quizHandle}/user:${login}`);

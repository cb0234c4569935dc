// The requests of the authoring pages for others, who pass callbacks.

import { log } from "../runtime/log";
import type { Envelope } from "../runtime/requests/envelope";
import { LOST_NETWORK } from "../runtime/requests/envelope";
import { type InstanceWanted, renderQuestionInstance } from "./attempts/question-instances";
import * as concepts from "./authored/concepts";
import * as questions from "./authored/questions";
import * as quizzes from "./authored/quizzes";
import type { QuestionInstance } from "./records";
import { type Call, type Failure, type Refusal, tell } from "./requests";

/** The payload of a request that gives a promise. */
type Reply<Request extends (...wanted: any[]) => Promise<unknown>> = Awaited<ReturnType<Request>>;

interface QuestionCall {
  questionId: string;
}

/** Encodes the caller's own record, which some callers rely on. */
function save(
  saving: Promise<Reply<typeof questions.addQuestion>>,
  data: questions.QuestionForm,
  call: Call<Reply<typeof questions.addQuestion>, Failure>,
  lost?: () => void,
): void {
  questions.encodeQuestionParameters(data);
  void tell(saving, call, { envelope: true, lost });
}

export const question = {
  encodeQuestionParameters: questions.encodeQuestionParameters,
  addQuestion(
    call: Call<Reply<typeof questions.addQuestion>, Failure> & { data: questions.QuestionForm },
  ): void {
    save(questions.addQuestion(call.data), call.data, call);
  },
  updateQuestion(
    call: Call<Reply<typeof questions.updateQuestion>, Failure | undefined> & {
      questionId?: string;
      data: questions.QuestionForm;
    },
  ): void {
    const { questionId, data } = call;
    if (!questionId) {
      log("A question without an id can't be updated");
      call.error?.(undefined);
      return;
    }
    const lost = () => call.error?.({ response: { message: LOST_NETWORK } });
    save(questions.updateQuestion(questionId, data), data, call, lost);
  },
  getQuestionData(call: Call<Reply<typeof questions.getQuestionData>> & QuestionCall): void {
    void tell(questions.getQuestionData(call.questionId), call);
  },
  deleteQuestion(call: Call<unknown, Failure> & QuestionCall): void {
    void tell(questions.deleteQuestion(call.questionId), call, { envelope: true });
  },
  copyQuestion(call: Call<Reply<typeof questions.copyQuestion>> & QuestionCall): void {
    void tell(questions.copyQuestion(call.questionId), call);
  },
  getAvailableLanguage(call: Call<Reply<typeof questions.getAvailableLanguage>, Failure>): void {
    void tell(questions.getAvailableLanguage(), call, { lost: (request) => call.error?.(request) });
  },
  reportQuestionError(call: Call<unknown> & { data: questions.QuestionErrorReport }): void {
    // The page that took the report says itself when it doesn't arrive.
    void tell(questions.reportQuestionError(call.data), call, { lost: () => call.error?.({}) });
  },
  /** `success` also gets the concept and the title that the caller named. */
  getCollections(call: {
    encodedID?: string;
    title?: string;
    success?(payload: questions.PublishedCollections, encodedID: string, title?: string): void;
    error?(refusal: Refusal): void;
  }): false | undefined {
    const { encodedID, title, error } = call;
    if (!encodedID) return false;
    const success = (payload: questions.PublishedCollections) => call.success?.(payload, encodedID, title);
    void tell(questions.getCollections(encodedID), { success, error });
  },
};

export const questionInstance = {
  renderQuestionInstance(call: InstanceWanted & Call<QuestionInstance>): void {
    void tell(renderQuestionInstance(call), call);
  },
};

type SaveCall = Call<quizzes.SavedTest, Failure> & { data: quizzes.QuizForm };
type ListCall<Request extends (page: quizzes.ListPage) => Promise<unknown>> = Call<Reply<Request>> &
  quizzes.ListPage;

export const quiz = {
  createTest(call: SaveCall): void {
    void tell(quizzes.createTest(call.data), call, { envelope: true });
  },
  updateTest(call: SaveCall & { testId: string }): void {
    void tell(quizzes.updateTest(call.testId, call.data), call, { envelope: true });
  },
  copyTest(
    call: Call<Reply<typeof quizzes.copyTest>> & {
      testId: string;
      data: Parameters<typeof quizzes.copyTest>[1];
    },
  ): void {
    void tell(quizzes.copyTest(call.testId, call.data), call);
  },
  deleteTest(call: Call<unknown> & { testId: string }): void {
    void tell(quizzes.deleteTest(call.testId), call);
  },
  getMyTest(call: ListCall<typeof quizzes.getMyTest>): void {
    void tell(quizzes.getMyTest(call), call);
  },
  getTests(call: ListCall<typeof quizzes.getTests>): void {
    void tell(quizzes.getTests(call), call);
  },
  getMyTestsDetail(call: ListCall<typeof quizzes.getMyTestsDetail>): void {
    void tell(quizzes.getMyTestsDetail(call), call);
  },
  /** A lost request is ignored. */
  getQuestionCount(call: Call<quizzes.QuestionCounts> & { branchHandle: string }): void {
    void tell(quizzes.getQuestionCount(call.branchHandle), call, { lost() {} });
  },
  getQuestionsInfo(call: Call<Reply<typeof quizzes.getQuestionsInfo>> & quizzes.QuestionsWanted): void {
    void tell(quizzes.getQuestionsInfo(call), call);
  },
  /** `success` judges the whole envelope; `error` gets a request without a reply. */
  getTestDetails({ quizHandle, login, success, error }: QuizCollectionsCall): void {
    const judged = {
      success: (response: quizzes.QuizCollections) => success?.({ responseHeader: { status: 0 }, response }),
      error: success,
    };
    void tell(quizzes.getTestDetails(quizHandle, login), judged, {
      envelope: true,
      lost: (request) => error?.(request),
    });
  },
};

interface QuizCollectionsCall extends Call<Envelope<quizzes.QuizCollections & Refusal>, Failure> {
  quizHandle: string;
  login: string;
}

export const concept = {
  getConceptInfo(
    call: Call<Reply<typeof concepts.getConceptInfo>> & {
      encodedID: string;
      /** Made by a member: its id begins with "UGC". */
      isPesudoNode?: boolean;
    },
  ): void {
    void tell(concepts.getConceptInfo(call.encodedID, call.isPesudoNode ?? false), call);
  },
};

import { base64encode } from "../runtime/encoding";
import { log } from "../runtime/log";
import { LOST_NETWORK } from "../runtime/requests/envelope";
import type { QuestionTypeName } from "./records";
import { type Call, type Failure, get, payloadOrFailureTo, payloadTo, post, request } from "./requests";

/** The fields that may hold markup: JSON texts, encoded in place before they leave. */
const ENCODED = ["questionData", "questionVariables", "hints"] as const;

/** What the question builder saves, as flat form fields. */
export type QuestionForm = { [Name in (typeof ENCODED)[number]]?: string } & Record<string, unknown>;

export function encodeQuestionParameters(question: QuestionForm): void {
  for (const name of ENCODED) if (question[name]) question[name] = base64encode(question[name]);
}

type SavedQuestion = Call<{ question: { _id: string } }, Failure>;

export function addQuestion(call: SavedQuestion & { data: QuestionForm }): void {
  encodeQuestionParameters(call.data);
  request("/assessment/api/create/question", {
    type: "POST",
    data: call.data,
    success: payloadOrFailureTo(call),
  });
}

export function updateQuestion(
  call: { success?: SavedQuestion["success"]; error?(failure?: Failure): void } & {
    questionId?: string;
    data: QuestionForm;
  },
): void {
  if (!call.questionId) {
    log("A question without an id can't be updated");
    call.error?.();
    return;
  }
  encodeQuestionParameters(call.data);
  request(`/assessment/api/update/question/${call.questionId}`, {
    type: "POST",
    data: call.data,
    success: payloadOrFailureTo(call),
    error() {
      call.error?.({
        response: { message: LOST_NETWORK },
      });
    },
  });
}

/** A question as its author wrote it. */
export interface AuthoredQuestion {
  _id: string;
  questionTypeName?: QuestionTypeName;
  questionData?: unknown;
  hints?: unknown[];
  conceptNodes?: unknown[];
}

export function getQuestionData(call: Call<{ question: AuthoredQuestion }> & { questionId: string }): void {
  get(`/assessment/api/get/detail/question/${call.questionId}?hints=true`, call);
}

export function deleteQuestion(call: Call<unknown, Failure> & { questionId: string }): void {
  request(`/assessment/api/delete/question/${call.questionId}`, {
    type: "POST",
    success: payloadOrFailureTo(call),
  });
}

export function copyQuestion(call: Call<{ question?: { _id: string } }> & { questionId: string }): void {
  post(`/assessment/api/copy/question/${call.questionId}`, call);
}

/** The languages that content is written in. */
export function getAvailableLanguage(call: Call<unknown, Failure>): void {
  request("/vbd/get/info/languages?pageSize=100.", {
    cache: true,
    success: payloadTo(call),
    error: (failed) => call.error?.(failed),
  });
}

/** A learner's report of a fault in a question. */
export interface QuestionErrorReport {
  questionId?: string;
  errorTypeID: string | number;
  reason?: string;
  /** The kind of practice in which it was met. */
  type?: string;
  testID?: string;
  userAgent?: string;
  screenSize?: string;
  email?: string;
  attendedIn?: "mobile app" | "web app";
}

export function reportQuestionError(call: Call<unknown> & { data: QuestionErrorReport }): void {
  // The learner hears where they wrote it that it did not arrive.
  request("/assessment/api/create/questionError", {
    type: "POST",
    data: call.data,
    success: payloadTo(call),
    error: () => call.error?.({}),
  });
}

export interface PublishedCollections {
  collections: { handle: string; creatorID: string | number; descendantAbsoluteHandle: string }[];
}

/** The published collections that hold a concept, or several joined with ",". */
export function getCollections(call: {
  encodedID?: string;
  title?: string;
  /** Also gets the concept and the title that the caller named. */
  success?(payload: PublishedCollections, encodedID: string, title?: string): void;
  error?: Call<unknown>["error"];
}): false | undefined {
  const { encodedID, title } = call;
  if (!encodedID) return false;
  request(`/taxonomy/collections/published?encodedIDs=${encodedID}`, {
    success: payloadTo(call as Call<PublishedCollections>, {
      deliver: (payload: PublishedCollections) => call.success?.(payload, encodedID, title),
    }),
  });
}

import type { Envelope } from "../../runtime/requests/envelope";
import type { TestScore } from "../records";
import {
  type Call,
  type Failure,
  given,
  payloadOrFailureTo,
  payloadTo,
  type Question,
  type Refusal,
  request,
} from "../requests";
import {
  type AttemptByPlaceWanted,
  type AttemptsWanted,
  type AttemptWanted,
  attemptByPlaceQuestion,
  attemptQuestion,
  attemptsQuestion,
  type ScoredAttempt,
  type SummaryWanted,
  summaryQuestion,
  type TestSummary,
} from ".";
import { type CollectionHandles, type NamedTest, type TestInfo, testQuestion } from "./tests";

function ask<Payload>([path, settings]: Question, call: Call<Payload>): void {
  request(path, { ...settings, success: payloadTo(call) });
}

/** Both callbacks get the whole envelope; where no reply came, `error` gets the request. */
function askForEnvelope<Payload>([path, settings]: Question, call: Call<Envelope<Payload>, Failure>): void {
  request(path, {
    ...settings,
    success: payloadOrFailureTo(call, {
      deliver: (_, reply: Envelope<Payload>) => call.success?.(reply),
    }),
    error: (failed) => call.error?.(failed),
  });
}

type ScoredTest = NamedTest & CollectionHandles & { adaptive?: boolean };

/** Asks for a test for the pages about its scores. */
export function getScoredTest(call: ScoredTest & Call<TestInfo>): false | undefined {
  if (!call.testId && !call.testPerma) return false;
  ask(testQuestion(call), call);
}

/** The member's last ten attempts at a test. */
export function getMyScores(call: AttemptsWanted & Call<{ testScores: TestScore[] }>): false | undefined {
  if (!call.testId && !call.testPerma) return false;
  ask(attemptsQuestion(call), call);
}

/** One attempt in detail. */
export function getTestScore(call: AttemptWanted & Call<ScoredAttempt>): void {
  ask(attemptQuestion(call), call);
}

/** The report of one of the member's attempts. */
export function getTestDetailScore(
  call: AttemptByPlaceWanted & Call<Envelope<ScoredAttempt>, Failure>,
): false | undefined {
  if (call.testId === "" && call.eids === "") return false;
  askForEnvelope(attemptByPlaceQuestion(call), call);
}

/** The member's latest and best scores. */
export function getTestSummary(
  call: SummaryWanted & Call<Envelope<TestSummary>, Failure>,
): false | undefined {
  if (call.testId === "" && call.eids === "") return false;
  askForEnvelope(summaryQuestion(call), call);
}

/** The concepts of an assignment, to find the next one. */
export function getNextPracticeByAssignmentId(
  call: Call<{ assignments: { assignmentID: string | number; concepts: unknown[] }[] }, Failure> & {
    assignmentId?: string | number;
  },
): false | undefined {
  if (!call.assignmentId) return false;
  request(`/vbd/get/my/assignment/${call.assignmentId}`, {
    success: payloadOrFailureTo(call),
    error: (failed) => call.error?.(failed),
  });
}

export interface ConceptPractice {
  id?: string | number;
  handle?: string;
  title?: string;
}

/** The maker's own practice of a concept. */
export function getModalityInfo(
  call: Call<{ domain: { modalities: ConceptPractice[] } }, Failure> & {
    encodedID?: string;
    collectionHandle?: string | false;
  },
): false | undefined {
  if (!call.encodedID) return false;
  request(`/vbd/get/minimal/modalities/${call.encodedID}`, {
    data: {
      pageSize: 1,
      modalities: "asmtpractice",
      ownedBy: "zembra",
      ...given(call, "collectionHandle"),
    },
    cache: true,
    success: payloadOrFailureTo(call),
    error: (failed) => call.error?.(failed),
  });
}

/** Has a worksheet made of a test, by the web site that the page itself comes from. */
export function postDownloadRequest(
  call: Call<Refusal, Failure> & {
    perma: string;
    data: { renderer: "pdf" | "html"; answer_key: "none" | "odd" | "full" };
  },
): void {
  const settings = { type: "POST", data: call.data, success: payloadOrFailureTo(call) };
  request(`/assessment/api/export/test/${call.perma}`, settings, "");
}

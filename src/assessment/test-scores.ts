import { log } from "../runtime/log";
import type { Envelope } from "../runtime/requests/envelope";
import type { SpacedSchedule, Test, TestScore } from "./records";
import {
  type Call,
  type Failure,
  flags,
  get,
  given,
  payloadOrFailureTo,
  payloadTo,
  type Refusal,
  request,
} from "./requests";
import { STORED_SCORES } from "./stored-scores";
import type { CollectionHandles, NamedTest, PublishedCollection, TestInfo } from "./tests";

/** A teacher looks at the scores of a student, or of groups. */
interface Students {
  studentID?: string | number;
  groupID?: string | number;
  groupIDs?: string | number | (string | number)[];
}

/** The test as the pages about its scores want it. */
export function getScoredTest(
  call: NamedTest & CollectionHandles & Call<TestInfo> & { adaptive?: boolean },
): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  get(`/assessment/api/get/info/test/${test}`, call, {
    ...flags(call, "adaptive"),
    ...given(call, "collectionHandle", "conceptCollectionHandle"),
  });
}

/** The member's last ten attempts at a test. */
export function getMyScores(
  call: NamedTest & Students & Call<{ testScores: TestScore[] }> & { excludeMigrated?: boolean },
): false | undefined {
  const test = call.testId || call.testPerma;
  if (!test) return false;
  get(`/assessment/api/get/info/testScores/my/test/${test}`, call, {
    details: true,
    attemptedOnly: true,
    pageNum: 1,
    pageSize: 10,
    ...given(call, "studentID", "groupID"),
    ...groupIDs(call),
    ...flags(call, "excludeMigrated"),
  });
}

function groupIDs({ groupIDs }: Students) {
  return groupIDs && { groupIDs: [groupIDs].flat().join(",") };
}

export interface ScoredAttempt {
  testScore: TestScore;
  /** Its place among the learner's attempts at the test; 1 is the latest. */
  scoreOffset?: number;
  spacedSchedule?: SpacedSchedule;
}

/** What a reply about an attempt holds besides the attempt itself. */
interface Extras {
  overallPoints?: unknown;
  overallSubmissions?: unknown;
  availableQuestions?: unknown;
  /** The attempts of the summer challenge. */
  SC?: boolean;
}

export interface TestScoreCall extends Extras, PublishedCollection, Call<ScoredAttempt> {
  testScoreId: string;
  studentID?: string | number;
  lmsAppName?: string;
  statistics?: boolean;
  /** Only "False" travels. */
  getLatestScore?: unknown;
}

/** One attempt in detail. The app keeps the reply. */
export function getTestScore(call: TestScoreCall): void {
  request(`/assessment/api/get/detail/testScore/${call.testScoreId}`, {
    data: {
      attemptOnly: true,
      nextPractice: true,
      spacedSchedule: "True",
      ...given(call, "studentID", "overallPoints", "overallSubmissions", "availableQuestions", "lmsAppName"),
      ...flags(call, "statistics"),
      ...(call.SC && { attemptType: "SC" }),
      // 3 is the maker's own.
      ...(call.collectionHandle && {
        collectionHandle: call.collectionHandle,
        collectionCreatorID: call.collectionCreatorID || 3,
      }),
      ...given(call, "conceptCollectionHandle"),
      ...(call.getLatestScore === "False" && { getLatestScore: "False" }),
    },
    localCache: assessment_configs.isApp() && { ...STORED_SCORES, validatedata: isKept },
    success: payloadTo(call),
  });
}

function isKept(reply?: Envelope<unknown> | null): boolean {
  if (!reply?.responseHeader) {
    log("A reply without a header isn't kept");
    return false;
  }
  return Number(reply.responseHeader.status) === 0;
}

export interface ConceptScoreCall
  extends Extras,
    Students,
    PublishedCollection,
    Call<Envelope<ScoredAttempt>, Failure> {
  /** Goes before `eids`; "" when there is none. */
  testId?: string;
  eids?: string;
  /** 1 is the last attempt. */
  scoreOffset?: number;
  testOwnerID?: string | number;
  impersonateMemberID?: string | number;
  excludeMigrated?: boolean;
  nextPractice?: boolean;
}

/** The report of one of the member's attempts. Both callbacks get the whole envelope. */
export function getTestDetailScore(call: ConceptScoreCall): false | undefined {
  const { testId, eids, testOwnerID, impersonateMemberID } = call;
  if (testId === "" && eids === "") return false;
  request("/assessment/api/get/detail/testscore/concepts/my", {
    data: {
      scoreOffset: call.scoreOffset || 1,
      ...unlessEmpty({ testOwnerID }),
      ...(testId === "" ? { eids } : { testID: testId }),
      ...unlessEmpty({ impersonateMemberID }),
      ...given(call, "studentID", "groupID"),
      ...groupIDs(call),
      ...given(call, "overallPoints", "overallSubmissions", "availableQuestions"),
      ...flags(call, "excludeMigrated", "nextPractice"),
      ...(call.SC && { attemptType: "SC" }),
      ...given(call, "collectionHandle", "collectionCreatorID", "conceptCollectionHandle"),
      spacedSchedule: "True",
    },
    success: payloadOrFailureTo(call, {
      deliver: (_, reply: Envelope<ScoredAttempt>) => call.success?.(reply),
    }),
    error: (failed) => call.error?.(failed),
  });
}

/** Only "" keeps a field back: one without a value travels empty. */
function unlessEmpty(fields: Record<string, unknown>) {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== ""));
}

export interface TestSummary {
  summary: {
    latestScore?: TestScore;
    highestScore?: TestScore;
    test?: Test;
    /** The concepts that the test is about. */
    encodedIDs?: { encodedID: string; name: string }[];
  };
  spacedSchedule?: SpacedSchedule;
}

export interface SummaryCall extends Students, Call<Envelope<TestSummary>, Failure> {
  testId?: string;
  eids?: string;
  includeLatest?: boolean;
  includeHighest?: boolean;
  testInfo?: boolean;
  testOwnerID?: string | number;
  impersonateMemberID?: string | number;
  excludeMigrated?: boolean;
}

/** The member's latest and best scores. Both callbacks get the whole envelope. */
export function getTestSummary(call: SummaryCall): false | undefined {
  const { testId, eids, testOwnerID, impersonateMemberID, studentID, groupID } = call;
  if (testId === "" && eids === "") return false;
  request("/assessment/api/get/summary/testScores/concepts/my", {
    data: {
      includeLatest: call.includeLatest !== false,
      includeHighest: call.includeHighest !== false,
      testInfo: call.testInfo === true,
      ...unlessEmpty({ testOwnerID, testID: testId, eids, impersonateMemberID, studentID, groupID }),
      ...groupIDs(call),
      ...flags(call, "excludeMigrated"),
    },
    success: payloadOrFailureTo(call, {
      deliver: (_, reply: Envelope<TestSummary>) => call.success?.(reply),
    }),
    error: (failed) => call.error?.(failed),
  });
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

// What the service knows of a member's attempts. `test-scores.ts` asks the same for callers who pass callbacks.

import { log } from "../../runtime/log";
import type { Envelope } from "../../runtime/requests/envelope";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import { MAKER } from "../owner";
import type { SpacedSchedule, Test, TestScore } from "../records";
import { flags, given, type Question } from "../requests";
import { type DueSpacedPractice, reviewsQuestion } from "./next-practices";
import { STORED_SCORES } from "./stored-scores";
import type { NamedTest, PublishedCollection } from "./tests";

const ask = <Payload>([path, settings]: Question) => fetchReply<Payload>(path, settings);

/** A teacher looks at the attempts of a student, or of groups. */
export interface Students {
  studentID?: string | number;
  groupID?: string | number;
  groupIDs?: string | number | (string | number)[];
}

function groupIDs({ groupIDs }: Students) {
  const ids = [groupIDs ?? []].flat().join(",");
  return ids && { groupIDs: ids };
}

/** All memory boosts that the member has ahead; `dayOffset` counts from today. */
export const getReviews = (dayOffset?: string) =>
  ask<{ spacedPractices?: DueSpacedPractice[] }>(
    reviewsQuestion({
      timezone: new Date().getTimezoneOffset(),
      getAll: "true",
      ...(dayOffset && { dayOffset }),
    }),
  );

export interface AttemptsWanted extends NamedTest, Students {
  /** Without those from before the service moved. */
  excludeMigrated?: boolean;
}

/** The member's last ten attempts at a test, the latest first. */
export const getAttempts = (wanted: AttemptsWanted) =>
  ask<{ testScores: TestScore[] }>(attemptsQuestion(wanted));

export const attemptsQuestion = (wanted: AttemptsWanted): Question => [
  `/assessment/api/get/info/testScores/my/test/${wanted.testId || wanted.testPerma}`,
  {
    data: {
      details: true,
      attemptedOnly: true,
      pageNum: 1,
      pageSize: 10,
      ...given(wanted, "studentID", "groupID"),
      ...groupIDs(wanted),
      ...flags(wanted, "excludeMigrated"),
    },
  },
];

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

export interface AttemptWanted extends Extras, PublishedCollection {
  testScoreId: string;
  studentID?: string | number;
  lmsAppName?: string;
  statistics?: boolean;
  /** Sent only when it is "False". */
  getLatestScore?: unknown;
  /** The attempt isn't finished: a reply that the app has kept may be out of date. */
  isOpen?: boolean;
  /** Milliseconds. */
  timeout?: number;
}

/** One attempt in detail. The app keeps the reply. */
export const getAttempt = (wanted: AttemptWanted) => ask<ScoredAttempt>(attemptQuestion(wanted));

export const attemptQuestion = (wanted: AttemptWanted): Question => [
  `/assessment/api/get/detail/testScore/${wanted.testScoreId}`,
  {
    data: {
      attemptOnly: true,
      nextPractice: true,
      spacedSchedule: "True",
      ...given(
        wanted,
        "studentID",
        "overallPoints",
        "overallSubmissions",
        "availableQuestions",
        "lmsAppName",
      ),
      ...flags(wanted, "statistics"),
      ...(wanted.SC && { attemptType: "SC" }),
      ...(wanted.collectionHandle && {
        collectionHandle: wanted.collectionHandle,
        collectionCreatorID: wanted.collectionCreatorID || MAKER,
      }),
      ...given(wanted, "conceptCollectionHandle"),
      ...(wanted.getLatestScore === "False" && { getLatestScore: "False" }),
    },
    localCache: assessment_configs.isApp() && { ...STORED_SCORES, validatedata: isKept },
    ...(wanted.isOpen && { forceToCall: true }),
    ...given(wanted, "timeout"),
  },
];

function isKept(reply?: Envelope<unknown>): boolean {
  if (!reply?.responseHeader) {
    log("A reply without a header isn't kept");
    return false;
  }
  return Number(reply.responseHeader.status) === 0;
}

export interface AttemptByPlaceWanted extends Extras, Students, PublishedCollection {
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

/** One of the attempts at a test, or at the practices of some concepts, by its place among them. */
export const getAttemptByPlace = (wanted: AttemptByPlaceWanted) =>
  ask<ScoredAttempt>(attemptByPlaceQuestion(wanted));

export function attemptByPlaceQuestion(wanted: AttemptByPlaceWanted): Question {
  const { testId, eids, testOwnerID, impersonateMemberID } = wanted;
  const data = {
    scoreOffset: wanted.scoreOffset || 1,
    ...unlessEmpty({ testOwnerID }),
    ...(testId === "" ? { eids } : { testID: testId }),
    ...unlessEmpty({ impersonateMemberID }),
    ...given(wanted, "studentID", "groupID"),
    ...groupIDs(wanted),
    ...given(wanted, "overallPoints", "overallSubmissions", "availableQuestions"),
    ...flags(wanted, "excludeMigrated", "nextPractice"),
    ...(wanted.SC && { attemptType: "SC" }),
    ...given(wanted, "collectionHandle", "collectionCreatorID", "conceptCollectionHandle"),
    spacedSchedule: "True",
  };
  return ["/assessment/api/get/detail/testscore/concepts/my", { data }];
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

export interface SummaryWanted extends Students {
  testId?: string;
  eids?: string;
  includeLatest?: boolean;
  includeHighest?: boolean;
  testInfo?: boolean;
  testOwnerID?: string | number;
  impersonateMemberID?: string | number;
  excludeMigrated?: boolean;
}

/** The member's latest and best attempts. */
export const getSummary = (wanted: SummaryWanted) => ask<TestSummary>(summaryQuestion(wanted));

export function summaryQuestion(wanted: SummaryWanted): Question {
  const { testId, eids, testOwnerID, impersonateMemberID, studentID, groupID } = wanted;
  const data = {
    includeLatest: wanted.includeLatest !== false,
    includeHighest: wanted.includeHighest !== false,
    testInfo: wanted.testInfo === true,
    ...unlessEmpty({ testOwnerID, testID: testId, eids, impersonateMemberID, studentID, groupID }),
    ...groupIDs(wanted),
    ...flags(wanted, "excludeMigrated"),
  };
  return ["/assessment/api/get/summary/testScores/concepts/my", { data }];
}

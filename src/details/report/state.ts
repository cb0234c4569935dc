import type { TestSummary } from "../../assessment/attempts";
import type { Member } from "../../assessment/member";
import type { SpacedSchedule, Test, TestScore } from "../../assessment/records";
import { type ReviewState, reviewState } from "../../assessment/review";
import { isTeacher } from "../../assessment/roles";
import { scorePercent } from "../../attempt/submission/submitted-attempt";
import type { Outcome } from "../../components/outcome";
import { readReportAddress } from "../../runtime/address/details-address";
import { isFromClass, isLaunched } from "../../runtime/launch";
import type { NextTest } from "../shared/next/state";
import type { Page } from "../shared/place";
import { type AnswersState, firstAnswers } from "./answers/state";

export interface ReportState extends Page {
  /** The attempt on screen. While the page waits for the whole of it, what was known before: its score. */
  testScore: TestScore;
  /** Whether the whole attempt is there, with its answers. */
  whole: Outcome<true>;
  /** By its concept's skill level, towards a goal of right answers; otherwise by its score. */
  isAdaptive: boolean;
  /** Its place among the learner's attempts; 1 is the latest. */
  scoreOffset: number;
  /** When the concept's memory boost is due. */
  spacedSchedule?: SpacedSchedule;
  /** Of all attempts at the test. Null for an adaptive practice, which is one way to a goal. */
  summary: TestSummary["summary"] | null;
  /** The last attempts at the test, the latest first; none where nobody asks for them. */
  attempts: TestScore[];
  answers: AnswersState;
  /** What to practise next; undefined while nobody knows. */
  next?: NextTest | null;
  /** The encoded id of the topic that the concept belongs to; "" while it isn't known. */
  topic: string;
  /** The page around the report has asked to let its learner try again without a question. */
  asksNothing: boolean;
  /** The explanation that is open. */
  tip: "" | "skill" | "memory";
  /** A phone shows one thing at a time. */
  isNarrow: boolean;
  shown: "score" | "trend" | "answers";
}

export const firstReport: ReportState = {
  address: readReportAddress("?"),
  place: { isFramed: false, isTeachers: false, host: "" },
  testScore: { _id: "" },
  whole: "waiting",
  isAdaptive: false,
  scoreOffset: 1,
  summary: null,
  attempts: [],
  answers: firstAnswers,
  topic: "",
  asksNothing: false,
  tip: "",
  isNarrow: false,
  shown: "score",
};

/** The id of the learner whose attempt it is; "" when it is that of whoever looks at it. */
export function otherLearner({ studentID }: TestScore, member: Member | null | undefined): string {
  const isOwn = [member?._id, member?.uID].some((id) => id !== undefined && String(id) === String(studentID));
  return isOwn || !studentID ? "" : String(studentID);
}

/** A teacher has opened a student's attempt from a class. */
function isOwnReport({ address, member, testScore }: ReportState): boolean {
  return !(isFromClass(address) && isTeacher(member) && otherLearner(testScore, member));
}

/** Whose attempts further requests are about; "" for those of whoever asks. */
export const studentOf = ({ address, testScore, member }: ReportState): string =>
  address.studentID || otherLearner(testScore, member);

/** Learning platforms, and pages that show this one as a part of theirs, lead on themselves. */
export const offersNext = ({ address }: ReportState): boolean =>
  address.showNextPractice && !address.isEmbed && !address.isInPracticeWidget && !isLaunched(address);

/** Not for a teacher who looks at a student's work in a class. */
export const offersAnotherTry = (state: ReportState): boolean =>
  !(isLaunched(state.address) && isTeacher(state.member) && (state.address.studentID || !isOwnReport(state)));

/** Some pages only want to show how the attempt went. */
export const hasWaysOn = (state: ReportState): boolean => {
  const { isGroupOwner, showScoreOnly, isSC } = state.address;
  return isOwnReport(state) && !isGroupOwner && !showScoreOnly && !isSC;
};

/** The site shows a test's page with a short report in it, and the answers on the page of its attempts. */
export function hasAnswers({ address, place }: ReportState): boolean {
  const { isEmbed, isCoversheet, isInPracticeWidget, attemptPage, testScoreID, eids } = address;
  const isPart = place.isFramed && !isEmbed && !isCoversheet && !isInPracticeWidget && !isLaunched(address);
  const isAssignedQuiz = address.testType === "quiz" && address.assignmentId !== "";
  return !isPart || attemptPage || isAssignedQuiz || Boolean(testScoreID || eids);
}

/** Percent: of an adaptive practice the way to its goal, otherwise the right answers of all questions. */
export const percentOf = ({ testScore, isAdaptive }: ReportState): number =>
  scorePercent(testScore, isAdaptive);

/** How well the concept sits in memory; "" before the goal, and where nobody reviews it. */
export const reviewOf = (state: ReportState): ReviewState =>
  canReview(state) ? reviewState(state.spacedSchedule) : "";

export const canReview = (state: ReportState): boolean => {
  const { address, member, isAdaptive } = state;
  const isLearners = !address.isEmbed && !isLaunched(address) && !isTeacher(member);
  return isAdaptive && isLearners && percentOf(state) >= 100;
};

/** How often the learner has tried; an adaptive practice is one long try. */
export const triesOf = ({ summary }: ReportState): number => summary?.latestScore?.attemptNum ?? 1;

/** The test as all its pages know it. */
export const testOf = ({ testScore, summary }: ReportState): Test => ({
  _id: testScore.testID ?? "",
  ...testScore.test,
  encodedIDs: testScore.encodedIDs ?? testScore.test?.encodedIDs,
  nextPractice: testScore.nextPractice,
  attemptsCount: summary?.latestScore?.attemptNum,
});

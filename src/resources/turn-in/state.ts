import { USUAL_GOAL } from "../../assessment/goal";
import type { BestScores } from "../../assessment/platforms";
import type { TestScore } from "../../assessment/records";
import { scorePercent } from "../../attempt/submission/submitted-attempt";
import type { AssignedGroup } from "../../content/turn-in";
import { wallClockTime } from "../../platform/dates";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";
import { gradeOf } from "../../runtime/score-band";

/** What a learning platform opened the page with, and the test that stands there. */
export interface Launch {
  testId: string;
  /** The name of the platform's app. */
  appName: string;
  appID?: string;
  launch_key?: string;
  /** A course names its class by this or the next one. */
  ltiContextID?: string;
  lmsGroupID?: string;
  lmsConceptID?: string;
  conceptEid: string;
  artifactID?: string | number;
  conceptTitle: string;
  /** "practice" or "quiz"; others aren't turned in. */
  testType?: string;
}

export interface TurnInState {
  launch: Launch;
  groups: AssignedGroup[];
  attempts: TestScore[];
  best: BestScore;
  dialog: "edModoConfirmModal" | "edModoLowScoreModal" | "edmodoErrorModal" | null;
  /** The button was pressed, and the learner's best score is asked for. */
  isOpening: boolean;
  step: "asking" | "sending" | "turned in";
  /** Ids of classes. */
  chosen: string[];
  /** Somebody wanted to turn in to no class at all. */
  isClassMissing: boolean;
  failure: RequestFailure | null;
}

export interface BestScore {
  testScoreID: string;
  /** Percent, not rounded. More than the goal is more than 100. */
  score: number;
}

export function bestScoreOf({ pointAndAwards, highestScore }: BestScores): BestScore | null {
  if (pointAndAwards?.testScoreID) {
    const { testScoreID, correctAnswers = 0, goal } = pointAndAwards;
    return { testScoreID, score: (correctAnswers / (goal || USUAL_GOAL)) * 100 };
  }
  return highestScore?._id
    ? { testScoreID: highestScore._id, score: scorePercent(highestScore, false) }
    : null;
}

/** In whole percent, as learners read it. */
export const shownScore = ({ score }: BestScore): string => `${Math.min(100, Math.round(score))}%`;

/** Below that, learners are advised to practise first. */
export const isGoodScore = ({ score }: BestScore): boolean => gradeOf(score) === "good";

export const isCourse = ({ ltiContextID, lmsGroupID }: Launch): boolean =>
  Boolean(ltiContextID || lmsGroupID);

/** The id by which the service finds the classes; null for a test that can't be assigned. */
export function assignedID(launch: Launch): string | null {
  const { testType = "practice", artifactID, lmsConceptID } = launch;
  if (!artifactID || !["practice", "quiz"].includes(testType)) return null;
  return (isCourse(launch) && lmsConceptID) || String(artifactID);
}

/** A class of the platform to which the test was assigned. */
export interface ClassRecord {
  groupId: string;
  groupName: string;
  dueDate?: Date;
  /** The class has got a score already. */
  isTurnedIn: boolean;
}

export function classesOf({ launch, groups, attempts }: Pick<TurnInState, "launch" | "groups" | "attempts">) {
  const course = launch.ltiContextID || launch.lmsGroupID;
  const turnedIn = new Set(
    attempts.flatMap(({ lmsReports = [] }) => lmsReports.flatMap(({ groupIDs }) => groupIDs.map(String))),
  );
  return groups
    .filter(({ lmsGroups = [] }) => !course || String(lmsGroups[0]?.providerGroupID) === course)
    .flatMap(({ id, name = "", lmsGroups = [], assignmentDict = {} }): ClassRecord[] => {
      // The newest assignment has the highest id, and numeric keys come in ascending order.
      const assignment = Object.values(assignmentDict).findLast(({ eids }) => eids?.length);
      if (!assignment) return [];
      const { due } = assignment;
      return [
        {
          groupId: String(id),
          groupName: lmsGroups[0]?.title || name,
          dueDate: due ? wallClockTime(due) : undefined,
          isTurnedIn: turnedIn.has(String(id)),
        },
      ];
    })
    .sort((one, other) => Number(one.groupId) - Number(other.groupId));
}

export const isAllTurnedIn = (classes: ClassRecord[]): boolean =>
  classes.every(({ isTurnedIn }) => isTurnedIn);

/** Where the platform shows the score: in its own app, or for a course on this site. */
export function reportAddress({ ltiContextID }: Launch, testScoreID: string, origin: string): string {
  const page = ltiContextID ? `${origin}/assessment/ui/views/test.detail.new.html` : "app://";
  return `${page}?testScoreID=${testScoreID}&showScoreOnly=true&isPageView=true`;
}

const PLATFORM_FAILED = 5014;
const ALREADY_TURNED_IN = 5016;
const NOT_NOW = 6007;

/** Why a class didn't take the score. */
export function reasonOf({ status, response }: RequestFailure): "turned in already" | "not now" | "unknown" {
  const theirs = status === PLATFORM_FAILED && response?.thirdParty_responseHeader?.status;
  if (theirs === ALREADY_TURNED_IN) return "turned in already";
  return theirs === NOT_NOW ? "not now" : "unknown";
}

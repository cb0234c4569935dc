import type { PointsAndAwards } from "../../assessment/records";
import { shortTitle } from "../../runtime/page-name";
import { ATTEMPT_STATUS_CODES } from "../record";

/** Why an adaptive practice stops short of its goal. */
export interface PauseRecord {
  testTitle: string;
  /** The pool of questions is used up; otherwise the service wants the learner to pause. */
  questionExhausted: boolean;
  resourceSettings?: ResourceSettings;
  pointsAndAwards?: PointsAndAwards;
  pauseModality?: true;
  /** The concept has a lesson to read. */
  hasReading?: boolean;
}

export interface ResourceSettings {
  /** The practice's concepts, joined by commas. */
  encodedID: string;
  instanceID: string | null;
  openModalityInModal: true;
}

/** What the learner finds where the questions are used up. */
export interface PoolPage {
  id: "questionExhaust" | "levelCompleted";
  title: string;
  points: number;
  canRead: boolean;
  /** The practice to go on with, once the service has named it. */
  next?: { _id: string; title: string };
}

export interface PoolState {
  page: PoolPage | null;
  /** Whether the page is in sight. It stays in the document while other pages show. */
  isShown: boolean;
}

export const firstPool: PoolState = { page: null, isShown: false };

export function poolPageOf(record: PauseRecord, isInWidget: boolean): PoolPage {
  const { testTitle, pointsAndAwards, hasReading = true } = record;
  return {
    id: pointsAndAwards?.status === ATTEMPT_STATUS_CODES.COMPLETED ? "levelCompleted" : "questionExhaust",
    title: shortTitle(testTitle),
    points: pointsAndAwards?.points ?? 0,
    canRead: hasReading && !isInWidget,
  };
}

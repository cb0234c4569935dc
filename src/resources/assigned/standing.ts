// Where a learner stands with what teachers gave out.

import type { AssignedGroup, AssignedResource, UpdatedConcept } from "../../content/turn-in";
import { wallClockTime } from "../../platform/dates";
import { readConceptHandle } from "../../runtime/address/concept-handle";

export type NotificationState =
  /** Nothing to tell. */
  | "notificationState_NoState"
  | "notificationState_AssignedNotTurnedIn"
  | "notificationState_AssignedAndTurnedIn"
  /** Not turned in, and the day is over. */
  | "notificationState_AssignedDue"
  /** Some assignments took the new score, others were over. */
  | "notificationState_DueInAtleastOneAsst"
  /** All were over, and the earlier score stands. */
  | "notificationState_DueAndTurnedIn";

export interface Standing {
  state: NotificationState;
  multipleAssignments: number;
  /** Percent that was turned in. */
  score: number;
  /** "Mon Dec 18 2017", or "Invalid Date". */
  completedDate: string;
  /** The latest day that is over while its work is missing. */
  dudDate: string;
  /** When the last assignment with a date is due. */
  assignDueDate?: Date;
}

/**
 * Where the learner stands with one resource, in the classes that gave it out. The site's own pages work this out from
 * the same reply, and both must agree: so assignments are taken in turn, and an empty one undoes what those before it
 * said.
 */
export function standingOf(groups: AssignedGroup[], collectionHandle = "", now = new Date()): Standing {
  const isHere = (entry: { collectionHandle?: string }) =>
    !collectionHandle || !entry.collectionHandle || entry.collectionHandle === collectionHandle;
  const assignments = groups.flatMap(({ assignmentDict }) => Object.values(assignmentDict ?? {}));
  const entries = assignments.flatMap(({ eids = [] }) => eids).filter(isHere);
  const firstMissing = entries.findIndex((entry) => !isCompleted(entry));
  const completed = firstMissing < 0 ? entries : entries.slice(0, firstMissing);

  let state: NotificationState = "notificationState_NoState";
  let score = 0;
  let isMissing = false;
  const overdue: Date[] = [];
  let assignDueDate: Date | undefined;
  for (const { due, eids = [] } of assignments) {
    const last = eids.at(-1);
    if (!last) state = "notificationState_NoState";
    // Only an assignment's last entry counts.
    if (!last || !isHere(last)) continue;

    isMissing ||= !isCompleted(last);
    state = isMissing ? "notificationState_AssignedNotTurnedIn" : "notificationState_AssignedAndTurnedIn";
    if (!isMissing) score = last.score || 0;
    if (!due) continue;

    assignDueDate = endOfDay(due);
    if (!isCompleted(last) && assignDueDate < now) overdue.push(assignDueDate);
  }
  return {
    state: overdue.length > 0 ? "notificationState_AssignedDue" : state,
    multipleAssignments: entries.length,
    score,
    completedDate: latestDay(completed.map(({ lastAccess = "" }) => wallClockTime(lastAccess))),
    dudDate: latestDay(overdue),
    assignDueDate,
  };
}

/** Where the learner stands with many resources at once, for the site's page of a collection. */
export const statesOf = (
  resources: Record<string, AssignedResource[]>,
  collectionHandle = "",
  now = new Date(),
): Record<string, NotificationState> =>
  Object.fromEntries(
    Object.entries(resources).map(([id, entries]) => {
      const here = entries.filter(
        ({ conceptCollectionHandle: place }) =>
          !collectionHandle || !place || readConceptHandle(place).collection === collectionHandle,
      );
      return [id, stateOf(here, now)];
    }),
  );

type Given = Pick<AssignedResource, "status" | "due">;

const isCompleted = ({ status }: Given) => status === "completed";
const isOverdue = (entry: Given, now: Date) =>
  !isCompleted(entry) && Boolean(entry.due) && endOfDay(entry.due!) < now;

/** Overdue work counts before work that is only missing. */
function stateOf(given: Given[], now: Date): NotificationState {
  if (given.some((entry) => isOverdue(entry, now))) return "notificationState_AssignedDue";
  if (!given.every(isCompleted)) return "notificationState_AssignedNotTurnedIn";
  return given.length > 0 ? "notificationState_AssignedAndTurnedIn" : "notificationState_NoState";
}

/** A day on which something is due lasts until 23:59 on the learner's clock. */
function endOfDay(due: string): Date {
  const day = wallClockTime(due);
  day.setHours(23, 59);
  return day;
}

export function latestDay(days: Date[]): string {
  const times = days.map((day) => day.getTime()).filter((time) => !Number.isNaN(time));
  return new Date(times.length > 0 ? Math.max(...times) : Number.NaN).toDateString();
}

/** The state after handing in: the service tells what it did with each assignment. */
export function stateAfter(state: NotificationState, updated: UpdatedConcept[]): NotificationState {
  const assigned = updated.filter(({ conceptType }) => conceptType !== "SELF-STUDY");
  const skipped = assigned.filter(({ conceptUpdateStatus }) => conceptUpdateStatus === "SKIPPED");
  if (assigned.length === 0) return state;
  if (skipped.length === assigned.length) return "notificationState_DueAndTurnedIn";
  return skipped.length > 0 || state === "notificationState_DueInAtleastOneAsst"
    ? "notificationState_DueInAtleastOneAsst"
    : "notificationState_AssignedAndTurnedIn";
}

import type { Member } from "../../assessment/member";
import type { Outcome } from "../../components/outcome";
import { emptyList, type PagedList } from "../../components/paged-list";
import type { AssignedConcept, Assignment, AssignmentPage } from "../../content/assignments";
import { kindOf } from "./parts";
import type { Way } from "./ways";

export const LISTS = ["incomplete", "complete"] as const;
export type ListName = (typeof LISTS)[number];
export type Lists = Record<ListName, PagedList<Assignment>>;

export interface AssignmentsState {
  member: Member | null;
  /** How many assignments the member was ever given. */
  count: Outcome<number>;
  lists: Lists;
  /** There is room for the lists beside the open assignment. */
  isWide: boolean;
  /** Which list shows where there is room for one. */
  tab: ListName;
  /** The id of the assignment that was opened; it may still have to be found. */
  opened: number | null;
  /** A part of the open assignment that can be learned in several ways, and these ways. */
  study: (Pick<AssignedConcept, "encodedID" | "type"> & { ways: Outcome<Way[]> }) | null;
  /** The page for the tapped part is loading, or the part is being marked as done. */
  isBusy: boolean;
  /** What went wrong with the last tap. */
  trouble: string;
}

export const firstState: AssignmentsState = {
  member: null,
  count: "waiting",
  lists: { incomplete: emptyList, complete: emptyList },
  isWide: false,
  tab: "incomplete",
  opened: null,
  study: null,
  isBusy: false,
  trouble: "",
};

export const PAGE_SIZE = 10;

/**
 * A reply of the service as a part of a list. It may hold, as complete, assignments with something to do again: these
 * are left out.
 */
export function listOf(
  name: ListName,
  { assignments, total, limit, offset }: AssignmentPage,
): PagedList<Assignment> {
  const end = offset + limit;
  return {
    items: assignments.filter(({ incompleteCount }) => name === "incomplete" || incompleteCount === 0),
    total,
    nextPage: total > end ? end / PAGE_SIZE + 1 : null,
  };
}

/**
 * The lists after a concept was studied: it is done in every assignment, except where a practice or quiz is asked for.
 */
export function withDone(lists: Lists, encodedID: string): Lists {
  const mark = (part: AssignedConcept): AssignedConcept =>
    part.encodedID === encodedID && kindOf(part) === "resource" ? { ...part, status: "completed" } : part;
  const items = lists.incomplete.items.map((item) => ({ ...item, concepts: item.concepts.map(mark) }));
  return { ...lists, incomplete: { ...lists.incomplete, items } };
}

export interface Found {
  assignment: Assignment;
  list: ListName;
}

export function findAssignment(lists: Lists, id: number | null): Found | null {
  for (const list of LISTS) {
    const assignment = lists[list].items.find(({ assignmentID }) => assignmentID === id);
    if (assignment) return { assignment, list };
  }
  return null;
}

/** The assignment whose parts show. Beside the lists there is always one. */
export function shownAssignment({ lists, opened, isWide }: AssignmentsState): Found | null {
  const [assignment] = lists.incomplete.items;
  if (opened === null && isWide && assignment) return { assignment, list: "incomplete" };
  return findAssignment(lists, opened);
}

/** The part that is being studied, as the service had it last; its teacher may have taken it back. */
export const studiedPart = (
  { study }: AssignmentsState,
  { concepts }: Assignment,
): AssignedConcept | undefined =>
  concepts.find(({ encodedID, type }) => encodedID === study?.encodedID && type === study.type);

/** Whether there is nothing to go back to but the home page. */
export const isOnList = ({ study, isWide, opened }: AssignmentsState): boolean =>
  !study && (isWide || opened === null);

/** Whether the assignment that a link has named is still being looked for. */
export function isSeeking({ lists, opened }: AssignmentsState): boolean {
  const isStuck = LISTS.some((name) => typeof lists[name].next === "object");
  return opened !== null && !isStuck && !findAssignment(lists, opened);
}

/** Teachers write names in any way; here each word begins with a capital. */
export const capitalised = (name: string): string =>
  name.replace(/(^|\s)\S/gu, (beginning) => beginning.toUpperCase());

import { decodeHTML } from "../runtime/markup-text";
import { markedForApp } from "../runtime/requests/app-marker";
import { fetchReply } from "../runtime/requests/fetch-reply";
import type { TypeCounts } from "./concepts";

/** One part of an assignment: a practice, a quiz, or anything else to learn from. */
export interface AssignedConcept {
  encodedID: string;
  name: string;
  handle: string;
  /** The login of a quiz's owner, which is part of the quiz's name. */
  login?: string;
  /** "asmtpractice", "asmtquiz", "lesson", "lecture", "study-track" … */
  type: string;
  status: "completed" | "incomplete";
  /** Percent. */
  score?: number;
  /** The address of a resource that has a page of its own. */
  contextUrl?: string;
  zembraModalityCount?: TypeCounts;
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  conceptCollectionHandle?: string;
  /** The concept's own part of that handle. */
  conceptCollectionAbsoluteHandle?: string;
  conceptCollectionTitle?: string;
  domains?: { handle: string; branchInfo?: { handle: string; subject?: string } }[];
}

/** What a teacher gave out. */
export interface Assignment {
  assignmentID: number;
  name: string;
  group?: { name: string };
  /** Missing or empty without a date. */
  due?: string;
  incompleteCount: number;
  concepts: AssignedConcept[];
}

export interface AssignmentPage {
  /** How many assignments there are on all pages together. */
  total: number;
  limit: number;
  offset: number;
  assignments: Assignment[];
}

/** How many assignments the member has, completed ones included. */
export function getTotalAssignments(): Promise<{ "assignment-count": number }> {
  return fetchReply(markedForApp("/vbd/get/my/counts"));
}

/** Upcoming and past due, those due first at the top; pages count from 1. */
export function getIncompleteAssignment(pageNum = 1, pageSize = 10): Promise<AssignmentPage> {
  return getPage({ filters: "state,upcoming;state,past-due", sort: "due,asc", pageNum, pageSize });
}

/** Completed ones, ten a page. */
export function getCompleteAssignment(pageNum = 1): Promise<AssignmentPage> {
  return getPage({ filters: "state,completed", pageNum, pageSize: 10 });
}

async function getPage(data: Record<string, unknown>): Promise<AssignmentPage> {
  const address = markedForApp("/vbd/get/my/assignments");
  const page = await fetchReply<AssignmentPage>(address, { data });
  return { ...page, assignments: (page.assignments ?? []).map(inPlainText) };
}

/** Undefined when the member has no such assignment, or no longer. */
export async function getAssignment(id: string): Promise<Assignment | undefined> {
  const { assignments } = await fetchReply<Partial<AssignmentPage>>(`/vbd/get/my/assignment/${id}`);
  const found = assignments?.findLast(({ assignmentID }) => String(assignmentID) === id);
  return found && inPlainText(found);
}

/** Names arrive as HTML, and where one is missing, the list shows all others nevertheless. */
function inPlainText({ group, concepts, ...assignment }: Assignment): Assignment {
  return {
    ...assignment,
    name: decodeHTML(assignment.name ?? ""),
    group: group && { name: decodeHTML(group.name ?? "") },
    concepts: (concepts ?? []).map(({ name, conceptCollectionTitle, ...concept }) => ({
      ...concept,
      name: decodeHTML(name ?? ""),
      conceptCollectionTitle: conceptCollectionTitle && decodeHTML(conceptCollectionTitle),
    })),
  };
}

/** Marks a concept done in all of the member's assignments, where no practice tells the service so. */
export function updateOtherConcept(encodedID: string): Promise<unknown> {
  return fetchReply(markedForApp("/vbd/update/my/assignment/status"), {
    type: "POST",
    data: { concepts: encodedID, status: "completed", updateAssignments: true },
  });
}

import { fetchReply, RequestFailure } from "../runtime/requests/fetch-reply";

/** A class whose teacher gave out a practice, a quiz or a resource. */
export interface AssignedGroup {
  id: number | string;
  name?: string;
  /** The classes of learning platforms that it stands for. */
  lmsGroups?: { providerGroupID?: string | number; title?: string }[];
  /** The group's due dates, by the assignment's id. */
  assignmentDict?: Record<string, { due?: string; eids?: AssignedEntry[] }>;
}

export interface AssignedEntry {
  status: "completed" | "incomplete";
  /** When it last changed. */
  lastAccess?: string;
  /** Percent. */
  score?: number;
  /** The collection in which the teacher assigned it. */
  collectionHandle?: string;
}

/** The member's classes in which it is assigned. A learning platform that launched the page is named in `launch`. */
export const getAssignedGroups = (id: string | number, launch?: Record<string, string>) =>
  fetchReply<{ groups?: AssignedGroup[] }>(`/vbd/get/my/${id}/groups`, { data: launch });

/** Where a resource was given out; the collection's handle stands before "-::-". */
export interface AssignedResource {
  status: AssignedEntry["status"];
  due?: string;
  conceptCollectionHandle?: string;
}
export type AssignedResources = Record<string, AssignedResource[]>;

/** The same of many resources, whose ids are joined by commas. */
export const getAssignedResources = (ids: string | number, ownedBy: string | number) =>
  fetchReply<{ modalities?: AssignedResources }>(`/vbd/get/my/assigned/modalities/${ids}`, {
    data: { format: "json", ownedBy },
  });

/** What is handed in: `artifactID` names it, or `concepts` the practice of a concept. */
export interface Work {
  artifactID?: string | number;
  concepts?: string;
  /** The concept with the collection in which it was opened. */
  collectionContexts?: string;
  score?: number;
  testScoreID?: string;
}

export interface UpdatedConcept {
  conceptType: "SELF-STUDY" | "ASSIGNMENT";
  /** "SKIPPED" where the assignment was overdue. */
  conceptUpdateStatus?: string;
  lastAccess?: string;
  score?: number;
  testScoreID?: string;
}

/** Gives what the service did with each assignment. */
export async function turnInWork(work: Work): Promise<UpdatedConcept[]> {
  const reply = await fetchReply<{ message?: string; "concept-status-list"?: UpdatedConcept[] }>(
    "/vbd/update/my/assignment/status",
    {
      type: "POST",
      data: {
        ...work,
        status: "completed",
        updateAssignments: true,
        tzOffset: new Date().getTimezoneOffset(),
      },
    },
  );
  // Some refusals arrive as a success.
  if (reply.message) throw new RequestFailure(reply.message, "refused", 0, reply);
  return reply["concept-status-list"] ?? [];
}

import { sendRequest } from "../platform/http";
import type { Envelope } from "../runtime/requests/envelope";
import { fetchReply, lostRequest } from "../runtime/requests/fetch-reply";
import { isGranted } from "../runtime/requests/seen-reply";

/** What a curriculum asks of learners. */
export interface Standard {
  /** Its short name, such as "8.EE.C.7". */
  label: string;
  /** From the lowest to the highest. */
  grades?: string[];
  /** HTML. */
  description: string;
}

/** The standards of a set, such as "CCSS", that a concept serves. */
export function getStandards(set: string, encodedID: string): Promise<{ standards?: Standard[] }> {
  return fetchReply("/vbd/get/standards", { data: { set, eid: encodedID }, cache: true });
}

/** A standard that teachers can name with what they write. */
export interface ListedStandard {
  id: string | number;
  title: string;
  description?: string;
  subject: string;
  /** Names such as "Grade 8", not ids. */
  grades: string[];
  standardBoard?: { longname?: string; name?: string };
}

export interface StandardsWanted {
  title: string;
  subject?: string;
  grade?: string;
  boardID?: string | number;
  /** From 1. */
  page?: number;
}

export interface ListedStandards {
  standards?: ListedStandard[];
  total?: number;
}

export const STANDARDS_PER_PAGE = 25;

/** Standards by their titles. What is found while somebody types, the device keeps for a week. */
export function browseStandards(
  { title, subject = "", grade = "", boardID = "", page = 1 }: StandardsWanted,
  { isKept = false } = {},
): Promise<ListedStandards> {
  return fetchReply(`/vbd/browse/standards?pageNum=${page}&pageSize=${STANDARDS_PER_PAGE}`, {
    data: { subjects: subject, grades: grade, standardBoardIDs: boardID, title },
    ...(isKept && { localCache: { region: "weekly", validatedata: isGranted } }),
  });
}

export const getStandardInfo = (id: string): Promise<ListedStandard> =>
  fetchReply(`/vbd/get/info/standard/${encodeURIComponent(id)}`);

/** Who sets standards, such as a state. */
export interface StandardBoard {
  id: string | number;
  longname: string;
}

/** The names of the subjects for which there are standards. */
export async function getStandardSubjects(): Promise<string[]> {
  const { response } = await ofSite<Envelope<{ subjects?: { name: string }[] }>>(
    "/vbd/get/info/subjects/correlated",
  );
  return response?.subjects?.map(({ name }) => name) ?? [];
}

export async function getStandardBoards(subject: string): Promise<StandardBoard[]> {
  const path = `/ajax/standards/${encodeURIComponent(subject)}/states/`;
  const { data } = await ofSite<{ data?: { states?: StandardBoard[] } }>(path);
  return data?.states ?? [];
}

/** The names of the grades for which that curriculum has standards. */
export async function getStandardGrades(subject: string, boardID: string | number): Promise<string[]> {
  const path = `/ajax/standards/${encodeURIComponent(subject)}/${encodeURIComponent(boardID)}/grades/`;
  const { data } = await ofSite<{ data?: { grades?: { name: string }[] } }>(path);
  return data?.grades?.map(({ name }) => name) ?? [];
}

/** Asks the web site itself, which serves the authoring pages, too. */
const ofSite = <Reply>(url: string): Promise<Reply> =>
  new Promise((resolve, reject) => {
    sendRequest({
      url,
      dataType: "json",
      hasFallback: true,
      success: (reply) => resolve(reply ?? {}),
      error: (request, textStatus) => reject(lostRequest(request, textStatus)),
    });
  });

import { fetchReply } from "../runtime/requests/fetch-reply";

/** What a curriculum asks of learners. */
export interface Standard {
  /** Its short name, such as "8.EE.C.7". */
  label: string;
  /** In order. */
  grades: string[];
  /** HTML. */
  description: string;
}

/** The standards of a set, such as "CCSS", that a concept serves. */
export function getStandards(set: string, encodedID: string): Promise<{ standards?: Standard[] }> {
  return fetchReply("/vbd/get/standards", { data: { set, eid: encodedID }, cache: true });
}

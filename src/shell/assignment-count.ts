import { getIncompleteAssignment } from "../content/assignments";
import { log } from "../runtime/log";
import { appLocalStorage } from "./app-state";

/** The number that was counted last. */
export const knownAssignments = (): number => appLocalStorage.getItem("totalIncompleteAssignment") || 0;

export function keepAssignmentCount(count: number): void {
  appLocalStorage.setItem("totalIncompleteAssignment", count);
}

/** Counts the assignments that wait for the member, for the header. Without an answer, the last number stays. */
export async function countAssignments(): Promise<number> {
  try {
    const { total } = await getIncompleteAssignment();
    keepAssignmentCount(total);
  } catch (error) {
    log(error);
  }
  return knownAssignments();
}

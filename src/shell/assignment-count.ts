import { getIncompleteAssignment } from "../content/assignments";
import { log } from "../runtime/log";
import { appLocalStorage } from "./app-state";

/** Counts the assignments that wait for the member, as the header shows them. The last number stays without an answer. */
export async function countAssignments(): Promise<number> {
  try {
    const { total } = await getIncompleteAssignment();
    appLocalStorage.setItem("totalIncompleteAssignment", total);
  } catch (error) {
    log(error);
  }
  return appLocalStorage.getItem("totalIncompleteAssignment") || 0;
}

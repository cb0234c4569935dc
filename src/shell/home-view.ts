import { localDate } from "../platform/dates";
import { readAddress } from "../runtime/address/page-address";
import { appLocalStorage } from "./app-state";

/**
 * Call it before the summer dashboard opens or loads again. It goes back to today where the date has changed since the
 * last time.
 */
export function renewDashboard(): void {
  const { getItem, setItem } = appLocalStorage;
  const now = new Date();
  if (localDate(new Date(getItem("storedDate") || 0)) !== localDate(now)) setItem("offset", 0);
  setItem("storedDate", now);
}

/** Whether the address of the home page asks for My Assignments, whatever was shown there last. */
export function asksForAssignments(): boolean {
  const { assignmentPage, referrer } = readAddress().parameters;
  return Boolean(assignmentPage) || referrer === "myAssignmentPage";
}

/** Whether the home page shows the summer challenge's dashboard. */
export function isSCPage(): boolean {
  return appLocalStorage.getItem("practice-app-view") === "dashboard" && !asksForAssignments();
}

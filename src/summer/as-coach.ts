import { localStore } from "../platform/storage";
import { readAddress } from "../runtime/address/page-address";
import { pages } from "../runtime/address/pages";
import { hostAddress, openOnSite } from "./host";

/** The id of the student whom the page's address shows to a coach; "" where a member sees their own summer. */
export function studentInAddress(): string {
  const { studentId = "", coachView } = readAddress().parameters;
  return coachView === "true" ? studentId : "";
}

/** Whether a coach has opened their own dashboard from the page with their students. */
export const isAmongCoaches = (): boolean => Boolean(readAddress(hostAddress()).parameters.coachDashboard);

/** From now on, a reload of the coach's page shows all students. */
export function forgetStudent(): void {
  for (const name of ["studentId", "coachView"]) localStore.remove(name);
}

/** Leads back to the page with all students. */
export function leaveStudent(): void {
  forgetStudent();
  if (isAmongCoaches()) openOnSite("/summer/coach");
  else location.assign(pages.coach());
}

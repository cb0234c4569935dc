import { localStore } from "../platform/storage";
import { readAddress } from "../runtime/address/page-address";
import { pages } from "../runtime/address/pages";
import { hostAddress, openOnSite } from "./host";

/** The id of the student whom the page's address shows to a coach; "" where a member sees their own summer. */
export function studentInAddress(): string {
  const { studentId = "", coachView } = readAddress().parameters;
  return coachView === "true" ? studentId : "";
}

/** A member who coaches has opened their own dashboard from that of the coaches. */
export const isAmongCoaches = (): boolean => Boolean(readAddress(hostAddress()).parameters.coachDashboard);

/** Back to all students. */
export function leaveStudent(): void {
  localStore.remove("studentId");
  localStore.remove("coachView");
  if (isAmongCoaches()) openOnSite("/summer/coach");
  else location.assign(pages.coach());
}

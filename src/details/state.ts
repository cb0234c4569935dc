import type { Member } from "../assessment/member";
import type { Outcome } from "../components/outcome";
import { type DetailsAddress, readDetailsAddress } from "../runtime/address/details-address";
import type { Place } from "./place";
import type { Found } from "./report/load";

export interface DetailsState {
  /** What the page's address says, with the collection that the page around it knows. */
  address: DetailsAddress;
  place: Place;
  /** Who looks at the page; null for a guest, and until it is known. */
  member: Member | null;
  /** What there is to show. */
  found: Outcome<Found>;
}

export const firstState: DetailsState = {
  address: readDetailsAddress("?"),
  place: { isFramed: false, isTeachers: false },
  member: null,
  found: "waiting",
};

/** The address asks for an attempt. So does each page that frames this one for a learner: its own tells of the test. */
export function asksForReport(address: DetailsAddress, { isFramed, isTeachers }: Place): boolean {
  const { testScoreID, fromSpacedPractice, scoreOffset, groupID, assignmentId } = address;
  const namesAttempt = (testScoreID && !fromSpacedPractice) || scoreOffset !== 0 || groupID || assignmentId;
  return Boolean(namesAttempt) || (isFramed && !isTeachers);
}

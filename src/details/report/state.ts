import type { TestSummary } from "../../assessment/attempts";
import type { Member } from "../../assessment/member";
import type { SpacedSchedule, TestScore } from "../../assessment/records";
import { isTeacher } from "../../assessment/roles";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { isFullPage, isLaunched, type Place } from "../place";

/** What the report begins with. */
export interface ReportState {
  /** What the page's address says, with the collection that the page around it knows. */
  address: DetailsAddress;
  place: Place;
  /** Who looks at the report; null for a guest. */
  member: Member | null;
  testScore: TestScore;
  /** When the concept's memory boost is due. */
  spacedSchedule?: SpacedSchedule;
  /** Of all attempts at the test. Null for an adaptive practice, which is one way to a goal. */
  summary: TestSummary["summary"] | null;
}

/** A teacher has opened a student's attempt from a class. */
export function isOwnReport({ address, member, testScore }: ReportState): boolean {
  const isFromClass = /^(edm|partnerApp|googleClassroom)/.test(address.context);
  const id = member?._id ?? member?.uID;
  return !(isFromClass && isTeacher(member) && String(testScore.studentID) !== String(id));
}

/** Whose attempts further requests are about; "" for those of whoever asks. */
export const studentOf = (state: ReportState): string =>
  isOwnReport(state) ? state.address.studentID : String(state.testScore.studentID);

/** Learning platforms, and pages that embed this one, lead on themselves. */
export const offersNext = ({ address }: ReportState): boolean =>
  address.showNextPractice && !address.isEmbed && !isLaunched(address);

/** Not for a teacher who looks at a student's work in a class. */
export const offersAnotherTry = (state: ReportState): boolean =>
  !(isLaunched(state.address) && isTeacher(state.member) && studentOf(state));

/** What stands around the report. */
export function surroundings({ address, place }: ReportState) {
  const isFull = address.isSC || isFullPage(address, place);
  const isOnSite = !assessment_configs.isApp();
  return {
    isFull,
    hasRecommended: (isFull || address.isCoversheet) && !address.isSC,
    hasStandards: isOnSite && (isFull || (address.isCoversheet && address.assignmentId !== "")),
    hasRelated: isOnSite && isFull,
    hasMoreOptions: !isLaunched(address) && !address.isSC,
  };
}

import type { Call } from "../../../assessment/requests";
import { type AssignedConcept, getAssignment } from "../../../content/assignments";
import { getConceptPractice, type Modality } from "../../../content/concepts";
import type { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { answer } from "../answer";

/** What both controllers of the page know of the concept that follows. */
export const nextRequests = {
  /** Finds the concept's practice. Without one, no callback runs. */
  getModalityInfo({ encodedID, collectionHandle, success, error }: PracticeCall): void {
    const found = (practice?: Modality) => practice && success?.(practice);
    void answer(getConceptPractice(encodedID, collectionHandle), { success: found, error });
  },
  getNextPracticeByAssignmentId({ assignmentId, success, error }: AssignmentCall): void {
    const found = (assignment?: { concepts: AssignedConcept[] }) => success?.(assignment?.concepts ?? []);
    void answer(getAssignment(String(assignmentId)), { success: found, error });
  },
};

interface PracticeCall extends Call<Modality, RequestFailure> {
  encodedID: string;
  collectionHandle?: string;
}
interface AssignmentCall extends Call<AssignedConcept[], RequestFailure> {
  assignmentId: string | number;
}

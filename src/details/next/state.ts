import type { AssignedConcept } from "../../content/assignments";
import type { CollectionData } from "../../runtime/address/addresses";
import type { Named } from "../../runtime/address/practice-links";

/** What to practise after the page's own test. */
export interface NextTest {
  title: string;
  named: Named;
  /** Of its concept. */
  encodedID?: string;
  /** In which it follows. */
  collection?: Partial<CollectionData>;
}

/**
 * What follows a part of an assignment: the next one that isn't done, and after the last the first. Nothing follows
 * what the assignment doesn't hold.
 */
export function nextInAssignment(
  concepts: AssignedConcept[],
  isCurrent: (concept: AssignedConcept) => boolean,
): AssignedConcept | undefined {
  const current = concepts.findIndex(isCurrent);
  if (current < 0) return undefined;
  const others = [...concepts.slice(current + 1), ...concepts.slice(0, current)];
  return others.find((concept) => concept.status === "incomplete" && isPractised(concept));
}

/** A resource to read or watch is no practice. The number of practices doesn't count: it may be out of date. */
const isPractised = ({ zembraModalityCount, type }: AssignedConcept): boolean =>
  zembraModalityCount ? Object.hasOwn(zembraModalityCount, "asmtpractice") : type === "asmtquiz";

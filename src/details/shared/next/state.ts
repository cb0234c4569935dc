import type { Test } from "../../../assessment/records";
import type { AssignedConcept } from "../../../content/assignments";
import type { CollectionData } from "../../../runtime/address/addresses";
import type { Named } from "../../../runtime/address/practice-links";
import { titleOf } from "../facts";

/** What to practise after the page's own test. */
export interface NextTest {
  title: string;
  named: Named;
  /** The concept that it practises. */
  encodedID?: string;
  /** The collection that names it as the next one. */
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

/**
 * Whether the part of an assignment is this test. A quiz is found by its handle, since practices of the same concepts
 * may stand beside it; a practice by its concept, since resources may.
 */
export function isEntryOf(part: AssignedConcept, test: Test): boolean {
  if (!isPractised(part) || (part.type === "asmtquiz") !== (test.testType?.name === "quiz")) return false;
  const isNamed =
    part.type === "asmtquiz" ? part.handle === test.handle : part.encodedID === test.encodedIDs?.[0];
  return isNamed || part.name === titleOf(test);
}

/**
 * Whether the part can be practised, and not only read or watched: a concept with a practice, or a practice or quiz that
 * was assigned as itself. Of a concept's resources only the types count, as the numbers may be out of date.
 */
const isPractised = ({ zembraModalityCount, type }: AssignedConcept): boolean =>
  type === "asmtpractice" ||
  (zembraModalityCount ? Object.hasOwn(zembraModalityCount, "asmtpractice") : type === "asmtquiz");

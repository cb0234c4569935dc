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

/** A quiz is about concepts whose practices, and a practice about one whose resources, may stand beside it. */
export function isEntryOf(part: AssignedConcept, test: Test): boolean {
  if (!isPractised(part) || (part.type === "asmtquiz") !== (test.testType?.name === "quiz")) return false;
  const isNamed =
    part.type === "asmtquiz" ? part.handle === test.handle : part.encodedID === test.encodedIDs?.[0];
  return isNamed || part.name === titleOf(test);
}

/** A resource to read or watch is no practice. The number of practices doesn't count: it may be out of date. */
const isPractised = ({ zembraModalityCount, type }: AssignedConcept): boolean =>
  zembraModalityCount ? Object.hasOwn(zembraModalityCount, "asmtpractice") : type === "asmtquiz";

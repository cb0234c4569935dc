import type { Domain, ZembraTypeCounts } from "../../content/concepts";
import { readConceptHandle } from "../../runtime/address/concept-handle";
import { getModalityClassName, getModalityType, isShownToStudents, UNREADABLE } from "../kinds";

/** All that the web site has on a concept. */
export interface Related {
  kinds: KindCount[];
  total: number;
  /** The page that lists it; null when the concept's place isn't known. */
  page: string | null;
  /** The topic that the concept belongs to. */
  topic?: string;
}

export interface KindCount {
  /** The kind's displayed name. */
  name: string;
  /** The kind's name in the filter of the site's page. */
  className: string;
  count: number;
}

/** Adds up types of the same kind, and keeps the order of the kinds. */
export function countKinds(counts: ZembraTypeCounts, isStudent: boolean): KindCount[] {
  const kinds = new Map<string, KindCount>();
  for (const [type, parts] of Object.entries(counts)) {
    const name = getModalityType(type);
    if (name === null || (isStudent && !isShownToStudents(type))) continue;
    const count = Object.values(parts).reduce((sum, part) => sum + part, kinds.get(name)?.count ?? 0);
    kinds.set(name, { name, className: getModalityClassName(type), count });
  }
  return [...kinds.values()];
}

export const totalOf = (kinds: KindCount[]): number => kinds.reduce((sum, { count }) => sum + count, 0);

/**
 * Whether the kind is listed. Quizzes and practices are offered elsewhere, and a kind without a name can't be shown.
 */
export const isListed = ({ name, className }: KindCount): boolean =>
  className !== "assessment" && name !== UNREADABLE;

interface CollectionOnPage {
  collectionHandle: string;
  conceptCollectionHandle: string;
}

/** The web site's page with the resources of a concept; null when the concept's place isn't known. */
export function resourcesPage(
  domain: Domain,
  concept: string,
  { collectionHandle, conceptCollectionHandle }: CollectionOnPage,
): string | null {
  if (collectionHandle && conceptCollectionHandle) {
    const { concept: place } = readConceptHandle(conceptCollectionHandle);
    return place === undefined ? null : `/c/${collectionHandle}/${place}/`.toLowerCase();
  }
  const branch = branchOf(domain);
  return branch ? `/${branch.handle}/${concept}/`.toLowerCase() : null;
}

/** A branch's id has two parts, such as "MAT.ALG". */
function branchOf(domain: Domain): Domain | undefined {
  let place = domain.parent;
  while (place && place.encodedID.split(".").length > 2) place = place.parent;
  return place;
}

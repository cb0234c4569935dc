import { MAKER } from "../../assessment/owner";
import { type Outcome, payloadOf } from "../../components/outcome";
import { branchEncodedID, getAllBranches } from "../../content/catalogue";
import type { Collection } from "../../content/collections";
import type { CollectionFilter } from "../../content/search";
import type { GroupName } from "../../subjects/groups";
import type { FoundConcept } from "../../subjects/search/hits";
import { branchHandle } from "../subjects";

/** What was looked for. */
export interface SearchEntry {
  term: string;
  /** From 1. */
  page: number;
  /** Encoded ids of the subjects to which the search is narrowed; none for all. */
  subjects: string[];
  /** How many steps back in the browser's history lead out of the search. */
  depth: number;
  /** A phone's screen is given to the choice of subjects. */
  isChoosing?: boolean;
}

export interface Search extends SearchEntry {
  found: Outcome<Found>;
  /** The subjects that are ticked; on a phone, they count once they are applied. */
  ticked: string[];
  /** Headings whose subjects show. */
  opened: GroupName[];
}

export interface Found {
  concepts: FoundConcept[];
  /** The number of results on all pages, as the service counts them. */
  total: number;
}

export const PAGE_SIZE = 10;

export const foundIn = ({ found }: Search): FoundConcept[] => payloadOf(found)?.concepts ?? [];

/**
 * The filters for the service, which looks in the subjects' collections. They have the order of the subjects on the
 * page.
 */
export function filtersOf(subjects: string[], published: Collection[]): CollectionFilter[] {
  return getAllBranches()
    .filter((branch) => subjects.includes(branchEncodedID(branch)))
    .map((branch) => {
      const handle = branchHandle(branch);
      return { handle, creatorID: published.find((one) => one.handle === handle)?.creatorID || MAKER };
    });
}

/** The pages to choose from; null for those that are left out. */
export function pagerOf(page: number, count: number): (number | null)[] {
  if (count <= 5) return pagesFrom(1, count);
  // With six pages, only one would be left out, and its number takes no more room than the gap.
  const gap = (left: number) => (count === 6 ? left : null);
  if (page < 4) return [...pagesFrom(1, page === 3 ? 4 : 3), gap(5), count];
  if (page <= count - 3) return [1, null, page - 1, page, page + 1, null, count];
  return [1, gap(2), ...pagesFrom(page === count - 2 ? page - 1 : count - 2, count)];
}

const pagesFrom = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, place) => first + place);

import { keptByCdn } from "../runtime/cache/cdn-cache";
import { markedForApp } from "../runtime/requests/app-marker";
import { fetchReply } from "../runtime/requests/fetch-reply";
import type { CollectionPlace, Domain, TypeCounts } from "./concepts";

export interface SearchHit {
  artifactType: string;
  handle: string;
  title?: string;
  domain?: Domain & { modalityCount?: TypeCounts };
  collections: CollectionPlace[];
}

export interface SearchResult {
  Artifacts: {
    total: number;
    result: SearchHit[];
    /** Other spellings of a word that found nothing, the likeliest first. */
    suggestions?: Record<string, string[]>;
  };
}

export interface Search {
  value: string;
  /** Joined with ",". */
  artifactType?: string;
  pageSize?: number;
  /** From 1. */
  pageNum?: number;
  /** Finds the maker's resources alone, and so the same for everybody. */
  zembraonly?: boolean;
}

export function searchLms({
  value,
  artifactType = "domain,asmtquiz",
  pageSize = 10,
  pageNum = 1,
  zembraonly = false,
}: Search): Promise<SearchResult> {
  const path = `/vbd/search/direct/modality/minimal/${artifactType}/${encodeURIComponent(value)}`;
  return fetchReply(markedForApp(path), {
    data: { pageSize, pageNum, zembraonly },
    cdn: zembraonly ? keptByCdn("daily") : keptByCdn("quarter-hourly", { perMember: true }),
  });
}

/** A collection in which to look. */
export interface CollectionFilter {
  handle: string;
  creatorID: string | number;
}

/** Practices of the concepts in some collections alone. */
export function searchCollections(
  term: string,
  { filters, pageNum, pageSize }: { filters: CollectionFilter[]; pageNum: number; pageSize: number },
): Promise<SearchResult> {
  // The separators of this list are encoded once, and the values between them not at all: the service reads it so.
  const list = filters.map(({ handle, creatorID }) => `chandles%2Cc|${handle}|${creatorID}`).join("%3B");
  const query = `pageNum=${pageNum}&specialSearch=false&filters=${list}&zembraonly=true&pageSize=${pageSize}&includeEIDs=1`;
  const path = `/vbd/search/direct/modality/minimal/asmtpractice/${encodeURIComponent(term)}`;
  return fetchReply(`${path}?${query}`, { cdn: keptByCdn("daily") });
}

/** A concept whose title goes on from what was typed. */
export interface Hint {
  encodedID: string;
  title: string;
  /** Its titles in collections. */
  cctitles?: string[];
}

export function searchHints(
  term: string,
  { artifactType = "domain", ...data }: { artifactType?: string } & Record<string, unknown> = {},
): Promise<{ hits: Hint[] }> {
  return fetchReply(markedForApp(`/vbd/search/hints/${artifactType}/title/${encodeURIComponent(term)}`), {
    data: { excludeSubjects: "technology,engineering", ...data },
    cdn: keptByCdn("daily"),
  });
}

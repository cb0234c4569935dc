import { fetchReply } from "../../runtime/requests/fetch-reply";

/** A figure that learners move: a question of its own, made with the geometry tool. */
export interface GeometryObject {
  _id: string;
  /** The `_id` of the member who made it. */
  ownerID?: string;
  created?: string;
  updated?: string;
  questionData?: { previewImageUrl?: string };
}

export interface GeometryObjects {
  questions: GeometryObject[];
  /** How many there are on all pages. */
  total: number;
}

/** What to look for, as it is typed. */
export interface ObjectFilters {
  concept: string;
  encodedIDs: string;
  keywords: string;
}

export const OBJECTS_ON_PAGE = 16;

/** The filters as the service reads them: each concept or search term after the name of its field. */
export function objectFilters({ encodedIDs, keywords }: ObjectFilters): string {
  const pieces = (text: string, name: string) =>
    text
      .split(/[,\s;]+/)
      .filter(Boolean)
      .map((piece) => `${name},${piece}`);
  return [...pieces(encodedIDs, "encodedIDs"), ...pieces(keywords, "tags.searchTerms")].join(";");
}

/** One page of them; pages count from 1. */
export function getGeometryObjects(filters: ObjectFilters, page: number): Promise<GeometryObjects> {
  const query = [
    `pageSize=${OBJECTS_ON_PAGE}`,
    "details=true",
    `filters=${encodeURIComponent(objectFilters(filters))}`,
    `pageNum=${page}`,
    `conceptName=${encodeURIComponent(filters.concept)}`,
  ];
  return fetchReply(`/assessment/api/browse/info/questions/geometry-interactive?${query.join("&")}`, {
    timeout: 120_000,
  });
}

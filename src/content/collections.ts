import { CDN_PATIENCE, keptByCdn } from "../runtime/cache/cdn-cache";
import { fetchReply } from "../runtime/requests/fetch-reply";
import { type SeenReply, seenReply } from "../runtime/requests/seen-reply";
import { ZEMBRAAPIError } from "../runtime/zembra-ajax";
import { type GetOptions, get } from "../runtime/zembra-ajax/methods";

/** Concepts that somebody put together and published. */
export interface Collection {
  handle: string;
  title: string;
  creatorID: string | number;
  /** The branch that it stands for, such as "MAT.ALG". */
  canonicalID?: string;
  descendantAbsoluteHandle?: string;
}

export function getPublishedCollections(): SeenReply<{ collections?: Collection[] }> {
  const place = { key: "published_collections", region: "collections" };
  return seenReply("/taxonomy/collections/published", { cdn: keptByCdn("daily") }, place);
}

export interface SubjectName {
  shortname: string;
  name: string;
}

export const getSubjects = ({
  pageNum = 0,
  pageSize = 10,
} = {}): Promise<{
  subjects?: SubjectName[];
  offset?: number;
  limit?: number;
}> => fetchReply(`/taxonomy/get/info/subjects?pageNum=${pageNum}&pageSize=${pageSize}`);

/** A line of a topic: a concept with its practice, or a group of further lines, which may be empty. */
export interface CollectionRow {
  title: string;
  /** "<collection>-::-<concept>": the concept's name in the collection. */
  handle: string;
  contains?: CollectionRow[];
  practice?: { handle?: string; encodedIDs?: string[] };
  /** Only concepts have one; topics and collections don't. */
  encodedID?: string;
  /** How deep it stands in the collection, whose topics are at 2. */
  level?: number;
  /** How many concepts stand below it. */
  descendantEIDChildrenCount?: number;
}

export interface CollectionTopic extends CollectionRow {
  /** Unique in the collection. */
  absoluteHandle: string;
  previewIconUrl?: string;
}

export interface CollectionDetail {
  /** The handle of the branch that the collection stands for. */
  handle: string;
  collection: { handle: string; contains?: CollectionTopic[] };
}

/** All that a collection holds. Asked `anew`, or where the CDN can't be read, the service itself answers. */
export async function getCollectionDetail(
  { handle, creatorID }: Pick<Collection, "handle" | "creatorID">,
  anew = false,
): Promise<CollectionDetail> {
  const ask = (options: GetOptions) =>
    get<CollectionDetail>("/assessment/api/browse/tests/practice/collection", {
      data: { collectionHandle: handle, collectionCreatorID: creatorID, includeRelations: "True" },
      ...options,
    });
  if (!anew) {
    try {
      return await ask({ cdnExpirationAge: "weekly", timeout: CDN_PATIENCE });
    } catch (failure) {
      // The service has spoken.
      if (failure instanceof ZEMBRAAPIError) throw failure;
    }
  }
  return ask({ useCDN: false });
}

/** A concept as it stands in a published collection. */
export interface PublishedConcept {
  encodedID: string;
  title: string;
  /** "<collection>-::-<concept>" */
  handle: string;
  childCount?: number;
  /** The topic or collection that holds the concept. */
  contains?: { title: string };
  collectionTitle?: string;
  collectionHandle?: string;
  absoluteHandle?: string;
  collectionCreatorID?: string | number;
}

export interface PublishedConcepts {
  collections?: PublishedConcept[];
  total?: number;
  offset?: number;
}

/** Concepts of published collections by their titles, up to 15 from a place on. */
export const searchPublishedConcepts = (term: string, offset = 0): Promise<PublishedConcepts> =>
  fetchReply("/taxonomy/collections/search", {
    data: {
      withEncodedIDOnly: "True",
      limit: 15,
      ancestorPublishedOnly: "true",
      query: term,
      ...(offset > 0 && { offset }),
    },
  });

/** A concept that the member has made. */
export interface OwnConcept {
  encodedID: string;
  name: string;
  contains?: { title: string };
}

export const searchOwnConcepts = (
  term: string,
  { pageSize = 10, pageNum = 0 } = {},
): Promise<{ result?: OwnConcept[] }> =>
  fetchReply(
    `/vbd/search/my/pseudodomain/${encodeURIComponent(term)}?format=json&pageSize=${pageSize}&pageNum=${pageNum}`,
  );

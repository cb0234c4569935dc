import { type SeenReply, seenReply } from "../runtime/requests/seen-reply";
import { get } from "../runtime/zembra-ajax/methods";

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
  return seenReply("/taxonomy/collections/published", { cdn: "daily" }, place);
}

/** A line of a topic: a concept with its practice, or a group of further lines, which may be empty. */
export interface CollectionRow {
  title: string;
  /** "<collection>-::-<concept>": the concept's name in the collection. */
  handle: string;
  contains?: CollectionRow[];
  practice?: { handle?: string; encodedIDs?: string[] };
}

export interface CollectionTopic {
  title: string;
  handle: string;
  /** Unique in the collection. */
  absoluteHandle: string;
  previewIconUrl?: string;
  contains?: CollectionRow[];
}

export interface CollectionDetail {
  /** Of the branch that the collection stands for. */
  handle: string;
  collection: { handle: string; contains?: CollectionTopic[] };
}

/** All that a collection holds. Asked `anew`, the service itself answers, whatever the CDN says. */
export function getCollectionDetail(
  { handle, creatorID }: Pick<Collection, "handle" | "creatorID">,
  anew = false,
): Promise<CollectionDetail> {
  return get("/assessment/api/browse/tests/practice/collection", {
    data: { collectionHandle: handle, collectionCreatorID: creatorID, includeRelations: "True" },
    useCDN: !anew,
    cdnExpirationAge: "weekly",
  });
}

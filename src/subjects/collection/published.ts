import { type Collection, getPublishedCollections } from "../../content/collections";
import { log } from "../../runtime/log";
import { soonest } from "../../runtime/requests/seen-reply";

let published: Promise<Collection[]> | undefined;

/** None when they can't be had: every subject has topics of its own. */
export function publishedCollections(): Promise<Collection[]> {
  published ??= soonest(getPublishedCollections()).then(
    ({ collections }) => collections ?? [],
    (error) => {
      log(error);
      published = undefined;
      return [];
    },
  );
  return published;
}

/** The one that stands for a subject. Of two, it is the later. */
export const collectionOf = (subject: string, collections: Collection[]): Collection | undefined =>
  collections.findLast(({ canonicalID }) => canonicalID === subject);

import { type Collection, getPublishedCollections } from "../../content/collections";
import { log } from "../../runtime/log";
import { soonest } from "../../runtime/requests/seen-reply";

/** The collections that the page uses; an empty list once it has stopped waiting for them. */
let known: Collection[] | undefined;
let asked: Promise<Collection[]> | undefined;

/**
 * All published collections, for a place that can't do without them. Raises a failure, and then asks again at the next
 * call.
 */
export function allCollections(): Promise<Collection[]> {
  asked ??= soonest(getPublishedCollections()).then(
    ({ collections = [] }) => {
      known = collections;
      return collections;
    },
    (error) => {
      asked = undefined;
      throw error;
    },
  );
  return asked;
}

/** Milliseconds. */
const PATIENCE = 1500;

/**
 * The published collections, or an empty list if they don't come in time: every subject has topics of its own to show.
 * The page waits only once.
 */
export async function publishedCollections(patience = PATIENCE): Promise<Collection[]> {
  const all = allCollections().catch((error) => {
    log(error);
    return [];
  });
  const late = new Promise<Collection[]>((end) => setTimeout(end, patience, []));
  known ??= await Promise.race([all, late]);
  return known;
}

/** The collection that stands for a subject. If there are several, the last one. */
export const collectionOf = (subject: string, collections: Collection[]): Collection | undefined =>
  collections.findLast(({ canonicalID }) => canonicalID === subject);

import { type Collection, getPublishedCollections } from "../../content/collections";
import { log } from "../../runtime/log";
import { soonest } from "../../runtime/requests/seen-reply";

/** What the page goes by; none once nobody waits for them any more. */
let known: Collection[] | undefined;
let asked: Promise<Collection[]> | undefined;

/** For a place that only they can tell of. Asks again after a failure, which it raises. */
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
 * None while they can't be had: every subject has topics of its own, which wait for this news once, and not for long.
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

/** The one that stands for a subject. Of two, it is the later. */
export const collectionOf = (subject: string, collections: Collection[]): Collection | undefined =>
  collections.findLast(({ canonicalID }) => canonicalID === subject);

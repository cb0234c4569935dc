/*
 * Gathers what is known about a concept's resources in up to two requests: the counts first, then
 * the place from which the page's address is made. Errors are passed on to the callers, which turn
 * them into null.
 */
import { getResourceCounts, getResourcePlace } from "../../content/related";
import { gup } from "../../runtime/address/addresses";
import { loadKinds } from "../kinds";
import { rememberTotal } from "../totals";
import { countKinds, type Related, resourcesPage, totalOf } from "./state";

/** Null for a concept without resources. */
export async function relatedTo(encodedIDs: string, isStudent: boolean): Promise<Related | null> {
  const conceptCollectionHandle = gup("conceptCollectionHandle");
  const collectionCreatorID = gup("collectionCreatorID");
  const collection = {
    ...(conceptCollectionHandle && { conceptCollectionHandle }),
    ...(collectionCreatorID && { collectionCreatorID }),
  };
  // The kinds are loaded alongside the counts, and both must be there before `countKinds` looks up
  // names.
  const [{ results = [] }] = await Promise.all([getResourceCounts(encodedIDs, collection), loadKinds()]);
  // Only the first result is used, even for several ids.
  const found = results[0];
  if (!found?.modalityCount) return null;

  const kinds = countKinds(found.zembraModalityCount ?? {}, isStudent);
  const total = totalOf(kinds);
  // A total of zero leaves the remembered one untouched.
  if (total > 0) rememberTotal("totalModalities", total);
  const topic = found.descendantOf?.encodedID;
  // Nothing to list, so the second request is spared. The topic is still reported.
  if (kinds.length === 0) return { kinds, total, page: null, topic };

  const { domain } = await getResourcePlace(
    encodedIDs,
    collection,
    Boolean(found.modalityCount.asmtpractice),
  );
  const place = domain?.modalities?.[0]?.domain;
  const collectionHandle = gup("collectionHandle");
  const page = place
    ? resourcesPage(place, found.handle, { collectionHandle, conceptCollectionHandle })
    : null;
  return { kinds, total, page, topic };
}

import { MAKER } from "../../assessment/owner";
import { conceptHandle, readConceptHandle } from "../../runtime/address/concept-handle";
import type { Collection } from "../requests";
import type { AskedConcept } from "./practice";

/** What a concept's page says of itself. */
export interface BadgeOptions {
  encodedId?: string;
  /** Names the concept's practice. */
  handle?: string;
  collection?: Collection;
  conceptCollectionHandle?: string;
  collectionCreatorID?: number | string;
}

/** Where the page shows its concept. */
export function placeOf({ collection, ...options }: BadgeOptions): Omit<AskedConcept, "encodedId"> {
  return {
    collectionCreatorID: options.collectionCreatorID || MAKER,
    conceptCollectionHandle: collection
      ? conceptHandle(collection.collectionHandle, collection.conceptCollectionAbsoluteHandle)
      : (options.conceptCollectionHandle ?? ""),
  };
}

/** The practice in the page's frame, and the dialogs around it, look for the collection there. */
export function nameCollection({
  conceptCollectionHandle: handle,
  collectionCreatorID: creatorID,
}: ReturnType<typeof placeOf>): void {
  if (!handle) return;
  globalThis.js_collection_data ??= {
    collection: {
      handle: readConceptHandle(handle).collection,
      creatorID,
      descendantCollection: { handle },
    },
  };
}

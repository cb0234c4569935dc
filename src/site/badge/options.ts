import { MAKER } from "../../assessment/owner";
import { conceptHandle, readConceptHandle } from "../../runtime/address/concept-handle";
import type { Collection } from "../requests";
import type { AskedConcept } from "./practice";

/** What a concept's page says of itself. */
export interface BadgeOptions {
  encodedId?: string;
  /** The handle of the concept's practice. */
  handle?: string;
  collection?: Collection;
  conceptCollectionHandle?: string;
  collectionCreatorID?: number | string;
}

/** The concept's place in a collection, as far as the page names one. */
export function placeOf({ collection, ...options }: BadgeOptions): Omit<AskedConcept, "encodedId"> {
  return {
    collectionCreatorID: options.collectionCreatorID || MAKER,
    conceptCollectionHandle: collection
      ? conceptHandle(collection.collectionHandle, collection.conceptCollectionAbsoluteHandle)
      : (options.conceptCollectionHandle ?? ""),
  };
}

/** Puts the collection on the page, where the framed practice and the dialogs around it look for it. */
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

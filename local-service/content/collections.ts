import type { Collection as CollectionRecord } from "../../src/content/collections.ts";
import type { CollectionPlace } from "../../src/content/concepts.ts";
import { type Collection, type CollectionTopic, collections } from "../samples/collections.ts";
import { findConcept } from "../samples/concepts.ts";

/** The published collections, or those with one of the concepts in them. */
export function publishedCollections(encodedIDs?: string[]): CollectionRecord[] {
  return collections
    .map((collection) => {
      const found = encodedIDs?.find((encodedID) => holds(collection, encodedID));
      return { collection, found };
    })
    .filter(({ found }) => !encodedIDs || found)
    .map(({ collection: { handle, title, creatorID, canonicalID }, found }) => ({
      handle,
      title,
      creatorID,
      canonicalID,
      ...(found && { descendantAbsoluteHandle: handleInCollection(found) }),
    }));
}

/** Where a concept stands among the collections. */
export function collectionPlaces(encodedID: string): CollectionPlace[] {
  return collections
    .filter((collection) => holds(collection, encodedID))
    .map(({ handle, title, creatorID, canonicalID }) => ({
      collectionHandle: handle,
      collectionTitle: title,
      collectionCreatorID: creatorID,
      conceptCollectionTitle: findConcept(encodedID)!.name,
      conceptCollectionAbsoluteHandle: handleInCollection(encodedID),
      isCanonical: canonicalID !== undefined,
    }));
}

function handleInCollection(encodedID: string): string {
  return findConcept(encodedID)!.handle.toLowerCase();
}

function holds({ topics }: Collection, encodedID: string): boolean {
  return topics.flatMap(conceptsOf).includes(encodedID);
}

/** All concepts of a topic and of the topics inside it. */
function conceptsOf({ contains }: CollectionTopic): string[] {
  return contains.flatMap((part) => (typeof part === "string" ? part : conceptsOf(part)));
}

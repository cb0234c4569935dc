import type {
  CollectionDetail,
  Collection as CollectionRecord,
  CollectionRow,
} from "../../src/content/collections.ts";
import type { CollectionPlace } from "../../src/content/concepts.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import { type Collection, type CollectionTopic, collections } from "../samples/collections.ts";
import { findConcept, handleOf } from "../samples/concepts.ts";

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

/** A collection with its topics and their concepts; `practiceOf` knows the handle of a concept's practice. */
export function collectionDetail(
  wanted: { handle?: string; creatorID?: string },
  practiceOf: (encodedID: string) => string | undefined,
): CollectionDetail | undefined {
  const collection = collections.find(
    ({ handle, creatorID }) => handle === wanted.handle && String(creatorID) === wanted.creatorID,
  );
  if (!collection) return undefined;
  const named = (title: string) => {
    const absoluteHandle = handleOf(title).toLowerCase();
    return { title, absoluteHandle, handle: conceptHandle(collection.handle, absoluteHandle) };
  };
  const row = (part: CollectionTopic | string): CollectionRow => {
    if (typeof part !== "string") return { ...named(part.title), contains: part.contains.map(row) };
    const practice = practiceOf(part);
    return {
      ...named(findConcept(part)!.name),
      ...(practice && { practice: { handle: practice, encodedIDs: [part] } }),
    };
  };
  const topics = collection.topics.map(({ title, contains }) => ({
    ...named(title),
    contains: contains.map(row),
  }));
  return { handle: collection.handle, collection: { handle: collection.handle, contains: topics } };
}

/** The encoded ids of a collection's concepts, as a learner meets them; none when there is no such collection. */
export function conceptsInOrder(handle: string): string[] {
  return collections.find((collection) => collection.handle === handle)?.topics.flatMap(conceptsOf) ?? [];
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

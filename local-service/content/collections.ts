import type {
  CollectionDetail,
  Collection as CollectionRecord,
  CollectionRow,
  PublishedConcept,
} from "../../src/content/collections.ts";
import type { CollectionPlace } from "../../src/content/concepts.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import type { Collection, CollectionTopic } from "../samples/collections.ts";
import { branchHandle, type Concept, findConcept, handleOf } from "../samples/concepts.ts";
import { subjects } from "../samples/subjects.ts";

/** The collections that are published. */
export class Collections {
  constructor(readonly all: readonly Collection[]) {}

  find(handle: string): Collection | undefined {
    return this.all.find((collection) => collection.handle === handle);
  }

  /** Whether what a learner began in one collection counts in another, too; "" is the subject itself. */
  counts(begun: string, asked: string): boolean {
    return begun === asked || (begun === "" && this.find(asked)?.isWholeBranch === true);
  }

  /** The records of all collections, or of those that have one of the concepts in them. */
  published(encodedIDs?: string[]): CollectionRecord[] {
    return this.all
      .map((collection) => {
        const found = encodedIDs?.find((encodedID) => holds(collection, encodedID));
        return { collection, found };
      })
      .filter(({ found }) => !encodedIDs || found)
      .map(({ collection, found }) => ({
        handle: collection.handle,
        title: collection.title,
        creatorID: collection.creatorID,
        canonicalID: collection.canonicalID,
        ...(found && { descendantAbsoluteHandle: handleIn(collection, found) }),
      }));
  }

  /** The places of a concept in the collections that have it. */
  placesOf(encodedID: string): CollectionPlace[] {
    return this.all
      .filter((collection) => holds(collection, encodedID))
      .map((collection) => ({
        collectionHandle: collection.handle,
        collectionTitle: collection.title,
        collectionCreatorID: collection.creatorID,
        conceptCollectionTitle: titleIn(collection, encodedID),
        conceptCollectionAbsoluteHandle: handleIn(collection, encodedID),
        isCanonical: collection.canonicalID !== undefined,
      }));
  }

  /** A concept as a search finds it: once for each collection that has it. */
  found({ encodedID, topic }: Concept): PublishedConcept[] {
    return this.placesOf(encodedID).map((place) => ({
      encodedID,
      title: place.conceptCollectionTitle,
      handle: conceptHandle(place.collectionHandle, place.conceptCollectionAbsoluteHandle),
      childCount: 0,
      contains: { title: topic.name },
      collectionTitle: place.collectionTitle,
      collectionHandle: place.collectionHandle,
      absoluteHandle: place.conceptCollectionAbsoluteHandle,
      collectionCreatorID: place.collectionCreatorID,
    }));
  }

  /** A collection with its topics and their concepts. `practiceOf` gives the handle of a concept's practice. */
  detail(
    wanted: { handle?: string; creatorID?: string },
    practiceOf: (encodedID: string) => string | undefined,
  ): CollectionDetail | undefined {
    const collection = this.find(wanted.handle ?? "");
    if (String(collection?.creatorID) !== wanted.creatorID) return undefined;
    const { handle, topics, canonicalID } = collection!;
    const named = (title: string) => {
      const absoluteHandle = handleOf(title).toLowerCase();
      return { title, absoluteHandle, handle: conceptHandle(handle, absoluteHandle) };
    };
    const row =
      (level: number) =>
      (part: CollectionTopic | string): CollectionRow => {
        if (typeof part !== "string") {
          const contains = part.contains.map(row(level + 1));
          return {
            ...named(part.title),
            level,
            descendantEIDChildrenCount: conceptsOf(part).length,
            contains,
          };
        }
        const practice = practiceOf(part);
        return {
          ...named(titleIn(collection!, part)),
          encodedID: part,
          level,
          descendantEIDChildrenCount: 0,
          ...(practice && { practice: { handle: practice, encodedIDs: [part] } }),
        };
      };
    const contains = topics.map((topic) => ({ ...named(topic.title), ...row(TOP)(topic) }));
    const branch = subjects.flatMap(({ branches }) => branches).find(({ id }) => id === canonicalID);
    const subject = branch ? branchHandle(branch).toLowerCase() : handle;
    return { handle: subject, collection: { handle, contains } };
  }

  /** The encoded ids of a collection's concepts, as a learner meets them; none when there is no such collection. */
  conceptsInOrder(handle: string): string[] {
    return this.find(handle)?.topics.flatMap(conceptsOf) ?? [];
  }
}

/** The level of a collection's topics. */
const TOP = 2;

/** What a collection calls a concept. */
const titleIn = ({ titles }: Collection, encodedID: string): string =>
  titles?.[encodedID] ?? findConcept(encodedID)!.name;

const handleIn = (collection: Collection, encodedID: string): string =>
  handleOf(titleIn(collection, encodedID)).toLowerCase();

function holds({ topics }: Collection, encodedID: string): boolean {
  return topics.flatMap(conceptsOf).includes(encodedID);
}

/** All concepts of a topic and of the topics inside it. */
function conceptsOf({ contains }: CollectionTopic): string[] {
  return contains.flatMap((part) => (typeof part === "string" ? part : conceptsOf(part)));
}

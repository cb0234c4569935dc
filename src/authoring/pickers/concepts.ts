import { remembering } from "../../components/suggestions/field";
import {
  type OwnConcept,
  type PublishedConcept,
  searchOwnConcepts,
  searchPublishedConcepts,
} from "../../content/collections";
import { readAddress } from "../../runtime/address/page-address";
import { log } from "../../runtime/log";
import type { Choice, PickedConcept } from "./state";

/** The collection type of the maker's own collections. */
const MAKER = 3;

const named = (name: string, { contains }: PublishedConcept | OwnConcept) =>
  contains?.title ? `${name} (${contains.title})` : name;

const published = remembering<Choice>(async (typed) => {
  const { collections = [] } = await searchPublishedConcepts(typed);
  return collections.map((found) => {
    const { encodedID, collectionHandle, absoluteHandle, collectionCreatorID } = found;
    const title = named(found.title, found);
    const concept = { encodedID, title, collectionHandle, absoluteHandle, collectionCreatorID };
    return { id: encodedID, title, label: title, note: found.collectionTitle, concept };
  });
});

const own = remembering<Choice>(async (typed) => {
  const { result = [] } = await searchOwnConcepts(typed);
  return result.map((found) => {
    const title = named(found.name, found);
    return { id: found.encodedID, title, label: title, concept: { encodedID: found.encodedID, title } };
  });
});

/** Concepts whose titles fit, and last a choice that searches the other library. */
export async function conceptChoices(typed: string, isInLibrary: boolean): Promise<Choice[]> {
  const other = isInLibrary ? "Search Zembra concepts" : "Search in my library";
  const choices = typed ? (isInLibrary ? own : published)(typed) : [];
  const found = await Promise.resolve(choices).catch((error): Choice[] => {
    log(error);
    return [];
  });
  return [...found, { label: other }];
}

interface Circumstances {
  isAdmin: boolean;
  isInLibrary: boolean;
  /** The page's own; some pages offer less to choose from. */
  address?: string;
}

/**
 * A concept with the collection that it goes on in: the one in which it was found, or else the one that the page was
 * opened for. Administrators choose the collections by themselves, and a member's own concepts are in none.
 */
export function withPlace(
  concept: PickedConcept,
  { isAdmin, isInLibrary, address }: Circumstances,
): PickedConcept {
  const { encodedID, title } = concept;
  if (isInLibrary) return { encodedID, title };
  const found = isAdmin ? { encodedID } : { collectionCreatorID: MAKER, ...defined(concept) };
  const { collectionHandle, collectionCreatorID, absoluteHandle } = readAddress(address).parameters;
  return {
    ...defined({ collectionHandle, collectionCreatorID, absoluteHandle }),
    ...found,
    encodedID,
    title,
  };
}

const defined = (fields: object) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== ""));

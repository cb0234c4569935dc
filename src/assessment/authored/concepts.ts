import { fetchReply } from "../../runtime/requests/fetch-reply";
import type { ConceptNode } from ".";

/** One concept. Those that members have made live in the content service; their ids begin with "UGC". */
export function getConceptInfo(
  encodedID: string,
  isMembers = encodedID.startsWith("UGC"),
): Promise<ConceptNode> {
  const path = isMembers ? "/vbd/get/info/browseTerm" : "/taxonomy/get/info/concept";
  return fetchReply(`${path}/${encodedID}`, { statusOptional: true });
}

export interface CollectionPlace {
  collectionHandle: string;
  collectionCreatorID: string | number;
  /** The concept's own handle in the collection. */
  absoluteHandle: string;
}

interface CollectionOfConcept {
  collection: { title: string; descendantCollection?: { encodedID: string; title: string } };
}

/** A concept as a collection names it; null when it isn't there. */
export async function getConceptInCollection(place: CollectionPlace): Promise<ConceptNode | null> {
  const collection = new URLSearchParams({
    collectionHandle: place.collectionHandle,
    collectionCreatorID: String(place.collectionCreatorID),
  });
  const concept = new URLSearchParams({ absoluteCollectionDescendantHandle: place.absoluteHandle });
  const reply: CollectionOfConcept = await fetchReply(
    `/taxonomy/collection/${collection}/descendant/${concept}?ownedBy=zembra&expirationAge=daily`,
  );
  const { title, descendantCollection: found } = reply.collection;
  if (!found) return null;
  return {
    encodedID: found.encodedID,
    name: found.title,
    handle: place.absoluteHandle,
    branch: { name: title },
  };
}

import type { CollectionPlace, Domain } from "../../content/concepts";
import type { SearchHit } from "../../content/search";
import { conceptHandle } from "../../runtime/address/concept-handle";
import { scoreName } from "../concept-rows/state";

/** A found concept in one of the collections that it is in: each has a line of its own. */
export interface FoundConcept {
  name: string;
  concept: Domain;
  /** The handle of its practice. */
  handle: string;
  place: CollectionPlace;
  /** The concept stands in the line above, too. */
  isRepeated: boolean;
}

/** What a search for practices brought, as far as it belongs to the subjects that we show. */
export function foundConcepts(hits: SearchHit[] | undefined, term: string): FoundConcept[] {
  return (hits ?? []).flatMap((hit) => {
    // A practice names its concept in `domain`. A hit without it is a concept itself.
    const concept = hit.domain ?? (hit as SearchHit & NonNullable<SearchHit["domain"]>);
    const isPractice = hit.artifactType === "asmtpractice" || "asmtpractice" in (concept.modalityCount ?? {});
    if (!isPractice || !/^(MAT|SCI|ELA)/.test(concept.encodedID)) return [];
    return (hit.collections ?? []).map((place, index) => ({
      name: nameIn(place, concept, term),
      concept,
      handle: hit.handle.toLowerCase(),
      place,
      isRepeated: index > 0,
    }));
  });
}

/** Says in the address of its practice in which collection the learner found a concept. */
export function placeParameters({
  collectionHandle,
  collectionCreatorID,
  conceptCollectionAbsoluteHandle: own,
}: CollectionPlace) {
  const conceptCollectionHandle = collectionHandle && own ? conceptHandle(collectionHandle, own) : "";
  return { collectionHandle, collectionCreatorID, conceptCollectionHandle };
}

/** The name under which the concept's best score is asked for. */
export const scoreNameOf = ({ concept, place }: FoundConcept): string =>
  scoreName(concept.encodedID, place.collectionHandle);

function nameIn(
  { conceptCollectionTitle: own, collectionTitle, isCanonical }: CollectionPlace,
  { name }: Domain,
  term: string,
): string {
  const shown = own && isNearerStart(term, own, name) ? own : name;
  return isCanonical && collectionTitle ? `${shown} (${collectionTitle})` : shown;
}

/** Whether the term stands nearer to the start of `text` than of `other`, or the other one doesn't have it. */
export function isNearerStart(term: string, text: string, other: string): boolean {
  const [own, others] = [text, other].map((title) => title.toLowerCase().indexOf(term.toLowerCase()));
  return others! < 0 || (own! >= 0 && own! <= others!);
}

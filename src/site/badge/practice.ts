import { ask, askForConcept, type Collection } from "../requests";
import type { ConceptResource } from "../resources";
import type { Standing } from "./standing";

/** The practice that a concept's page is about. */
export interface FoundPractice {
  /** The concept's id now, which may differ from the one on the page. */
  encodedId: string;
  conceptTitle: string;
  resource: ConceptResource;
  /** The collection through which the learner has come to it. */
  collection: Collection | null;
}

export interface AskedConcept {
  encodedId: string;
  /** "collection-::-concept", where the page shows the concept in a collection. */
  conceptCollectionHandle: string;
  collectionCreatorID: number | string;
}

/** Null where the concept has none, or can't be had. */
export async function findPractice(asked: AskedConcept): Promise<FoundPractice | null> {
  const { conceptCollectionHandle, collectionCreatorID } = asked;
  const place =
    conceptCollectionHandle &&
    `&conceptCollectionHandle=${conceptCollectionHandle}&collectionCreatorID=${collectionCreatorID}`;
  const found = await askForConcept(
    asked.encodedId,
    (id) => `/vbd/browse/modality/artifact/${id}?termOnly=true&format=json${place}`,
  );
  if (!found?.concept.modalityCount?.asmtpractice) return null;

  const { encodedId, concept } = found;
  const reply = await ask<{ domain?: { modalities?: ConceptResource[] } }>(
    `/vbd/get/minimal/modalities/${encodedId}?pageSize=1&modalities=asmtpractice&ownedBy=zembra${place}`,
  );
  const resources = reply?.response?.domain?.modalities ?? [];
  const resource = resources.findLast(({ creator }) => creator?.trim() === "Zembra") ?? resources[0];
  if (!resource) return null;
  const canonical = resources[0]?.collections?.find(({ isCanonical }) => isCanonical);
  return {
    encodedId,
    conceptTitle: concept.name ?? "",
    resource,
    collection: concept.collection ?? canonical ?? null,
  };
}

/** How the visitor stands with it now; null where the service doesn't say. */
export async function askForStanding({ resource, collection }: FoundPractice): Promise<Standing | null> {
  const handle = collection?.collectionHandle;
  const place = handle ? `&collectionHandle=${handle}` : "";
  const reply = await ask<Partial<Standing>>(
    `/assessment/api/get/info/test/${permaOf(resource)}?adaptive=true&checkFreeAttempts=True&checkUserLogin=true&spacedSchedule=True${place}`,
    { afresh: true },
  );
  return reply?.response?.test ? (reply.response as Standing) : null;
}

/** The name of the practice in the assessment service, such as "practice/Slope-of-a-Line-practice". */
const permaOf = ({ perma }: ConceptResource): string =>
  perma.replace(/^\//, "").replace("asmtpractice", "practice");

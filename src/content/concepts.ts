import type { CollectionHandles } from "../assessment/attempts/tests";
import type { PointsAndAwards, Test } from "../assessment/records";
import { given } from "../assessment/requests";
import { keptByCdn } from "../runtime/cache/cdn-cache";
import { markedForApp } from "../runtime/requests/app-marker";
import { fetchReply } from "../runtime/requests/fetch-reply";
import { get } from "../runtime/zembra-ajax/methods";

/** Counts of resources by their type: of the maker's alone, each type again by what it holds. */
export type TypeCounts = Record<string, number>;
export type ZembraTypeCounts = Record<string, Record<string, number>>;

/** Where a concept stands in the subject tree; `parent` is its topic, and the branch that of the topic. */
export interface Domain {
  encodedID: string;
  name: string;
  handle: string;
  branchInfo?: { encodedID?: string; name?: string; handle: string };
  parent?: Domain;
}

/** A collection in which a concept has a place, and its name there. */
export interface CollectionPlace {
  collectionHandle: string;
  collectionTitle: string;
  collectionCreatorID: string | number;
  conceptCollectionTitle: string;
  conceptCollectionAbsoluteHandle: string;
  /** The collection that stands for the concept's whole branch. */
  isCanonical?: boolean;
}

/** One learning resource, in short. */
export interface Modality {
  _id: string;
  artifactType: string;
  handle: string;
  title: string;
  domain: Domain;
  collections: CollectionPlace[];
}

export interface ModalityDetails {
  domain: Domain & { modalities: Modality[] };
}

/** A concept, which may be asked for as part of a collection, and the maker's resources for it. */
export function getModalityDetails(
  encodedID: string,
  collection?: { handle: string; creatorId: string | number; conceptHandle: string },
): Promise<ModalityDetails> {
  return fetchReply(markedForApp(`/vbd/get/minimal/modalities/${encodedID}`), {
    data: {
      ...(collection?.handle && {
        collectionhandle: collection.handle,
        collectioncreatorid: collection.creatorId,
        conceptcollectionhandle: collection.conceptHandle,
      }),
      pageNum: 0,
      pageSize: 200,
      ownedBy: "zembra",
    },
    cdn: keptByCdn("daily"),
  });
}

/** The maker's own practice of a concept, where it has one. */
export async function getConceptPractice(
  encodedID: string,
  collectionHandle = "",
): Promise<Modality | undefined> {
  const { domain } = await fetchReply<Partial<ModalityDetails>>(`/vbd/get/minimal/modalities/${encodedID}`, {
    data: {
      pageSize: 1,
      modalities: "asmtpractice",
      ownedBy: "zembra",
      ...(collectionHandle && { collectionHandle }),
    },
    cache: true,
  });
  return domain?.modalities?.find(({ artifactType }) => artifactType === "asmtpractice");
}

/** The learner's best progress in a concept. */
export interface ConceptPoints extends PointsAndAwards {
  _id?: string;
  availableQuestionsCount?: number;
  collectionHandle?: string;
}

/** By encoded id, or by "<encoded id>:<collection handle>" for a concept's place in a collection. */
export type BestScores = Record<string, ConceptPoints>;

export interface PointsByConcept {
  pointsAndAwards: BestScores;
}

export function getPAndAByEids(eids: string[]): Promise<PointsByConcept> {
  return fetchReply(markedForApp("/assessment/api/get/info/pointsAndAwards/concepts/my"), {
    data: { eids: eids.join(",") },
  });
}

/** How far the member has come with concepts of one collection. */
export function getPAndADetail(eids: string[], collectionHandle: string): Promise<PointsByConcept> {
  return get("/assessment/api/get/info/pointsAndAwards/concepts/my", {
    data: { eids: eids.join(","), collectionHandle },
    useCDN: false,
  });
}

/** The maker's practice of a concept. */
export function getPracticeByEID(
  practice: { encodedID: string } & CollectionHandles,
): Promise<{ test: Test }> {
  return fetchReply(
    markedForApp(`/assessment/api/get/info/test/practice/encodedid/${practice.encodedID}?minimal=True`),
    { data: given(practice, "collectionHandle", "conceptCollectionHandle") },
  );
}

import type { RecommendedResource } from "../assessment/records";
import { fetchReply } from "../runtime/requests/fetch-reply";

/** A resource that may help with a concept. */
export interface LearningResource extends RecommendedResource {
  artifactID: string | number;
  /** "lesson", "lecture", "rwa" … */
  artifactType: string;
  title: string;
  /** Its path below the concept's page. */
  perma?: string;
  coverImage?: string;
  /** The same picture, nearer to the reader. */
  coverImageSatelliteUrl?: string;
  /** Percent that learners reach after it. */
  assessmentScore?: number | string;
}

export interface RecommendationsQuery {
  encodedID: string;
  /** The attempt, or the test, that the learner studies for. */
  instanceID: string | number;
  scoreLevel?: number;
  /** Joined by commas. */
  modalityTypes: string;
  pageSize?: number;
  conceptCollectionHandle?: string;
  collectionCreatorID?: string | number;
}

export function getRecommended(query: RecommendationsQuery): Promise<{ modalities?: LearningResource[] }> {
  return fetchReply("/vbd/get/recommendations", {
    data: { pageSize: 5, includeEfficacy: true, ...query, scoreLevel: query.scoreLevel ?? 0 },
  });
}

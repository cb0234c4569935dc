import { MAKER } from "../assessment/owner";
import { getRecommended, type LearningResource } from "../content/recommendations";
import type { CollectionWanted } from "../content/related";
import { phone } from "../platform/phone";
import { getCollectionData } from "../runtime/address/addresses";
import { rememberTotal } from "./totals";
import { recommendedTypes } from "./types";

/** What a practice or its attempt is recommended. */
export interface RecommendationsWanted {
  encodedID: string;
  /** The attempt or test that the learner studies for. */
  instanceID: string | number;
  scoreLevel?: number;
}

/** The resources for a concept, as part of the collection that the page's address names. */
export async function recommendationsFor(wanted: RecommendationsWanted): Promise<LearningResource[]> {
  const { encodedID, instanceID, scoreLevel } = wanted;
  const { modalities = [] } = await getRecommended({
    encodedID,
    instanceID,
    scoreLevel,
    modalityTypes: typesForScreen(),
    ...collectionWanted(),
  });
  rememberTotal("totalRecommendations", modalities.length);
  return modalities;
}

/** The collection that the page's address names, and the concept's name in it. */
export function collectionWanted(): CollectionWanted {
  const { conceptCollectionHandle, collectionCreatorID } = getCollectionData();
  if (!conceptCollectionHandle) return {};
  return { conceptCollectionHandle, collectionCreatorID: collectionCreatorID || MAKER };
}

export const typesForScreen = (): string => recommendedTypes(!isSmallScreen());

function isSmallScreen(): boolean {
  if (innerWidth < 768 || innerHeight < 480) return true;
  // On a Chromebook, the window may be larger than the screen.
  const isChromebook = /chromebook/i.test(phone.device()?.model ?? "");
  return isChromebook && (screen.height < 605 || screen.width < 768);
}

import { type ExpirationAge, keptByCdn } from "../runtime/cache/cdn-cache";
import { markedForApp } from "../runtime/requests/app-marker";
import { fetchReply } from "../runtime/requests/fetch-reply";
import { type SeenReply, seenReply } from "../runtime/requests/seen-reply";
import type { Domain, TypeCounts, ZembraTypeCounts } from "./concepts";

/** A branch, with its topics as children. */
export interface BrowseTerm {
  encodedID: string;
  name: string;
  handle?: string;
  branchInfo?: { handle: string };
  previewIconUrl?: string;
  previewImageUrl?: string;
  /** How many resources stand at the term itself. */
  modalityCount?: TypeCounts;
  /** How many stand at the terms below it. */
  descendantZEMBRAModalityCount?: ZembraTypeCounts;
  children?: BrowseTerm[];
}

/** The topics of a branch such as "MAT.ALG", or the branches of a subject. */
export function getDescendants(
  encodedID: string,
  { pageSize = 200, cdn = "daily" }: { pageSize?: number; cdn?: ExpirationAge } = {},
): SeenReply<{ term: BrowseTerm }> {
  return seenReply(
    markedForApp(`/vbd/get/info/browseTerm/descendants/${encodeURIComponent(encodedID)}/1`),
    { data: { pageSize, ownedBy: "zembra" }, cdn: keptByCdn(cdn) },
    keptIn(encodedID),
  );
}

/** A concept of a topic. One without a practice isn't shown. */
export interface UnitConcept extends Domain {
  subject?: { name: string };
  practice?: { handle: string };
}

export interface Unit {
  encodedID: string;
  name: string;
  previewIconUrl?: string;
  previewImageUrl?: string;
  descendants: UnitConcept[];
}

/** The concepts of a topic such as "MAT.ALG.100", with their practices. */
export function getConceptsWithPoints(
  topic: string,
  more: Record<string, string> = { checkRecommendedModalities: "True" },
): SeenReply<{ unit: Unit }> {
  return seenReply(
    markedForApp(`/assessment/api/get/tests/unit/${topic}`),
    { data: { ...more, ownedBy: "zembra" }, cdn: keptByCdn("daily") },
    keptIn(topic),
  );
}

/**
 * The same for the summer challenge, without what the member has practised in it, but for one concept. No cache
 * between us and the service may answer: it would give one member's list to all.
 */
export function getConceptsForChallenge(topic: string, includeConcept = ""): Promise<{ unit: Unit }> {
  return fetchReply(markedForApp(`/assessment/api/get/tests/unit/${topic}`), {
    data: {
      checkRecommendedModalities: "True",
      skipAttemptedInSC: "True",
      ownedBy: "zembra",
      includeConcept,
    },
  });
}

/** Where the device keeps a reply: all that belongs to one branch lies in one region. */
const keptIn = (encodedID: string) => ({
  key: `${encodedID}_descendants`,
  // A branch may be named by its handle, which comes from the address and may hold anything.
  region: encodedID
    .split(".", 2)
    .join(".")
    .replace(/[^\w.]/g, "_"),
});

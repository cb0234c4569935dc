import { fetchReply } from "../runtime/requests/fetch-reply";
import type { Domain, ZembraTypeCounts } from "./concepts";

/** The collection as part of which a concept is asked for. */
export interface CollectionWanted {
  conceptCollectionHandle?: string;
  collectionCreatorID?: string | number;
}

/** How many resources a concept has. */
export interface ResourceCounts {
  /** The concept's handle. */
  handle: string;
  modalityCount?: ZembraTypeCounts;
  zembraModalityCount?: ZembraTypeCounts;
  /** The topic that the concept belongs to. */
  descendantOf?: { encodedID?: string };
}

/** `encodedIDs` are joined by commas; only the first result counts. */
export function getResourceCounts(
  encodedIDs: string,
  collection: CollectionWanted,
): Promise<{ results?: ResourceCounts[] }> {
  return fetchReply(`/vbd/browse/modality/artifact/${encodedIDs}`, {
    data: { termOnly: true, format: "json", ...collection },
    cache: true,
  });
}

/** Where a concept with resources stands in the subject tree. */
export function getResourcePlace(
  encodedIDs: string,
  collection: CollectionWanted,
  hasPractice: boolean,
): Promise<{ domain?: { modalities?: { domain: Domain }[] } }> {
  return fetchReply(`/vbd/get/minimal/modalities/${encodedIDs}`, {
    data: {
      pageSize: 1,
      ...collection,
      ...(hasPractice && { modalities: "asmtpractice", ownedBy: "zembra" }),
    },
    cache: true,
  });
}

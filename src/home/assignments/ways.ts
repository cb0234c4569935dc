import type { AssignedConcept } from "../../content/assignments";
import { getModalityDetails } from "../../content/concepts";
import { getModalityIcon, getModalityType, loadKinds } from "../../resources/kinds";
import { resourcesAddress } from "./links";

/** One kind of resource, such as "Video", for a concept that may be learned in any way. */
export interface Way {
  kind: string;
  icon: string;
  /** The number of types of resources, not of resources. */
  count: number;
  address: string;
}

export async function findWays(part: AssignedConcept): Promise<Way[]> {
  const {
    encodedID,
    handle,
    collectionHandle,
    collectionCreatorID = "",
    conceptCollectionHandle = "",
  } = part;
  const [{ domain }] = await Promise.all([
    getModalityDetails(
      encodedID,
      collectionHandle
        ? { handle: collectionHandle, creatorId: collectionCreatorID, conceptHandle: conceptCollectionHandle }
        : undefined,
    ),
    loadKinds(),
  ]);
  const counts = new Map<string, number>();
  for (const type of Object.keys(part.zembraModalityCount ?? {})) {
    const kind = getModalityType(type);
    if (kind) counts.set(kind, (counts.get(kind) ?? 0) + 1);
  }
  return [...counts].map(([kind, count]) => ({
    kind,
    icon: getModalityIcon(kind),
    count,
    address: resourcesAddress(handle, domain.branchInfo?.handle ?? "", kind),
  }));
}

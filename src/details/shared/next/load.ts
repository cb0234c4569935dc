import type { Test } from "../../../assessment/records";
import { type AssignedConcept, getAssignment } from "../../../content/assignments";
import { getConceptPractice } from "../../../content/concepts";
import { conceptHandle } from "../../../runtime/address/concept-handle";
import type { DetailsAddress } from "../../../runtime/address/details-address";
import { shortTitle } from "../../../runtime/page-name";
import { isEntryOf, type NextTest, nextInAssignment } from "./state";

/** Null when nothing follows. */
export async function findNext({ assignmentId }: DetailsAddress, test: Test): Promise<NextTest | null> {
  if (assignmentId) return nextPartOf(assignmentId, test);
  const next = test.nextPractice;
  if (!next) return null;
  const { _id: testId, handle, title = "", conceptNode, conceptCollection } = next;
  const branch = next.collectionHandle || conceptNode?.branch?.handle.toLowerCase();
  return {
    title: shortTitle(conceptCollection?.title || (conceptNode?.name ?? title)),
    named: handle ? { handle, branch } : { testId },
    // The concept's id is in another field for a test than for an attempt.
    encodedID: conceptNode?.encodedID ?? next.encodedID ?? next.encodedIDs?.[0],
    ...collectionOf(next),
  };
}

async function nextPartOf(assignmentId: string, test: Test): Promise<NextTest | null> {
  const concepts = (await getAssignment(assignmentId))?.concepts ?? [];
  const next = nextInAssignment(concepts, (part) => isEntryOf(part, test));
  if (!next) return null;
  if (!next.encodedID) {
    const named = { handle: next.handle, owner: `user:${next.login}` };
    return { title: next.name, named, ...collectionOf(next) };
  }
  const practice = await getConceptPractice(next.encodedID, next.collectionHandle);
  if (!practice) return null;
  return {
    title: shortTitle(next.conceptCollectionTitle || practice.title),
    named: { handle: practice.handle, branch: next.collectionHandle },
    encodedID: next.encodedID,
    ...collectionOf(next),
  };
}

type Place = Pick<
  AssignedConcept,
  "collectionHandle" | "collectionCreatorID" | "conceptCollectionHandle" | "conceptCollectionAbsoluteHandle"
>;

/** The part of `NextTest` that names a collection. */
export function collectionOf(place: Place): Pick<NextTest, "collection"> {
  const { collectionHandle, collectionCreatorID, conceptCollectionAbsoluteHandle: inIt } = place;
  if (!collectionHandle) return {};
  return {
    collection: {
      collectionHandle,
      collectionCreatorID: String(collectionCreatorID ?? ""),
      conceptCollectionHandle:
        place.conceptCollectionHandle || (inIt && conceptHandle(collectionHandle, inIt)),
    },
  };
}

/*
 * Finds what to practise after a test, from the assignment if the address names one, otherwise
 * from the test's own nextPractice. Both ways end in the same NextTest, or in null.
 */
import type { Test } from "../../assessment/records";
import { getAssignment } from "../../content/assignments";
import { getConceptPractice } from "../../content/concepts";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { shortTitle, titleOf } from "../facts";
import { type NextTest, nextInAssignment } from "./state";

/** Null when nothing follows. */
export async function findNext({ assignmentId }: DetailsAddress, test: Test): Promise<NextTest | null> {
  // An assignment decides alone: when nothing in it is left to do, nextPractice isn't tried
  // instead.
  if (assignmentId) return nextPartOf(assignmentId, test);
  const next = test.nextPractice;
  if (!next) return null;
  const { _id: testId, handle, title = "", conceptNode, encodedIDs: [encodedID] = [] } = next;
  return {
    title: shortTitle(conceptNode?.name ?? title),
    named: handle ? { handle } : { testId },
    encodedID,
  };
}

async function nextPartOf(assignmentId: string, test: Test): Promise<NextTest | null> {
  const concepts = (await getAssignment(assignmentId))?.concepts ?? [];
  const [encodedID] = test.encodedIDs ?? [];
  // The first check keeps two missing ids from counting as equal; the name then decides.
  const isCurrent = (concept: (typeof concepts)[number]) =>
    (concept.encodedID && concept.encodedID === encodedID) || concept.name === titleOf(test);
  // With parts A, B and C and B current, C is considered before A.
  const next = nextInAssignment(concepts, isCurrent);
  if (!next) return null;
  // Without a concept id there is no practice to look up, so handle and owner name the part.
  if (!next.encodedID)
    return { title: next.name, named: { handle: next.handle, owner: `user:${next.login}` } };
  const practice = await getConceptPractice(next.encodedID);
  if (!practice) return null;
  return { title: shortTitle(practice.title), named: { handle: practice.handle }, encodedID: next.encodedID };
}

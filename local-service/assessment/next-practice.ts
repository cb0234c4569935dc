import type { Context } from "hono";
import type { Test as TestRecord } from "../../src/assessment/records.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import type { Collections } from "../content/collections.ts";
import type { ServiceContext } from "../context.ts";
import type { Test } from "../practices/test.ts";
import { testRecord } from "./records.ts";

/** What follows in the collection that the request names, else in the order of the subjects. */
export function nextPracticeOf(
  context: Context<ServiceContext>,
  test: Test,
): { nextPractice: TestRecord } | undefined {
  const { tests, collections } = context.var.service;
  const handle = context.req.query("collectionHandle") ?? "";
  const order = collections.conceptsInOrder(handle);
  const place = order.indexOf(test.encodedIDs[0]!);
  const following = place < 0 ? undefined : tests.ofConcept(order[place + 1] ?? order[0]!);
  const next = following ?? tests.after(test);
  if (!next || next === test) return undefined;
  return { nextPractice: { ...testRecord(next), ...placeInCollection(collections, next, handle) } };
}

/** The name that a practice has in a collection; nothing where it is not part of that. */
export function placeInCollection(collections: Collections, test: Test, handle: string): Partial<TestRecord> {
  const place = collections
    .placesOf(test.encodedIDs[0]!)
    .find(({ collectionHandle }) => collectionHandle === handle);
  if (!place) return {};
  return {
    conceptCollection: { title: place.conceptCollectionTitle },
    collectionHandle: handle,
    collectionCreatorID: place.collectionCreatorID,
    conceptCollectionHandle: conceptHandle(handle, place.conceptCollectionAbsoluteHandle),
  };
}

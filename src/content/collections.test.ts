/*
 * Checks when `getCollectionDetail` turns from the CDN to the service. Each test starts the call
 * without awaiting it, waits until its request shows up in `sent`, answers that by hand and only
 * then awaits the outcome.
 */
import { expect, test } from "vitest";
import { fail, sent } from "../../tests/setup/held-requests";
import { until } from "../../tests/setup/until";
import type { HttpRequest } from "../platform/http";
import { getCollectionDetail } from "./collections";

const algebra = { handle: "algebra", creatorID: 3 };

/**
 * The HTTP status is 200 either way; `status` goes into the body's header, where 11001 makes the
 * call reject as refused.
 */
const reply = (place: number, status: number, response = {}) => {
  const responseText = JSON.stringify({ responseHeader: { status }, response });
  sent[place]!.success?.(responseText, "success", { status: 200, responseText } as HttpRequest);
};

/** The request is on its way. */
const asked = (number: number) => until(() => expect(sent).toHaveLength(number));

test("a collection comes from the service where the CDN can't be read", async () => {
  const collection = getCollectionDetail(algebra);
  await asked(1);
  fail(sent[0], 503);
  await asked(2);
  reply(1, 0, { handle: "algebra" });
  expect(await collection).toEqual({ handle: "algebra" });
  // The first request alone asks for the weekly CDN copy; the second goes without it.
  expect(sent.map((request) => JSON.stringify(request).includes("weekly"))).toEqual([true, false]);
});

test("a collection that the service refuses isn't asked for again", async () => {
  const collection = getCollectionDetail(algebra);
  await asked(1);
  reply(0, 11001);
  await expect(collection).rejects.toMatchObject({ reason: "refused" });
  expect(sent).toHaveLength(1);
});

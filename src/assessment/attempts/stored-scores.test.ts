/*
 * Follows one attempt's score through the app's cache with replies queued in advance. The queued
 * scores rise from 5 to 7, so the number that a read returns tells whether it came from the cache
 * or from a new request.
 */
import { beforeAll, expect, test } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { phone } from "../../platform/phone";
import { useResponseCache } from "../../runtime/cache/cache-hooks";
import { getTestScore } from "./test-scores";
import { startTest, submitTest } from "./tests";

useResponseCache();
// forgetStoredScores clears inside phone.ready, so the phone has to be ready before a test expects
// an immediate clearing.
beforeAll(() => new Promise<void>((resolve) => phone.ready(resolve)));

test("the app keeps an attempt's score until the attempt goes on or is submitted", async () => {
  const testScoreId = crypto.randomUUID();
  const path = `/assessment/api/get/detail/testScore/${testScoreId}`;
  const score = async () => {
    const { testScore, message } = await new Promise<any>((heard) => {
      getTestScore({ testScoreId, success: heard, error: heard });
    });
    return testScore?.score ?? message;
  };
  const ended = (change: (callbacks: { success(): void }) => void) =>
    new Promise<void>((resolve) => change({ success: resolve }));

  await answerNext(path, { status: 14006, response: { message: "not yet" } });
  for (const value of [5, 6, 7]) await answerNext(path, { response: { testScore: { score: value } } });
  // The refusal isn't kept, so the second read asks again and gets 5; the third repeats that 5 and
  // leaves 6 in the queue.
  expect([await score(), await score(), await score()]).toEqual(["not yet", 5, 5]);

  const attempt = { testScore: { _id: testScoreId } };
  await answerNext(`/assessment/api/start/test/${testScoreId}`, { response: attempt });
  await ended((callbacks) => startTest({ testId: testScoreId, ...callbacks }));
  expect([await score(), await score()]).toEqual([6, 6]);

  await answerNext(`/assessment/api/submit/test/${testScoreId}`, { response: attempt });
  await ended((callbacks) => submitTest({ testScoreId, ...callbacks }));
  expect(await score()).toBe(7);
});

/*
 * Checks how test info is asked for and how its replies are handed out, without a network. A
 * pre-filter records the settings of each request and aborts it; the test then plays the service
 * by calling a recorded `success` itself.
 */
import { expect, test, vi } from "vitest";
import { addPreFilter, type HttpRequest, type RequestSettings } from "../platform/http";
import { test as tests } from "./test";

const sent: RequestSettings[] = [];
addPreFilter((settings, _, request) => {
  sent.push(settings);
  request.abort();
});

test("test info is asked for by id before perma, with the given flags alone", () => {
  const success = vi.fn();
  const error = vi.fn();
  // Nothing is recorded for a call that names no test, so the next two calls land at 0 and 1.
  expect(tests.getTestInfo({ success, error })).toBe(false);
  expect(sent).toHaveLength(0);

  tests.getTestInfo({ testPerma: "practice/addition", collectionHandle: false, success, error });
  tests.getTestInfo({ testId: "5a", testPerma: "practice/addition", adaptive: true, success, error });
  expect(sent.map((request) => request.url.replace(API_SERVER_URL, ""))).toEqual([
    "/assessment/api/get/info/test/practice/addition",
    "/assessment/api/get/info/test/5a",
  ]);
  // One `adaptive` flag sets both names.
  expect(sent[1]!.data).toBe("adaptive=true&nextPractice=true");

  const reply = (status: number, response: unknown) =>
    sent[0]!.success?.({ responseHeader: { status }, response }, "success", {} as HttpRequest);
  reply(0, { test: { _id: "5a" } });
  expect(success).toHaveBeenCalledExactlyOnceWith({ test: { _id: "5a" } });
  reply(14006, { message: "gone" });
  expect(error).toHaveBeenCalledExactlyOnceWith({ message: "gone" });
});

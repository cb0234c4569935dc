/*
 * Drives the calls that fetch, start and submit tests, and a few related ones, with requests that
 * wait until the test settles them. `sent` lists the requests in the order of the calls, so the
 * indexes below depend on that order. `reply` and `fail` settle one by hand, and `heard` records
 * which callback ran and with what.
 */
import { expect, test } from "vitest";
import { caller, fail, line, reply, sent } from "../../../tests/setup/held-requests";
import { until } from "../../../tests/setup/until";
import { getNetworkOffline, lostRequests } from "../../runtime/requests/retry";
import { getQuestionsInfo } from "../authored/quizzes";
import { quiz } from "../callbacks";
import { getNextPractice, recordRecommendation } from "./next-practices";
import { getTestDetail, getTestInfo, startTest, submitTest } from "./tests";

test("test info is asked for by id before perma, with the given flags alone", () => {
  const { heard, callbacks } = caller();
  expect(getTestInfo(callbacks)).toBe(false);
  getTestInfo({ testPerma: "practice/addition", collectionHandle: false });
  getTestInfo({ testId: "5a", testPerma: "practice/addition", adaptive: true, ...callbacks });
  // The id wins over the perma, `adaptive` brings nextPractice with it, and a collectionHandle of
  // false leaves no trace in the query.
  expect(sent.map(line)).toEqual([
    "GET /assessment/api/get/info/test/practice/addition",
    "GET /assessment/api/get/info/test/5a adaptive=true&nextPractice=true",
  ]);
  // The same held request can be settled twice, which shows both outcomes of one call.
  reply(sent[1], 0, { test: { _id: "5a" } });
  reply(sent[1], 14006, { message: "gone" });
  expect(heard).toEqual([
    ["success", { test: { _id: "5a" } }],
    ["error", { message: "gone" }],
  ]);
});

// URL parsers read %2E as a dot and a backslash as a slash, and they drop tabs, so every one of
// these permas holds a step up. The first would turn the start into
// /assessment/api/delete/question/5.
test.each(["../../delete/question/5", "practice/..", "x/%2E%2e/y", "..\\copy", ".\t./y"])(
  "an address of the page can't turn a start into another request: %s",
  (testPerma) => {
    const { heard, callbacks } = caller();
    startTest({ testPerma, ...callbacks });
    expect(sent).toEqual([]);
    expect(heard).toEqual([["error", expect.objectContaining({ responseHeader: { status: 14006 } })]]);
  },
);

test("a start names its collection, unless the summer challenge has", () => {
  // startTest writes into this object: "new" replaces "old" in its first place, baseEID is added
  // at the end, and the handle that is false is left out.
  const data = { collectionHandle: "old", policies: "[]" };
  startTest({
    testId: "5a",
    collectionHandle: "new",
    conceptCollectionHandle: false,
    baseEID: "MAT.ALG",
    data,
  });
  // With an attemptType in the form, the handle beside it is ignored and "old" stays.
  startTest({
    testId: "5a",
    collectionHandle: "new",
    data: { attemptType: "SC2017", collectionHandle: "old" },
  });
  expect(sent.map(line)).toEqual([
    "POST /assessment/api/start/test/5a collectionHandle=new&policies=[]&baseEID=MAT.ALG",
    "POST /assessment/api/start/test/5a attemptType=SC2017&collectionHandle=old",
  ]);
});

test("a start that the network lost is sent again as it was, and answers its first caller", () => {
  const { heard, callbacks } = caller();
  startTest({ testId: "5a", data: { context: "davidiveDar" }, ...callbacks });
  // A timeout counts as a lost network, so the call is kept and the caller hears networkIssue
  // instead of error.
  fail(sent[0], "timeout");
  expect(heard).toEqual([["networkIssue"]]);
  expect(getNetworkOffline()).toBe(true);

  lostRequests.queue.retryCallback?.();
  expect(getNetworkOffline()).toBe(false);
  // The retry runs startTest again with the same call object, so a second pass over its data has
  // to give the same form.
  expect(line(sent[1]!)).toBe(line(sent[0]!));
  reply(sent[1], 0, { testScore: { _id: "s1" } });
  expect(heard).toEqual([["networkIssue"], ["success", { testScore: { _id: "s1" } }]]);

  submitTest({ testScoreId: "s1" });
  // A 503 is kept for a retry just like a timeout, whereas the 500 in the next test goes straight
  // to the caller.
  fail(sent[2], 503);
  lostRequests.queue.retryCallback?.();
  expect(line(sent[3]!)).toBe("POST /assessment/api/submit/test/s1");
});

test("whoever starts an attempt hears why the service refuses, and of a fault that no retry mends", () => {
  const { heard, callbacks } = caller();
  startTest({ testId: "5a", ...callbacks });
  // A refusal arrives as the whole envelope, so the caller can read the status as well as the
  // message; a failure hands over the request itself.
  reply(sent[0], 14054, { message: "paused" });
  const failed = fail(sent[0], 500);
  expect(heard).toEqual([
    ["error", { responseHeader: { status: 14054 }, response: { message: "paused" } }],
    ["error", failed],
  ]);
});

test("a reply that says all is well, but brings no attempt, is none", () => {
  const { heard, callbacks } = caller();
  startTest({ testId: "5a", ...callbacks });
  submitTest({ testScoreId: "s1", ...callbacks });
  // Two requests with three empty payloads each make the six errors, and each error gets an empty
  // object rather than the payload.
  for (const request of sent) for (const payload of [undefined, null, {}]) reply(request, 0, payload);
  expect(heard).toEqual(Array(6).fill(["error", {}]));
});

test("replies that are judged in a way of their own", async () => {
  const next = caller();
  getNextPractice({ testScoreId: "s1", ...next.callbacks });
  // A testScore without a nextPractice is an error that carries the whole payload, while success
  // gets the practice alone.
  reply(sent[0], 0, { testScore: {} });
  reply(sent[0], 0, { testScore: { nextPractice: { _id: "6b" } } });
  expect(next.heard).toEqual([
    ["error", { testScore: {} }],
    ["success", { _id: "6b" }],
  ]);

  const counts = caller();
  for (const _ of ["told", "refused"]) {
    quiz.getQuestionCount({ branchHandle: "algebra", ...counts.callbacks });
  }
  // Without any status the counts still pass as a success; only the reply with 16006 is an error.
  reply(sent[1], undefined, { questionsCount: {} });
  reply(sent[2], 16006, "refused");
  // These answers don't reach the callbacks at once, so the test waits for both before it compares
  // them.
  await until(() => expect(counts.heard).toHaveLength(2));
  expect(counts.heard).toEqual([
    ["success", { questionsCount: {} }],
    ["error", "refused"],
  ]);

  const recorded = caller();
  recordRecommendation(recorded.callbacks);
  // Even a 500 ends in success here, so whoever waits for the recording can go on.
  fail(sent[3], 500);
  expect(recorded.heard).toEqual([["success"]]);
});

test("the quiz builder's queries", () => {
  getTestDetail({ testId: "5a", itemDetails: "True", collectionHandle: "grade-6" });
  getQuestionsInfo({ eids: "MAT.ALG.130", withIlosOnly: undefined });
  getQuestionsInfo({ testId: "5a", pageSize: 20 });
  const questions =
    "GET /assessment/api/browse/info/questions/multiple-choice,true-false,short-answer,select-all-that-apply,fill-in-the-blanks,highlight-the-words,drag-and-drop,discussion";
  // itemDetails travels in the path and the collection in the data. A withIlosOnly that is given
  // as undefined still appears, empty, but one that is left out doesn't; pageSize is 200 unless
  // the caller sets it.
  expect(sent.map(line)).toEqual([
    "GET /assessment/api/get/detail/test/5a?itemDetails=True collectionHandle=grade-6",
    `${questions} eids=MAT.ALG.130&includeQuestionsIn=&pageSize=200&details=true&withIlosOnly=`,
    `${questions} eids=&includeQuestionsIn=5a&pageSize=20&details=true`,
  ]);
});

/*
 * Pins the exact queries that the score requests send, defaults and empty fields included. Each
 * row makes one call, and the request it leaves in `sent` is compared as text, without the path
 * that they share.
 */
import { expect, test } from "vitest";
import { line, sent } from "../../../tests/setup/held-requests";
import { getMyScores, getTestDetailScore, getTestScore, getTestSummary } from "./test-scores";

// The first row gives both a test and a concept, and only the test's id gets into the query. A
// collection without a creator gets collectionCreatorID=3 when one attempt is asked for, but no
// creator in the report by concept.
test.each([
  [
    "a report by the test's id",
    () => getTestDetailScore({ testId: "5a", eids: "MAT.ALG.130", testOwnerID: "", impersonateMemberID: "" }),
    "detail/testscore/concepts/my scoreOffset=1&testID=5a&spacedSchedule=True",
  ],
  [
    "a report by concept, of a collection without a creator",
    () =>
      getTestDetailScore({ testId: "", eids: "MAT.ALG.130", scoreOffset: 2, collectionHandle: "grade-6" }),
    "detail/testscore/concepts/my scoreOffset=2&testOwnerID=&eids=MAT.ALG.130&impersonateMemberID=&collectionHandle=grade-6&spacedSchedule=True",
  ],
  [
    "a summary with what the caller left open",
    () => getTestSummary({ testId: "5a", includeLatest: false }),
    "summary/testScores/concepts/my includeLatest=false&includeHighest=true&testInfo=false&testOwnerID=&testID=5a&eids=&impersonateMemberID=&studentID=&groupID=",
  ],
  [
    "the attempts of two groups",
    () => getMyScores({ testId: "5a", groupIDs: [7, 8] }),
    "info/testScores/my/test/5a details=true&attemptedOnly=true&pageNum=1&pageSize=10&groupIDs=7,8",
  ],
  [
    "an attempt in the maker's collection",
    () => getTestScore({ testScoreId: "s1", collectionHandle: "grade-6", getLatestScore: false }),
    "detail/testScore/s1 attemptOnly=true&nextPractice=true&spacedSchedule=True&collectionHandle=grade-6&collectionCreatorID=3",
  ],
])("the query for %s", (_, ask, query) => {
  ask();
  expect(sent.map((request) => line(request).replace("GET /assessment/api/get/", ""))).toEqual([query]);
});

// Both names are given as empty strings because the guards compare with "" exactly.
test("a report of nothing is no request", () => {
  expect(getTestDetailScore({ testId: "", eids: "" })).toBe(false);
  expect(getTestSummary({ testId: "", eids: "" })).toBe(false);
  expect(sent).toEqual([]);
});

/*
 * Checks the pure decisions behind the checkpoints, without a store, a service or a page: which
 * way a pause takes, what a report recommends, when a learner may return, and how a boost is named
 * and celebrated. Each case passes plain objects to one function and compares what it returns.
 */
import { expect, test } from "vitest";
import { isCelebrated, readOffered } from "./boost/state";
import { type DiagnosticState, firstDiagnostic, readInfo, wayOfPause } from "./diagnostic/state";
import { firstRecommended, mayReturnFrom, readReport } from "./recommended/state";

/**
 * Gives isAvailable true, testId "t" and noOfPrereqs 1, which is all a student needs for the quiz.
 * The cases below each spread it and change one thing.
 */
const known = readInfo({ test: { _id: "t", prereqs: [{ encodedID: "A" }] } });

// Each learner is laid over firstDiagnostic, so whatever a case leaves out has its initial value.
// In the last case isStudent is undefined, which must lead to the recommendations just as false
// does.
test.each<[string, Partial<DiagnosticState>, ReturnType<typeof wayOfPause>]>([
  ["a student who has not taken the diagnostic", { isStudent: true, ...known }, "diagnostic"],
  ["a student who took it earlier", { isStudent: true, ...known, alreadyAttempted: true }, "recommendation"],
  ["a student who took it just now", { isStudent: true, ...known, attemptedNow: true }, "recommendation"],
  ["a student whose concept has none", { isStudent: true }, "recommendation"],
  ["a diagnostic without a question", { isStudent: true, ...known, noOfPrereqs: 0 }, "recommendation"],
  ["a teacher", { isStudent: false, ...known }, "recommendation"],
  ["somebody nobody knows", known, "recommendation"],
])("a pause for %s", (_, learner, way) => expect(wayOfPause({ ...firstDiagnostic, ...learner })).toBe(way));

/**
 * The first two differ only in the artifact that was viewed, and the third only in its status, so
 * the cases show that either is enough to drop a concept from the recommendations.
 */
const missing = { encodedID: "A", status: 1 };
const lookedAt = { encodedID: "B", status: 1, viewedArtifacts: [7] };
const mastered = { encodedID: "C", status: 0 };

test.each([
  ["what is missing", [missing, lookedAt, mastered], ["A"], false],
  ["the concept itself, once all that was missing is looked at", [lookedAt, mastered], ["BASE"], true],
])("a report recommends %s", (_, prereqs, concepts, isOwnConcept) =>
  expect(readReport({ _id: "r", encodedID: "BASE", prereqs })).toMatchObject({ concepts, isOwnConcept }),
);

test("a learner who has opened a resource, or has none to open, may return", () => {
  // The artifact's ID is the number 7 here, while the list of viewed ones holds the string "7";
  // the two have to match all the same.
  const resource = { artifactID: 7, artifactType: "lesson", title: "", handle: "", type: { name: "lesson" } };
  const rows = [{ encodedID: "A", resources: [resource] }];
  expect(mayReturnFrom(firstRecommended, rows)).toBe(false);
  expect(mayReturnFrom({ ...firstRecommended, viewed: ["7"] }, rows)).toBe(true);
  expect(mayReturnFrom(firstRecommended, [{ encodedID: "A", resources: [] }])).toBe(true);
});

test("a memory boost is known by its concept, and celebrated for two right answers", () => {
  // The title contains the suffix twice. Only the one at the end may go, so "Spaced Practice
  // Plans" must survive whole.
  const offered = {
    _id: "b",
    title: "Spaced Practice Plans Spaced Practice",
    handle: "Plans-Spaced-Practice",
  };
  expect(readOffered(offered)).toMatchObject({ conceptName: "Spaced Practice Plans", handle: "Plans" });
  expect(isCelebrated(["right", "wrong", "right"])).toBe(true);
  expect(isCelebrated(["wrong", "wrong", "right"])).toBe(false);
});

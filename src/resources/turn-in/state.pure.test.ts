import { expect, test } from "vitest";
import type { AssignedGroup } from "../../content/turn-in";
import {
  assignedID,
  bestScoreOf,
  classesOf,
  isGoodScore,
  type Launch,
  reasonOf,
  reportAddress,
  shownScore,
} from "./state";

const launch: Launch = {
  testId: "t",
  appName: "edmPracticeMath",
  conceptEid: "MAT.ALG.130",
  artifactID: 5,
  conceptTitle: "",
};

test.each([
  [
    "a goal of 0 counts as the usual one",
    { pointAndAwards: { testScoreID: "a", correctAnswers: 8, goal: 0 } },
    80,
  ],
  ["cut after its first decimal", { highestScore: { _id: "a", score: 2, questionsCount: 3 } }, 66.6],
])("best score: %s", (_, reply, score) => {
  expect(bestScoreOf(reply)).toEqual({ testScoreID: "a", score });
});

test.each([
  [84.4, false, "84%"],
  [84.8, true, "85%"],
  [103, true, "100%"],
])("a score of %d is good enough to leave: %s", (score, isGood, shown) => {
  const best = { testScoreID: "a", score };
  expect([isGoodScore(best), shownScore(best)]).toEqual([isGood, shown]);
});

const assigned = (due?: string) => ({ due, eids: [{ status: "incomplete" as const }] });
const groups: AssignedGroup[] = [
  {
    id: 12,
    name: "B",
    lmsGroups: [{ providerGroupID: "b", title: "" }],
    assignmentDict: { 8: assigned("2026-12-09T00:00:00+0000"), 9: assigned(), 10: { eids: [] } },
  },
  { id: 4, name: "A", lmsGroups: [{ providerGroupID: "a", title: "9M" }], assignmentDict: { 7: assigned() } },
  { id: 5, name: "without it", assignmentDict: { 1: { eids: [] } } },
];

test("each class that was given the test has one line, by its newest assignment", () => {
  const attempts = [{ _id: "a", lmsReports: [{ groupIDs: ["4", 99] }] }];
  expect(classesOf({ launch, groups, attempts })).toEqual([
    { groupId: "4", groupName: "9M", dueDate: undefined, isTurnedIn: true },
    { groupId: "12", groupName: "B", dueDate: undefined, isTurnedIn: false },
  ]);
});

test("a course turns in for its own class", () => {
  const course = { ...launch, ltiContextID: "b", lmsConceptID: "77" };
  expect(classesOf({ launch: course, groups, attempts: [] }).map(({ groupId }) => groupId)).toEqual(["12"]);
  expect(assignedID(course)).toBe("77");
  expect(reportAddress(course, "a", "https://x.example")).toBe(
    "https://x.example/assessment/ui/views/test.detail.new.html?testScoreID=a&showScoreOnly=true&isPageView=true",
  );
  expect(reportAddress(launch, "a", "")).toBe("app://?testScoreID=a&showScoreOnly=true&isPageView=true");
});

test("what is neither a practice nor a quiz isn't turned in", () => {
  expect(assignedID({ ...launch, testType: "interactive practice" })).toBeNull();
  expect(assignedID({ ...launch, artifactID: undefined })).toBeNull();
});

test.each([
  [5014, 5016, "turned in already"],
  [5014, 6007, "not now"],
  [5014, 1, "unknown"],
  [11, 5016, "unknown"],
])("status %d with the platform's %d: %s", (status, theirs, reason) => {
  const response = { thirdParty_responseHeader: { status: theirs } };
  expect(reasonOf({ status, response } as Parameters<typeof reasonOf>[0])).toBe(reason);
});

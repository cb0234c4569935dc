import { expect, test } from "vitest";
import { branchHandleOf } from "../resource-types/address";
import {
  launchedQuizDetails,
  leavingFor,
  nextPage,
  practiceDetails,
  quizDetails,
  resourcePage,
} from "./addresses";
import { groupCounts, rowsOf, totalOf } from "./groups";
import { placeOf, readOptions } from "./request";

const labels: Record<string, string> = {
  lesson: "Read",
  section: "Read",
  lecture: "Video",
  quiz: "Assessments",
  film: "Film",
};
const types = {
  getModalityType: (type: string) => labels[type] ?? "Others",
  getModalityClassName: (type: string) => (type === "quiz" ? "assessment" : type),
  getModalityIcon: (label: string) => `icon-${label}`,
  getStudentShow: (type: string) => type !== "section",
};

test("resources are counted by what people call them, and students see theirs", () => {
  const counts = {
    lesson: { a: 1, b: 1 },
    section: { a: 1 },
    lecture: { a: 2 },
    quiz: { a: 1 },
    song: { a: 9 },
  };
  const count = (isStudent: boolean) => groupCounts(counts, types, isStudent).map((group) => group.count);
  expect([count(false), count(true)]).toEqual([
    [3, 2, 1],
    [2, 2, 1],
  ]);
  const groups = groupCounts(counts, types, false);
  expect([totalOf(groups, false), totalOf(groups, true)]).toEqual([6, 5]);
  expect(rowsOf([...groups, ...groups.slice(1)]).map((row) => row.length)).toEqual([4, 1]);
});

const asked = readOptions({
  encodedId: "MAT.ALG.130",
  login: "ben",
  handle: "Lines",
  collectionHandle: "Ready",
  conceptCollectionAbsoluteHandle: "slopes",
  assignmentId: "7",
  referrer: "my class",
});

test("the next concept isn't looked for in the place of the last", () => {
  expect(placeOf({})).toEqual({ conceptCollectionHandle: "" });
  const place = { collectionHandle: "Steady", conceptCollectionHandle: "Steady-::-lines" };
  expect(placeOf({ ...place, collectionCreatorID: 7 })).toEqual({ ...place, collectionCreatorID: "7" });
});

test("what a page's template left unfilled counts as not given", () => {
  const { collectionHandle, collectionCreatorID } = readOptions({
    collectionHandle: "@@collectionHandle@@",
    collectionCreatorID: "@@creator@@",
  });
  expect([collectionHandle, collectionCreatorID]).toEqual(["", "3"]);
});

test("a sheet leads to the details of its practice or quiz", () => {
  const algebra = { encodedID: "MAT.ALG", handle: "Algebra", parent: { encodedID: "MAT", handle: "Math" } };
  const topic = { encodedID: "MAT.ALG.100", handle: "Equations", parent: algebra };
  expect(branchHandleOf({ encodedID: "MAT.ALG.130", parent: topic })).toBe("Algebra");
  expect(resourcePage(asked, { branch: "", concept: "" })).toBe("/c/ready/slopes");
  const page = "/assessment/ui/?test/detail";
  const practice = `${page}/practice/algebra/lines&coversheet=true&referrer=my%20class&assignmentId=7`;
  expect(practiceDetails(asked, "/algebra", "lines")).toBe(practice);
  expect(quizDetails(asked)).toBe(
    `${page}/quiz/Lines/user:ben&referrer=my class&attemptPageReferrer=practice_details&coversheet=true&assignmentId=7`,
  );
  const launched = { ...asked, context: "ltiApp", launch_key: "a+b==", lmsConceptID: "c9" };
  expect(launchedQuizDetails(launched, "/asmtquiz/E=mc2/user:ben")).toBe(
    `${page}/quiz/E%3Dmc2/user:ben&referrer=my class&coversheet=true&context=ltiApp&assignmentId=7&launch_key=a%2Bb==&lmsConceptID=c9`,
  );
});

test("the way back stands last, and says what it says only once", () => {
  const place = "&conceptCollectionHandle=Ready-::-slopes&collectionCreatorID=3&collectionHandle=Ready";
  expect(leavingFor("/a", asked, "/b")).toBe(`/a${place}&isPageView=true&ep=/b`);
  const here = "/b?conceptCollectionHandle=Ready-::-slopes&collectionHandle=Ready";
  expect(leavingFor("/a", asked, here)).toBe(`/a&isPageView=true&ep=${here}`);
  const last = "/b?conceptCollectionHandle=Ready-::-lines&collectionHandle=Ready";
  expect(leavingFor("/a", asked, last)).toBe(
    `/a&conceptCollectionHandle=Ready-::-slopes&collectionCreatorID=3&isPageView=true&ep=${last}`,
  );
  const other = "/b?conceptCollectionHandle=Shapes-::-angles&collectionHandle=Shapes";
  expect(leavingFor("/a", { ...asked, collectionHandle: "" }, other)).toBe(
    `/a${place}&isPageView=true&ep=${other}`,
  );
  expect(nextPage({ handle: "Next", login: "a b" }, { assignmentId: "7", ep: "/b?c" })).toBe(
    "/assessment/ui/?test/detail/quiz/Next/user:a%20b&isPageView=true&assignmentId=7&ep=%2Fb%3Fc",
  );
  const inCollection = { collectionHandle: "Ready", conceptCollectionHandle: "Ready-::-next" };
  expect(
    nextPage({ eid: "MAT.ALG.140", handle: "Next", ...inCollection }, { assignmentId: "", ep: "" }),
  ).toBe(
    "/assessment/ui/?test/detail/practice/Next&isPageView=true&collectionHandle=Ready&conceptCollectionHandle=Ready-::-next&collectionCreatorID=3",
  );
  expect(nextPage({}, { assignmentId: "", ep: "" })).toBeNull();
});

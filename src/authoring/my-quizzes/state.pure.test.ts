import { expect, test } from "vitest";
import type { LibraryQuiz } from "../../assessment/authored/quizzes";
import { listedTest, pagesOf } from "./state";

const branch = { encodedID: "MAT.ALG", handle: "Algebra", parent: { encodedID: "MAT", handle: "Math" } };
const concept = {
  encodedID: "MAT.ALG.210",
  handle: "Slope",
  parent: { encodedID: "MAT.ALG.200", handle: "Lines", parent: branch },
};
const quiz: LibraryQuiz = {
  id: 7,
  title: "Lines",
  handle: "lines",
  type: { name: "asmtquiz" },
  domain: concept,
};

test.each<[Partial<LibraryQuiz>, object]>([
  [{ realm: "user:abc" }, { type: "QUIZ", handle: "lines/user%3Aabc", likes: 0, branchHandle: "Algebra" }],
  [{ type: { name: "asmtpracticeint" } }, { type: "INTERACTIVE PRACTICE", handle: "lines" }],
  [{ domain: branch }, { encodedID: "MAT.ALG", branchHandle: "Algebra" }],
  [{ domain: branch.parent }, { branchHandle: "" }],
  [{ domain: undefined }, { encodedID: "", conceptHandle: "", branchHandle: "" }],
])("a test of the library with %j", (change, listed) => {
  expect(listedTest({ ...quiz, ...change })).toMatchObject(listed);
});

test("a thirteenth test needs a second page", () => {
  const pages = (total: number) => pagesOf({ artifacts: [], total, offset: 0, limit: 12 });
  expect([0, 12, 13].map(pages)).toEqual([0, 1, 2]);
});

/*
 * Checks the address builders with plain strings in and out, so no page or settings are needed.
 * Where a request can't be turned into an address, null is expected instead of an error.
 */
import { expect, test } from "vitest";
import { quizAddress, shareAddress, testPage } from "./my-tests";

// The mode is lowercased only for the editor's folder, so "Edit" works there, while "Create" isn't
// "create" and gives null.
test.each([
  [{ handle: "My-Quiz", encodedId: "MAT.ALG.1", type: "Quiz", mode: "read" }, "/quiz/MAT.ALG.1/My-Quiz"],
  [
    { handle: "My-Quiz", encodedId: "MAT.ALG.1", type: "Quiz", mode: "Edit" },
    "/editor/test/quiz/MAT.ALG.1/My-Quiz",
  ],
  [{ mode: "create" }, "/create/exercise/test/"],
  [{ mode: "Create" }, null],
])("%j opens %s", (asked, address) => {
  expect(testPage(asked)).toBe(address);
});

test("a test is shared by its address on the site", () => {
  const quiz = { handle: "my-quiz/user:learner1", encodedId: "MAT.1", type: "Quiz", shareVia: "mail" };
  const place = { concepthandle: "c1", branchhandle: "MAT" };
  const share = (change: object) =>
    shareAddress({ ...quiz, ...place, ...change }, "https://s.example", {
      twitter: "https://t.example",
      facebook: "",
    });
  // The colon passes encodeURI untouched and becomes %3A in the escape after it; slashes survive
  // both.
  const page = "https%3A//s.example/mat/c1/asmtquiz/user%3Alearner1/my-quiz/";
  expect(share({})).toBe(`mailto:?&subject=my%20quiz&body=my%20quiz : ${page}`);
  expect(share({ handle: "my-quiz/user%3Alearner1" })).toBe(share({}));
  expect(share({ shareVia: "twitter" })).toBe(`https://t.example?status=Reading%20${page}`);
  // In turn: a network with an empty host, an unknown way, an unknown type and a missing concept.
  const nowhere = [
    { shareVia: "facebook" },
    { shareVia: "print" },
    { type: "lesson" },
    { concepthandle: "" },
  ];
  expect(nowhere.map(share)).toEqual([null, null, null, null]);
});

test("the quiz of a practice has its name", () => {
  const practice = "practice/Area-of-Triangles-Practice";
  expect(quizAddress(`https://s.example/geometry/${practice}?a=1`, practice)).toBe(
    "https://s.example/geometry/quiz/Area-of-Triangles-Exercise?a=1",
  );
});

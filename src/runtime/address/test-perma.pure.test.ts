/*
 * Checks how a route is taken apart into names and put together again as view and detail
 * addresses. Table rows hold the route, some of its parts, the short route by handles and the tail
 * expected on both built addresses.
 */
import { beforeEach, expect, test } from "vitest";
import { settings } from "../../platform/settings";
import { configure } from "../config";
import { encodePerma, urlResolverForTestPerma } from "./test-perma";

// The last setting of APP_MODE would otherwise carry over, and with it "./index.html?" in place of
// "./?".
beforeEach(() => void configure({ ...settings(), APP_MODE: false }));

// An id changes what its place means: "decade" counts as one, so it becomes testId and leaves
// handle and testPerma empty, while "5a1b" behind a practice's handle is passed over and doesn't
// turn that handle into a branch.
test.each([
  [
    "test/view/practice/algebra/lines-practice",
    { pageType: "view", testType: "practice", branch: "algebra", handle: "lines-practice" },
    "practice/lines-practice",
    "/practice/algebra/lines-practice",
  ],
  [
    "test/detail/practice/lines-practice",
    { handle: "lines-practice" },
    "practice/lines-practice",
    "/practice/lines-practice",
  ],
  [
    "test/detail/practice/lines-practice/5a1b",
    { branch: "", handle: "lines-practice" },
    "practice/lines-practice",
    "/practice/lines-practice",
  ],
  ["test/view/practice/decade", { testId: "decade", handle: "" }, "", "/practice/decade"],
  ["test/view/quiz/mine/ann", { quizHandle: "mine", userLogin: "ann" }, "quiz/mine/ann", "/quiz/mine/ann"],
  ["test/view/question/5a1b", { questionId: "5a1b", testId: "" }, "", "/question/"],
  ["test/view/5a1b", { testId: "5a1b", testType: "" }, "", "/5a1b"],
  ["test/view", { pageType: "view", testId: "" }, "", "/"],
  ["5a1b", { questionId: "5a1b", pageType: "" }, "", "/"],
  [
    "practice/lines-practice",
    { testType: "practice", handle: "lines-practice" },
    "",
    "/practice/lines-practice",
  ],
])("the parts of %s", (perma, parts, testPerma, route) => {
  expect(urlResolverForTestPerma(perma)).toMatchObject({
    ...parts,
    testPerma,
    testViewHashParam: `./?test/view${route}`,
    testDetailhashParam: `./?test/detail${route}`,
  });
});

test("in the app, built addresses name the page's file", () => {
  configure({ ...settings(), APP_MODE: true });
  expect(urlResolverForTestPerma("test/view/5a1b")).toMatchObject({
    testViewHashParam: "./index.html?test/view/5a1b",
  });
});

test("a perma in an address keeps its parts", () => {
  // Segments are encoded one by one, so the slash between them survives.
  expect(encodePerma("practice/a b")).toBe("practice/a%20b");
});

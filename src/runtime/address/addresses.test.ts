import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { settings } from "../../platform/settings";
import { configure } from "../config";
import {
  encodePerma,
  getAssessmentType,
  getCollectionData,
  getHashParam,
  getModalityType,
  getPracticeHomeUrl,
  getQueryParam,
  gup,
  uiRoot,
  unescapeURI,
  urlResolverForTestPerma,
} from "./addresses";

beforeEach(() => void configure({ ...settings(), APP_MODE: false }));
afterEach(() => void vi.restoreAllMocks());

test.each([
  ["ep", "/x?a=1&ep=/x?b=2&c=3", "/x?b=2&c=3"],
  ["c", "/x?a=1&ep=/x?b=2&c=3", "3"],
  ["a", "/x?a=1#frag", "1#frag"],
  ["a", "/x?ba=0&a=1&a=2", "1"],
  ["a", "/x?a=a+b%2Bc", "a b+c"],
  ["a", "/x?a=50%&b=1", "50%"],
  ["a", "/x?a=100%25%20of%E9%", "100% of%E9%"],
  ["a", "/x", ""],
])("gup of %s in %s", (name, address, value) => {
  expect(gup(name, address)).toBe(value);
});

test("an address that was encoded several times, also with a stray %", () => {
  expect(unescapeURI(encodeURIComponent(encodeURIComponent("a b/c?é")))).toBe("a b/c?é");
  expect(unescapeURI("50%2525 off")).toBe("50% off");
});

test.each([
  ["/x?testId=5a1b", ""],
  ["/x?hash=test%2Fview%2F5a1b", "test/view/5a1b"],
  ["/x?test/view/5a1b&x=1", "test/view/5a1b"],
  ["/x#test/view/a+b?x=1", "test/view/a b"],
  ["/x", ""],
])("the route of %s", (address, route) => {
  expect(getHashParam(address)).toBe(route);
});

test("the page's own address, encoded on its way", () => {
  const address = location.href;
  history.replaceState(null, "", "?test%252Fview%252F5a1b&title=50%25");
  expect(getHashParam()).toBe("test/view/5a1b");
  expect(getQueryParam().title).toBe("50%");
  history.replaceState(null, "", address);
});

test.each([
  ["/assessment/ui/", "./"],
  ["/assessment/ui/index.html", "./"],
  ["/assessment/ui/views/test.home.html", "../"],
])("from %s the folder of the assessment pages is %s", (path, root) => {
  const address = location.href;
  history.replaceState(null, "", path);
  expect(uiRoot()).toBe(root);
  history.replaceState(null, "", address);
});

test("all parameters", () => {
  expect({ ...getQueryParam("a=1&a=2&a=3&b=x%20y+z&c&d=e=f") }).toEqual({
    a: ["1", "2", "3"],
    b: "x y+z",
    c: "undefined",
    d: "e",
  });
  expect(Object.keys(getQueryParam("__proto__=x&constructor=y"))).toEqual(["__proto__", "constructor"]);
});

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

test("a concept's collection, a perma for an address, and the two names of a test type", () => {
  expect(getCollectionData("/x?conceptCollectionHandle=mine-::-lines")).toEqual({
    collectionHandle: "mine",
    collectionCreatorID: "",
    conceptCollectionHandle: "mine-::-lines",
  });
  expect(getCollectionData("/x?conceptCollectionHandle=alg2::x").collectionHandle).toBe("alg");
  expect(encodePerma("practice/a b")).toBe("practice/a%20b");
  expect(["ASMTQUIZ", "Other"].map(getAssessmentType)).toEqual(["quiz", "other"]);
  expect(["Quiz", "Guided Practice"].map(getModalityType)).toEqual(["asmtquiz", ""]);
});

test("the site's path of a concept's practice stays on the site", async () => {
  const path = "/vbd/get/minimal/modalities/MAT.ALG.130";
  const modalities = [
    { artifactType: "asmtquiz", perma: "/quiz/x" },
    { artifactType: "asmtpractice", perma: "/practice/lines-practice/" },
  ];
  const domains = [
    { handle: "lines", branchInfo: { handle: "Algebra" }, modalities },
    { handle: "lines", modalities },
  ];
  const find = () =>
    new Promise((success, error) => getPracticeHomeUrl({ encodedID: "MAT.ALG.130", success, error }));

  for (const domain of domains) await answerNext(path, { response: { domain } });
  expect(await find()).toBe("/algebra/lines/practice/lines-practice/");
  expect(await find()).toBe("/lines/practice/lines-practice/");
  await answerNext(path, { status: 11009 });
  await expect(find()).rejects.toMatchObject({ responseHeader: { status: 11009 } });
});

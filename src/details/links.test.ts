/*
 * Checks the addresses that lead away from the details page: to the player, back to where the
 * learner came from, and to the report of an attempt. Each case parses a real query with
 * readDetailsAddress, so reading and writing an address are tested together. Results are compared
 * as whole strings, which pins the order and the encoding of the parameters.
 */
import { afterEach, expect, test, vi } from "vitest";
import { readDetailsAddress } from "../runtime/address/details-address";
import { attemptAddress, startAddress, wayBack } from "./links";

// Undoes the spy on isApp, which sits on a global object and would otherwise last into the next
// test.
afterEach(() => vi.restoreAllMocks());

const index = "https://learn.example/assessment/ui/";
const practice = "test/detail/practice/algebra/lines-practice";
const id = "560a855c727f37c34fe3f618";
const alone = { isFramed: false, isTeachers: false, host: "" };
const framed = { ...alone, isFramed: true };
/**
 * The two owners differ only in their login, and that alone decides whether startAddress puts
 * "practice" into a route that names a test by its id.
 */
const makers = { _id: id, owner: { login: "zembraeditor" } };
const members = { _id: id, owner: { login: "ben" } };

const isApp = (value: boolean) => vi.spyOn(assessment_configs, "isApp").mockReturnValue(value);
const address = (query: string) => readDetailsAddress(`${index}?${query}`);

// A return address may hold an unencoded "&": in the second case, "&x=1" still belongs to ep and
// comes out encoded within it. In the framed case, ep is cut before collectionHandle, which
// travels as a parameter of its own, and iscollectionurl marks that.
test.each([
  [
    "a practice",
    practice,
    makers,
    alone,
    "test/view/practice/algebra/lines-practice&referrer=practice_details",
  ],
  [
    "one that leads back, last of all",
    `${practice}&context=lti1&accessToken=T&assignmentId=7&ep=/c/math?tab=2&x=1`,
    makers,
    alone,
    "test/view/practice/algebra/lines-practice&context=lti1&assignmentId=7&accessToken=T&referrer=practice_details&ep=%2Fc%2Fmath%3Ftab%3D2%26x%3D1",
  ],
  [
    "one that would lead to a stranger",
    `${practice}&ep=https://evil.example/`,
    makers,
    alone,
    "test/view/practice/algebra/lines-practice&referrer=practice_details",
  ],
  [
    "the maker's by its id",
    `test/detail/${id}`,
    makers,
    alone,
    `test/view/practice/${id}&referrer=practice_details`,
  ],
  ["a member's by its id", `test/detail/${id}`, members, alone, `test/view/${id}&referrer=practice_details`],
  [
    "one framed by its collection",
    `test/detail/quiz/lines/ben&ep=/c?y=2&collectionHandle=a&x=1`,
    members,
    framed,
    "test/view/quiz/lines/ben&collectionHandle=a&referrer=practice_details&iscollectionurl=true&ep=%2Fc%3Fy%3D2",
  ],
])("on the site, start opens %s", (_, query, test, place, expected) => {
  isApp(false);
  expect(startAddress(address(query), place, test)).toBe(`/assessment/ui/?${expected}`);
});

test("in the app, the player leads back to the details", () => {
  isApp(true);
  const own = `${location.origin}/ui/index.html?${practice}`;
  for (const [ep, back] of [
    ["&ep=/home", `${own}&ep=/home`],
    ["&ep=//evil.example/", own],
  ] as const) {
    // The page's own address is handed in, since location.href would be that of the test run.
    const start = startAddress(address(practice + ep), alone, makers, own + ep);
    // Splitting finds just the outer ep, because the one inside the page's own address is encoded
    // as "%26ep%3D".
    expect(start.split("&ep=")[1]).toBe(encodeURIComponent(back));
  }
});

test.each([
  ["a page of ours", "/c/math/", `${location.origin}/c/math/`],
  ["home, which the site frames", "/assessment/ui/", "/my/dashboard/#selfstudy"],
  [
    "the subjects, at the practice's topic",
    "/assessment/ui/browse/?topic=old&subject=math",
    `${location.origin}/assessment/ui/browse/?topic=MAT.ALG.100&subject=math`,
  ],
  [
    "the subjects, with all that their address held",
    "/assessment/ui/browse/?subject=math&backUrl=/a?b=1",
    `${location.origin}/assessment/ui/browse/?topic=MAT.ALG.100&subject=math&backUrl=/a?b=1`,
  ],
  ["nowhere, not to a stranger", "//evil.example/", null],
  ["nowhere, where the page around has a way back", "none", null],
  ["the branch", "", "/assessment/ui/browse/practice/algebra"],
])("on the site, back leads to %s", (_, ep, target) => {
  isApp(false);
  // With isPageView, wayBack treats this as a full page; otherwise an empty ep couldn't lead to
  // the branch. An empty ep is left out of the query altogether.
  const here = address(`${practice}&isPageView=true${ep && `&ep=${ep}`}`);
  expect(wayBack(here, alone, "MAT.ALG.100")).toBe(target);
});

test("an attempt opens by its place, with all that the page was given", () => {
  isApp(false);
  const here = address("test/detail/quiz/lines/ben&embed=true&nextPractice=false&context=lti1&ep=/home");
  // The parameters follow the order in attemptAddress, not that of the query: embed came first and
  // ends up just before ep.
  expect(attemptAddress(here, id, 5)).toBe(
    `/assessment/ui/?test/detail/quiz/${id}&scoreOffset=5&context=lti1&referrer=practice_details&nextPractice=false&embed=true&ep=%2Fhome`,
  );
});

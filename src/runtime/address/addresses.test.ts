/*
 * Checks the address readers, both on texts handed to them and on the test page's own location.
 * The settings are configured anew before each test, with APP_MODE off. Tests that need another
 * page address set it through history.replaceState, which loads nothing, and put the former one
 * back as their last step, since the tests share one location.
 */
import { beforeEach, expect, test } from "vitest";
import { settings } from "../../platform/settings";
import { configure } from "../config";
import {
  getAssessmentType,
  getCollectionData,
  getHashParam,
  getModalityType,
  getQueryParam,
  gup,
  uiRoot,
  unescapeURI,
} from "./addresses";

beforeEach(() => void configure({ ...settings(), APP_MODE: false }));

// Each "?" or "&" starts a candidate, so `c` is found inside the return address, while "ba=0"
// doesn't pass for `a`. Only `ep` runs to the end.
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

// A first item with "=" counts as a parameter, so "testId=5a1b" gives no route.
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
  // %252F takes two decodings: to %2F, then to "/".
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
  // Unlike in `gup`, "+" stays as it is, and a name without "=" reads as the text "undefined".
  expect({ ...getQueryParam("a=1&a=2&a=3&b=x%20y+z&c&d=e=f") }).toEqual({
    a: ["1", "2", "3"],
    b: "x y+z",
    c: "undefined",
    d: "e=f",
  });
  // On an object with a prototype, "__proto__" would not become a key of its own.
  expect(Object.keys(getQueryParam("__proto__=x&constructor=y"))).toEqual(["__proto__", "constructor"]);
});

test("a concept's collection, and the two names of a test type", () => {
  expect(getCollectionData("/x?conceptCollectionHandle=mine-::-lines")).toEqual({
    collectionHandle: "mine",
    collectionCreatorID: "",
    conceptCollectionHandle: "mine-::-lines",
  });
  // The cut at "::" leaves "alg2", which then loses its last character, whatever that is.
  expect(getCollectionData("/x?conceptCollectionHandle=alg2::x").collectionHandle).toBe("alg");
  expect(["ASMTQUIZ", "Other"].map(getAssessmentType)).toEqual(["quiz", "other"]);
  expect(["Quiz", "Guided Practice"].map(getModalityType)).toEqual(["asmtquiz", ""]);
});

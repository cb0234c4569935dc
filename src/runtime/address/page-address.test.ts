/*
 * Checks that the writer and the reader of page addresses agree, and that the reader copes with
 * addresses that were encoded on their way. The return address is the hard part: it holds
 * parameters and escapes of its own, which must come through unchanged.
 */
import { expect, test } from "vitest";
import { readAddress, withReturnAddress, writeAddress } from "./page-address";

const site = location.origin;
/**
 * Decoding this once too often would turn %26 into "&" and so end `filter` after "a".
 */
const home = `${site}/home?filter=a%26b%2Bc&tab=2`;

test("what is written is read as it was, the return address with its own parameters", () => {
  const parameters = { title: "1 + 1 = 2 & more?", "collection-handle": "é/ü", none: "" };
  const address = writeAddress("index.html", {
    route: "test/view/practice/50% & more",
    parameters,
    returnTo: home,
  });
  expect(address.endsWith(`&ep=${home}`)).toBe(true);
  const { none, ...given } = parameters;
  expect(readAddress(`${site}/ui/${address}`)).toEqual({
    route: "test/view/practice/50% & more",
    parameters: Object.assign(Object.create(null), given),
    returnTo: home,
  });
});

// Decoding stops once the part before the first "?", "&" or "#" no longer looks encoded, which
// spares the %26 in `filter`. With its slashes left, the address is known as encoded by its
// "%3Ffilter%3D". An addition such as "&user=jo" is set aside and put back at the end.
test.each([
  ["as it is", home],
  ["encoded", encodeURIComponent(home)],
  ["encoded twice", encodeURIComponent(encodeURIComponent(home))],
  ["relative and encoded", encodeURIComponent("/home?filter=a%26b%2Bc&tab=2")],
  ["encoded but for each slash", encodeURIComponent("/home?filter=a%26b%2Bc&tab=2").replaceAll("%2F", "/")],
])("a return address written %s, also with an addition", (_, ep) => {
  expect(readAddress(`/x?test/view/1&ep=${ep}`).returnTo).toBe(home);
  expect(readAddress(`/x?test/view/1&ep=${ep}&user=jo`).returnTo).toBe(`${home}&user=jo`);
});

test("an address that was encoded as a whole has a return address too", () => {
  // Encoded twice, "&ep=" reads "%2526ep%253D", so the whole must be unfolded before the return
  // address can be found.
  const whole = encodeURIComponent(encodeURIComponent("test/view/1&ep=/x?a=1&b=2"));
  expect(readAddress(`${site}/ui/?${whole}`).returnTo).toBe(`${site}/x?a=1&b=2`);
});

test.each([
  ["of the return address is another page's", "?test/view/1&ep=/x?hash=test/detail/2", "test/view/1"],
  ["ends before what a sign-in appended", "?test/view/practice/H#_=_", "test/view/practice/H"],
  ["may stand in a parameter", "?a=1&hash=test%2Fview%2F1", "test/view/1"],
  ["may stand behind a #", "#test/view/1?a=1", "test/view/1"],
  ["may be missing", "?a=1", ""],
])("a route %s", (_, address, route) => {
  expect(readAddress(`${site}/ui/${address}`).route).toBe(route);
});

test("a return address takes the place of an earlier one, and must be one that may be followed", () => {
  // "?b=2" goes too, as it belongs to the old return address.
  expect(withReturnAddress("page.html?a=1&ep=/old?b=2", "/new")).toBe(`page.html?a=1&ep=${site}/new`);
  expect(withReturnAddress("page.html", "javascript:alert(1)")).toBe("page.html");
});

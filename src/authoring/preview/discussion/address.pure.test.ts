/*
 * Pins which question instance an address names and the sign-in address that leads back to it.
 */
import { expect, test } from "vitest";
import { instanceIn, signInAddress } from "./address";

// The last of two equal names wins. In "?qIID=abc#top" the fragment is read first and holds no
// parameters, hence null.
test.each([
  ["?qIID=abc", { id: "abc" }],
  ["#question#qIID:abc", { id: "abc" }],
  ["?hash=question%23qIID%3Aabc", { id: "abc" }],
  ["?qIID=one&qIID=two&x=1", { id: "two" }],
  ["?x=1", { id: undefined }],
  ["?qIID=abc#top", null],
  ["", null],
])("%s names an instance", (query, instance) => {
  expect(instanceIn(new URL(`https://site.example/${query}`))).toEqual(instance);
});

test("whoever has to sign in comes back to the question", () => {
  const signIn = "/auth/signin?requestor=/&returnTo=/account/federated/authorized/?next=";
  expect(signInAddress("x?a=1&b=2#p#qIID:5")).toBe(`${signIn}x!a=1@b=2?hash=p#qIID:5`);
  expect(signInAddress("x?qIID=5")).toBe(`${signIn}x?qIID=5`);
});

/*
 * Runs addresses and one nested event through the filter for secrets and compares the whole text
 * that is left, so a harmless parameter lost fails as surely as a secret kept.
 */
import { expect, test } from "vitest";
import { toJson, withoutSecrets } from "./secrets";

/**
 * Used twice, it turns the % of the inner round into %25, so the filter must decode level by level
 * to meet the name.
 */
const inner = (address: string) => encodeURIComponent(address);

test.each([
  ["in the query", "https://a.example/x?token=abc&tab=2", "https://a.example/x?tab=2"],
  [
    "of a sign-in elsewhere",
    "/x?sessionID=1&auth=a&tab=2&code=b&api_key=c&jwt=d&sid=e&zipcode=8001",
    "/x?tab=2&zipcode=8001",
  ],
  ["alone, before a fragment", "/x?launch_key=a%26b#top", "/x#top"],
  ["in the fragment", "/x?tab=2#access_token=abc&state=1", "/x?tab=2#state=1"],
  ["in a route of the fragment", "/x#/practice?new_password=abc", "/x#/practice"],
  ["in an open return address", "/x?back=/y?launch_key=abc", "/x?back=/y"],
  [
    "in an encoded return address",
    `/x?back=${inner("/y?launch_key=a&tab=2")}&b=1`,
    `/x?back=${inner("/y?tab=2")}&b=1`,
  ],
  [
    "encoded twice",
    `/x?back=${inner(`/y?to=${inner("/z?token=a")}`)}`,
    `/x?back=${inner(`/y?to=${inner("/z")}`)}`,
  ],
  [
    "behind a stray %",
    `/x?rate=100%&back=${inner("/y?token=abc&r=5%")}`,
    `/x?rate=100%&back=${inner("/y?r=5%")}`,
  ],
  ["nothing secret", "100% of 3/4? a=b & c%20d, see https://a.example/?q=%C3%A4", undefined],
])("an address keeps no secret: %s", (_, address, expected = address) => {
  // Where a row gives undefined, the default makes the address its own expected result: its
  // escapes must stay as written too.
  expect(withoutSecrets(address)).toBe(expected);
});

test("secret fields leave an event at every depth", () => {
  // The field names drop `authToken` and `password`; `href` stays, but its text shrinks from
  // "/?token=x" to "/".
  expect(toJson({ a: [{ authToken: "x", href: "/?token=x" }], password: "x" })).toBe('{"a":[{"href":"/"}]}');
});

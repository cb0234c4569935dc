/*
 * Checks which return addresses the page may follow or pass on. The first table lists addresses
 * that must come back whole, the second those that must give null, with a title for the kind of
 * address. Rows about the page's own host are built from location, so they hold wherever the tests
 * run.
 */
import { expect, test } from "vitest";
import { returnAddress } from "./return-address";

// The sample settings name zembra.example as the maker's domain.
test.each([
  "/home?tab=2",
  "../index.html#x",
  "?test/view/x",
  location.href,
  "https://www.zembra.example/algebra/",
  "https://zembra.example/",
  "/account/settings/",
  // Without slashes, the parser takes this for a page beside this one, since the scheme is the page's own.
  `${location.protocol}evil.example`,
])("followed: %s", (address) => {
  // The answer is the parser's absolute form, not the text that went in.
  expect(returnAddress(address)).toBe(new URL(address, location.href).href);
});

// Odd spellings matter here, since the parser tidies them before the checks run:
// "/\t/evil.example/x" loses its tab and names another host, and "/account/settings/../signout"
// becomes "/account/signout", which the settings exception doesn't match.
test.each([
  ["nothing", ""],
  ["a script", "javascript:alert(1)"],
  ["a script in capitals behind a blank", " JavaScript:alert(1)"],
  ["a script behind a tab", "java\tscript:alert(1)"],
  ["a document in the address", "data:text/html,<script>alert(1)</script>"],
  ["another host without a scheme", "//evil.example/x"],
  ["another host behind a backslash", "/\\evil.example/x"],
  ["another host behind a tab", "/\t/evil.example/x"],
  ["another host in capitals", "HTTPS://EVIL.EXAMPLE/x"],
  ["a host that begins like ours", `${location.protocol}//${location.hostname}.evil.example/`],
  ["a host that begins like the maker's", "https://www.zembra.example.evil.example/"],
  ["a host that ends like the maker's", "https://evilzembra.example/"],
  ["another port of our host", `${location.protocol}//${location.hostname}:1/`],
  ["our host as a user name", "https://www.zembra.example@evil.example/"],
  ["a user name on our host", "https://evil.example@www.zembra.example/"],
  ["another scheme on the maker's host", "ftp://www.zembra.example/"],
  ["an action of the service", "/auth/signout"],
  ["an action beside the settings", "/account/settings/../signout"],
  ["an action on another of its hosts", "https://www.zembra.example/my//%61uth/signout?x"],
  ["a file", "file:///etc/passwd"],
  ["an address that can't be one", "http://["],
])("refused: %s", (_, address) => {
  expect(returnAddress(address)).toBeNull();
});

/*
 * Pins down how the text helpers treat their odd cases: title case, complaints about titles,
 * slugs, lookups in records and the decoding of addresses. Pages depend on these exact results,
 * including those that look uneven.
 */
import { expect, test } from "vitest";
import { deepLookup, get, getBranchName, optimizelyStateToOrvexString } from "./lookups";
import { decodeMarks, getQueryParam } from "./parameters";
import { slugify, toTitleCase } from "./text";
import { complaintAbout } from "./titles";

// Small words are capitalised at the start, at the end ("going to") and after a colon; in
// "step-by-step" only the middle one stays small.
test.each([
  ["the lord of the rings", "The Lord of the Rings"],
  ["a tale: of two cities", "A Tale: Of Two Cities"],
  ["step-by-step guide", "Step-by-Step Guide"],
  ["going to", "Going To"],
  ["iPhone app", "iPhone App"],
])("title case: %s", (text, title) => {
  expect(toTitleCase(text)).toBe(title);
});

// Names are reserved by type, so "Untitled Concept" is fine for a book. "##" is refused because
// nothing else is in it, while "a#b" passes.
test.each([
  ["  ", "artifact", "Book title cannot be blank"],
  ["", "concept", "Concept title cannot be blank."],
  ["Untitled Vorbund", "artifact", "Book title cannot be Untitled Vorbund&#174; textbook."],
  ["Untitled Concept", "artifact", ""],
  ["a/b", "concept", "Slash ( / ) is not a valid character in title."],
  ["##", "concept", "Special characters like #,%,*,-,?,\\ are not allowed in the title field."],
  ["a#b", "concept", ""],
])("the title %j of a resource, a %s", (title, type, complaint) => {
  expect(complaintAbout(title.trim(), type)).toBe(complaint);
});

test("texts, ids and records are read as pages expect it", () => {
  expect(slugify("Hello, World!")).toBe("hello-world");
  expect(slugify("a  b")).toBe("a--b");
  expect(["sci.bio.100", "MAT.EM3.210", "soc.his.1", "ABC.DEF"].map(getBranchName)).toEqual([
    "Biology",
    "Elementary Math Grade 3",
    "History",
    undefined,
  ]);
  expect(deepLookup("a.0.b", { a: [{ b: 1 }] })).toBe(1);
  // At a null on the way, `deepLookup` gives undefined, but `get` hands on the null.
  expect([deepLookup("a.b", { a: null }), get({ a: null }, "a.b"), get({}, "a.b")]).toEqual([
    undefined,
    null,
    undefined,
  ]);
  expect(optimizelyStateToOrvexString({ 12: "Control", 34: "Blue" })).toBe(
    "OEXP:12|OVAR:Control,OEXP:34|OVAR:Blue",
  );
  // Only the first question mark opens the query; a later one belongs to the value, which ends at
  // the hash.
  expect(getQueryParam("a", "/p?a=1?b=2#h")).toBe("1?b=2");
  expect(decodeMarks("%3Fa%3D1%2Fb%2526")).toBe("?a=1%2Fb%2526");
});

import { expect, test } from "vitest";
import { complaintsAbout } from "./state";

const noName = { name: "Please enter coach name" };
const badName = { name: "please enter a valid name" };
const badEmail = { email: "Please enter a valid email" };
const local = "a".repeat(5000);

test.each([
  ["no coach", "", " ", {}],
  ["a name alone", "Ben", "", { email: "Please enter coach email" }],
  ["an address alone, which isn't looked at", " ", "x", noName],
  ["a title, blanks and a slash", "Mr.  Hollis/Ada", "ben@zembra.example", badEmail],
  ["two letters", "Al", "ben@zembra.org", badName],
  ["an apostrophe", "O'Neil", "ben@zembra.org", badName],
  ["two hyphens and a long last label", "Ben", "b.h+1@my--school.museum", {}],
  ["a quoted name", "Ben", `"b\\"h"@x.org`, {}],
  ["a blank in a quoted name", "Ben", `"b h"@x.org`, badEmail],
  ["two dots", "Ben", "b..h@x.org", badEmail],
  ["no dot behind the @", "Ben", "b@localhost", badEmail],
  ["a hyphen at the end of a label", "Ben", "b@x-.org", badEmail],
  ["a text without end", "Ben", `${local}.${local}-`, badEmail],
])("%s", (_, name, email, complaints) => {
  expect(complaintsAbout({ name, email })).toEqual(complaints);
});

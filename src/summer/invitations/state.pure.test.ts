/*
 * Pins down which addresses, lists and names the invitation form accepts, and the exact complaint
 * for each refusal.
 */
import { expect, test } from "vitest";
import { complaintsAbout, isInvitable } from "./state";

// Each plus needs characters on both sides, and the last part of a domain at least two letters.
// The huge address ensures that a long near miss is refused without stalling.
test.each([
  ["a@b.co", true],
  [" Ada.W-x_y@my-school.example.org ", true],
  ["ada+maths@b.co", true],
  ["ada+@b.co", false],
  ["+ada@b.co", false],
  ["a@b.c", false],
  ["a@b..co", false],
  ["a@-b.co", false],
  ["a@b_c.co", false],
  ["a b@c.co", false],
  [`${"a".repeat(50_000)}@${"b-".repeat(50_000)}`, false],
])("an address: %.40s", (address, isRight) => {
  expect(isInvitable(address)).toBe(isRight);
});

// The doubled comma leaves an empty address, which spoils the list.
test.each([
  ["a@b.co, c@d.org", undefined],
  ["a@b.co,,c@d.org", "Enter a valid email"],
  [" ", "Enter atleast one email"],
])("receivers: %s", (receivers, complaint) => {
  expect(complaintsAbout({ receivers, name: "", email: "" }, ["receivers"]).receivers).toBe(complaint);
});

test.each([
  ["  Ada", undefined],
  ["_ada", undefined],
  ["Émile", undefined],
  ["7 dwarfs", "Please enter valid name"],
  ["`Ada", "Please enter valid name"],
  ["  ", "Enter your full name"],
])("a name: %s", (name, complaint) => {
  expect(complaintsAbout({ receivers: "", name, email: "" }, ["name"]).name).toBe(complaint);
});

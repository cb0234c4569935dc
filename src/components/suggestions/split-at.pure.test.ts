import { expect, test } from "vitest";
import { splitAt } from "./split-at";

test.each([
  ["Heat & Mass", "a", ["He", "a", "t & M", "a", "ss"]],
  ["What is DNA?", "dna? ", ["What is ", "DNA?", ""]],
  ["Photosynthesis", " ", ["Photosynthesis"]],
])("%s, with what was typed set apart", (text, typed, parts) => {
  expect(splitAt(text, typed)).toEqual(parts);
});

import { expect, test } from "vitest";
import type { CollectionPlace } from "../../content/concepts";
import type { SearchHit } from "../../content/search";
import { foundConcepts } from "./hits";
import { spellingOf, suggestionsOf } from "./suggestions";

const place = (own: string, more: Partial<CollectionPlace> = {}): CollectionPlace => ({
  collectionHandle: "cells",
  collectionTitle: "All about Cells",
  collectionCreatorID: 3,
  conceptCollectionTitle: own,
  conceptCollectionAbsoluteHandle: "own",
  ...more,
});
const hit = (
  encodedID: string,
  name: string,
  collections: CollectionPlace[],
  type = "asmtpractice",
): SearchHit => ({
  artifactType: type,
  handle: "Cells-Practice",
  domain: { encodedID, name, handle: "cells" },
  collections,
});

test.each([
  ["cell", "Cell Structure", place("Cells"), "Cells"],
  ["CELL", "Animal Cell", place("Organelles of the cell"), "Animal Cell"],
  ["division", "Mitosis", place("Dividing"), "Dividing"],
  ["cell", "Cells", place(""), "Cells"],
  ["cell", "Cells", place("Cells", { isCanonical: true }), "Cells (All about Cells)"],
])("%s finds %s under the title that tells why", (term, name, where, shown) => {
  expect(foundConcepts([hit("SCI.BIO.110", name, [where])], term)).toMatchObject([{ name: shown }]);
});

test("a concept has a line for each of its collections; what can't be practised here has none", () => {
  const found = foundConcepts(
    [
      hit("SCI.BIO.110", "Cells", [place("Cells"), place("Cells"), place("Cells")]),
      hit("ENG.TEC.110", "Fuel cells", [place("Fuel")]),
      hit("SCI.BIO.120", "Cell walls", [place("Walls")], "lesson"),
      hit("SCI.BIO.130", "Lone cells", []),
    ],
    "cell",
  );
  expect(found.map(({ isRepeated }) => isRepeated)).toEqual([false, true, true]);
  expect(foundConcepts(undefined, "cell")).toEqual([]);
});

test("suggestions have the titles by which learners know the concepts", () => {
  const hints = [
    { encodedID: "SCI.BIO.120", title: "Photosynthesis PRACTICE" },
    { encodedID: "SCI.BIO.130", title: "How plants eat", cctitles: ["Photosynthesis Practice"] },
    { encodedID: "SCI.BIO.140", title: "Photons", cctitles: ["All photons Practice"] },
    { encodedID: "ENG.BIO.120", title: "Photographs" },
    { encodedID: "", title: "Phones" },
  ];
  expect(suggestionsOf(hints, "Ph", ["MAT", "SCI"])).toEqual([
    { title: "Photosynthesis", label: "Photosynthesis" },
    { title: "Photosynthesis", label: "Photosynthesis Practice" },
    { title: "All photons", label: "All photons" },
    { title: "Phones", label: "Phones" },
  ]);
});

test.each([
  ["Slpoe", { slpoe: ["slope"] }, "slope"],
  ["Slope", { slope: ["slope"] }, undefined],
  ["constructor", {}, undefined],
  ["slope", undefined, undefined],
])("%s may be spelled otherwise", (term, suggestions, spelling) => {
  expect(spellingOf(term, suggestions)).toBe(spelling);
});

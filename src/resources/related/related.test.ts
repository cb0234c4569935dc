/*
 * Checks the pure functions behind the links to a concept's resources: counting by kind and
 * building the page's address. Counting needs `loadKinds` first, while the addresses need only
 * hand-made places linked by `parent`.
 */
import { expect, test } from "vitest";
import type { Domain } from "../../content/concepts";
import { loadKinds } from "../kinds";
import { countKinds, resourcesPage, totalOf } from "./state";

test("resources count by their kind; students don't see what is for teachers", async () => {
  await loadKinds();
  // Lectures (3 + 2) and enrichment (1) share the name "Video", which makes 6. The unknown type
  // has no name and drops out.
  const counts = {
    lecture: { a: 3, b: 2 },
    enrichment: { a: 1 },
    lessonplan: { a: 4 },
    "unheard-of": { a: 9 },
  };
  const forTeachers = countKinds(counts, false);
  expect(forTeachers.map(({ name, count }) => `${name} (${count})`)).toEqual([
    "Video (6)",
    "Lesson Plans (4)",
  ]);
  // Without the 4 lesson plans, 6 of 10 remain for students.
  expect(totalOf(countKinds(counts, true))).toBe(6);
});

const place = (encodedID: string, handle: string, parent?: Domain): Domain => ({
  encodedID,
  handle,
  name: "",
  parent,
});
const branch = place("MAT.ALG", "Algebra", place("MAT", "Mathematics"));
/**
 * The search for the branch starts at the parent, passes "MAT.ALG.100" with its three parts and
 * stops at "MAT.ALG".
 */
const concept = place("MAT.ALG.130", "Linear-Equations", place("MAT.ALG.100", "Equations", branch));
const alone = { collectionHandle: "", conceptCollectionHandle: "" };

// With both handles the address comes from the collection, otherwise from the branch. A place
// without a parent has no branch and gives null.
test.each([
  ["of its branch", concept, alone, "/algebra/linear-equations/"],
  [
    "of a collection",
    concept,
    { collectionHandle: "Alg1", conceptCollectionHandle: "alg1-::-linear-equations" },
    "/c/alg1/linear-equations/",
  ],
  ["without a branch", place("MAT.ALG.130", "x"), alone, null],
])("a concept's page as part %s", (_, domain, collection, page) => {
  expect(resourcesPage(domain, "Linear-Equations", collection)).toBe(page);
});

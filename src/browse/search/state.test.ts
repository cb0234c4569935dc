import { expect, test } from "vitest";
import { filtersOf, pagerOf } from "./state";

test.each([
  [1, 3, "1 2 3"],
  [1, 6, "1 2 3 5 6"],
  [3, 6, "1 2 3 4 5 6"],
  [4, 6, "1 2 3 4 5 6"],
  [6, 6, "1 2 4 5 6"],
  [1, 10, "1 2 3 … 10"],
  [5, 10, "1 … 4 5 6 … 10"],
  [8, 10, "1 … 7 8 9 10"],
  [9, 10, "1 … 8 9 10"],
])("on page %i of %i: %s", (page, count, shown) => {
  expect(
    pagerOf(page, count)
      .map((number) => number ?? "…")
      .join(" "),
  ).toBe(shown);
});

test("a search is narrowed to the collections of subjects, in their order, whoever published them", () => {
  const published = [{ handle: "algebra", title: "Algebra", creatorID: 77 }];
  expect(filtersOf(["SCI.ESC", "MAT.ALG", "MAT.EM3"], published)).toEqual([
    { handle: "elementary-math-grade-3", creatorID: 3 },
    { handle: "algebra", creatorID: 77 },
    { handle: "earth-science", creatorID: 3 },
  ]);
});

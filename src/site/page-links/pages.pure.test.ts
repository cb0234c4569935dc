import { expect, test } from "vitest";
import { shownPages } from "./pages";

test.each([
  [2, 4, "1 2 3 4"],
  [3, 5, "1 2 3 4 | 5"],
  [1, 10, "1 2 3 | 10"],
  [3, 10, "1 2 3 4 | 10"],
  [5, 10, "1 | 4 5 6 | 10"],
  [8, 10, "1 | 7 8 9 10"],
  [10, 10, "1 | 8 9 10"],
])("page %d of %d stands among %s", (current, total, shown) => {
  expect(shownPages(current, total, 3).join(" ")).toBe(shown);
});

test.each([
  [4, 20, 5, "1 2 3 4 5 | 20"],
  [17, 20, 5, "1 | 16 17 18 19 20"],
  [3, 4, 2, "1 2 3 4"],
])("page %d of %d stands once among others where %d are shown", (current, total, count, shown) => {
  expect(shownPages(current, total, count).join(" ")).toBe(shown);
});

import { expect, test } from "vitest";
import { pagesAround } from "./page-numbers";

test.each([
  [1, 3, [1, 2, 3]],
  [1, 40, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]],
  [20, 40, [15, 16, 17, 18, 19, 20, 21, 22, 23, 24]],
  [39, 40, [31, 32, 33, 34, 35, 36, 37, 38, 39, 40]],
  [1, 0, []],
])("page %i of %i", (page, count, shown) => {
  expect(pagesAround(page, count)).toEqual(shown);
});

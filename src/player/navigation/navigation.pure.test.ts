import { expect, test } from "vitest";
import { pagesAround } from "./state";

test.each([
  [1, 4, 1, 4],
  [1, 30, 1, 10],
  [15, 30, 10, 19],
  [30, 30, 21, 30],
])("at question %i of %i the pages go from %i to %i", (current, pages, first, last) => {
  const shown = pagesAround(current, pages);
  expect([shown[0], shown.at(-1)]).toEqual([first, last]);
  expect(shown.length).toBeLessThanOrEqual(10);
  expect(pagesAround(1, 0)).toEqual([]);
});

import { expect, test } from "vitest";
import { hintDelay } from "./state";

test.each([
  ["", 30],
  [undefined, 30],
  [30, 30],
  ["31", 16],
  [60, 30],
  [119, 60],
  [120, 120],
  [500, 120],
])("wrong answers that take %j seconds bring hints after %i", (time, delay) => {
  expect(hintDelay(time, { lowerLimit: "30", upperLmit: "120" })).toBe(delay);
});

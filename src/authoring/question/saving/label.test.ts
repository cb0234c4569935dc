import { expect, test } from "vitest";
import { savedAgo } from "./label";

const [minute, hour, day] = [60, 3600, 86_400];

test.each([
  [0, "Question saved"],
  [30, "Saved 30 second(s) ago"],
  [90, "Saved 1 min(s) ago"],
  [2 * minute, "Saved 2 min(s) ago"],
  [59 * minute, "Saved 59 min(s) ago"],
  [23 * hour, "Saved 23 hour(s) ago"],
  [2 * day, "Saved 2 day(s) ago"],
])("after %d seconds: %s", (seconds, text) => {
  expect(savedAgo(seconds * 1000)).toBe(text);
});

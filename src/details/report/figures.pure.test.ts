import { expect, test } from "vitest";
import { skillColor, skillLevel, timeSpent } from "./figures";

test.each([
  [undefined, 0, ""],
  [1, 1, "sec"],
  [59, 59, "secs"],
  [60, 1, "min"],
  [80, 1.3, "min"],
  [90, 1.5, "mins"],
  [120, 2, "mins"],
])("%s seconds are %d %s", (seconds, value, unit) => expect(timeSpent(seconds)).toEqual({ value, unit }));

test.each([
  [-2.4, "2026-01-01", 20, "#ed6d6d"],
  [-3.9, "2026-01-01", 4, "#ed6d6d"],
  [5, "2026-01-01", 100, "#6dc8ed"],
  [0, "2015-07-30T12:00", 50, "#6dc8ed"],
])("a skill of %d on %s fills %d%% of its bar", (theta, updated, percent, color) => {
  const level = skillLevel({ theta, updated })!;
  expect(level).toBeCloseTo(percent);
  expect(skillColor(level)).toBe(color);
});

test("a skill that was never measured has no bar", () => {
  expect(skillLevel({ theta: 0, updated: "2015-07-28T12:00" })).toBeNull();
  expect(skillLevel({ updated: "2026-01-01" })).toBeNull();
});

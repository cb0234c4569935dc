/*
 * Checks reviewState around midnight: calendar days decide, so a review planned 36 hours ago is
 * still only one day late.
 */
import { expect, test } from "vitest";
import { reviewState } from "./review";

test.each([
  ["2026-05-05T00:10", "strong"],
  ["2026-05-04T23:50", "due_for_review"],
  ["2026-05-03T00:10", "due_for_review"],
  ["2026-05-02T23:50", "overdue"],
  ["soon", ""],
  [undefined, ""],
])("a review planned for %s", (nextTime, state) => {
  expect(reviewState({ nextTime }, new Date("2026-05-04T12:00"))).toBe(state);
});

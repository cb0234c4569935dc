import { afterEach, beforeEach, expect, test } from "vitest";
import { daysBetween, localDate, wallClockTime } from "./dates";

const zone = process.env.TZ;
beforeEach(() => {
  // Clocks change on 8 March and on 1 November 2026.
  process.env.TZ = "America/New_York";
});
afterEach(() => {
  process.env.TZ = zone;
});

test.each([
  ["2026-03-09", "2026-03-09 00:00"],
  ["2026-07-09T23:59:59+0000", "2026-07-09 23:59"],
  ["2026-01-09T23:59:59.123456-08:00", "2026-01-09 23:59"],
  ["2026-01-09T08:30:00Z", "2026-01-09 08:30"],
  ["2026-01-09T08:30:00+0000Z", "2026-01-09 08:30"],
])("%s is %s wherever it is read", (text, read) => {
  const date = wallClockTime(text);
  expect(`${localDate(date)} ${date.toTimeString().slice(0, 5)}`).toBe(read);
});

test.each([
  ["the same day", "2026-05-04T00:01", "2026-05-04T23:59", 0],
  ["two minutes over midnight", "2026-05-04T23:59", "2026-05-05T00:01", 1],
  ["back over a day of 23 hours", "2026-03-09T12:00", "2026-03-07T12:00", -2],
  ["over a day of 25 hours", "2026-11-01T00:00", "2026-11-02T00:00", 1],
  ["to no date", "2026-11-01T00:00", "soon", Number.NaN],
])("days between: %s", (_, from, to, days) => {
  expect(daysBetween(new Date(from), new Date(to))).toBe(days);
});

import { expect, test } from "vitest";
import { dialOf, pauseClock, readClock, resumeClock, secondsLeft, startClock } from "./state";

const MINUTE = 60_000;

test.each([
  ["full at the start", 90, 90 * 60, { min: "90", sec: "00", outer: { degrees: 360, isOverHalf: true } }],
  ["beyond an hour", 100, 90 * 60 + 5, { min: "90", sec: "05" }],
  ["half", 90, 45 * 60, { outer: { degrees: 180, isOverHalf: false } }],
  ["over half", 90, 46 * 60, { outer: { degrees: 183.6, isOverHalf: true } }],
  ["two figures", 10, 307, { min: "05", sec: "07" }],
  ["less than a minute", 0, 40, { min: "00", sec: "40", outer: { degrees: 0, isOverHalf: false } }],
])("the dial is %s", (_, maxtime, seconds, expected) => {
  expect(dialOf({ deadline: null, left: seconds * 1000, maxtime })).toMatchObject(expected);
});

test("time passes while the phone sleeps, and stands only while the clock is paused", () => {
  const started = startClock(600, 0);
  expect(secondsLeft(readClock(started, 1))).toBe(600);
  const woken = readClock(started, 3 * MINUTE);
  expect(secondsLeft(woken)).toBe(420);

  const setBack = readClock(woken, -60 * MINUTE);
  expect(secondsLeft(setBack)).toBe(420);
  expect(secondsLeft(readClock(setBack, -59 * MINUTE))).toBe(360);

  const paused = pauseClock(woken, 4 * MINUTE);
  expect(secondsLeft(readClock(paused, 30 * MINUTE))).toBe(360);
  const resumed = resumeClock(paused, 30 * MINUTE);
  expect(secondsLeft(readClock(resumed, 31 * MINUTE))).toBe(300);
  // Each question resumes the clock, even if it runs already.
  expect(resumeClock(resumed, 33 * MINUTE)).toBe(resumed);
  const over = pauseClock(resumed, 99 * MINUTE);
  expect(secondsLeft(over)).toBe(0);
  // A question that comes too late must not let the time run out again.
  expect(resumeClock(over, 100 * MINUTE)).toBe(over);
});

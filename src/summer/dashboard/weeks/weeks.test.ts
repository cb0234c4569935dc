/*
 * Checks how a report is turned into weeks, marks, streaks and figures. Each test builds its
 * report with `reportOf`, passes it through `weeksOf`, and compares the result with a calendar
 * worked out by hand.
 */
import { expect, test } from "vitest";
import type { SummerDay } from "../../../content/summer";
import { cheers, figuresOf, inDays, labelOf, streakOf, weeksOf, weeksToCome } from "./state";

/** A report in which day 1 is a Wednesday. Days that `told` doesn't mention have nothing practised. */
function reportOf(today: number, enrolledDay: number, told: Record<number, Partial<SummerDay>> = {}) {
  // `since` counts from the Monday before day 1, which is 0. Day 1 has 2, hence week 1 and weekday
  // 3; day 6 has 7, hence week 2 and weekday 1.
  const days = Array.from({ length: today }, (_, place): SummerDay => {
    const [day, since] = [place + 1, place + 2];
    const frame = {
      week: Math.floor(since / 7) + 1,
      weekday: (since % 7) + 1,
      day,
      startTime: "",
      endTime: "",
    };
    const practised = { concepts: [], correctAnswers: 0, timeSpent: 0 };
    // `told` comes last, so that a test can override any default.
    return { ...frame, ...practised, ...(day === today && { challengeDay: true }), ...told[day] };
  });
  return { summerChallenge: { results: Object.fromEntries(days.map((day) => [day.day, day])), enrolledDay } };
}

test("weeks run from Monday to Sunday, and the first ones show that nobody was there yet", () => {
  const weeks = weeksOf(reportOf(16, 9))!;
  expect(weeks).toMatchObject({ today: 16, first: 2, last: 3 });
  expect(weeks.weeks.map(({ marks }) => marks.map(({ day }) => day))).toEqual([
    [0, 0, 1, 2, 3, 4, 5],
    [6, 7, 8, 9, 10, 11, 12],
    [13, 14, 15, 16, null, null, null],
  ]);
  // Joining on day 9 leaves out all of week 1 and days 6 to 8 of week 2.
  expect(weeks.weeks.map(({ days }) => days.length)).toEqual([0, 4, 4]);
  expect(weeksToCome(weeks)).toEqual([4, 5, 6, 7, 8]);
  expect([3, 2, 1].map((week) => labelOf(week, 3))).toEqual(["This Week", "Last Week", "Week 1"]);
  expect(cheers[weeks.last - 1]).toContain("almost completed a month");
  // Day 60 falls in week 9, past the eight of a summer, and the count to come must stop at 0.
  expect(weeksToCome(weeksOf(reportOf(60, 9))!)).toEqual([]);
});

test("a week counts its longest streak, and its graph has a gap where there is no record", () => {
  const reached = { reachedGoal: true };
  const told = {
    13: { ...reached, correctAnswers: 9, timeSpent: 89 },
    14: { ...reached, timeSpent: 90 },
    16: reached,
  };
  // Week 3 holds days 13 to 16. Day 15 missed the goal, so the streak is 2 and then 1.
  const week = weeksOf(reportOf(16, 2, told))!.weeks[2]!;
  expect(inDays(streakOf(week))).toBe("2 days");
  expect(figuresOf(week, "score")).toEqual([9, 0, 0, 0, null, null, null]);
  // 89 seconds round down to 1 minute, 90 round up to 2.
  expect(figuresOf(week, "time").slice(0, 2)).toEqual([1, 2]);
});

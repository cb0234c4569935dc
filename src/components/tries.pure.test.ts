import { expect, test } from "vitest";
import { attemptDate, lastTries } from "./tries";

test("the last tries stand in the order in which they were made, and know their place from the latest", () => {
  const attempts = Array.from({ length: 10 }, (_, place) => ({
    attemptNum: 12 - place,
    score: 2,
    questionsCount: 3,
  }));
  const tries = lastTries(attempts, 5);
  expect(tries.map(({ number, offset }) => [number, offset])).toEqual([
    [8, 5],
    [9, 4],
    [10, 3],
    [11, 2],
    [12, 1],
  ]);
  expect(tries[0]).toMatchObject({ percent: 67, duration: 0, date: "not submitted" });
});

test.each([
  ["2016-07-13T00:05:00", "7/13/2016, 0:05 am"],
  ["2016-07-13T12:30:00", "7/13/2016, 12:30 pm"],
  ["2016-07-13T13:07:00.123456", "7/13/2016, 1:07 pm"],
  ["yesterday", "NA"],
])("the date of an attempt: %s", (text, shown) => expect(attemptDate(text)).toBe(shown));

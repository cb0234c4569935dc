/*
 * Checks the two pure conversions at the end of an attempt: which fields go to the service, and
 * how a score becomes a percentage.
 */
import { expect, test } from "vitest";
import type { TestScore } from "../../assessment/records";
import { attemptToSubmit, scorePercent } from "./submitted-attempt";

test("the service gets the answers without the questions, and a quiz without progress", () => {
  const pointsAndAwards = { correctAnswers: 1 };
  const object = { _id: "i1" } as NonNullable<TestScore["submissions"]>[0]["object"];
  const attempt: TestScore = {
    _id: "a1",
    streak: 1,
    policies: [],
    pointsAndAwards,
    submissions: [
      { sequence: 1, answered: true, userInput: '["b"]', object, level: "easy", pointsAndAwards },
      { sequence: 2 },
    ],
  };
  // `object`, `level` and the answer's own `pointsAndAwards` are dropped, and the second
  // submission gets no placeholders for the fields that it lacks.
  const submissions = [{ answered: true, userInput: '["b"]', sequence: 1 }, { sequence: 2 }];
  expect(attemptToSubmit(attempt, "practice")).toEqual({
    submissions,
    streak: 1,
    _id: "a1",
    pointsAndAwards,
  });
  expect(attemptToSubmit(attempt, "quiz")).toEqual({ submissions, streak: 1, _id: "a1" });
});

const progress = { correctAnswers: 7, goal: 10 };
// 2 of 3 tells cutting from rounding: 2000 / 3 is cut to 666, which gives 66.6 and not 66.7. 0 of
// 0 is NaN on the way and must end as 0.
test.each([
  [{ score: 10, questionsCount: 10 }, false, 100],
  [{ score: 2, questionsCount: 3 }, false, 66.6],
  [{ score: 3, questionsCount: 10, pointsAndAwards: progress }, true, 70],
  [{ score: 3, questionsCount: 10, pointsAndAwards: progress }, false, 30],
  [{ score: 0, questionsCount: 0 }, false, 0],
])("%j (adaptive: %s) is %d percent", (testScore, adaptive, percent) => {
  expect(scorePercent(testScore, adaptive)).toBe(percent);
});

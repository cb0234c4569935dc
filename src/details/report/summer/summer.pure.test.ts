import { expect, test } from "vitest";
import { isGoalReached } from "./state";

test.each([
  [5, 5, true],
  [4, 5, false],
  [6, 20, false],
  [7, 20, true],
  [undefined, undefined, true],
])("%s right answers at a practice of %s questions", (correctAnswers, questionsCount, isReached) => {
  const attempt = { _id: "1", pointsAndAwards: { correctAnswers }, test: { _id: "2", questionsCount } };
  expect(isGoalReached(attempt, 7)).toBe(isReached);
});

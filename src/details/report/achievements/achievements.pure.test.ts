import { expect, test } from "vitest";
import type { TestScore } from "../../../assessment/records";
import { achievementsOf } from "./state";

const goal = { correctAnswers: 10, goal: 10 };

test.each<[string, Partial<TestScore>, string[]]>([
  ["nothing new", { duration: 90, pointsAndAwards: goal, statistics: {} }, []],
  [
    "a streak, and the time to the goal",
    { duration: 80, pointsAndAwards: goal, statistics: { highestStreak: true } },
    ["You earned your highest streak.", "You finished the concept in under 2 mins ."],
  ],
  [
    "short of the goal",
    { duration: 80, pointsAndAwards: { correctAnswers: 9, goal: 10 }, statistics: { highestScore: true } },
    ["Best performance yet in Slope."],
  ],
  [
    "as many more hard questions as medium ones",
    { statistics: { increasedQuestionLevels: { hard: 2, medium: 2 } } },
    ["You answered 2 more hard questions"],
  ],
  [
    "a medium question more",
    { statistics: { increasedQuestionLevels: { medium: 1 } } },
    ["You answered 1 more medium question"],
  ],
])("achievements: %s", (_, testScore, expected) => {
  const lines = achievementsOf({ _id: "1", ...testScore }, "Slope");
  expect(lines.map(({ text, achieved }) => `${text} ${achieved}`)).toEqual(expected);
});

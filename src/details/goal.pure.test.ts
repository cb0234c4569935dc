/*
 * Feeds goalOf partial test records, each spread over a bare id, and compares the whole goal that
 * comes back.
 */
import { expect, test } from "vitest";
import type { Test } from "../assessment/records";
import { goalOf } from "./goal";

// An eta of 750 seconds is 12.5 minutes, floored to 12; 45 seconds floor to 0 and are raised to 1.
test.each<[string, Partial<Test>, ReturnType<typeof goalOf>]>([
  ["few questions", { availableQuestionsCount: 6, eta: 750 }, { answers: 6, reached: null, minutes: 12 }],
  ["nothing known", { availableQuestionsCount: 0 }, { answers: 10, reached: null, minutes: 10 }],
  [
    "many questions, soon answered",
    { availableQuestionsCount: 40, eta: 45 },
    { answers: 10, reached: null, minutes: 1 },
  ],
  [
    "one under way",
    { pointsAndAwards: { correctAnswers: 3, goal: 8 } },
    { answers: 8, reached: 3, minutes: 10 },
  ],
])("the goal of a practice with %s", (_, test, goal) => expect(goalOf({ _id: "5a", ...test })).toEqual(goal));

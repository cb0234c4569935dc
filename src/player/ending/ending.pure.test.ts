/*
 * Pins down the two pure decisions at the end of an adaptive practice: where the learner goes
 * next, and whether the goal stops the run.
 */
import { expect, test } from "vitest";
import { firstProgress } from "../progress/state";
import { firstEnding, isGoalReached, type Standing, type WayOn, wayOn } from "./state";

/**
 * Each row below overrides only what it names; unchanged, this standing leads to "question".
 */
const standing: Standing = {
  isPoolUsedUp: false,
  isGoalReached: false,
  isSignedIn: true,
  hasMemoryBoost: false,
};

test.each<[string, Partial<Standing>, WayOn]>([
  ["in the middle", { hasMemoryBoost: true }, "question"],
  ["at the goal", { isGoalReached: true }, "dialog"],
  ["at the goal, with a memory boost", { isGoalReached: true, hasMemoryBoost: true }, "memory boost"],
  ["at the goal, for a guest", { isGoalReached: true, isSignedIn: false }, "submission"],
  ["after the last question", { isPoolUsedUp: true, isGoalReached: true }, "submission"],
  [
    "after the last question, with a memory boost",
    { isPoolUsedUp: true, hasMemoryBoost: true },
    "memory boost",
  ],
])("%s", (_, given, way) => {
  expect(wayOn({ ...standing, ...given })).toBe(way);
});

// With a threshold of 5, four right answers go on and five stop. A status of 1 stops even at 0
// right, and having gone past the goal already outweighs both.
test("the goal stops a run once", () => {
  const progress = { ...firstProgress, questionThreshold: 5 };
  expect(isGoalReached(firstEnding, progress, { correctAnswers: 4 })).toBe(false);
  expect(isGoalReached(firstEnding, progress, { correctAnswers: 5 })).toBe(true);
  expect(isGoalReached(firstEnding, progress, { correctAnswers: 0, status: 1 })).toBe(true);
  expect(isGoalReached(firstEnding, progress, null)).toBe(false);
  const gonePast = { ...firstEnding, practiceAutoCompleted: true };
  expect(isGoalReached(gonePast, progress, { correctAnswers: 6, status: 1 })).toBe(false);
});

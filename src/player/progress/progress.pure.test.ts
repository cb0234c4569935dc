/*
 * Checks the pure functions behind the progress region, from setting the goal to warning that
 * questions run out. The functions return new state instead of changing their argument, so the
 * tests that need a sequence carry the result from one call to the next, and the others start from
 * firstProgress or a literal.
 */
import { expect, test } from "vitest";
import {
  countAnswer,
  countCorrect,
  firstProgress,
  type ProgressRecord,
  percentDone,
  runsLow,
  say,
  sayTip,
  skillPercent,
  startGoal,
  streakClasses,
  takeEncouragement,
} from "./state";

// A goal of 0 counts as none, so a test of 6 questions makes 6 the goal, while 12 questions are
// too many for that and the usual 10 stays. A cap of 7 lowers a goal of 10 but leaves 5 alone.
// With 12 right out of 10 the total is dropped.
test.each<[ProgressRecord, number | undefined, object]>([
  [{ pointsAndAwards: { goal: 0 }, questionsCount: 6 }, undefined, { questionThreshold: 6, total: 6 }],
  [{ pointsAndAwards: {}, questionsCount: 12 }, undefined, { questionThreshold: 10 }],
  [{ pointsAndAwards: { goal: 10 } }, 7, { questionThreshold: 7 }],
  [{ pointsAndAwards: { goal: 5 } }, 7, { questionThreshold: 5 }],
  [{ pointsAndAwards: { goal: 10, correctAnswers: 12 } }, undefined, { completed: 12, total: null }],
])("the start %j sets the goal", (start, mostGoal, expected) => {
  expect(startGoal(firstProgress, start, mostGoal)).toMatchObject(expected);
});

// 3 of 5 makes 60 per cent; four more calls would make 7, but the count stops at 5. 11 right
// answers pass the usual goal, so the total is null and the bar is full.
test("a quiz counts its answers up to its questions", () => {
  let progress = firstProgress;
  for (const answered of [1, 2, 3]) {
    progress = countAnswer(progress, 5);
    expect(progress.completed).toBe(answered);
  }
  expect(percentDone(progress)).toBe(60);
  for (let more = 0; more < 4; more++) progress = countAnswer(progress, 5);
  expect(progress.completed).toBe(5);
  expect(percentDone(countCorrect(firstProgress, { correctAnswers: 11 }))).toBe(100);
});

test("encouragement comes with every wrong answer and every other right one", () => {
  let progress = firstProgress;
  const lines = [true, true, true, false, true, true].map((correct) => {
    const [isDue, next] = takeEncouragement(progress, correct);
    progress = next;
    return isDue;
  });
  // The wrong fourth answer gets a line out of turn and leaves the turn used up, so the fifth, a
  // right one, goes without and the sixth has it again.
  expect(lines).toEqual([true, false, true, true, false, true]);
});

test("a tip to use the scratchpad waits until the pad can be opened", () => {
  expect(say(firstProgress, "Take a breath.", false).message).toBe("Take a breath.");
  const told = say(firstProgress, "Try scratchpad as a tool.", false);
  expect(told.message).toBe("");
  expect(sayTip(told)).toEqual({ message: "Try scratchpad as a tool.", tip: "" });
});

test("the badge warms up with the streak", () => {
  const shown = [1, 2, 5, 6].map((streak) =>
    Object.entries(streakClasses(streak)).flatMap(([name, isOn]) => (isOn ? name : [])),
  );
  expect(shown).toEqual([[], ["active"], ["active", "gt5"], ["active", "gt6"]]);
  expect(streakClasses(3, true)["move-left"]).toBe(true);
});

test("the skill bar never vanishes and never overflows", () => {
  // -4 would give 0 and is lifted to 4; 5 would give 112.5 and is cut to 100; -0.72 gives 3.28 /
  // 8, which is 41.
  expect([-4, -0.72, 5].map(skillPercent).map(Math.round)).toEqual([4, 41, 100]);
});

test("three questions before the goal are few", () => {
  const few = { availableQuestionsCount: 3, pointsAndAwards: { status: 0 } };
  expect(runsLow(few, false)).toBe(true);
  expect(runsLow(few, true)).toBe(false);
  expect(runsLow({ ...few, pointsAndAwards: { status: 1 } }, false)).toBe(false);
  expect(runsLow({ pointsAndAwards: {} }, false)).toBe(false);
  const goal = (correctAnswers: number) => ({ ...few, pointsAndAwards: { goal: 10, correctAnswers } });
  // With 6 right, 4 are missing and three questions can't reach the goal; with 7 right, 3 are
  // missing and they just can.
  expect([6, 7].map((right) => runsLow(goal(right), false))).toEqual([false, true]);
});

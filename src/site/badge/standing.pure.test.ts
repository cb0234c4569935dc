import { expect, test } from "vitest";
import type { Test } from "../../assessment/records";
import { faceOf, memoryOf, visitorOf } from "./standing";

const member = (change: Partial<Test> = {}): Test => ({ _id: "t", userLogin: true, ...change });
const progress = (correctAnswers: number, answersToComplete = 10 - correctAnswers, goal = 10) =>
  member({ pointsAndAwards: { correctAnswers, answersToComplete, goal }, questionsCount: 8 });

const shown = (record: Test, isTeacher = false, spacedSchedule?: { nextTime: string }, now?: Date) => {
  const standing = { test: record, spacedSchedule };
  return faceOf(standing, visitorOf(standing, isTeacher), now);
};

test.each<[string, Test, boolean, number]>([
  ["a guest", { _id: "t", freeAttempts: true, eta: 150 }, false, 2],
  ["a guest without a try left", { _id: "t", eta: 150 }, false, 10],
  ["a new member, of whom no time is known", member(), false, 10],
  ["a teacher who has practised", { ...progress(7), eta: 59 }, true, 0],
])("%s sees how long the practice takes", (_, record, isTeacher, minutes) => {
  expect(shown(record, isTeacher)).toEqual({ percent: 0, narrowIcon: "icon-running", ring: "", minutes });
});

test.each<[Test, number, string, string, string, string]>([
  [progress(7), 70, "Improve your score.", "gold", "Get 3 more correct", "Keep Going"],
  [progress(17, 3, 20), 85, "Great job!", "limegreen", "Get 3 more correct", "Keep Going"],
  [progress(6), 60, "Improve your score.", "morvelle", "Get 4 more correct", "Keep Going"],
  [progress(0), 0, "Improve your score.", "morvelle", "Get 10 more correct", "Keep Going"],
  [progress(12, 0), 120, "Superstar!", "limegreen", "Keep Going", "Keep Going"],
  [progress(4, 4, 0), 50, "Improve your score.", "morvelle", "Get 4 more correct", "Keep Going"],
  [{ ...progress(9), availableQuestionsCount: 0 }, 90, "Great job!", "limegreen", "Restart", "Restart"],
])("a member's score (case %#)", (record, percent, message, ring, label, narrowLabel) => {
  expect(shown(record)).toMatchObject({ percent, message, ring, label, narrowLabel });
});

test.each([
  ["2026-05-13T00:10:00", "Strong", "Keep practicing", false],
  ["2026-05-12T23:50:00", "Due for review", "Boost your memory", true],
  ["2026-05-11T00:10:00", "Due for review", "Boost your memory", true],
  ["2026-05-10T23:50:00", "Review overdue", "Boost your memory", true],
])("on 12 May, a review planned for %s", (nextTime, message, label, isDue) => {
  const now = new Date("2026-05-12T12:00:00");
  const face = shown(progress(10), false, { nextTime }, now);
  expect(face).toMatchObject({ label, narrowLabel: label, memory: { message, isDue } });
  const usedUp = isDue ? label : "Restart";
  expect(memoryOf({ nextTime }, { isUsedUp: true, now })?.label).toBe(usedUp);
});

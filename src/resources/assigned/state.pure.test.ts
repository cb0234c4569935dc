import { expect, test } from "vitest";
import type { NotificationState } from "./standing";
import { type NoticePlace, noticeOf, scoreOf } from "./state";

const facts = {
  dudDate: "Invalid Date",
  assignDueDate: new Date(2026, 11, 18),
  completedDate: "Mon Dec 14 2026",
  score: 80,
  multipleAssignments: 1,
};
const details: NoticePlace = { referrer: "PRACTICE_MODALITY" };
const report: NoticePlace = { ...details, isAttemptView: true };
const lesson: NoticePlace = { referrer: "VIMBO" };

test.each<[string, NotificationState, NoticePlace, object, string, boolean]>([
  [
    "assigned, before the start",
    "notificationState_AssignedNotTurnedIn",
    details,
    {},
    "This is currently assigned to you.",
    false,
  ],
  [
    "assigned, with an attempt",
    "notificationState_AssignedNotTurnedIn",
    report,
    {},
    "This is currently assigned to you.",
    true,
  ],
  [
    "assigned, a lesson",
    "notificationState_AssignedNotTurnedIn",
    lesson,
    {},
    "This is currently assigned to you. Try some challenge questions to turn in this assignment.",
    false,
  ],
  [
    "overdue, a resource",
    "notificationState_AssignedDue",
    {},
    {},
    "This assignment was due on Fri Dec 18 2026.",
    true,
  ],
  [
    "overdue, nobody knows when",
    "notificationState_AssignedDue",
    details,
    { assignDueDate: undefined },
    "This assignment was due.",
    false,
  ],
  [
    "turned in, nobody knows when",
    "notificationState_AssignedAndTurnedIn",
    details,
    { completedDate: "Invalid Date" },
    "You successfully completed this assignment.",
    false,
  ],
  [
    "turned in, with an attempt",
    "notificationState_AssignedAndTurnedIn",
    report,
    {},
    "You successfully completed this assignment with score 80% on: Mon Dec 14 2026.",
    true,
  ],
  [
    "turned in, to two classes",
    "notificationState_AssignedAndTurnedIn",
    report,
    { multipleAssignments: 2 },
    "You successfully completed this assignment on: Mon Dec 14 2026.",
    true,
  ],
  [
    "too late, with an attempt",
    "notificationState_DueAndTurnedIn",
    report,
    {},
    "This assignment was due on Fri Dec 18 2026 and you have already turned in a score of 80%.",
    true,
  ],
  [
    "too late, before the start",
    "notificationState_DueAndTurnedIn",
    details,
    {},
    "You successfully completed this assignment on: Mon Dec 14 2026.",
    false,
  ],
])("%s", (_, state, place, change, text, canTurnIn) => {
  expect(noticeOf(state, { ...facts, ...change }, place)).toMatchObject({ text, canTurnIn });
});

test.each([
  ["a practice short of its goal", { pointsAndAwards: { correctAnswers: 7, goal: 9 } }, 78],
  ["a practice beyond it", { pointsAndAwards: { correctAnswers: 12, goal: 10 } }, 100],
  ["a practice without one", { pointsAndAwards: { correctAnswers: 3, goal: 0 } }, 30],
  ["a quiz", { test: { _id: "", testType: { name: "quiz" } }, score: 2, questionsCount: 3 }, 67],
])("the score that is turned in: %s", (_, attempt, percent) => {
  expect(scoreOf({ _id: "", ...attempt })).toBe(percent);
});

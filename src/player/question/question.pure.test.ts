import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { EvalResponse } from "../../assessment/records";
import { answerFault, needsRoundingCaution } from "./checks";
import { getQuestionInstanceEIDs } from "./ids";
import { startAlarm, startStopwatch } from "./time";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ["nothing chosen", [], { type: "short-answer", wantsNumber: false }, "forgot"],
  [
    "one of three blanks empty",
    ["1", " ", "3"],
    { type: "fill-in-the-blanks", wantsNumber: false },
    "forgot",
  ],
  ["no number", [""], { type: "short-answer", wantsNumber: true }, "expected a number"],
  ["nothing dropped", [], { type: "drag-and-drop", wantsNumber: false }, "at least one drop field"],
  ["no blank to fill", [], { type: "fill-in-the-blanks", wantsNumber: false }, undefined],
  ["a selected word", [{ answer: "" }], { type: "highlight-the-words", wantsNumber: false }, undefined],
])("an answer with %s", (_, entries, question, fault) => {
  expect(answerFault(entries, question)).toEqual(fault ? expect.stringContaining(fault) : "");
});

test.each([
  ["short-answer", ["3.1416"], ["3.14159"], true],
  ["short-answer", ["2.5"], ["2.5"], false],
  ["fill-in-the-blanks", ["x", "0.3333"], ["x", ["1/3", "0.33333"]], true],
  ["fill-in-the-blanks", ["x", "0.5"], ["x", "0.5"], false],
])("rounding in %s of %j", (type, userAnswer, correctAnswer, expected) => {
  const evalAnswers = userAnswer.map(() => true);
  const result: EvalResponse = { correct: true, userAnswer, correctAnswer, evalAnswers };
  expect(needsRoundingCaution(type, result)).toBe(expected);
  expect(needsRoundingCaution(type, { ...result, correct: false, evalAnswers: [false, false] })).toBe(false);
});

test("only the time that the question is seen counts", () => {
  const watch = startStopwatch();
  vi.advanceTimersByTime(10_000);
  watch.pause();
  vi.advanceTimersByTime(60_000);
  watch.resume();
  vi.advanceTimersByTime(5_900);
  watch.stop();
  watch.resume();
  vi.advanceTimersByTime(9_000);
  expect(watch.seconds()).toBe(15);
});

test("an alarm waits while it is paused, and can be put off when it goes off", () => {
  const acted = vi.fn();
  const alarm = startAlarm(30_000, acted);
  vi.advanceTimersByTime(10_000);
  alarm.pause();
  vi.advanceTimersByTime(20_000);
  alarm.resume();
  vi.advanceTimersByTime(19_999);
  expect(acted).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(acted).toHaveBeenCalledTimes(1);
  alarm.resume();
  vi.advanceTimersByTime(0);
  expect(acted).toHaveBeenCalledTimes(2);
  alarm.cancel();
  alarm.resume();
  vi.advanceTimersByTime(99_999);
  expect(acted).toHaveBeenCalledTimes(2);
});

test("the branches of a question's concepts are told once, where they come last", () => {
  expect(getQuestionInstanceEIDs(["MAT.ALG.1", "SCI.BIO.2", "MAT.ALG.3"])).toEqual({
    allEIDs: "[MAT.ALG.1;SCI.BIO.2;MAT.ALG.3]",
    branchEIDs: "[SCI.BIO;MAT.ALG]",
  });
  expect(getQuestionInstanceEIDs()).toEqual({ allEIDs: "[]", branchEIDs: "[]" });
});

import { expect, test } from "vitest";
import type { EvalResponse } from "../../assessment/records";
import { needsRoundingCaution } from "./checks";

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

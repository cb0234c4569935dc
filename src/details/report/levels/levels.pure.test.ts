import { expect, test } from "vitest";
import type { Answered } from "../../../questions/again/answered";
import { levelCounts } from "./state";

const answered = (level: string | undefined, correct: unknown) => ({ level, correct }) as Answered;

test("an answer counts at its level, and as right only when all its parts are", () => {
  const answers = [
    answered("normal", true),
    answered("normal", [true, true]),
    answered("normal", [true, false]),
  ];
  expect(levelCounts([...answers, answered(undefined, true)])).toEqual({
    all: { right: 2, total: 3 },
    easy: { right: 0, total: 0 },
    medium: { right: 2, total: 3 },
    hard: { right: 0, total: 0 },
  });
});

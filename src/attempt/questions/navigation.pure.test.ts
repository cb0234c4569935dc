/*
 * Checks the search for the next open question, which goes round in both directions, and the test
 * for the last one.
 */
import { expect, test } from "vitest";
import { isLastOpen, nextOpen, noneAnswered } from "./navigation";

// Back from 1 of 4, the index is ((-1 % 4) + 4) % 4 + 1 = 4; the current question is tried last,
// at distance 4.
test.each<[number, number[], number, 1 | -1, number | undefined]>([
  [4, [2, 4], 1, 1, 3],
  [4, [2, 3, 4], 1, 1, 1],
  [4, [1, 2, 3, 4], 4, 1, undefined],
  [4, [1, 2, 3], 1, -1, 4],
  [1, [], 1, 1, 1],
  [0, [], 1, 1, undefined],
])("of %i questions %j are answered: from %i by %i comes %s", (count, done, current, step, next) => {
  const answered = noneAnswered(count);
  for (const sequence of done) answered[sequence] = true;
  expect(nextOpen(answered, current, step)).toBe(next);
});

test("the last question is the one that alone has no answer", () => {
  expect(isLastOpen([undefined, true, false, true], 2)).toBe(true);
  expect(isLastOpen([undefined, true, false, false], 2)).toBe(false);
  // A guided practice has no sequences of its own.
  expect(isLastOpen([], 1)).toBe(true);
});

/*
 * Passes each list of values to compareObject as its arguments and checks the one answer for the
 * whole list.
 */
import { expect, test } from "vitest";
import { compareObject } from "./compare";

/**
 * Each call makes a new object whose own field points back to it, so two calls give the same shape
 * with different identities.
 */
const ring = () => {
  const value: { self?: unknown } = {};
  value.self = value;
  return value;
};
/**
 * Listed twice, this object equals itself by identity before its fields are walked; two separate
 * rings reach themselves again on the path and give false.
 */
const one = ring();

test.each<[string, unknown[], boolean]>([
  ["nothing", [], true],
  [
    "equal copies",
    [
      { a: 1, b: [1, 2] },
      { a: 1, b: [1, 2] },
    ],
    true,
  ],
  ["a further field", [{ a: 1 }, { a: 1, c: 2 }], false],
  [
    "a further item",
    [
      [1, 2],
      [1, 2, 3],
    ],
    false,
  ],
  ["no numbers", [{ a: Number.NaN }, { a: Number.NaN }], true],
  ["a number and its text", [1, "1"], false],
  ["null and an empty record", [null, {}], false],
  ["two rings", [ring(), ring()], false],
  ["a ring and itself", [one, one], true],
  ["dates within a second", [new Date(1000), new Date(1300)], true],
  ["a third that differs", [[1], [1], [2]], false],
])("compares %s", (_, values, expected) => {
  expect(compareObject(...values)).toBe(expected);
});

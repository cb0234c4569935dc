import { expect, test } from "vitest";
import { spokenFormula } from "./spoken-formula";

test.each([
  ["-\\frac{3}{2}", "minus 3 over 2"],
  ["\\sqrt{x^2 + \\frac{1}{y_1}}", "square root of x squared + 1 over y sub 1"],
  ["\\begin{align*}2^{n} \\leq 3 \\times \\pi\\end{align*}", "2 to the power of n is at most 3 times pi"],
  ["a < 90^\\circ", "a is less than 90 degrees"],
])("%s is read as %s", (tex, words) => {
  expect(spokenFormula(tex)).toBe(words);
});

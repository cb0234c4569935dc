import { expect, test } from "vitest";
import { spokenFormula } from "./spoken-formula";

test.each([
  ["-\\frac{3}{2}", "minus 3 over 2"],
  [
    "\\sqrt{x^2 + \\frac{1}{y_1}}",
    "square root of x squared + fraction 1 over y sub 1 end of fraction end of root",
  ],
  ["\\begin{align*}2^{n} \\leq 3 \\times \\pi\\end{align*}", "2 to the power of n is at most 3 times pi"],
  ["a < 90^\\circ", "a is less than 90 degrees"],
  ["\\sqrt{x}+1", "square root of x +1"],
  ["\\sqrt{x+1}", "square root of x+1 end of root"],
  ["\\frac{x+1}{2}", "fraction x+1 over 2 end of fraction"],
  ["x+\\frac{1}{2}", "x+ 1 over 2"],
  ["\\frac12 \\sqrt x", "1 over 2 square root of x"],
  ["\\sqrt[3]{x+1}", "cube root of x+1 end of root"],
  ["x^{n+1}", "x to the power of n+1 end of power"],
  ["x^n+1", "x to the power of n +1"],
  ["\\ce{2H2 + O2 -> 2H2O}", "2H2 + O2 yields 2H2O"],
  ["2(x+1)", "2 open parenthesis x+1 close parenthesis"],
])("%s is read as %s", (tex, words) => {
  expect(spokenFormula(tex)).toBe(words);
});

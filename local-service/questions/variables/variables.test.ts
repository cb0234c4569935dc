/*
 * Checks how variables are drawn and how failing rules are reported. The first table compares the
 * texts a variable takes over many seeds; the second expects `ruleFault` to name a variable and
 * the reason.
 */
import { expect, test } from "vitest";
import type { QuestionVariable } from "../../../src/assessment/authored/index.ts";
import { Dice } from "../dice.ts";
import { drawVariables, ruleFault } from "./draw.ts";

/**
 * The helpers differ in `ruleType`, which decides how `drawOne` treats the text: worked out, kept
 * as typed where possible, or chosen from a set.
 */
const rule = (name: string, rules: string): QuestionVariable => ({ name, ruleType: "rule", rules });
const constant = (name: string, rules: string): QuestionVariable => ({ name, ruleType: "const", rules });
const list = (name: string, items: string, not = ""): QuestionVariable => ({
  name,
  ruleType: "random_list",
  rules: `random([${items}],[${not}])`,
});

/** Every text that the last variable takes. */
function texts(variables: QuestionVariable[]): string[] {
  // The variables before the last are there only for it to use.
  const { name } = variables.at(-1)!;
  const all = Array.from({ length: 60 }, (_, seed) => drawVariables(variables, new Dice(seed)).get(name)!);
  return [...new Set(all)].sort();
}

// In the third case 1/2 is refused as 0.5 and b+1 as 3, so "2" and "(1,2)" remain. The long sum is
// -4 + 512 - 3 - 0.3. In the last case the sorted list starts with 1, so 1 + 10 + 6 gives 17.
test.each<[QuestionVariable[], string[]]>([
  [[list("a", "red cat,dog", "dog")], ["red cat"]],
  [[list("a", "D,E", "D")], ["E"]],
  [
    [constant("b", "2"), list("a", "1/2, 2, b+1, (1,2)", "0.5,3")],
    ["(1,2)", "2"],
  ],
  [[constant("a", "3/4")], ["3/4"]],
  [[constant("a", "2019-03-05")], ["2019-03-05"]],
  [[constant("a", "it's 5 o'clock")], ["it's 5 o'clock"]],
  [[constant("a", "2*PI")], ["6.283185"]],
  [[rule("a", "f*2"), constant("f", "3/4"), rule("g", "a")], ["1.5"]],
  [[rule("a", "-2^2 + 2**3**2 - 7%4 - (0.1+0.2)")], ["504.7"]],
  [[rule("a", "random(range(-5,5,2),[0,-5,-3,-1,1,3])")], ["5"]],
  [[rule("a", "if2mn(14,4)")], ["3,1,2"]],
  [[rule("l", "sort([10,9,1])"), rule("a", "l[0]+max(l)+gcd(12,18)")], ["17"]],
])("%#: a variable reads as its author meant it", (variables, expected) => {
  expect(texts(variables)).toEqual(expected);
});

// In the first case only a draw of x = 0 fails, and the fault belongs to y, whose rule divides.
// "constructor" must stay unknown, though plain objects inherit a member of that name.
test.each<[QuestionVariable[], string, string]>([
  [
    [{ name: "x", ruleType: "random_range", rules: "random(range(0,3,1),[])" }, rule("y", "1/x")],
    "y",
    "division by zero",
  ],
  [[rule("a", "b"), rule("b", "a")], "a", '"a" needs itself'],
  [[rule("z", "constructor+1")], "z", 'there is no variable "constructor"'],
  [[rule("z", "range(1,1000000000,1)")], "z", "the range is empty or too long"],
  [[rule("z", "(".repeat(5000))], "z", "the rule is too long"],
  [[rule("q", "1+"), constant("c", "q")], "q", "the rule ends too early"],
  [[list("a", "1,2", "2,1")], "a", "no value is left to choose"],
])("%#: a rule that fails for some learner names its variable", (variables, variable, error) => {
  expect(ruleFault(variables)).toEqual({ variable, error });
});

/*
 * Supplies the functions that rules can call. `evaluate` finds them by name and hands over
 * arguments already worked out, along with the dice of the current draw. Arguments pass through
 * `numberOf`, `wholeOf` or `listOf`, so an unfit one ends the rule with a RuleError.
 */
import type { Dice } from "../dice.ts";
import { areSame, listOf, numberOf, RuleError, tidy, type Value, wholeOf } from "./value.ts";

type Call = (args: Value[], dice: Dice) => Value;

/** The most values that a range may have, since more would take too long. */
const MOST_VALUES = 10_000;

/**
 * Euclid's way: 12 and 18 become 18 and 12, then 12 and 6, then 6 and 0, which gives 6. Two zeros
 * give 0.
 */
const gcd = (one: number, other: number): number => (other === 0 ? Math.abs(one) : gcd(other, one % other));

function reduced(top: number, bottom: number): [top: number, bottom: number] {
  if (bottom === 0) throw new RuleError("division by zero");
  // The sign of the bottom goes into the divisor, so the bottom comes out positive: 6 and -4 are
  // divided by -2 and give -3 and 2.
  const by = gcd(top, bottom) * Math.sign(bottom);
  return [top / by, bottom / by];
}

const ofNumbers =
  (work: (...numbers: number[]) => number): Call =>
  (args) =>
    work(...args.map(numberOf));

/**
 * Each name must also be one of `Math`, where the table looks it up. Angles are therefore in
 * radians.
 */
const ofMath = [
  "exp",
  "log10",
  "log",
  "abs",
  "round",
  "acos",
  "asin",
  "atan",
  "atan2",
  "cos",
  "sin",
  "tan",
  "ceil",
  "floor",
  "pow",
  "sqrt",
] as const;

/** What a rule can call, as the dialog for variables lists it. */
export const functions = new Map<string, Call>([
  ...ofMath.map((name): [string, Call] => [name, ofNumbers(Math[name] as () => number)]),
  ["max", (args) => Math.max(...args.flat().map(numberOf))],
  ["min", (args) => Math.min(...args.flat().map(numberOf))],
  ["degrees", ofNumbers((radians) => (radians * 180) / Math.PI)],
  ["radians", ofNumbers((degrees) => (degrees * Math.PI) / 180)],
  ["gcd", ([one, other]) => gcd(wholeOf(one), wholeOf(other))],
  ["lcm", ([one, other]) => lcm(wholeOf(one), wholeOf(other))],
  ["reduceFrac", ([top, bottom]) => reduced(wholeOf(top), wholeOf(bottom))],
  ["if2mn", ([top, bottom]) => mixedNumber(wholeOf(top), wholeOf(bottom))],
  ["sort", ([list]) => listOf(list).toSorted(inOrder)],
  ["reverse", ([list]) => listOf(list).toReversed()],
  ["shuffle", ([list], dice) => dice.shuffled(listOf(list))],
  ["range", ([from, to, step = 1]) => range(numberOf(from), numberOf(to), numberOf(step))],
  ["random", ([from, not = []], dice) => random(from, listOf(not), dice)],
]);

/**
 * For two zeros the gcd is 0; dividing by 1 instead gives 0, not NaN.
 */
const lcm = (one: number, other: number) => Math.abs(one * other) / (gcd(one, other) || 1);

/**
 * 14 and 4 reduce to 7 and 2, which gives 3, 1, 2.
 */
function mixedNumber(top: number, bottom: number): Value {
  const [rest, by] = reduced(top, bottom);
  return [Math.trunc(rest / by), Math.abs(rest % by), by];
}

const inOrder = (one: Value, other: Value) =>
  typeof one === "number" && typeof other === "number"
    ? one - other
    : String(one).localeCompare(String(other));

function range(from: number, to: number, step: number): Value[] {
  // Both ends belong to the range. 0.3 / 0.1 comes out just under 3, and without the small
  // addition range(0,0.3,0.1) would lose its last value.
  const count = Math.floor((to - from) / step + 1e-9) + 1;
  // Written as a negation so that NaN, from a step of 0 between equal ends, is refused too.
  if (!(count > 0 && count <= MOST_VALUES)) throw new RuleError("the range is empty or too long");
  return Array.from({ length: count }, (_, index) => tidy(from + index * step));
}

function random(from: Value | undefined, not: Value[], dice: Dice): Value {
  if (!Array.isArray(from)) return dice.between(0, wholeOf(from));
  // Compares tidied texts, so the number 3 and the text "3" are the same.
  const left = from.filter((value) => !not.some((other) => areSame(value, other)));
  if (left.length === 0) throw new RuleError("no value is left to choose");
  return dice.one(left);
}

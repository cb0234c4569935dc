/*
 * Works out the text of a rule in one pass: it is cut into tokens, and nested functions that share
 * the position `at` calculate while they read. Text that can't be read throws UnreadableRule,
 * while numbers that don't work out throw a plain RuleError. Callers rely on the difference, since
 * `asWritten` may keep unreadable text as a word.
 */
import type { Dice } from "../dice.ts";
import { functions } from "./functions.ts";
import { listOf, numberOf, RuleError, tidy, UnreadableRule, type Value, wholeOf } from "./value.ts";

const constants = new Map(
  (["E", "LN2", "LN10", "LOG2E", "LOG10E", "PI", "SQRT1_2", "SQRT2"] as const).map((name) => [
    name as string,
    Math[name],
  ]),
);

/**
 * Sticky, so a character that fits nowhere is noticed, not skipped. "**" stands before the single
 * signs, or it would be read as two "*".
 */
const TOKEN = /\s*(?:(\d+\.?\d*(?:e[+-]?\d+)?|\.\d+)|([a-z]\w*)|"([^"]*)"|'([^']*)'|(\*\*|[-+*/%^()[\],]))/iy;
/**
 * In the order of the groups in TOKEN; "text" is there twice, once for each kind of quote.
 */
const KINDS = ["number", "name", "text", "text", "sign"] as const;

interface Token {
  kind: (typeof KINDS)[number];
  text: string;
}

/** How tightly a sign binds. */
const POWER: Record<string, number> = { "+": 1, "-": 1, "*": 2, "/": 2, "%": 2, "**": 4, "^": 4 };
/**
 * Between "*" and "**": -2^2 is -(2^2), or -4, while -7%4 is (-7)%4, or -3.
 */
const OF_SIGN = 3;

/** The longest rule, in characters. Longer ones could nest too deeply for this program. */
const LONGEST = 1000;

function tokensOf(rule: string): Token[] {
  if (rule.length > LONGEST) throw new UnreadableRule("the rule is too long");
  const tokens: Token[] = [];
  const end = rule.trimEnd().length;
  // TOKEN is shared, and after a rule is read its position stays at that rule's end.
  TOKEN.lastIndex = 0;
  while (TOKEN.lastIndex < end) {
    const at = TOKEN.lastIndex;
    const match = TOKEN.exec(rule);
    if (!match) throw new UnreadableRule(`unexpected "${rule.slice(at).trim()[0]}"`);
    // Checks for undefined, not for emptiness, because "" in quotes is a valid text.
    const place = match.findIndex((part, index) => index > 0 && part !== undefined);
    tokens.push({ kind: KINDS[place - 1]!, text: match[place]! });
  }
  return tokens;
}

/** Works a rule out. `variable` gives the values of the others. */
export function evaluate(rule: string, dice: Dice, variable: (name: string) => Value | undefined): Value {
  const tokens = tokensOf(rule);
  let at = 0;
  const sign = () => (tokens[at]?.kind === "sign" ? tokens[at]!.text : "");
  const take = (wanted: string) => {
    if (sign() !== wanted) throw new UnreadableRule(`"${wanted}" is missing`);
    at++;
  };

  function listUntil(end: string): Value[] {
    const list: Value[] = [];
    // An empty list is allowed, and so is a comma before the end. If the tokens run out, `operand`
    // throws, which ends the loop.
    while (sign() !== end) {
      list.push(expression(0));
      if (sign() !== end) take(",");
    }
    take(end);
    return list;
  }

  function named(name: string): Value {
    // A name before "(" is always a function, even if a variable shares it.
    if (sign() === "(") {
      at++;
      const call = functions.get(name);
      if (!call) throw new UnreadableRule(`there is no function "${name}"`);
      return call(listUntil(")"), dice);
    }
    // Variables come before constants, so a variable named E hides the number E.
    const value = variable(name) ?? constants.get(name);
    if (value === undefined) throw new UnreadableRule(`there is no variable "${name}"`);
    return value;
  }

  function operand(): Value {
    const token = tokens[at++];
    if (!token) throw new UnreadableRule("the rule ends too early");
    const { kind, text } = token;
    if (kind === "number") return Number(text);
    if (kind === "text") return text;
    if (kind === "name") return named(text);
    if (text === "-" || text === "+") return numberOf(expression(OF_SIGN)) * (text === "-" ? -1 : 1);
    if (text === "[") return listUntil("]");
    if (text !== "(") throw new UnreadableRule(`unexpected "${text}"`);
    const inner = expression(0);
    take(")");
    return inner;
  }

  // Reads on only while signs bind at least as tightly as `least`. In 7-2-1 the right side is read
  // with 2 and stops at the second "-", giving 5 and then 4. In 2**3**2 it is read with 4, takes
  // in 3**2 and gives 512.
  function expression(least: number): Value {
    let left = operand();
    while (sign() === "[") {
      at++;
      const [place] = listUntil("]");
      const item = listOf(left)[wholeOf(place)];
      if (item === undefined) throw new RuleError(`the array has no place ${place}`);
      left = item;
    }
    // Brackets, commas and the end of the rule have no power, which ends the loop.
    for (let power = POWER[sign()]; power && power >= least; power = POWER[sign()]) {
      const operator = sign();
      at++;
      // Powers are worked out from the right, all else from the left.
      left = calculated(numberOf(left), operator, numberOf(expression(power === 4 ? power : power + 1)));
    }
    return left;
  }

  const value = expression(0);
  // Catches leftovers: "2 3" stops after the 2.
  if (at < tokens.length) throw new UnreadableRule(`unexpected "${tokens[at]!.text}"`);
  if (typeof value === "number" && !Number.isFinite(value)) throw new RuleError("the result is not a number");
  return tidy(value);
}

function calculated(one: number, operator: string, other: number): number {
  // Not an UnreadableRule, because it depends on the numbers drawn: another draw may succeed.
  if ((operator === "/" || operator === "%") && other === 0) throw new RuleError("division by zero");
  switch (operator) {
    case "+":
      return one + other;
    case "-":
      return one - other;
    case "*":
      return one * other;
    case "/":
      return one / other;
    case "%":
      return one % other;
    default:
      return one ** other;
  }
}

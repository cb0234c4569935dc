import type { QuestionVariable } from "../../../src/assessment/authored/index.ts";
import { Dice } from "../dice.ts";
import { evaluate } from "./rule.ts";
import { areSame, RuleError, shown, UnreadableRule, type Value } from "./value.ts";

/** A value as learners read it, and as rules count with it: "3/4" and 0.75. */
interface Drawn {
  text: string;
  value: Value;
}

type Others = (name: string) => Drawn | undefined;

/** The variables' texts for one learner. A rule may use any other variable, before it or after it. */
export function drawVariables(variables: QuestionVariable[], dice: Dice): Map<string, string> {
  const drawn = new Map<string, Drawn>();
  const open = new Set<string>();
  const byName = new Map(variables.map((variable) => [variable.name, variable]));

  const draw: Others = (name) => {
    const variable = byName.get(name);
    if (!variable || drawn.has(name)) return drawn.get(name);
    try {
      if (open.has(name)) throw new RuleError(`"${name}" needs itself`);
      open.add(name);
      const found = drawOne(variable, dice, draw);
      drawn.set(name, found);
      return found;
    } catch (error) {
      if (error instanceof RuleError) error.variable ??= name;
      throw error;
    }
  };
  for (const { name } of variables) draw(name);
  return new Map(Array.from(drawn, ([name, { text }]) => [name, text]));
}

/**
 * Draws the variables for a learner, and draws again when a rule fails: `ruleFault` may have missed a few such numbers.
 */
export function drawForLearner(variables: QuestionVariable[], dice: Dice, tries = 100): Map<string, string> {
  try {
    return drawVariables(variables, dice);
  } catch (error) {
    if (!(error instanceof RuleError) || tries <= 1) throw error;
    return drawForLearner(variables, dice, tries - 1);
  }
}

/** How often the variables are tried out. No learner should get numbers for which a rule fails. */
const DRAWS = 300;

/** What is wrong with the variables, tried out with many numbers. */
export function ruleFault(variables: QuestionVariable[]): { variable: string; error: string } | null {
  try {
    for (let seed = 0; seed < DRAWS; seed++) drawVariables(variables, new Dice(seed));
    return null;
  } catch (error) {
    if (!(error instanceof RuleError)) throw error;
    return { variable: error.variable!, error: error.message };
  }
}

function drawOne({ ruleType, rules }: QuestionVariable, dice: Dice, others: Others): Drawn {
  if (ruleType === "const") return asWritten(rules, dice, others);
  const [, list, not] = /^random\(\[(.*?)\],\[(.*)\]\)$/s.exec(rules) ?? [];
  if (ruleType !== "random_list" || list === undefined) {
    const value = evaluate(rules, dice, (name) => others(name)?.value);
    return { value, text: shown(value) };
  }
  const itemsOf = (text: string) => separated(text).map((item) => itemOf(item, dice, others));
  const refused = itemsOf(not!);
  const left = itemsOf(list).filter(
    (item) => !refused.some((other) => item.text === other.text || areSame(item.value, other.value)),
  );
  if (left.length === 0) throw new RuleError("no value is left to choose");
  return dice.one(left);
}

/** An item of a set. A name that isn't a variable's is a word, such as "dog" or "E". */
function itemOf(item: string, dice: Dice, others: Others): Drawn {
  return /^[a-z]\w*$/i.test(item)
    ? (others(item) ?? { text: item, value: item })
    : asWritten(item, dice, others);
}

/**
 * Without letters, the text stays as it was typed, such as "3/4" or a date. A text that can't be worked out is a word.
 */
function asWritten(rules: string, dice: Dice, others: Others): Drawn {
  const text = rules.trim();
  const isTyped = !/\p{L}/u.test(text) && !/\.\d{7}/.test(text);
  try {
    const value = evaluate(text, dice, (name) => others(name)?.value);
    return { value, text: isTyped ? text : shown(value) };
  } catch (error) {
    if (!isTyped && !(error instanceof UnreadableRule)) throw error;
    // The fault lies in another variable that this one uses.
    if ((error as RuleError).variable) throw error;
    return { text, value: text };
  }
}

/** By commas, but for those inside brackets or quoted words. */
function separated(list: string): string[] {
  const items = list.match(/(\s*("[^"]*"|'[^']*')\s*(?=,|$)|\([^()]*\)|\[[^[\]]*\]|[^,])+/g) ?? [];
  return items.map((item) => item.trim()).filter(Boolean);
}

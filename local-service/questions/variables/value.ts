export type Value = number | string | Value[];

/** Why a variable can't be worked out, in words for its author. */
export class RuleError extends Error {
  /** The variable's name. */
  variable?: string;
}

/** The text is no rule at all, whatever the numbers: it may be a word. */
export class UnreadableRule extends RuleError {}

export function numberOf(value?: Value): number {
  const found = typeof value === "string" && value.trim() !== "" ? Number(value) : value;
  if (typeof found !== "number" || Number.isNaN(found))
    throw new RuleError(`"${value ?? ""}" is not a number`);
  return found;
}

export function wholeOf(value?: Value): number {
  const found = numberOf(value);
  if (!Number.isSafeInteger(found)) throw new RuleError(`${found} is not a whole number`);
  return found;
}

export function listOf(value?: Value): Value[] {
  if (!Array.isArray(value)) throw new RuleError(`"${value ?? ""}" is not an array`);
  return value;
}

/** Removes the tiny errors that computers make: 0.1 + 0.2 is 0.3. */
export const tidy = (value: Value): Value =>
  typeof value === "number" && !Number.isInteger(value) ? Number(value.toPrecision(12)) : value;

export const areSame = (one: Value, other: Value): boolean => String(tidy(one)) === String(tidy(other));

/** What learners read: no more than six decimals. */
export function shown(value: Value): string {
  if (Array.isArray(value)) return value.map(shown).join(",");
  if (typeof value === "string") return value;
  const rounded = Number(value.toFixed(6));
  return String(rounded === 0 && value !== 0 ? Number(value.toPrecision(6)) : rounded + 0);
}

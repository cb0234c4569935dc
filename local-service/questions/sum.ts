import type { Draft } from "./draft.ts";

type Sum = Extract<Draft, { type: "arithmetic-interactive" }>;

const operations: Record<Sum["operator"], [sign: string, work: (first: number, second: number) => number]> = {
  add: ["+", (first, second) => first + second],
  subtract: ["−", (first, second) => first - second],
  multiply: ["×", (first, second) => first * second],
  divide: ["÷", (first, second) => first / second],
};

/** A sum in one line, with its result. */
export function writtenSum({ first, operator, second }: Sum): { question: string; result: string } {
  const [sign, work] = operations[operator];
  // Removes the tiny errors that computers make with decimals.
  const result = Number(work(Number(first), Number(second)).toFixed(8));
  return { question: `${first} ${sign} ${second}`, result: String(result) };
}

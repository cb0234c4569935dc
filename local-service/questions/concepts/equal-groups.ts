/*
 * Writes a small set of questions about multiplying and dividing whole numbers. Those with numbers
 * from the dice choose them so that results come out whole and wrong answers differ from each
 * other. Written calculations of both kinds go through one helper.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";

/**
 * For a division, the first number has to be a multiple of the second; nothing is rounded here, so
 * the solution would show a fraction.
 */
function onPaper(first: number, operator: "multiply" | "divide", second: number): Draft {
  const isProduct = operator === "multiply";
  const result = isProduct ? first * second : first / second;
  return {
    type: "arithmetic-interactive",
    first: String(first),
    operator,
    second: String(second),
    hints: [
      isProduct
        ? "Begin with the ones, on the right."
        : "Begin on the left: how often does it go into the first digits?",
    ],
    solution: `$${first} ${isProduct ? "\\times" : "\\div"} ${second} = ${result}$.`,
  };
}

/** Deliberately few, so that a learner who makes mistakes runs out of questions. */
export const equalGroups: Questions = {
  easy: [
    (dice) => {
      // With 3 plates of 5 plums, 15 is right and 8, 10 and 16 are wrong. At least 4 plums keep
      // the answers apart: for 3 times 3, adding and forgetting a plate would both give 6.
      const [groups, each] = [dice.between(3, 5), dice.between(4, 6)];
      return {
        type: "multiple-choice",
        stem: `${groups} plates, ${each} plums on each. How many plums are there?`,
        right: [String(groups * each), `Yes: ${groups} times ${each}.`],
        wrong: [
          [String(groups + each), "You added plates to plums. Count the plums, plate by plate."],
          [String(groups * each - each), "One plate was forgotten."],
          [String(groups * each + 1), "Very close! Count again."],
        ],
        hints: [`Count in steps of ${each}.`],
        solution: `$${groups} \\times ${each} = ${groups * each}$.`,
      };
    },
  ],
  medium: [
    (dice) => onPaper(dice.between(12, 49), "multiply", dice.between(3, 8)),
    (dice: Dice) => {
      // Built backwards from the quotient, so that nothing remains: 6 and 23 become 138 ÷ 6.
      const [divisor, quotient] = [dice.between(3, 8), dice.between(12, 49)];
      return onPaper(divisor * quotient, "divide", divisor);
    },
  ],
  hard: [
    {
      type: "true-false",
      stem: "A hall with 24 rows of 18 seats holds as many people as one with 18 rows of 24.",
      isTrue: true,
      right: "Yes, and you need not even count: seen from the side, it is the same hall.",
      wrong: "Draw 2 rows of 3 seats. Now look from the side: what do you see?",
      hints: ["Try it with 2 rows of 3 seats first."],
      solution: "$24 \\times 18 = 18 \\times 24$. The order of the two numbers makes no difference.",
    },
    (dice) => onPaper(dice.between(123, 489), "multiply", dice.between(12, 48)),
  ],
};

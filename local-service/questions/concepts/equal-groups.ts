import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";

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

/** Few questions: whoever misses some meets the end of them. */
export const equalGroups: Questions = {
  easy: [
    (dice) => {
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
    {
      type: "true-false",
      stem: "3 bags of 5 apples hold as many apples as 5 bags of 3.",
      isTrue: true,
      right: "Yes, 15 each way.",
      wrong: "Lay the apples out in 3 rows of 5. Now look from the side.",
      hints: ["Count both."],
      solution: "$3 \\times 5 = 5 \\times 3 = 15$.",
    },
  ],
  medium: [
    (dice) => onPaper(dice.between(12, 49), "multiply", dice.between(3, 8)),
    (dice: Dice) => {
      const [divisor, quotient] = [dice.between(3, 8), dice.between(12, 49)];
      return onPaper(divisor * quotient, "divide", divisor);
    },
  ],
  hard: [(dice) => onPaper(dice.between(123, 489), "multiply", dice.between(12, 48))],
};

/*
 * Builds questions on solving one-step equations and on the order of operations, each set with an
 * easy, a medium and a hard list. The equations are made backwards: the dice pick the solution
 * first, and the visible numbers are calculated from it, so that they come out whole. Where slips
 * are foreseen, the same numbers are put through the wrong calculation, and the result is paired
 * with feedback on that slip. Entries without dice are fixed questions.
 */
import type { Questions } from "../draft.ts";

/** One-step equations: what every longer equation ends in. */
export const oneStepEquations: Questions = {
  easy: [
    (dice) => {
      // The foreseen slip adds b to the sum instead of taking it away. For x = 7 and b = 4 the
      // equation shows 11, and the slip leads to 15. As b isn't zero, it can't hit the right
      // answer.
      const [x, b] = [dice.between(3, 15), dice.between(2, 9)];
      return {
        type: "short-answer",
        stem: `$x + ${b} = ${x + b}$. What is $x$?`,
        accepts: [String(x)],
        right: "Yes.",
        wrong: `What undoes “plus ${b}”?`,
        mistakes: [[String(x + 2 * b), `You added ${b}. Take it away instead.`]],
        hints: [`Take away ${b} on both sides.`],
        solution: `$x = ${x + b} - ${b} = ${x}$.`,
      };
    },
    (dice) => {
      // The product is built from x, so the division comes out even. The lower limit of 3 for x
      // has a use: with a = 2 and x = 2, subtracting a from the product would give 2, and that
      // wrong choice would be right.
      const [x, a] = [dice.between(3, 12), dice.between(2, 9)];
      return {
        type: "multiple-choice",
        stem: `$${a}x = ${a * x}$`,
        right: [`$x = ${x}$`, `Right: $${a} \\cdot ${x} = ${a * x}$.`],
        wrong: [
          [`$x = ${a * x - a}$`, `The ${a} is multiplied by $x$. Divide instead of subtracting.`],
          [`$x = ${a * x * a}$`, `You multiplied once more. What undoes it?`],
          [`$x = ${x + 1}$`, `Check it: $${a} \\cdot ${x + 1} = ${a * (x + 1)}$.`],
        ],
        hints: [`How often does ${a} go into ${a * x}?`],
        solution: `Divide both sides by ${a}: $x = ${x}$.`,
      };
    },
  ],
  medium: [
    (dice) => {
      // The two numbers are drawn independently, so the right side can be zero or negative: x = 12
      // and b = 15 show -3. The solution still holds, as -3 + 15 = 12, and the answer itself stays
      // positive.
      const [x, b] = [dice.between(12, 40), dice.between(5, 19)];
      return {
        type: "short-answer",
        stem: `$x - ${b} = ${x - b}$. What is $x$?`,
        accepts: [String(x)],
        right: "Exactly.",
        wrong: `Something was taken away from $x$. Give it back.`,
        hints: [`Add ${b} on both sides.`],
        solution: `$x = ${x - b} + ${b} = ${x}$.`,
      };
    },
    (dice) => {
      // The quotient is rolled and x is calculated from it, so x divides evenly by a. For q = 4
      // and a = 6 the learner sees x over 6 equal to 4 and answers 24.
      const [q, a] = [dice.between(3, 9), dice.between(2, 9)];
      return {
        type: "short-answer",
        stem: `$\\frac{x}{${a}} = ${q}$. What is $x$?`,
        accepts: [String(a * q)],
        right: "Yes.",
        wrong: `A number was shared among ${a}, and each got ${q}. How much was there?`,
        hints: [`Multiply both sides by ${a}.`],
        solution: `$x = ${q} \\cdot ${a} = ${a * q}$.`,
      };
    },
  ],
  hard: [
    (dice) => {
      // Here the rolled x is the size of the answer, not the answer: the solution is -x. As b is
      // larger than x, the right side stays positive and the minus sign comes as a surprise. For x
      // = 5 and b = 14 the equation is x + 14 = 9, the answer is -5, and the wrong choices are 5
      // and 23.
      const [x, b] = [dice.between(2, 9), dice.between(12, 20)];
      return {
        type: "multiple-choice",
        stem: `$x + ${b} = ${b - x}$`,
        right: [`$x = ${-x}$`, "Yes, adding a negative number makes less."],
        wrong: [
          [`$x = ${x}$`, `Then the left side is more than ${b}.`],
          [`$x = ${2 * b - x}$`, `You added ${b}. Subtract it on both sides.`],
        ],
        hints: ["Less comes out than was there. What kind of number is added?"],
        solution: `$x = ${b - x} - ${b} = ${-x}$.`,
      };
    },
  ],
};

/**
 * The answers are calculated with the same expressions that the stems show. TypeScript ranks
 * brackets, times and plus as school mathematics does, so an expression can be copied from one to
 * the other as it stands.
 */
export const orderOfOperations: Questions = {
  easy: [
    (dice) => {
      const [a, b, c] = [dice.between(2, 9), dice.between(2, 6), dice.between(2, 6)];
      return {
        type: "multiple-choice",
        stem: `$${a} + ${b} \\cdot ${c}$`,
        right: [String(a + b * c), "Yes, multiplication goes first."],
        wrong: [
          [String((a + b) * c), "You went from left to right. Multiplication goes before addition."],
          [String(a + b + c), "One of the signs says times."],
          [String(a * b + c), "Which two numbers does the dot connect?"],
        ],
        hints: ["Which binds more tightly, plus or times?"],
        solution: `$${b} \\cdot ${c} = ${b * c}$ first, then $${a} + ${b * c} = ${a + b * c}$.`,
      };
    },
    {
      type: "true-false",
      stem: "Brackets are worked out first.",
      isTrue: true,
      right: "Yes, that is what they are for.",
      wrong: "Brackets say: do this before anything else.",
      hints: ["Why would one write them?"],
      solution: "$2 \\cdot (3 + 4) = 2 \\cdot 7 = 14$.",
    },
  ],
  medium: [
    (dice) => {
      // The listed mistake multiplies just the first number in the brackets. For a = 3, b = 5 and
      // c = 4 the answer is 24, and the mistake gives 16. The two would be the same for a = 1, so
      // a has to start higher.
      const [a, b, c] = [dice.between(2, 6), dice.between(3, 9), dice.between(2, 9)];
      return {
        type: "short-answer",
        stem: `$${a} \\cdot (${b} + ${c}) - ${a}$`,
        accepts: [String(a * (b + c) - a)],
        right: "Right, three steps in good order.",
        wrong: "Brackets first, then times, then minus.",
        mistakes: [[String(a * b + c - a), `The ${a} multiplies everything in the brackets.`]],
        hints: [`The brackets hold ${b + c}.`],
        solution: `$${a} \\cdot ${b + c} - ${a} = ${a * (b + c)} - ${a} = ${a * (b + c) - a}$.`,
      };
    },
    (dice) => {
      const [a, b] = [dice.between(2, 5), dice.between(2, 5)];
      return {
        type: "multiple-choice",
        stem: `$${a} \\cdot ${b}^2$`,
        right: [String(a * b * b), "Yes, the square belongs to one number alone."],
        wrong: [
          [String((a * b) ** 2), `Only the ${b} is squared.`],
          [String(a * b * 2), `$${b}^2$ is $${b} \\cdot ${b}$, not $${b} \\cdot 2$.`],
          [String(a + b * b), "The dot means times."],
        ],
        hints: [`What is $${b}^2$?`],
        solution: `$${b}^2 = ${b * b}$, and $${a} \\cdot ${b * b} = ${a * b * b}$.`,
      };
    },
  ],
  hard: [
    (dice) => {
      // The limits keep the result positive: even 20 - 6 - 10 leaves 4. For a = 30, b = 4 and c =
      // 3 the answer is 20, while doubling the whole difference gives 46. Those two could meet
      // only if a and b were equal, which their ranges rule out.
      const [a, b, c] = [dice.between(20, 40), dice.between(2, 6), dice.between(2, 5)];
      return {
        type: "short-answer",
        stem: `$${a} - ${b} - ${c} \\cdot 2$`,
        accepts: [String(a - b - c * 2)],
        right: "Well done.",
        wrong: "First the product. Then the minuses, from left to right.",
        mistakes: [[String((a - b - c) * 2), "The 2 multiplies only its neighbour."]],
        hints: [`$${c} \\cdot 2 = ${c * 2}$`],
        solution: `$${a} - ${b} - ${c * 2} = ${a - b - c * 2}$.`,
      };
    },
  ],
};

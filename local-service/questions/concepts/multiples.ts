/*
 * Makes practice questions about the multiples of a given number, with fresh figures for each
 * question drawn. Calling the exported function draws nothing yet: it returns easy, medium and
 * hard lists whose entries are functions that remember the number. Only when such an entry is
 * called with dice does it draw a value and build the finished question around it. Nothing is
 * shared between entries except the number, so they can be called in any order and as often as
 * needed.
 */
import type { Questions } from "../draft.ts";

/**
 * The number should be a whole number from 2 up. With 1, the neighbours offered as wrong answers
 * in the medium question would be multiples as well, and with 0 its solution would divide by zero.
 * The dice are expected to give whole numbers too, since the products are shown as they come out.
 */
export const multiplesOf = (number: number): Questions => ({
  easy: [
    (dice) => {
      // Drawn once and kept, so that the stem, the accepted answer and the solution speak of the
      // same product. With number 7 and a draw of 3, the stem asks for 3 × 7, the accepted answer
      // is "21" and the solution ends in 21. A second draw further down would let them drift
      // apart.
      const count = dice.between(2, 9);
      // In these templates the first dollar sign of "$${" is an ordinary character that opens the
      // maths, and the second begins the inserted value. The lone dollar sign at the end closes
      // the maths. The doubled backslash leaves a single one in front of "times". The product goes
      // through String because accepted answers are text.
      return {
        type: "short-answer",
        stem: `$${count} \\times ${number}$`,
        accepts: [String(count * number)],
        right: "Right.",
        wrong: `Add ${number} again and again, ${count} times.`,
        hints: [`Two of them are ${2 * number}.`],
        solution: `$${count} \\times ${number} = ${count * number}$.`,
      };
    },
  ],
  medium: [
    (dice) => {
      // Multiplying the draw by the number guarantees a true multiple, so no check is needed
      // afterwards. A draw of 4 with number 7 gives 28.
      const multiple = dice.between(3, 9) * number;
      // The wrong answers are the direct neighbours, which can't be multiples themselves when the
      // number is 2 or more. For 28 they are 29, where 1 is left over, and 27, where 1 is missing,
      // so each reply fits just its own answer. The solution gets the drawn factor back by
      // dividing, 28 / 7 = 4, which comes out even because the multiple was built from it.
      return {
        type: "multiple-choice",
        stem: `Which of these is a multiple of ${number}?`,
        right: [String(multiple), "Yes, nothing is left over."],
        wrong: [
          [String(multiple + 1), "1 is left over."],
          [String(multiple - 1), "1 is missing."],
        ],
        hints: [`Count in steps of ${number}.`],
        solution: `$${multiple} = ${multiple / number} \\times ${number}$.`,
      };
    },
  ],
  hard: [
    (dice) => {
      // Holds the finished multiple and not the factor, since the texts below name only the
      // multiple and its successor. A draw of 6 with number 7 gives 42.
      const multiple = dice.between(6, 20) * number;
      // The answer sits inside the stem, between double square brackets: after 42 the blank holds
      // 49, which is 42 + 7. The outer pair of brackets is plain text and only the part in "${…}"
      // is worked out, so the brackets have to stay outside it. There is one blank and so one
      // comment; another blank would need a second comment in the same place of the order.
      return {
        type: "fill-in-the-blanks",
        stem: `After ${multiple}, the next multiple of ${number} is [[${multiple + number}]]`,
        comments: [{ right: "Well counted!", wrong: `It is ${number} more than ${multiple}.` }],
        hints: ["How far apart are two neighbours?"],
        solution: `$${multiple} + ${number} = ${multiple + number}$.`,
      };
    },
  ],
});

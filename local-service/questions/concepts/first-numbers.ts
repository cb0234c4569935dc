/*
 * Builds first arithmetic questions in four sets: adding small numbers, tens and ones, primes, and
 * metric units. Each set has an easy, a medium and a hard list, in which functions that roll their
 * numbers stand beside fixed questions. A rolled question derives its texts, answers and foreseen
 * mistakes from one or two dice results. The ranges of the rolls carry much of the meaning: they
 * decide whether a sum passes ten, whether a digit rolls over and whether a wrong choice stays
 * wrong.
 */
import type { Questions } from "../draft.ts";
import { bar } from "../figures.ts";

/**
 * The sets for each level are told apart by ten: easy sums stay within it, medium ones pass it,
 * and hard ones ask for a missing part or go up to 20.
 */
export const addingUpTo20: Questions = {
  easy: [
    (dice) => {
      // The second number starts at 2 for a reason: if one bird came, the sum less one would be
      // the number at first, and two wrong choices would be the same. For 3 and 4 the choices are
      // 7, 6, 8 and 3.
      const [one, other] = [dice.between(2, 5), dice.between(2, 5)];
      return {
        type: "multiple-choice",
        stem: `${one} birds sit on a branch. ${other} more come. How many are there now?`,
        right: [String(one + other), "Yes! Count them: it is right."],
        wrong: [
          [String(one + other - 1), "One bird was forgotten."],
          [String(one + other + 1), "One bird was counted twice."],
          [String(one), "So many there were at first."],
        ],
        hints: [`Start at ${one} and count on.`],
        solution: `$${one} + ${other} = ${one + other}$.`,
      };
    },
    (dice) => {
      const shaded = dice.between(3, 8);
      // The bar gets the number of all boxes first, then how many are shaded. With at most 8
      // shaded, at least two white ones are left to count. For 6 shaded boxes the answer is 4.
      return {
        type: "short-answer",
        stem: `How many boxes are still white?${bar(10, shaded)}`,
        accepts: [String(10 - shaded)],
        right: "Right. Together they make 10.",
        wrong: "Count the white boxes, one by one.",
        mistakes: [[String(shaded), "So many are coloured."]],
        hints: ["There are 10 boxes in all."],
        solution: `$${shaded} + ${10 - shaded} = 10$.`,
      };
    },
  ],
  medium: [
    (dice) => {
      // The sum passes ten even with the smallest rolls, 6 + 5, so the way by way of 10 works: for
      // 8 + 5, first 2 to reach 10, then the 3 that are left. With smaller numbers the rest in the
      // solution could drop to zero or below.
      const [one, other] = [dice.between(6, 9), dice.between(5, 9)];
      return {
        type: "fill-in-the-blanks",
        stem: `${one} + ${other} = [[${one + other}]]`,
        comments: [
          {
            right: "Well done!",
            wrong: `Go to 10 first: ${one} and ${10 - one} make 10. What is left to add?`,
          },
        ],
        hints: [`How much is missing from ${one} to 10?`],
        solution: `$${one} + ${10 - one} = 10$, and ${other - (10 - one)} more make ${one + other}.`,
      };
    },
    {
      type: "true-false",
      stem: "7 + 8 is as much as 8 + 7.",
      isTrue: true,
      right: "Yes, 15 both ways. Begin with the larger number: that is quicker.",
      wrong: "Count both.",
      hints: ["Does it matter which heap you count first?"],
      solution: "$7 + 8 = 8 + 7 = 15$.",
    },
  ],
  hard: [
    (dice) => {
      // The first number is the unknown, and the learner sees the second and the sum. For 4 and 7
      // the story names 7 and 11, and the answer is 4. Adding the 7 once more gives 18, the listed
      // mistake.
      const [one, other] = [dice.between(3, 6), dice.between(6, 9)];
      return {
        type: "short-answer",
        stem: `Zoe had some shells. She found ${other} more, and now she has ${one + other}. How many did she have before?`,
        accepts: [String(one)],
        right: "Right, you went backwards.",
        wrong: `Which number and ${other} make ${one + other}?`,
        mistakes: [[String(one + 2 * other), `She has ${one + other} <i>now</i>. Before, it was less.`]],
        hints: [`Take the ${other} away again.`],
        solution: `$${one} + ${other} = ${one + other}$.`,
      };
    },
    {
      type: "drag-and-drop",
      stem: "Which make 10, and which make 20?",
      groups: [
        {
          name: "10",
          items: ["7 + 3", "4 + 6"],
          right: "Friends of ten!",
          wrong: "Look at the last digits: together they make 10.",
        },
        {
          name: "20",
          items: ["12 + 8", "5 + 15"],
          right: "Ten more than the friends of ten.",
          wrong: "One of the two numbers is above ten.",
        },
      ],
      hints: ["Work out each one first."],
      solution: "7 + 3 and 4 + 6 make 10; 12 + 8 and 5 + 15 make 20.",
    },
  ],
};

/**
 * A number is put together as ten times the tens plus the ones. While the ones stay below ten they
 * are simply the right-hand digit; the hard question gives more than nine of them, so that a ten
 * has to be carried over.
 */
export const tensAndOnes: Questions = {
  easy: [
    (dice) => {
      // Both numbers are single digits, so they can be read off directly: 4 and 7 make 47. The
      // blanks ask for tens before ones, and the comments follow in that order.
      const [tens, ones] = [dice.between(2, 9), dice.between(2, 9)];
      return {
        type: "fill-in-the-blanks",
        stem: `${10 * tens + ones} has [[${tens}]] tens and [[${ones}]] ones`,
        comments: [
          { right: "Yes.", wrong: "The tens are the digit on the left." },
          { right: "Yes.", wrong: "The ones are the digit on the right." },
        ],
        hints: ["Tens on the left, ones on the right."],
        solution: `${10 * tens} and ${ones}: ${tens} tens, ${ones} ones.`,
      };
    },
    (dice) => {
      // Taking two from a shuffled list makes them different. If they were equal, swapping bags
      // and loose marbles would give the right number again. For 4 bags and 6 loose marbles the
      // answer is 46, and the wrong choices are 64, 10 and 40.
      const [bags, loose] = dice.shuffled([2, 3, 4, 5, 6, 7]) as [number, number];
      return {
        type: "multiple-choice",
        stem: `${bags} bags with 10 marbles each, and ${loose} loose marbles. How many are there?`,
        right: [String(10 * bags + loose), "Yes, you don't even have to count."],
        wrong: [
          [String(10 * loose + bags), "The bags are the tens."],
          [String(bags + loose), "Each bag holds 10 marbles, not one."],
          [String(10 * bags), "The loose ones count too."],
        ],
        hints: [`How many are in the ${bags} bags?`],
        solution: `${10 * bags} in the bags and ${loose} more: ${10 * bags + loose}.`,
      };
    },
  ],
  medium: [
    (dice) => {
      // With at most 8 tens, the result stays below 100 and just the tens digit changes. With at
      // most 8 ones, adding 1 by mistake doesn't touch the tens. So 53 becomes 63, and the mistake
      // gives 54.
      const [tens, ones] = [dice.between(2, 8), dice.between(1, 8)];
      return {
        type: "short-answer",
        stem: `What is 10 more than ${10 * tens + ones}?`,
        accepts: [String(10 * tens + 10 + ones)],
        right: "Right: only the tens change.",
        wrong: "One more ten. The ones stay as they are.",
        mistakes: [[String(10 * tens + ones + 1), "That is one more, not ten."]],
        hints: ["Which digit changes?"],
        solution: `${tens} tens become ${tens + 1}: ${10 * tens + 10 + ones}.`,
      };
    },
    {
      type: "true-false",
      stem: "52 is more than 25, because 5 tens are more than 2 tens.",
      isTrue: true,
      right: "Yes. The same digits, but in other places.",
      wrong: "Compare the tens first.",
      hints: ["Would you rather have 52 sweets or 25?"],
      solution: "5 tens and 2 ones are more than 2 tens and 5 ones.",
    },
  ],
  hard: [
    (dice) => {
      // There are more than ten ones but fewer than twenty, so exactly one ten can be made of
      // them, as the hint says. 4 tens and 13 ones are 53.
      const [tens, ones] = [dice.between(2, 6), dice.between(12, 18)];
      // The mistake is joined as text, not added: 4 tens and 13 ones become 413. The accepted
      // answer comes from adding, so it has two digits while this one has three.
      return {
        type: "short-answer",
        stem: `Which number is ${tens} tens and ${ones} ones?`,
        accepts: [String(10 * tens + ones)],
        right: "Great. Ten of the ones became another ten.",
        wrong: "Ten ones make a ten. Change them first.",
        mistakes: [[`${tens}${ones}`, "You wrote both side by side. But ten ones are one more ten."]],
        hints: [`${ones} ones are 1 ten and ${ones - 10} ones.`],
        solution: `${10 * tens} and ${ones} make ${10 * tens + ones}.`,
      };
    },
  ],
};

/**
 * The questions on primes are mostly fixed, as their feedback speaks about particular numbers. A
 * changed number needs new texts as well.
 */
export const primeFactors: Questions = {
  easy: [
    {
      type: "select-all-that-apply",
      stem: "Which are prime numbers?",
      right: [
        ["2", "The only even one."],
        ["7", "Only 1 and 7 divide it."],
        ["13", "Only 1 and 13 divide it."],
      ],
      wrong: [
        ["9", "$3 \\cdot 3 = 9$."],
        ["1", "It has only one divisor, and a prime has two."],
      ],
      hints: ["A prime can be divided by exactly two numbers."],
      solution: "2, 7 and 13.",
    },
    (dice) => {
      // Shuffling gives two different primes, so there is a smaller and a larger one. Their
      // product splits into primes in just one way, which leaves one correct pair. Trying 2, 3 and
      // 5 is enough to find the smaller, since 7 can only be the larger.
      const [one, other] = dice.shuffled([2, 3, 5, 7]) as [number, number];
      // The shuffled order is random, but the stem asks for the smaller prime first, and the
      // blanks must match. For 7 and 3 the product is 21, low is 3 and high is 7.
      const [low, high] = [Math.min(one, other), Math.max(one, other)];
      return {
        type: "fill-in-the-blanks",
        stem: `${one * other} is the product of two primes: [[${low}]] times [[${high}]] (the smaller one first)`,
        comments: [
          { right: "Yes.", wrong: `Which is the smallest prime that divides ${one * other}?` },
          { right: "Yes.", wrong: `Divide ${one * other} by the first one.` },
        ],
        hints: ["Try 2, then 3, then 5."],
        solution: `$${one * other} = ${low} \\cdot ${high}$.`,
      };
    },
  ],
  medium: [
    {
      type: "multiple-choice",
      stem: "Which is the prime factorization of 60?",
      right: ["$2^2 \\cdot 3 \\cdot 5$", "Yes: 4 · 15, all broken down to primes."],
      wrong: [
        ["$4 \\cdot 15$", "The product is right, but 4 and 15 can be broken down further."],
        ["$2 \\cdot 3 \\cdot 5$", "That is only 30. One 2 is missing."],
        ["$6 \\cdot 10$", "Neither 6 nor 10 is prime."],
      ],
      hints: ["Begin with any product, and break each factor down until only primes are left."],
      solution: "$60 = 6 \\cdot 10 = 2 \\cdot 3 \\cdot 2 \\cdot 5 = 2^2 \\cdot 3 \\cdot 5$.",
    },
    {
      type: "short-answer",
      stem: "What is the largest prime that divides 84?",
      accepts: ["7"],
      right: "Right: $84 = 2^2 \\cdot 3 \\cdot 7$.",
      wrong: "Break 84 down: halve it as often as you can.",
      mistakes: [["42", "It divides 84, but it isn't prime."]],
      hints: ["$84 = 2 \\cdot 42 = 2 \\cdot 2 \\cdot 21$"],
      solution: "$84 = 2 \\cdot 2 \\cdot 3 \\cdot 7$.",
    },
  ],
  hard: [
    {
      type: "true-false",
      stem: "There is a largest prime number.",
      isTrue: false,
      right: "Right. Euclid showed over 2000 years ago that they never end.",
      wrong: "Multiply all primes you know and add 1. Can any of them divide the result?",
      hints: ["Suppose there were one, and multiply all the primes up to it."],
      solution:
        "The product of all known primes, plus 1, can't be divided by any of them. So there is always another.",
    },
  ],
};

export const metricUnits: Questions = {
  easy: [
    (dice) => {
      // The choices differ by powers of ten, so they can't coincide. For 4 metres the answer is
      // 400, and the wrong ones are 40, 4000 and 4.
      const metres = dice.between(2, 9);
      return {
        type: "multiple-choice",
        stem: `How many centimetres are ${metres} metres?`,
        right: [String(metres * 100), "Yes, <i>centi</i> means a hundredth."],
        wrong: [
          [String(metres * 10), "A metre has more than 10 centimetres: look at a ruler."],
          [String(metres * 1000), "So many millimetres."],
          [String(metres), "The unit gets smaller, so the number must grow."],
        ],
        hints: ["How many centimetres are in one metre?"],
        solution: `$${metres} \\cdot 100 = ${metres * 100}$.`,
      };
    },
    {
      type: "drag-and-drop",
      stem: "What is it measured in?",
      groups: [
        {
          name: "Length",
          items: ["metre", "kilometre"],
          right: "Yes.",
          wrong: "How far is it to school? That is a length.",
        },
        { name: "Mass", items: ["gram"], right: "Yes.", wrong: "What do scales show?" },
        { name: "Volume", items: ["litre"], right: "Yes.", wrong: "What stands on a bottle of milk?" },
      ],
      hints: ["Think of a road sign, a scale and a bottle."],
      solution: "Metres for lengths, grams for masses, litres for volumes.",
    },
  ],
  medium: [
    (dice) => {
      // Rolling hundreds of grams keeps the answer to one decimal place at most: 2700 grams are
      // 2.7 kilograms, and 3000 are 3.
      const grams = dice.between(12, 48) * 100;
      // String writes a decimal point and drops a needless zero, so the accepted form is 2.7 or 3,
      // not 2,7 or 3.0. Dividing 2700 by 100 gives 27, which is listed as a mistake with its own
      // feedback.
      return {
        type: "short-answer",
        stem: `How many kilograms are ${grams} grams?`,
        accepts: [String(grams / 1000)],
        right: "Right: <i>kilo</i> means thousand.",
        wrong: "A kilogram has 1000 grams.",
        mistakes: [[String(grams / 100), "You divided by 100. A kilogram has 1000 grams."]],
        hints: ["Divide by 1000."],
        solution: `$\\frac{${grams}}{1000} = ${grams / 1000}$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "Which is the longest?",
      right: ["0.02 km", "Yes: 20 m."],
      wrong: [
        ["1500 mm", "That is 1.5 m."],
        ["180 cm", "That is 1.8 m."],
        ["2 m", "Change the others to metres, and compare."],
      ],
      hints: ["Write all four in metres."],
      solution: "20 m, 1.5 m, 1.8 m and 2 m.",
    },
  ],
  hard: [
    {
      type: "short-answer",
      stem: "How many square centimetres are in a square metre?",
      accepts: ["10000", "10,000", "10 000"],
      right: "Excellent: 100 rows of 100.",
      wrong: "Draw it: how many squares are in one row, and how many rows are there?",
      mistakes: [["100", "That is only one row along the edge."]],
      hints: ["Each side is 100 cm long."],
      solution: "$100 \\cdot 100 = 10000$.",
    },
  ],
};

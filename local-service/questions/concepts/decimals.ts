/*
 * Writes questions about decimals in three levels, some fixed and some with numbers from the dice.
 * The helpers count in whole tenths, hundredths or thousandths and calculate with these integers;
 * the decimal point is put in when a text is written. So rounding errors of binary fractions can't
 * creep into sums, and typical slips can be imitated by simple integer arithmetic. Texts that show
 * a calculation keep zeros at the end, while typed answers are mostly stored without them.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";

/** "3.40" for 340 hundredths. */
const decimal = (parts: number, places: number) => (parts / 10 ** places).toFixed(places);

/** The same without zeros at the end. */
const short = (parts: number, places: number) => String(Number(decimal(parts, places)));

/** Long-hand, digit by digit, both numbers with the same number of places. */
function onPaper(dice: Dice, operator: "add" | "subtract", places: number, largest: number): Draft {
  // Both numbers count the smallest place: with one place and a largest of 90, this is 0.9 to 4.5
  // and the larger one 4.6 to 9.0. The largest has to be divisible by 10, so that the bounds are
  // whole.
  const smaller = dice.between(largest / 10, largest / 2);
  // Starting one above the upper bound of the smaller number keeps every difference positive.
  const larger = dice.between(largest / 2 + 1, largest);
  // The larger number comes first for sums too, so that one order serves both operators.
  const [first, second] = [decimal(larger, places), decimal(smaller, places)];
  const sign = operator === "add" ? "+" : "-";
  // With two places, 640 and 275 give 915 or 365, written as 9.15 or 3.65.
  const result = operator === "add" ? larger + smaller : larger - smaller;
  return {
    type: "arithmetic-interactive",
    first,
    operator,
    second,
    hints: [
      "Begin on the right, with the smallest places.",
      operator === "add"
        ? "When a column comes to 10 or more, carry 1 to the next column on the left."
        : "When the upper digit is too small, borrow 1 from its left neighbour: it is worth 10 here.",
    ],
    solution: `$${first} ${sign} ${second} = ${decimal(result, places)}$. The decimal points stand below each other, so that tenths meet tenths.`,
  };
}

/** A longer and a shorter decimal, the classic place to slip. */
function ofDifferentLength(dice: Dice, operator: "add" | "subtract"): Draft {
  // The ranges keep differences positive: 45 tenths are 450 hundredths, less than 501. They also
  // keep the wrong answer with a shifted point apart from the one with misaligned digits; in a
  // subtraction these two would meet if the hundredths were 11 times the tenths, but 11 times 45
  // is just 495.
  const [hundredths, tenths] = [dice.between(501, 999), dice.between(11, 45)];
  const isSum = operator === "add";
  // Tenths become hundredths before they are added: 6.20 + 2.3 is 620 + 230 = 850, so 8.50.
  const result = isSum ? hundredths + tenths * 10 : hundredths - tenths * 10;
  // The slip of putting the last digits below each other: 620 + 23 = 643, so 6.43 instead of 8.50.
  // In a subtraction it is too large by 9 times the tenths, which is never exactly 100, so it
  // can't equal the wrong answer that is one whole too large.
  const lined = isSum ? hundredths + tenths : hundredths - tenths;
  const sign = isSum ? "+" : "-";
  // Each wrong answer comes with the comment for its own slip: digits misaligned, one whole too
  // many, or the point one place too far right. For 6.20 + 2.3 these are 6.43, 9.50 and 85.0. A
  // new slip needs a check that it can't produce the right answer or another wrong one within the
  // ranges above.
  return {
    type: "multiple-choice",
    stem: `$${decimal(hundredths, 2)} ${sign} ${decimal(tenths, 1)}$`,
    right: [`$${decimal(result, 2)}$`, "Yes. You lined up the decimal points, not the last digits."],
    wrong: [
      [
        `$${decimal(lined, 2)}$`,
        `It looks as if the last digits stood below each other. Write ${decimal(tenths, 1)} as ${decimal(tenths * 10, 2)}.`,
      ],
      [
        `$${decimal(result + 100, 2)}$`,
        "The tenths and hundredths are right. Look at the whole numbers again.",
      ],
      [`$${decimal(result, 1)}$`, "The digits are right. Where does the decimal point belong?"],
    ],
    hints: [`Write both with two places: ${decimal(tenths, 1)} is ${decimal(tenths * 10, 2)}.`],
    solution: `$${decimal(hundredths, 2)} ${sign} ${decimal(tenths * 10, 2)} = ${decimal(result, 2)}$.`,
  };
}

/**
 * Both numbers and the largest are in tenths, so 12 stands for 1.2. The largest has to be even, as
 * it is halved for the bounds.
 */
function inYourHead(dice: Dice, operator: "add" | "subtract", largest: number): Draft {
  // The second number stays at least 2 below the first, so no difference is zero or negative. For
  // a largest of 20, the first is 10 to 20 and the second 3 to 8.
  const [one, other] = [dice.between(largest / 2, largest), dice.between(3, largest / 2 - 2)];
  const result = operator === "add" ? one + other : one - other;
  const sign = operator === "add" ? "+" : "-";
  // For 8 and 4 tenths the accepted answer is "1.2", and "12" gets its own comment about the
  // missing point. A result of 10 tenths is accepted as "1", since short drops the zero.
  return {
    type: "short-answer",
    stem: `$${decimal(one, 1)} ${sign} ${decimal(other, 1)}$`,
    accepts: [short(result, 1)],
    right: "Right!",
    wrong: `Think in tenths: ${one} tenths ${operator === "add" ? "and" : "less"} ${other} tenths.`,
    mistakes: [[String(result), "That many tenths. Where does the decimal point go?"]],
    hints: [`${decimal(one, 1)} is ${one} tenths.`],
    solution: `${one} ${operator === "add" ? "+" : "−"} ${other} = ${result} tenths, and that is ${short(result, 1)}.`,
  };
}

/**
 * The note is in dollars, but all calculation is in cents, so the note counts 100 times its value.
 */
function change(dice: Dice, note: number): Draft {
  // The price is between 40 and 95 percent of the note: for 5 dollars from 2.00 to 4.75. So there
  // is some change in every case, at least 25 cents here.
  const cents = dice.between(note * 40, note * 95);
  // For a price of 6.40 and a note of 10, the change is 3.60. The wrong answers are 4.60 with a
  // dollar too much, 16.40 from adding instead of subtracting, and 3.70 with a tenth too much.
  return {
    type: "multiple-choice",
    stem: `A book costs ${decimal(cents, 2)} dollars. Amir pays with a ${note}-dollar note. How much does he get back?`,
    right: [`${decimal(note * 100 - cents, 2)} dollars`, "Yes. Count up from the price to check it."],
    wrong: [
      [
        `${decimal(note * 100 - cents + 100, 2)} dollars`,
        "One dollar too much: did you borrow for the cents?",
      ],
      [`${decimal(note * 100 + cents, 2)} dollars`, "That would be a very friendly shop."],
      [`${decimal(note * 100 - cents + 10, 2)} dollars`, "Check the tenths: one was borrowed from them."],
    ],
    hints: [`Write ${note} as ${decimal(note * 100, 2)}.`],
    solution: `$${decimal(note * 100, 2)} - ${decimal(cents, 2)} = ${decimal(note * 100 - cents, 2)}$.`,
  };
}

/**
 * The place in these lists matters: bank.ts makes the id of a question from concept, level and
 * index, and takes the first medium one as the key question. Inserting or moving an entry changes
 * the ids of those behind it, so new ones belong at the end. The bank also calls each function
 * once while loading to read its type, so a function has to return the same type whatever the dice
 * say.
 */
export const decimals: Questions = {
  easy: [
    (dice) => onPaper(dice, "add", 1, 90),
    (dice) => onPaper(dice, "subtract", 1, 90),
    (dice) => inYourHead(dice, "add", 12),
    (dice) => inYourHead(dice, "subtract", 20),
    (dice) => change(dice, 5),
    {
      type: "multiple-choice",
      stem: "Which digit stands for the tenths in 4.72?",
      right: ["7", "Yes, right behind the decimal point."],
      wrong: [
        ["4", "These are the ones, the whole numbers."],
        ["2", "These are the hundredths, ten times smaller."],
        ["There are none", "The first place behind the point belongs to the tenths."],
      ],
      hints: ["4.72 dollars are 4 dollars, 7 dimes and 2 cents."],
      solution: "4 ones, 7 tenths, 2 hundredths.",
    },
    {
      type: "true-false",
      stem: "0.5 and 0.50 are the same number.",
      isTrue: true,
      right: "Yes. 5 tenths are 50 hundredths.",
      wrong: "Compare half a dollar with 50 cents.",
      hints: ["Think of money."],
      solution:
        "A zero at the end adds no value: $\\frac{5}{10} = \\frac{50}{100}$. It helps to line up numbers, though.",
    },
    {
      type: "drag-and-drop",
      stem: "Is it less or more than one half?",
      groups: [
        {
          name: "Less than 0.5",
          items: ["0.45", "0.09"],
          right: "Their tenths are below 5.",
          wrong: "Look at the tenths first, however many digits follow.",
        },
        {
          name: "More than 0.5",
          items: ["0.6", "0.51"],
          right: "Right, even if 0.51 is just a little more.",
          wrong: "0.5 is 0.50. Which numbers are above it?",
        },
      ],
      hints: ["Write all of them with two places."],
      solution: "0.45 and 0.09 are below 0.50; 0.60 and 0.51 above it.",
    },
    {
      type: "multiple-choice",
      stem: "What matters most when you write decimals below each other to add them?",
      right: ["The decimal points stand in one column", "Yes. Then every place meets its own kind."],
      wrong: [
        [
          "The last digits stand in one column",
          "That works for whole numbers, whose last digits are all ones. Here they may be tenths or hundredths.",
        ],
        ["The longer number stands on top", "It may stand below as well. Only the places count."],
        ["Both have the same number of digits", "You can fill up with zeros, but needn't."],
      ],
      hints: ["Would you add dollars to cents?"],
      solution: "Point below point: so ones are added to ones, tenths to tenths.",
    },
    (dice) => {
      // The tenths have to stay a single digit, because the answer is put together as text: 3 and
      // 10 tenths would read 3.10.
      const [one, other] = [dice.between(2, 8), dice.between(2, 9)];
      // Double brackets hold the answer of a blank, and comments has one entry for each blank, in
      // the same order.
      return {
        type: "fill-in-the-blanks",
        stem: `${one} and ${other} tenths is written as [[${one}.${other}]]`,
        comments: [{ right: "Exactly.", wrong: `The whole number, then the point, then the tenths.` }],
        hints: ["The first place behind the point is for tenths."],
        solution: `${one} ones and ${other} tenths: ${one}.${other}.`,
      };
    },
  ],
  medium: [
    (dice) => onPaper(dice, "add", 2, 900),
    (dice) => onPaper(dice, "subtract", 2, 900),
    (dice) => onPaper(dice, "add", 1, 900),
    (dice) => onPaper(dice, "subtract", 1, 900),
    (dice) => ofDifferentLength(dice, "add"),
    (dice) => ofDifferentLength(dice, "subtract"),
    (dice) => inYourHead(dice, "add", 90),
    (dice) => inYourHead(dice, "subtract", 90),
    (dice) => change(dice, 10),
    (dice) => {
      // Start and step are in tenths: 14 and 3 give 1.4, 1.7, 2.0 and the blank 2.3.
      const [start, step] = [dice.between(11, 29), dice.between(3, 7)];
      // The shown numbers keep their zero, as in 2.0, so that the pattern stays visible. The blank
      // uses short, so 20 tenths are expected as "2".
      return {
        type: "fill-in-the-blanks",
        stem: `Go on: ${decimal(start, 1)}, ${decimal(start + step, 1)}, ${decimal(start + 2 * step, 1)}, [[${short(start + 3 * step, 1)}]]`,
        comments: [
          {
            right: `Yes, always ${decimal(step, 1)} more.`,
            wrong: "How much is added from one number to the next?",
          },
        ],
        hints: [`From ${decimal(start, 1)} to ${decimal(start + step, 1)}: what was added?`],
        solution: `Each time ${decimal(step, 1)} is added: ${decimal(start + 2 * step, 1)} + ${decimal(step, 1)} = ${short(start + 3 * step, 1)}.`,
      };
    },
  ],
  hard: [
    (dice) => onPaper(dice, "add", 2, 9900),
    (dice) => onPaper(dice, "subtract", 2, 9900),
    (dice) => change(dice, 50),
    (dice) => {
      // The whole number is at least 3 and less than one is taken away, so the result stays above
      // 2.
      const whole = dice.between(3, 9);
      // Counted in thousandths; from 111 on, the first digit behind the point is never zero.
      const parts = dice.between(111, 899);
      // For 4 - 0.256 the right answer is 4000 - 256 = 3744, so 3.744. The slips give 4.744 for a
      // forgotten borrowing, 3.256 for taking away just the ones, and 3.854 for borrowing with 10,
      // 10 and 10: that is one tenth and one hundredth too much, together 110 thousandths.
      return {
        type: "multiple-choice",
        stem: `$${whole} - ${decimal(parts, 3)}$`,
        right: [
          `$${decimal(whole * 1000 - parts, 3)}$`,
          "Right. You gave the whole number its three places.",
        ],
        wrong: [
          [
            `$${decimal(whole * 1000 - parts + 1000, 3)}$`,
            "One too much: something was borrowed from the ones.",
          ],
          [
            `$${decimal((whole - 1) * 1000 + parts, 3)}$`,
            "Only the ones were taken away. What happened to the thousandths?",
          ],
          [
            `$${decimal(whole * 1000 - parts + 110, 3)}$`,
            "After borrowing, 9, 9 and 10 stand above the digits, not 10, 10 and 10.",
          ],
        ],
        hints: [`Write ${whole} as ${whole}.000.`],
        solution: `$${whole}.000 - ${decimal(parts, 3)} = ${decimal(whole * 1000 - parts, 3)}$.`,
      };
    },
    (dice) => {
      // Three different units: the first part is in tenths, the second in hundredths and the third
      // in whole kilometres.
      const [first, second, third] = [dice.between(21, 49), dice.between(105, 295), dice.between(2, 5)];
      // All parts are brought to hundredths: 2.4, 1.30 and 3 km are 240 + 130 + 300 = 670, so
      // 6.70.
      const sum = first * 10 + second + third * 100;
      // The answer counts with or without the unit, here "6.7" or "6.7 km". As there are two
      // accepted answers, bank.ts sets allowVariants for this question.
      return {
        type: "short-answer",
        stem: `A hike has three parts: ${decimal(first, 1)} km, ${decimal(second, 2)} km and ${third} km. How many kilometres is it in all?`,
        accepts: [short(sum, 2), `${short(sum, 2)} km`],
        right: "Right. Good shoes will help.",
        wrong: `Give all three two places first: ${decimal(first * 10, 2)}, ${decimal(second, 2)} and ${third}.00.`,
        hints: ["Point below point, also for the whole number."],
        solution: `${decimal(first * 10, 2)} + ${decimal(second, 2)} + ${third}.00 = ${decimal(sum, 2)}.`,
      };
    },
    {
      type: "select-all-that-apply",
      stem: "Which of these make exactly 1?",
      right: [
        ["$0.75 + 0.25$", "Three quarters and one quarter."],
        ["$0.9 + 0.10$", "0.10 is 0.1."],
        ["$1.6 - 0.6$", "All the tenths go."],
      ],
      wrong: [
        ["$0.5 + 0.05$", "5 tenths and 5 hundredths are only 0.55."],
        ["$0.99 + 0.1$", "That is 1.09. One hundredth would do."],
      ],
      hints: ["Write every number with two places."],
      solution: "$0.75 + 0.25$, $0.90 + 0.10$ and $1.60 - 0.60$ are 1.",
    },
    {
      type: "discussion",
      stem: "Some shops end their prices in .99. Does 4.99 feel cheaper to you than 5.00?",
      opinions: [
        [
          "Yes, a little",
          "That is why shops do it: we read from the left, and a 4 looks smaller than a 5. The difference is one cent.",
        ],
        [
          "No, it is the same to me",
          "By the numbers you are right: it is one cent. Rounding prices in your head keeps you hard to fool.",
        ],
      ],
      hints: ["How much is $5.00 - 4.99$?"],
      solution: "$5.00 - 4.99 = 0.01$. The difference is a cent; the rest happens in our heads.",
    },
    {
      type: "true-false",
      stem: "0.125 is more than 0.2, because 125 is more than 2.",
      isTrue: false,
      right: "Right. 1 tenth is less than 2 tenths, whatever follows.",
      wrong: "Write 0.2 with three places: 0.200.",
      hints: ["Compare the tenths first."],
      solution: "0.200 is more than 0.125. Longer is not larger.",
    },
    {
      type: "multiple-choice",
      stem: "Estimate first: which is closest to $19.8 + 30.15 - 9.9$?",
      right: ["40", "Yes: 20 + 30 − 10. An estimate shows slips of the decimal point at once."],
      wrong: [
        ["60", "The last number is taken away."],
        ["50", "That is the sum of the first two. Something is still taken away."],
        ["4", "Round to whole tens: 20, 30 and 10."],
      ],
      hints: ["Round each number to the nearest ten."],
      solution: "$20 + 30 - 10 = 40$; exactly it is 40.05.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "2.5 + [[1.5|1.50]] = 4<br>4 − [[3.75]] = 0.25",
      comments: [
        { right: "Yes.", wrong: "How far is it from 2.5 up to 4?" },
        { right: "Well done.", wrong: "Take 0.25 away from 4." },
      ],
      hints: ["Each blank can be found by a subtraction."],
      solution: "$4 - 2.5 = 1.5$ and $4 - 0.25 = 3.75$.",
    },
  ],
};

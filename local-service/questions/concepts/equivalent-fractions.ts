/*
 * Builds practice questions about fractions of equal value, in an easy, a medium and a hard list.
 * An entry is either a finished draft or a function that takes dice and returns a draft with fresh
 * numbers. Several builders start from a fraction in lowest terms and a whole factor, then derive
 * stem, answers, feedback, hints and solution from those same numbers, so that the texts agree
 * with each other. Two others get their fractions from the caller and roll just the factors. The
 * levels reuse the builders with wider limits and add a few questions of their own. No state is
 * kept between calls.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";
import { bar } from "../figures.ts";

/**
 * Gives bare LaTeX without dollar signs, so that it can stand inside a longer formula such as an
 * equation. The doubled backslash in the template comes out as one.
 */
const tex = (top: number, bottom: number) => `\\frac{${top}}{${bottom}}`;
/**
 * For a fraction that stands alone in running text or as an answer. Used inside a formula that
 * already has dollar signs, it would close that formula too early.
 */
const fraction = (top: number, bottom: number) => `$${tex(top, bottom)}$`;

/** Fractions that can't be made simpler, the friendlier ones first. */
const simple: [top: number, bottom: number][] = [
  [1, 2],
  [1, 3],
  [2, 3],
  [1, 4],
  [3, 4],
  [2, 5],
  [3, 5],
  [4, 5],
  [5, 6],
  [3, 8],
  [5, 8],
  [7, 9],
];

/** A simple fraction and a factor to grow it by. */
function grown(dice: Dice, kinds: number, largest: number) {
  // The order of the list sets the difficulty: kinds 3 reaches 1/2, 1/3 and 2/3, kinds 5 adds the
  // quarters, and 12 takes in the whole list. An entry put in the middle shifts what the callers'
  // limits cover.
  const [top, bottom] = dice.one(simple.slice(0, kinds));
  // Starting at 2 matters: a factor of 1 would leave the fraction as it was, and the question
  // would give away its own answer.
  const factor = dice.between(2, largest);
  // With 3/4 and factor 5 this gives more = 15 and all = 20. As top and bottom share no divisor
  // but 1, factor is the greatest common divisor of more and all, which the simplifying questions
  // rely on. Since top is below bottom in the whole list, more stays below all too.
  return { top, bottom, factor, more: top * factor, all: bottom * factor };
}

/**
 * Shows the grown bottom and asks for the grown top. From 2/3 and factor 4 the learner sees 2/3 =
 * ?/12 and has to fill in 8.
 */
function missingTop(dice: Dice, kinds: number, largest: number): Draft {
  const { top, bottom, factor, more, all } = grown(dice, kinds, largest);
  // The double square brackets in the stem hold the expected answer, and the comments array has
  // one entry for that one blank. The visible question mark is written as raw LaTeX because tex
  // takes numbers.
  return {
    type: "fill-in-the-blanks",
    stem: `$${tex(top, bottom)} = \\frac{?}{${all}}$<br>The missing number is [[${more}]]`,
    comments: [
      {
        right: `Yes. Top and bottom both grew ${factor} times.`,
        wrong: `The bottom went from ${bottom} to ${all}, so it was multiplied by ${factor}. Do the same to the ${top}.`,
      },
    ],
    hints: [
      `What was ${bottom} multiplied by to become ${all}?`,
      `Whatever happens to the bottom must happen to the top.`,
    ],
    solution: `$${bottom} \\cdot ${factor} = ${all}$, so the top is $${top} \\cdot ${factor} = ${more}$: $${tex(top, bottom)} = ${tex(more, all)}$.`,
  };
}

/**
 * Offers one grown fraction among three that come from typical slips. From 2/5 and factor 3 the
 * right choice is 6/15, and the wrong ones are 5/8, 2/15 and 7/15.
 */
function whichIsEqual(dice: Dice, kinds: number, largest: number): Draft {
  const { top, bottom, factor, more, all } = grown(dice, kinds, largest);
  // The wrong choices add the factor instead of multiplying, grow the bottom alone, or count one
  // part too many. As top is smaller than bottom, adding the same number to both makes the
  // fraction larger, so even that choice can't match the right value.
  return {
    type: "multiple-choice",
    stem: `Which fraction is as big as ${fraction(top, bottom)}?`,
    right: [fraction(more, all), `Yes: top and bottom were both multiplied by ${factor}.`],
    wrong: [
      [
        fraction(top + factor, bottom + factor),
        `Here ${factor} was <i>added</i> to top and bottom. That changes how big the fraction is.`,
      ],
      [
        fraction(top, all),
        `Only the bottom grew. The parts are smaller, and there are just as many of them.`,
      ],
      [fraction(more + 1, all), `So close! This is one part of ${all} too much.`],
    ],
    hints: [
      `Cut every part of ${fraction(top, bottom)} into equal smaller ones. How many parts are there then?`,
    ],
    solution: `Multiply top and bottom by the same number, here by ${factor}: $${tex(top, bottom)} = ${tex(more, all)}$.`,
  };
}

/**
 * Runs the growing backwards: the learner sees more/all and has to get back to top/bottom, for
 * example from 8/12 to 2/3. There is just one simplest form because the list holds fractions in
 * lowest terms; an entry like 2/4 would make the accepted answer wrong.
 */
function simplify(dice: Dice, kinds: number, largest: number): Draft {
  const { top, bottom, factor, more, all } = grown(dice, kinds, largest);
  // Answers are plain text with a slash, not LaTeX, since they stand for what is typed. A
  // half-finished answer such as 4/6 for 8/12 has no entry under mistakes; the general text for
  // wrong answers covers it by saying to go on dividing.
  return {
    type: "short-answer",
    stem: `Write ${fraction(more, all)} as simply as you can. Type it like 1/2.`,
    accepts: [`${top}/${bottom}`, `${top} / ${bottom}`],
    right: `Lovely. No number but 1 divides both ${top} and ${bottom}, so it can't get any simpler.`,
    wrong: `Look for a number that divides both ${more} and ${all}, and divide both by it. Go on until there is none.`,
    mistakes: [
      [`${more}/${all}`, `That is the fraction as it was. Which number divides both ${more} and ${all}?`],
      [`${bottom}/${top}`, `Right numbers, wrong way up: the ${top} belongs on top.`],
    ],
    hints: [`Does ${factor} divide both ${more} and ${all}?`],
    solution: `Both can be divided by ${factor}: $${tex(more, all)} = ${tex(top, bottom)}$.`,
  };
}

/**
 * States an equation that holds or misses by one part, as the dice decide. The feedback and the
 * solution have to follow the same choice, so both read isTrue.
 */
function areTheyEqual(dice: Dice, kinds: number, largest: number): Draft {
  const { top, bottom, factor, more, all } = grown(dice, kinds, largest);
  const isTrue = dice.one([true, false]);
  // A false statement has one part too many: for 2/3 and factor 4 it claims 9/12 instead of 8/12.
  // The two can't be equal, as the bottoms are the same and the tops differ.
  const shown = isTrue ? more : more + 1;
  // The wrong text and the hint serve both cases, because they compare with the true product and
  // don't mention the number shown. The closing sentence of the solution may say "a little more"
  // since a false top is larger, not smaller.
  return {
    type: "true-false",
    stem: `$${tex(top, bottom)} = ${tex(shown, all)}$`,
    isTrue,
    right: isTrue
      ? `Yes, both grew by the factor ${factor}.`
      : `Well seen. It would have to be ${fraction(more, all)}.`,
    wrong: `Compare the factors: $${bottom} \\cdot ${factor} = ${all}$, and $${top} \\cdot ${factor} = ${more}$.`,
    hints: [`${bottom} was multiplied by ${factor}. Was ${top} as well?`],
    solution: `$${tex(top, bottom)} = ${tex(more, all)}$. ${isTrue ? "So it is true." : `${fraction(shown, all)} is a little more.`}`,
  };
}

/**
 * Takes its fraction from the caller instead of rolling it, and makes three equal ones and two
 * near misses. The fraction should be in lowest terms, because the solution says that the others
 * simplify to it.
 */
function allThatAreEqual(dice: Dice, [top, bottom]: [number, number]): Draft {
  // Shuffling before cutting gives three different factors, so no right answer appears twice. The
  // hint says that there are three, so it has to change together with this number.
  const factors = dice.shuffled([2, 3, 4, 5]).slice(0, 3);
  // The cast tells the compiler how long the list is, which slice doesn't keep in its type. The
  // two near misses are built from factors that right answers use as well, so they look alike.
  const [first, second] = factors as [number, number, number];
  // For 2/3 with first = 2 and second = 5, the wrong choices are 5/6, which is too large, and
  // 10/16, which is too small. One lies above the value and one below, so they can't be the same
  // and neither can be right.
  return {
    type: "select-all-that-apply",
    stem: `Which fractions are as big as ${fraction(top, bottom)}? Choose all of them.`,
    right: factors.map((factor) => [
      fraction(top * factor, bottom * factor),
      `${fraction(top * factor, bottom * factor)} is ${fraction(top, bottom)} with top and bottom multiplied by ${factor}.`,
    ]),
    wrong: [
      [
        fraction(top * first + 1, bottom * first),
        `${fraction(top * first + 1, bottom * first)} has one part too many.`,
      ],
      [
        fraction(top * second, bottom * second + 1),
        `In ${fraction(top * second, bottom * second + 1)} the parts are a little too small.`,
      ],
    ],
    hints: [
      `There are three. Try each: can you divide top and bottom by the same number and land on ${fraction(top, bottom)}?`,
    ],
    solution: `${factors.map((factor) => fraction(top * factor, bottom * factor)).join(", ")} all simplify to ${fraction(top, bottom)}.`,
  };
}

/**
 * Makes one group for each pair and fills it with two grown fractions. The two pairs must differ
 * in value; otherwise an item would belong in both groups.
 */
function sortByValue(dice: Dice, pairs: [[number, number], [number, number]]): Draft {
  // The factors are shuffled anew for each group, so the groups may or may not share some. Within
  // a group they differ: 2/3 with 2 and 5 gives 4/6 and 10/15. The group name is plain text, while
  // the items are formulas.
  return {
    type: "drag-and-drop",
    stem: "Drag each fraction to the one that it equals.",
    groups: pairs.map(([top, bottom]) => ({
      name: `${top}/${bottom}`,
      items: dice
        .shuffled([2, 3, 4, 5])
        .slice(0, 2)
        .map((factor) => fraction(top * factor, bottom * factor)),
      right: `Both simplify to ${fraction(top, bottom)}.`,
      wrong: `Here belongs what simplifies to ${fraction(top, bottom)}: divide top and bottom by the same number.`,
    })),
    hints: ["Make each fraction as simple as you can before you drag it."],
    solution: `Simplify each one. What gives ${pairs.map(([top, bottom]) => fraction(top, bottom)).join(" or ")} belongs there.`,
  };
}

/**
 * Shows a bar with all parts, of which more are shaded, and asks for the simplest form. The factor
 * limit is fixed at 3 to keep the parts countable: the callers go no further than quarters, which
 * means at most 12 parts.
 */
function shadedBar(dice: Dice, kinds: number): Draft {
  const { top, bottom, factor, more, all } = grown(dice, kinds, 3);
  // For 2/3 and factor 2 the bar has 6 parts with 4 shaded. The wrong choices are 4/8, 4/2 and
  // 2/4: too many parts counted, shaded against white, and one bundle too many. The fraction 4/6
  // must not be among them, because it is just as right as 2/3.
  return {
    type: "multiple-choice",
    stem: `Which fraction of the bar is shaded?${bar(all, more)}`,
    right: [fraction(top, bottom), `Yes. ${more} of ${all} parts are the same as ${top} of ${bottom}.`],
    wrong: [
      [fraction(more, all + factor), `Count all parts once more: the shaded ones belong to them.`],
      [
        fraction(more, all - more),
        `You compared the shaded parts with the white ones. The bottom counts all of them.`,
      ],
      [
        fraction(top, bottom + 1),
        `Group the parts in bundles of ${factor}. How many bundles are there in all?`,
      ],
    ],
    hints: [
      `How many parts are there, and how many are shaded?`,
      `That gives ${fraction(more, all)}. Now make it simpler.`,
    ],
    solution: `${more} of ${all} parts are shaded: $${tex(more, all)} = ${tex(top, bottom)}$.`,
  };
}

/**
 * The two numbers passed to a builder are how much of the simple list it may use and the largest
 * factor. Both grow with the level: missingTop goes from 5 and 3 to 9 and 6, then to 12 and 12.
 */
export const equivalentFractions: Questions = {
  easy: [
    (dice) => shadedBar(dice, 3),
    (dice) => missingTop(dice, 5, 3),
    (dice) => whichIsEqual(dice, 3, 3),
    (dice) => areTheyEqual(dice, 5, 3),
    (dice) => allThatAreEqual(dice, [1, 2]),
    (dice) => simplify(dice, 3, 4),
    (dice) =>
      sortByValue(dice, [
        [1, 2],
        [1, 4],
      ]),
    (dice) => {
      // The counts are even, so half is a whole number. They start at 6 because 4 slices would
      // make the right answer 2, which is also the fixed wrong choice.
      const slices = dice.one([6, 8, 10]);
      return {
        type: "multiple-choice",
        stem: `A pizza is cut into ${slices} equal slices. Noor eats half of it. How many slices does she eat?`,
        right: [`${slices / 2}`, `Yes: ${fraction(slices / 2, slices)} is one half.`],
        wrong: [
          ["2", `Half doesn't mean two slices. It means one of two equal shares.`],
          [`${slices / 2 + 1}`, `Then more would be gone than is left.`],
          [`${slices}`, `That is the whole pizza. No wonder she is full!`],
        ],
        hints: [`Share ${slices} slices fairly between two people.`],
        solution: `Half of ${slices} is ${slices / 2}: $\\frac{1}{2} = ${tex(slices / 2, slices)}$.`,
      };
    },
    {
      type: "true-false",
      stem: "If you cut every piece of a cake in two, there is more cake.",
      isTrue: false,
      right: "Right. There are more pieces, each half as big. That is all that equivalent fractions are.",
      wrong: "There are more pieces, but each is smaller. Weigh the cake before and after!",
      hints: ["Imagine the cake on a scale while you cut."],
      solution:
        "The pieces double and shrink to half: $\\frac{2}{4}$ of a cake is as much as $\\frac{1}{2}$.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two words that say what you do to make an equivalent fraction: [[multiply]] top and bottom by the [[same]] number but not by zero",
      comments: [
        {
          found: "Yes, multiplying keeps the proportion.",
          missed: "What do you do to top and bottom? Adding wouldn't keep the proportion.",
        },
        { found: "Exactly: the same for both.", missed: "Top and bottom must grow alike. One word says so." },
      ],
      hints: ["One word is something you do. The other tells how the two numbers compare."],
      solution:
        "<i>Multiply</i> top and bottom by the <i>same</i> number. Dividing both by the same number works as well.",
    },
  ],
  medium: [
    (dice) => missingTop(dice, 9, 6),
    (dice) => whichIsEqual(dice, 8, 5),
    (dice) => simplify(dice, 8, 5),
    (dice) => areTheyEqual(dice, 9, 6),
    (dice) =>
      allThatAreEqual(
        dice,
        dice.one([
          [2, 3],
          [3, 4],
          [2, 5],
        ]),
      ),
    (dice) =>
      sortByValue(dice, [
        [2, 3],
        [3, 4],
      ]),
    (dice) => shadedBar(dice, 5),
    (dice) => {
      // Three blanks, with the comments in the same order: divisor, top, bottom. For 4/5 and
      // factor 6 the learner sees 24/30 and fills in 6, 4 and 5. Dividing by 2 would make it
      // simpler too, which is why the feedback asks for the largest common divisor.
      const { top, bottom, factor, more, all } = grown(dice, 8, 6);
      return {
        type: "fill-in-the-blanks",
        stem: `$${tex(more, all)}$ becomes simpler when you divide top and bottom by [[${factor}]]<br>The result is [[${top}]] over [[${bottom}]]`,
        comments: [
          {
            right: `${factor} divides both.`,
            wrong: `Which number is in the times tables of both ${more} and ${all}? Take the largest.`,
          },
          { right: "The top is right.", wrong: `${more} divided by ${factor} is ${top}.` },
          { right: "The bottom is right.", wrong: `${all} divided by ${factor} is ${bottom}.` },
        ],
        hints: [`List the numbers that divide ${more}. Which is the largest that also divides ${all}?`],
        solution: `Divide both by ${factor}: $${tex(more, all)} = ${tex(top, bottom)}$.`,
      };
    },
    (dice) => {
      // Both fractions are one part short of a whole, and the one with the smaller parts is
      // larger. With bottom 4 that is 3/4 against 7/8: doubled, 3/4 is 6/8, one eighth less. The
      // second is larger for any positive bottom, so the right answer is fixed.
      const bottom = dice.one([3, 4, 5]);
      return {
        type: "multiple-choice",
        stem: `Which is bigger, ${fraction(bottom - 1, bottom)} or ${fraction(2 * bottom - 1, 2 * bottom)}?`,
        right: [
          fraction(2 * bottom - 1, 2 * bottom),
          `Right. ${fraction(bottom - 1, bottom)} is ${fraction(2 * bottom - 2, 2 * bottom)}, one part less.`,
        ],
        wrong: [
          [fraction(bottom - 1, bottom), `Write both over ${2 * bottom}, then compare the tops.`],
          ["They are equal", `Double top and bottom of the first: do you really get the second?`],
        ],
        hints: [`Write both fractions with ${2 * bottom} at the bottom.`],
        solution: `$${tex(bottom - 1, bottom)} = ${tex(2 * bottom - 2, 2 * bottom)}$, and that is less than $${tex(2 * bottom - 1, 2 * bottom)}$.`,
      };
    },
    (dice) => {
      // The cast marks the entries as pairs of numbers, so top and bottom come out as numbers.
      // Each top is above 1, which keeps the size of one group, listed as a mistake, apart from
      // the right answer.
      const [top, bottom] = dice.one([
        [2, 3],
        [3, 4],
        [3, 5],
      ] as [number, number][]);
      // A multiple of bottom, so that the class splits into equal groups with nobody left over.
      // For 3/4 and a roll of 5 there are 20 children, 5 in a group, and 15 come by bike.
      const children = bottom * dice.between(4, 7);
      return {
        type: "short-answer",
        stem: `${fraction(top, bottom)} of the ${children} children in a class come by bike. How many children is that?`,
        accepts: [`${(children / bottom) * top}`],
        right: "Yes, and off they ride.",
        wrong: `Put the ${children} children into ${bottom} equal groups. How many are in ${top} of the groups?`,
        mistakes: [[`${children / bottom}`, `That is one group of ${bottom}. You need ${top} of them.`]],
        hints: [`How many children are ${fraction(1, bottom)} of the class?`],
        solution: `One of ${bottom} equal groups has $${children} : ${bottom} = ${children / bottom}$ children. ${top} groups have ${(children / bottom) * top}.`,
      };
    },
    {
      type: "discussion",
      stem: "Sam says: “$\\frac{1}{2}$ of my pizza is more than $\\frac{1}{2}$ of yours.” Can that be?",
      opinions: [
        [
          "Yes, if his pizza is bigger",
          "Right: a fraction tells a share, and a share of more is more. When we say that two fractions are equal, we mean shares of the same whole.",
        ],
        [
          "No, one half is always one half",
          "As numbers, they are equal. But half of a large pizza feeds more people than half of a small one: the whole matters.",
        ],
      ],
      hints: ["What does Sam compare: numbers, or amounts of pizza?"],
      solution:
        "Both views hold something true. $\\frac{1}{2} = \\frac{1}{2}$ as a number; how much it is of something depends on the whole.",
    },
    {
      type: "multiple-choice",
      stem: "Which two numbers can stand at the bottom when you compare $\\frac{5}{6}$ with $\\frac{7}{9}$?",
      right: ["18 or 36", "Yes. 6 and 9 both divide 18, and 36 too."],
      wrong: [
        ["15 or 30", "15 is 6 + 9. Look for a number that both 6 and 9 <i>divide</i>."],
        ["12 or 27", "12 works for sixths and 27 for ninths, but you need one number for both."],
        ["9 or 18", "18 is good. But sixths can't be turned into ninths."],
      ],
      hints: ["Count in sixes, then in nines. Where do the two rows meet?"],
      solution:
        "6, 12, <b>18</b>, … and 9, <b>18</b>, …: with 18 at the bottom, $\\frac{15}{18}$ and $\\frac{14}{18}$ are easy to compare.",
    },
  ],
  hard: [
    (dice) => missingTop(dice, 12, 12),
    (dice) => simplify(dice, 12, 12),
    (dice) => whichIsEqual(dice, 12, 9),
    (dice) =>
      allThatAreEqual(
        dice,
        dice.one([
          [5, 6],
          [3, 8],
          [7, 9],
        ]),
      ),
    (dice) =>
      sortByValue(dice, [
        [3, 5],
        [5, 8],
      ]),
    (dice) => {
      // Both sides of the equation grow from the same simple fraction, but by different factors.
      // From 3/4 and factor 2 comes ?/8 = 9/12, with 6 as the answer.
      const { top, bottom, factor, more, all } = grown(dice, 9, 6);
      // The next whole number is not a multiple of a factor of 2 or more, so neither bottom
      // divides the other. That forces the way through the simplest form, as the feedback says.
      const other = factor + 1;
      return {
        type: "fill-in-the-blanks",
        stem: `$\\frac{?}{${all}} = ${tex(top * other, bottom * other)}$<br>The missing number is [[${more}]]`,
        comments: [
          {
            right: "Excellent. You went by way of the simplest form.",
            wrong: `Neither bottom divides the other. Make ${fraction(top * other, bottom * other)} simpler first, then grow it.`,
          },
        ],
        hints: [
          `Make ${fraction(top * other, bottom * other)} as simple as you can.`,
          `It is ${fraction(top, bottom)}. Now write it over ${all}.`,
        ],
        solution: `$${tex(top * other, bottom * other)} = ${tex(top, bottom)} = ${tex(more, all)}$.`,
      };
    },
    (dice) => {
      // Doubling top and bottom makes room between two neighbours: for bottom 3 they are 1/4 = 2/8
      // and 1/3 = 2/6, and 2/7 lies between them. In general 2 * bottom + 1 sits between 2 *
      // bottom and 2 * next, and with equal tops the larger bottom gives the smaller fraction.
      const bottom = dice.one([3, 4, 5, 6]);
      const next = bottom + 1;
      return {
        type: "multiple-choice",
        stem: `Which fraction lies between ${fraction(1, next)} and ${fraction(1, bottom)}?`,
        right: [
          fraction(2, 2 * bottom + 1),
          `Yes. Written as ${fraction(2, 2 * next)} and ${fraction(2, 2 * bottom)}, there is room for one between them.`,
        ],
        wrong: [
          ["There is none", `It looks so while the tops are 1. Double tops and bottoms, and look again.`],
          [fraction(1, next + 1), `A larger bottom makes smaller parts: this one is below both.`],
          [fraction(2, bottom), `That is twice the larger one.`],
        ],
        hints: [`Write both with 2 on top.`],
        solution: `$${tex(1, next)} = ${tex(2, 2 * next)}$ and $${tex(1, bottom)} = ${tex(2, 2 * bottom)}$. Between them lies $${tex(2, 2 * bottom + 1)}$.`,
      };
    },
    (dice) => {
      // The litres are multiples of 6, so a sixth is a whole number. The part is below 5, so
      // something has to be added. With 18 litres and part 2, three sixths are missing, which is 9
      // litres; the listed mistake, 15, is what the tank holds at the end. The starting level
      // stays in sixths, unsimplified, so it can be subtracted directly.
      const [litres, part] = [dice.one([12, 18, 24]), dice.one([2, 3])];
      return {
        type: "short-answer",
        stem: `A tank holds ${litres} litres. It is ${fraction(part, 6)} full. How many litres must be added until it is ${fraction(5, 6)} full?`,
        accepts: [`${((5 - part) * litres) / 6}`],
        right: "Right. You compared the fractions before you counted litres.",
        wrong: `How many sixths are missing? And how many litres is one sixth of ${litres}?`,
        mistakes: [
          [`${(5 * litres) / 6}`, `So much is in the tank at the end. Some of it was there before.`],
        ],
        hints: [`From ${part} sixths to 5 sixths: how many sixths?`],
        solution: `$${tex(5, 6)} - ${tex(part, 6)} = ${tex(5 - part, 6)}$, and a sixth of ${litres} litres is ${litres / 6}: ${((5 - part) * litres) / 6} litres.`,
      };
    },
  ],
};

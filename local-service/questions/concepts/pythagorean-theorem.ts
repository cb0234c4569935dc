/*
 * Supplies practice questions on the sides of right triangles, sorted into easy, medium and hard.
 * Some entries are ready-made objects; the others are functions that take the dice, draw a
 * triangle or a side length and return a draft built around it. Shared builders receive the
 * triangle table as an argument, so one builder serves several levels with different rows. Within
 * a drawn question the stem, the feedback and the solution are worked out from one draw, so they
 * fit each other. The tables are only read here, and the slices taken from them are new arrays.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";
import { rightTriangle } from "../figures.ts";

/**
 * The order inside the tuple carries meaning: the builders unpack it by position as a, b and c and
 * rely on a < b < c and on a² + b² = c². The type checks only that there are three numbers, so a
 * new row has to be worked out by hand. With the legs swapped, as in 4, 3, 5, the option `(b - a)
 * * 10` in `shortcut` would read -10 m.
 */
type Triangle = [short: number, long: number, longest: number];

/** Right triangles whose sides are all whole numbers. */
const small: Triangle[] = [
  [3, 4, 5],
  [6, 8, 10],
  [5, 12, 13],
];
/**
 * The order of the rows matters, because the levels below cut this table by position. `slice(0,
 * 2)` takes 9-12-15 and 8-15-17, `slice(0, 3)` adds 12-16-20, and `slice(1)` drops only 9-12-15. A
 * row put in at the front or in the middle would therefore move other triangles into or out of the
 * medium questions. Rows added at the end reach only the builders that get the whole table or
 * `slice(1)`.
 */
const large: Triangle[] = [
  [9, 12, 15],
  [8, 15, 17],
  [12, 16, 20],
  [7, 24, 25],
  [20, 21, 29],
];

/**
 * Builds text and calculates nothing: 12 becomes `12^2`, to be set between dollar signs. Where the
 * value is wanted, the builders write `a * a` themselves. The side has to be positive, since -3
 * would give `-3^2`, which reads as minus nine.
 */
const square = (side: number | string) => `${side}^2`;

/**
 * Gives both legs and asks for the hypotenuse. The figure gets its labels in the order long leg,
 * short leg, longest side, and `missingLeg` passes them in the same order. Only the label of the
 * unknown side is a letter, so the picture doesn't give the answer away.
 */
function longestSide(dice: Dice, triangles: Triangle[]): Draft {
  // With 3, 4, 5 the answer is accepted as "5" or "5 cm". Two wrong numbers get a reply of their
  // own: 7, from adding the legs, and 25, from forgetting the root. Neither can equal c, because
  // two sides together are longer than the third and c² is larger than c for any c above 1.
  const [a, b, c] = dice.one(triangles);
  return {
    type: "short-answer",
    stem: `How long is the side $c$?${rightTriangle(`${b} cm`, `${a} cm`, "c")}`,
    accepts: [String(c), `${c} cm`],
    right: `Yes: $${square(a)} + ${square(b)} = ${a * a + b * b} = ${square(c)}$.`,
    wrong: `Add the squares of the two short sides, then find the number whose square that is.`,
    mistakes: [
      [String(a + b), `That is the way around the corner. The straight side is shorter.`],
      [String(a * a + b * b), `That is $c^2$. Which number, times itself, gives it?`],
    ],
    hints: ["$a^2 + b^2 = c^2$", `$${a * a} + ${b * b} = ${c * c}$. Which number squared is ${c * c}?`],
    solution: `$c^2 = ${square(a)} + ${square(b)} = ${c * c}$, so $c = ${c}$ cm.`,
  };
}

/**
 * The reverse of `longestSide`: the hypotenuse and the long leg are given, and the short leg is
 * found by subtracting squares. Since b is always the given leg, the answer is the smallest number
 * of the row.
 */
function missingLeg(dice: Dice, triangles: Triangle[]): Draft {
  // For 6, 8, 10 the right choice is 6 m, from 100 - 64 = 36. The wrong ones are 2 m (10 - 8,
  // sides subtracted instead of squares), 36 m (the root forgotten) and 11 m. The last is built as
  // c + 1 so that it is longer than the hypotenuse for every row, which is what its reply says.
  const [a, b, c] = dice.one(triangles);
  return {
    type: "multiple-choice",
    stem: `How long is the side $a$?${rightTriangle(`${b} m`, "a", `${c} m`)}`,
    right: [`${a} m`, `Right: $${square(c)} - ${square(b)} = ${a * a}$.`],
    wrong: [
      [`${c - b} m`, `The squares are subtracted, not the sides themselves.`],
      [`${a * a} m`, `That is $a^2$. Take the root.`],
      [`${c + 1} m`, `Then $a$ would be longer than the longest side.`],
    ],
    hints: [
      `The longest side is known this time: $a^2 + ${square(b)} = ${square(c)}$.`,
      `$a^2 = ${c * c} - ${b * b}$`,
    ],
    solution: `$a^2 = ${square(c)} - ${square(b)} = ${c * c} - ${b * b} = ${a * a}$, so $a = ${a}$ m.`,
  };
}

/**
 * Leads through the whole calculation in four blanks: both squares, their sum, then the root. The
 * double square brackets hold the expected values, and `comments` has one entry for each blank in
 * the same order. A blank added to or moved in the stem needs the same change in that list, or the
 * replies belong to the wrong step.
 */
function stepByStep(dice: Dice, triangles: Triangle[]): Draft {
  // With 5, 12, 13 the blanks hold 25, 144, 169 and 13. The third is computed from the legs and
  // the fourth taken from the row, so they fit only because the row obeys the rule. The doubled
  // backslash in the replies leaves a single one in the text, as TeX needs for `\cdot`.
  const [a, b, c] = dice.one(triangles);
  return {
    type: "fill-in-the-blanks",
    stem: `The legs of a right triangle are ${a} and ${b}. Their squares are [[${a * a}]] and [[${b * b}]]<br>Together that is [[${a * a + b * b}]] so the longest side is [[${c}]]`,
    comments: [
      { right: "", wrong: `$${square(a)}$ means $${a} \\cdot ${a}$.` },
      { right: "", wrong: `$${square(b)}$ means $${b} \\cdot ${b}$.` },
      { right: "", wrong: "Add the two squares." },
      { right: "All four steps, well done.", wrong: "Which number, times itself, gives that sum?" },
    ],
    hints: ["Squaring a number means multiplying it by itself."],
    solution: `$${square(a)} + ${square(b)} = ${a * a} + ${b * b} = ${c * c} = ${square(c)}$.`,
  };
}

/**
 * Uses the rule backwards: three sides are given, and the squares decide whether there is a right
 * angle.
 */
function isItRight(dice: Dice, triangles: Triangle[]): Draft {
  const [a, b, c] = dice.one(triangles);
  // Drawn apart from the triangle, so each row can turn up as a true and as a false statement. The
  // same value then picks the third side, the reply and the last word of the solution, which keeps
  // them in step.
  const isTrue = dice.one([true, false]);
  // Making the longest side one longer spoils the right angle for every row, since (c + 1)² is
  // larger than c². From 3, 4, 5 comes 3, 4, 6: the squares of the legs give 25, but 6² is 36. The
  // texts still quote c for the sum of the legs' squares and use `longest` for the side that was
  // claimed.
  const longest = isTrue ? c : c + 1;
  return {
    type: "true-false",
    stem: `A triangle with the sides ${a}, ${b} and ${longest} has a right angle.`,
    isTrue,
    right: isTrue
      ? `Yes: $${a * a} + ${b * b} = ${c * c}$.`
      : `Right: $${a * a} + ${b * b} = ${c * c}$, but $${square(longest)} = ${longest * longest}$.`,
    wrong: `Compare $${square(a)} + ${square(b)}$ with $${square(longest)}$.`,
    hints: ["The rule works both ways: where the squares fit, there is a right angle."],
    solution: `$${square(a)} + ${square(b)} = ${c * c}$ and $${square(longest)} = ${longest * longest}$. They are ${isTrue ? "equal" : "not equal"}.`,
  };
}

/**
 * Puts `missingLeg` into a story, but asks for the other leg: the short one is the distance on the
 * ground, the long one the height on the wall, and the pole is the hypotenuse. Because a is
 * smaller than b, the pole always stands steeper than 45 degrees.
 */
function ladder(dice: Dice, triangles: Triangle[]): Draft {
  // For 6, 8, 10 the pole is 10 m long, its foot is 6 m away, and 8 is accepted with or without
  // the unit. The foreseen mistake is 4, from 10 - 6. It can't be the right answer, since c - a is
  // smaller than b in any real triangle.
  const [a, b, c] = dice.one(triangles);
  return {
    type: "short-answer",
    stem: `A ${c} m long pole leans against a wall. Its foot stands ${a} m away from the wall. How many metres up does it reach?`,
    accepts: [String(b), `${b} m`],
    right: "Yes. The pole itself is the longest side.",
    wrong:
      "Make a sketch. The pole, the wall and the ground form a right triangle. Which side is the longest?",
    mistakes: [[String(c - a), "Sides don't subtract like that, their squares do."]],
    hints: ["Where is the right angle? The side across from it is the pole."],
    solution: `$h^2 = ${square(c)} - ${square(a)} = ${b * b}$, so $h = ${b}$ m.`,
  };
}

/**
 * Asks for a difference of two ways, so the hypotenuse is only a step towards the answer. All
 * lengths are multiplied by 10 to get distances that suit a park; the triangle keeps its shape,
 * and the answers stay whole numbers.
 */
function shortcut(dice: Dice, triangles: Triangle[]): Draft {
  // With 3, 4, 5 the edges are 30 m and 40 m and the way across is 50 m, so 70 - 50 = 20 m are
  // saved. The wrong choices are 50 m, 10 m (the difference of the edges) and 0 m. The saving
  // would equal the difference of the edges only if c were twice a, which holds for no row in the
  // tables.
  const [a, b, c] = dice.one(triangles);
  return {
    type: "multiple-choice",
    stem: `Along the edges of a park it is ${a * 10} m and then ${b * 10} m. How much shorter is the way straight across the grass?`,
    right: [`${(a + b - c) * 10} m`, `Yes: ${c * 10} m instead of ${(a + b) * 10} m.`],
    wrong: [
      [`${c * 10} m`, `That is how long the way across is. How much does it save?`],
      [`${(b - a) * 10} m`, `That only compares the two edges.`],
      [`0 m`, `Nobody would leave the path then!`],
    ],
    hints: ["How long is the way across? Compare it with both edges together."],
    solution: `Across: $\\sqrt{${a * 10}^2 + ${b * 10}^2} = ${c * 10}$ m. Saved: ${(a + b) * 10} − ${c * 10} = ${(a + b - c) * 10} m.`,
  };
}

/**
 * The functions run only when called with dice, so each call draws anew, while the plain objects
 * stay the same. The levels differ mainly in the rows handed to the builders. `ladder`, for
 * instance, gets 3-4-5 and 6-8-10 in easy, then 5-12-13, 9-12-15 and 8-15-17 in medium, and the
 * whole large table in hard.
 */
export const pythagoreanTheorem: Questions = {
  easy: [
    (dice) => longestSide(dice, small),
    (dice) => stepByStep(dice, small),
    (dice) => isItRight(dice, small),
    (dice) => ladder(dice, small.slice(0, 2)),
    (dice) => shortcut(dice, small.slice(0, 2)),
    {
      type: "multiple-choice",
      stem: "For which triangles does $a^2 + b^2 = c^2$ hold?",
      right: ["For those with a right angle", "Yes, and for no others."],
      wrong: [
        ["For all triangles", "Try one whose three sides are 2: is $4 + 4$ equal to 4?"],
        ["For those with three equal sides", "With sides of 2, that would say $4 + 4 = 4$."],
        ["For those with whole-number sides", "The sides may have any length. One angle matters."],
      ],
      hints: ["Which corner do the pictures mark with a little square?"],
      solution:
        "The rule belongs to right triangles. It even tells you whether a triangle has a right angle.",
    },
    {
      type: "multiple-choice",
      stem: "Where is the longest side of a right triangle?",
      right: ["Across from the right angle", "Yes. The largest angle opens towards the longest side."],
      wrong: [
        ["Always at the bottom", "Turn the paper: the side stays the longest, wherever it lies."],
        ["Next to the right angle", "The two sides there are the shorter ones."],
        ["There is none", "Measure one! Two sides never reach as far as the third."],
      ],
      hints: ["Open a pair of scissors wider. What happens to the distance of the tips?"],
      solution: "It lies across from the right angle, and is called the hypotenuse.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two words that name sides of a right triangle: The two [[legs]] meet at the right angle and the [[hypotenuse]] lies across from it",
      comments: [
        { found: "These are the two short sides.", missed: "The two short sides have a name as well." },
        {
          found: "That is the longest side.",
          missed: "Which word names the side across from the right angle?",
        },
      ],
      hints: ["One name belongs to two sides, the other to the longest one."],
      solution: "The <i>legs</i> are the two short sides, the <i>hypotenuse</i> is the longest.",
    },
    {
      type: "drag-and-drop",
      stem: "The sides of a right triangle are 3, 4 and 5. Where does each belong?",
      groups: [
        {
          name: "Legs",
          items: ["3", "4"],
          right: "These meet at the right angle.",
          wrong: "The legs are the two shorter sides.",
        },
        {
          name: "Hypotenuse",
          items: ["5"],
          right: "The longest of all.",
          wrong: "The hypotenuse is the longest side.",
        },
      ],
      hints: ["Which of the three is the longest?"],
      solution: "$3^2 + 4^2 = 5^2$: the legs are 3 and 4, the hypotenuse is 5.",
    },
    {
      type: "short-answer",
      stem: "Which positive number, times itself, gives 49?",
      accepts: ["7"],
      right: "Yes: $\\sqrt{49} = 7$. You will need such roots all the time here.",
      wrong: "Try the square numbers: $5 \\cdot 5 = 25$, $6 \\cdot 6 = 36$, …",
      mistakes: [["24.5", "That is half of 49. The number has to be multiplied by itself, not by 2."]],
      hints: ["It lies between 6 and 8."],
      solution: "$7 \\cdot 7 = 49$, so $\\sqrt{49} = 7$.",
    },
  ],
  medium: [
    (dice) => missingLeg(dice, small),
    (dice) => longestSide(dice, large.slice(0, 3)),
    (dice) => stepByStep(dice, large.slice(0, 2)),
    (dice) => isItRight(dice, large.slice(0, 3)),
    (dice) => ladder(dice, [...small.slice(2), ...large.slice(0, 2)]),
    (dice) => shortcut(dice, [...small.slice(2), ...large.slice(0, 2)]),
    (dice) => missingLeg(dice, large.slice(0, 3)),
    {
      type: "select-all-that-apply",
      stem: "Which of these are the sides of a right triangle?",
      right: [
        ["3, 4, 5", "$9 + 16 = 25$: this one is a classic."],
        ["5, 12, 13", "$25 + 144 = 169$."],
        ["30, 40, 50", "Ten times 3, 4, 5: growing a triangle keeps its angles."],
      ],
      wrong: [
        ["4, 5, 6", "$16 + 25 = 41$, and $6^2 = 36$."],
        ["2, 3, 5", "Laid end to end, 2 and 3 are just 5: no triangle at all."],
      ],
      hints: ["Add the squares of the two smaller numbers, and compare with the square of the largest."],
      solution: "The squares fit for 3, 4, 5, for 5, 12, 13 and for 30, 40, 50.",
    },
    {
      type: "multiple-choice",
      stem: "The legs of a right triangle are both 1 m long. How long is the hypotenuse?",
      right: ["$\\sqrt{2}$ m", "Yes, about 1.41 m. No fraction gives it exactly."],
      wrong: [
        ["2 m", "That is the way along both legs."],
        ["1 m", "Then all sides were equal, and the angle less than a right one."],
        ["$\\sqrt{1}$ m", "$\\sqrt{1}$ is 1. What is $1^2 + 1^2$?"],
      ],
      hints: ["$1^2 + 1^2 = 2$"],
      solution: "$c^2 = 1 + 1 = 2$, so $c = \\sqrt{2} \\approx 1.41$ m.",
    },
    {
      type: "discussion",
      stem: "Builders in old times knotted a rope into 12 equal parts and pulled it into a triangle. Why might they have done that?",
      opinions: [
        [
          "To get a right angle",
          "Very likely: sides of 3, 4 and 5 parts make a right angle, without any tool but the rope.",
        ],
        [
          "To measure lengths",
          "A knotted rope is good for that too. Pulled into 3, 4 and 5 parts, it gives a right angle besides.",
        ],
      ],
      hints: ["How can you share 12 parts among three sides?"],
      solution:
        "$3 + 4 + 5 = 12$, and $3^2 + 4^2 = 5^2$. So the rope gives a right angle for the corner of a house.",
    },
  ],
  hard: [
    (dice) => longestSide(dice, large),
    (dice) => missingLeg(dice, large.slice(1)),
    (dice) => isItRight(dice, large),
    (dice) => ladder(dice, large),
    (dice) => shortcut(dice, large),
    (dice) => {
      // The legs become steps on the grid, starting from the fixed point (1, 2). Drawing from the
      // tables guarantees a whole distance, which two freely chosen points would seldom have. The
      // rows with longer sides are left out.
      const [a, b, c] = dice.one([...small, ...large.slice(0, 2)]);
      // With 3, 4, 5 the second point is (4, 6) and the distance 5. The accepted answer has no
      // unit because coordinates have none. The foreseen mistake, 7, is the way along the grid
      // lines.
      return {
        type: "short-answer",
        stem: `How far apart are the points $(1, 2)$ and $(${1 + a}, ${2 + b})$?`,
        accepts: [String(c)],
        right: "Right. Two points and a right triangle between them: that is how distances are worked out.",
        wrong: `Go from one point to the other along the grid: ${a} to the right, ${b} up. Which side is the straight way?`,
        mistakes: [[String(a + b), "That is the way along the grid lines."]],
        hints: ["Draw the steps right and up. They are the legs."],
        solution: `$\\sqrt{${square(a)} + ${square(b)}} = ${c}$.`,
      };
    },
    (dice) => {
      // Any whole side will do here, as the answer is left as a multiple of √2 and needs no row
      // from the tables.
      const side = dice.between(2, 9);
      // For a side of 5 the squares give 25 + 25 = 50, and √50 is 5√2. The choice keeps this exact
      // form; only the solution adds a decimal value, where `toFixed(1)` turns 7.07… into 7.1. The
      // option with the root of twice the side, √10 here, comes from adding the sides without
      // squaring them first.
      return {
        type: "multiple-choice",
        stem: `How long is the diagonal of a square with sides of ${side} cm?`,
        right: [
          `$${side}\\sqrt{2}$ cm`,
          `Yes: $\\sqrt{${side * side} + ${side * side}} = ${side}\\sqrt{2}$.`,
        ],
        wrong: [
          [`$${2 * side}$ cm`, "That is the way along two sides."],
          [
            `$\\sqrt{${2 * side}}$ cm`,
            `Square first: $${square(side)} + ${square(side)} = ${2 * side * side}$.`,
          ],
          [`$${side * side}$ cm`, "That is the area, and in square centimetres."],
        ],
        hints: ["The diagonal cuts the square into two right triangles."],
        solution: `$d^2 = ${square(side)} + ${square(side)} = ${2 * side * side}$, so $d = ${side}\\sqrt{2} \\approx ${(side * Math.SQRT2).toFixed(1)}$ cm.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "A box is 3 cm wide, 4 cm deep and 12 cm high. How long is the longest stick that fits in?",
      right: ["13 cm", "Excellent: the rule twice, first across the floor, then up."],
      wrong: [
        ["12 cm", "Upright that is the most. Leaning from corner to corner, more fits."],
        ["19 cm", "Such a stick would have to bend around two corners."],
        ["5 cm", "That is the diagonal of the floor. Now go up as well."],
      ],
      hints: [
        "How long is the diagonal of the floor?",
        "It is 5 cm. With the height of 12 cm it forms another right triangle.",
      ],
      solution: "Floor: $\\sqrt{3^2 + 4^2} = 5$. Then $\\sqrt{5^2 + 12^2} = 13$ cm.",
    },
    {
      type: "true-false",
      stem: "If you double both legs of a right triangle, the hypotenuse doubles too.",
      isTrue: true,
      right: "Yes. The triangle keeps its shape and only grows.",
      wrong: "Try 3 and 4, then 6 and 8.",
      hints: ["Take an example with whole numbers."],
      solution: "$(2a)^2 + (2b)^2 = 4(a^2 + b^2) = (2c)^2$.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "A triangle with sides 6, 8 and 10 has a right angle. Its area is [[24]] and its perimeter is [[24]]",
      comments: [
        {
          right: "Half of 6 times 8.",
          wrong: "The legs are 6 and 8. The area is half of a rectangle with these sides.",
        },
        {
          right: "Once around. It is one of the few triangles where both numbers agree.",
          wrong: "Add all three sides.",
        },
      ],
      hints: ["Which two sides meet at the right angle?"],
      solution: "Area: $\\frac{6 \\cdot 8}{2} = 24$. Perimeter: $6 + 8 + 10 = 24$.",
    },
  ],
};

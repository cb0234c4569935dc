/*
 * Supplies the practice questions on the slope of a line, from reading a picture to finding a
 * perpendicular line. The drawn questions start from a rise and a run, or from a whole slope and a
 * run, and derive the points from them, so the answer is never computed back from coordinates.
 * Slopes that may be fractions pass through one formatter, which simplifies them and puts the sign
 * in front. The builders take tables of steps or a limit for the numbers as arguments, and this is
 * how the levels differ. In each pair the rise comes first, the run second.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";
import { lineOnGrid } from "../figures.ts";

/** A slope as people write it: 2, -3 or a fraction in its simplest form. */
function slopeTex(rise: number, run: number): string {
  // Simplifying works on the sizes alone and the sign is put back afterwards, so `simplest` never
  // meets a negative number. A rise of 0 is fine: with a run of 3 it becomes 0 and 1, and the
  // result reads `0`. The run itself must not be 0.
  const [top, bottom] = simplest(Math.abs(rise), Math.abs(run));
  // The product is negative exactly when one of the two is, so a minus below the line moves to the
  // front and two of them cancel out. `slope(3, -2)` and `slope(-3, 2)` give the same text.
  const sign = rise * run < 0 ? "-" : "";
  // -6 and 4 become `-\frac{3}{2}`, while 4 and 2 become a plain `2`, because a bottom of 1 is not
  // written. There are no dollar signs here, so the result can also stand inside a longer formula.
  return bottom === 1 ? `${sign}${top}` : `${sign}\\frac{${top}}{${bottom}}`;
}

/**
 * Divides both numbers by their greatest common divisor. Expects a top of 0 or more and a bottom
 * above 0.
 */
function simplest(top: number, bottom: number): [number, number] {
  // Euclid's method: the pair is replaced by the second number and the remainder until the
  // remainder is 0. For 6 and 4 it goes (6, 4), (4, 2), (2, 0) and yields 2. It doesn't matter if
  // the top is the smaller one; 2 and 3 simply change places in the first round.
  const divisor = (a: number, b: number): number => (b === 0 ? a : divisor(b, a % b));
  // At least 1 as long as one of the numbers isn't 0. With two zeros it would be 0, and the
  // division below would give NaN.
  const common = divisor(top, bottom);
  // Both divisions come out even, so the parts stay whole and need no rounding.
  return [top / common, bottom / common];
}

/**
 * The form for running text, with the dollar signs around it. Inside a formula that already has
 * them, `slopeTex` is used. The first argument ends up on top, so wrong choices are made by
 * handing in the numbers in another order or with another sign.
 */
const slope = (rise: number, run: number) => `$${slopeTex(rise, run)}$`;

/** "3 - (-2)": a difference with its brackets. */
const minus = (from: number, what: number) => `${from} - ${what < 0 ? `(${what})` : what}`;

/**
 * Marks two points on a grid and asks for the slope between them. The steps must have a positive
 * run, because the texts go from the first point to the second and call that "to the right"; the
 * direction lies in the sign of the rise alone.
 */
function fromPicture(dice: Dice, steps: [rise: number, run: number][]): Draft {
  // The pair is kept as it stands, not simplified. A step of 4 up and 2 to the right is drawn that
  // way, and only the formatter turns it into 2. The option with `run + 1` stands for a miscounted
  // step: 4 over 3 in this case.
  const [rise, run] = dice.one(steps);
  // The run is taken off the upper limit so that the second point stays at x = 4 or below. With a
  // run of 3 the first point lies between -2 and 1, the second between 1 and 4.
  const x = dice.between(-2, 4 - run);
  // The limit has to follow the direction. A rising line needs room above, a falling one below, so
  // that both heights stay between -4 and 4. With a rise of 3 the first point starts from -3 to 1
  // and the second ends from 0 to 4; with a rise of -3 the start lies from -1 to 3 and the end
  // from -4 to 0.
  const y = rise > 0 ? dice.between(-3, 4 - rise) : dice.between(-4 - rise, 3);
  return {
    type: "multiple-choice",
    stem: `What is the slope of this line?${lineOnGrid([
      [x, y],
      [x + run, y + rise],
    ])}`,
    right: [
      slope(rise, run),
      `Yes: from one point to the next, ${run} to the right and ${Math.abs(rise)} ${rise > 0 ? "up" : "down"}.`,
    ],
    wrong: [
      [slope(run, rise), `You divided the run by the rise. The height comes first: rise over run.`],
      [slope(-rise, run), `Walk the line from left to right. Do you go up or down?`],
      [slope(rise, run + 1), `Count the steps to the right again, from one marked point to the other.`],
    ],
    hints: [
      `Go from the left point to the right one. How far up or down, how far to the right?`,
      `Slope is rise over run.`,
    ],
    solution: `From left to right the line ${rise > 0 ? "rises" : "falls"} by ${Math.abs(rise)} while it runs ${run}: its slope is ${slope(rise, run)}.`,
  };
}

/**
 * The same task as `fromPicture`, but with coordinates instead of a grid, so the numbers may be
 * larger. `farthest` limits the first point only.
 */
function fromPoints(dice: Dice, steps: [rise: number, run: number][], farthest: number): Draft {
  // The last wrong choice, built from `rise + run`, always comes out exactly 1 above the right
  // slope: -2 and 3 give 1/3 instead of -2/3.
  const [rise, run] = dice.one(steps);
  // Both coordinates may be negative, which is why the differences in the texts go through
  // `minus`.
  const [x1, y1] = [dice.between(-farthest, farthest), dice.between(-farthest, farthest)];
  // Derived from the first point, so it may lie beyond `farthest`. From (4, -1) with a rise of -2
  // and a run of 3 it is (7, -3). The hint then shows -3 - (-1) over 7 - 4, and the result is
  // -2/3.
  const [x2, y2] = [x1 + run, y1 + rise];
  return {
    type: "multiple-choice",
    stem: `A line passes through $(${x1}, ${y1})$ and $(${x2}, ${y2})$. What is its slope?`,
    right: [
      slope(rise, run),
      `Right: $\\frac{${minus(y2, y1)}}{${minus(x2, x1)}} = ${slopeTex(rise, run)}$.`,
    ],
    wrong: [
      [slope(run, rise), `That is run over rise. The difference of the <i>y</i> values goes on top.`],
      [
        slope(-rise, run),
        `Take both differences in the same order: second point minus first, above and below.`,
      ],
      [slope(rise + run, run), `Subtract the coordinates; a sum tells how far from zero, not how steep.`],
    ],
    hints: [
      `How much does $y$ change from the first point to the second? And $x$?`,
      `$\\frac{${minus(y2, y1)}}{${minus(x2, x1)}}$`,
    ],
    solution: `$\\frac{y_2 - y_1}{x_2 - x_1} = \\frac{${minus(y2, y1)}}{${minus(x2, x1)}} = ${slopeTex(rise, run)}$.`,
  };
}

/**
 * Splits the way to the slope into three blanks: run, rise, quotient. The comments have the same
 * order as the blanks in the stem and must be moved along with them.
 */
function riseAndRun(dice: Dice, farthest: number): Draft {
  // The slope is drawn instead of the rise, so the division always comes out whole.
  const [run, times] = [dice.between(2, farthest), dice.between(2, 4)];
  // Starting at 0 or above and only going right and up avoids negative coordinates. The
  // differences in the solution can therefore be written without brackets.
  const [x1, y1] = [dice.between(0, 5), dice.between(0, 5)];
  // A run of 3 and a slope of 2 give a rise of 6: from (1, 4) the line goes to (4, 10), and the
  // blanks hold 3, 6 and 2.
  const rise = run * times;
  return {
    type: "fill-in-the-blanks",
    stem: `From $(${x1}, ${y1})$ to $(${x1 + run}, ${y1 + rise})$ a line runs [[${run}]] to the right and rises [[${rise}]]<br>So its slope is [[${times}]]`,
    comments: [
      { right: "That is the run.", wrong: `How far is it from ${x1} to ${x1 + run}?` },
      { right: "That is the rise.", wrong: `How far is it from ${y1} up to ${y1 + rise}?` },
      { right: `${times} up for each step to the right.`, wrong: "Divide the rise by the run." },
    ],
    hints: ["The first number of a point says how far right it lies, the second how far up."],
    solution: `Run: ${x1 + run} − ${x1} = ${run}. Rise: ${y1 + rise} − ${y1} = ${rise}. Slope: $\\frac{${rise}}{${run}} = ${times}$.`,
  };
}

/**
 * Turns the task round: the slope is known and a height is missing. `farthest` limits the run, not
 * the coordinates, and grows from 3 to 6 to 12 over the levels.
 */
function missingHeight(dice: Dice, farthest: number): Draft {
  // A run of at least 2 is needed for the second mistake below. With a run of 1, going a single
  // step would already be the right answer.
  const [times, run] = [dice.between(2, 4), dice.between(2, farthest)];
  // The height starts at 1, never at 0, so that leaving it out gives a wrong number.
  const [x, y] = [dice.between(1, 5), dice.between(1, 9)];
  // Slope 3, run 4 and a start at height 5 give 5 + 12 = 17. The foreseen mistakes are 12, the
  // rise without the start, and 8, the start plus one step.
  const height = y + times * run;
  return {
    type: "short-answer",
    stem: `A line with slope ${times} passes through $(${x}, ${y})$ and $(${x + run}, k)$. What is $k$?`,
    accepts: [String(height)],
    right: `Yes: ${run} steps to the right, each ${times} up, starting from ${y}.`,
    wrong: `How many steps to the right is it from ${x} to ${x + run}? Each lifts the line by ${times}.`,
    mistakes: [
      [String(times * run), `So far the line rises. Where did it start?`],
      [String(y + times), `That is one step to the right. There are ${run}.`],
    ],
    hints: [`The line goes ${run} to the right. How much does it rise on the way?`],
    solution: `Rise: $${times} \\cdot ${run} = ${times * run}$. So $k = ${y} + ${times * run} = ${height}$.`,
  };
}

/**
 * Treats a percentage as a slope: the rise on 100 m is scaled up to a longer way.
 */
function walkUphill(dice: Dice): Draft {
  // Whole hundreds keep the answer whole, so no decimals have to be accepted. 6 % on 300 m give 6
  // · 300 / 100 = 18. The foreseen mistake is 1800, where the division by 100 was forgotten.
  const [percent, distance] = [dice.between(4, 12), dice.between(2, 9) * 100];
  return {
    type: "short-answer",
    stem: `A road sign says ${percent} %: the road rises ${percent} m on 100 m. How many metres does it rise on ${distance} m?`,
    accepts: [String((percent * distance) / 100)],
    right: "Right, and well earned is the view.",
    wrong: `How many times do 100 m fit into ${distance} m? Each time the road rises ${percent} m.`,
    mistakes: [
      [
        String(percent * distance),
        `Careful, that would be a rocket. The ${percent} m belong to 100 m, not to one.`,
      ],
    ],
    hints: [`${distance} m are ${distance / 100} times 100 m.`],
    solution: `$\\frac{${percent}}{100} \\cdot ${distance} = ${(percent * distance) / 100}$.`,
  };
}

/**
 * Pairs of rise and run whose slopes are all whole numbers from 1 to 3. In [2, 2] and [4, 2] the
 * run has to be divided out first, which gives 1 and 2. The table serves pictures as well as
 * points, so new pairs should keep a positive run.
 */
const gentle: [number, number][] = [
  [1, 1],
  [2, 1],
  [3, 1],
  [2, 2],
  [4, 2],
];
/**
 * Four of the pairs fall, but [1, 2] and [2, 3] rise, so the sign can't be guessed from the level
 * and has to be read each time. Some slopes are fractions, such as -1/2 and 2/3.
 */
const falling: [number, number][] = [
  [-1, 1],
  [-2, 1],
  [-1, 2],
  [1, 2],
  [2, 3],
  [-3, 2],
];
/**
 * Used only by `fromPoints`. Rising and falling steps are mixed, and every slope is a fraction.
 * [6, 4] is the one pair that still has to be simplified, to 3/2.
 */
const any: [number, number][] = [
  [3, 4],
  [-2, 3],
  [5, 2],
  [-4, 3],
  [-5, 4],
  [6, 4],
];

/**
 * Functions draw new numbers with each call; plain objects are fixed questions. Some `fromPicture`
 * entries bring their steps along as a short list of their own, which lets a level favour certain
 * slopes, such as whole ones in easy, without another named table.
 */
export const slopeOfALine: Questions = {
  easy: [
    (dice) => fromPicture(dice, gentle),
    (dice) =>
      fromPicture(dice, [
        [1, 1],
        [2, 1],
        [3, 1],
      ]),
    (dice) => fromPoints(dice, gentle, 3),
    (dice) => riseAndRun(dice, 3),
    (dice) => missingHeight(dice, 3),
    {
      type: "true-false",
      stem: "A flat road has the slope 0.",
      isTrue: true,
      right: "Yes. However far you go, you rise by nothing, and nothing divided by any run is 0.",
      wrong: "How far up do you get on a flat road? Divide that by the distance.",
      hints: ["Slope is rise over run. What is the rise?"],
      solution: "The rise is 0, so the slope is $\\frac{0}{\\text{run}} = 0$.",
    },
    {
      type: "multiple-choice",
      stem: "What does the slope of a line tell?",
      right: [
        "How steep it is, and whether it goes up or down",
        "Yes. Its size is the steepness, its sign the direction.",
      ],
      wrong: [
        ["How long it is", "A line has no end. Its steepness is the same all the way."],
        [
          "Where it crosses the <i>y</i>-axis",
          "That is the intercept. Lines of every slope can cross there.",
        ],
        ["How far it is from zero", "Parallel lines have the same slope, wherever they lie."],
      ],
      hints: ["Think of a bicycle ride: what would you like to know before you set out?"],
      solution:
        "Slope is the rise for each step to the right. The larger its size, the steeper the line; a minus means that it falls.",
    },
    {
      type: "drag-and-drop",
      stem: "Which way does a line with this slope go, seen from left to right?",
      groups: [
        {
          name: "Up",
          items: ["$3$", "$\\frac{1}{2}$"],
          right: "Positive slopes rise.",
          wrong: "Lines rise when their slope is above zero, even a fraction of one.",
        },
        {
          name: "Down",
          items: ["$-2$", "$-\\frac{3}{4}$"],
          right: "Negative slopes fall.",
          wrong: "Look for the minus signs.",
        },
        {
          name: "Level",
          items: ["$0$"],
          right: "No rise at all.",
          wrong: "Which slope adds nothing to the height?",
        },
      ],
      hints: ["Take one step to the right and add the slope to your height."],
      solution: "Above zero the line rises, below zero it falls, and with 0 it stays level.",
    },
    {
      type: "highlight-the-words",
      stem: "Which two words name the parts of the fraction? Slope is [[rise]] over [[run]]",
      comments: [
        { found: "How far up.", missed: "One word tells how far up the line goes." },
        { found: "How far to the right.", missed: "One word tells how far to the right the line goes." },
      ],
      hints: ["One is measured upwards, one to the right."],
      solution: "The <i>rise</i> stands on top, the <i>run</i> at the bottom.",
    },
    (dice) => {
      // The ground is `width * height` long, so the height cancels out and the slope is always 1
      // over `width`. With a width of 4 and a height of 2 the ramp rises 2 m on 8 m.
      const [width, height] = [dice.between(3, 6), dice.between(1, 2)];
      // The solution shows the simplified fraction only for a height above 1: 2 over 8 is followed
      // by 1/4, whereas 1 over 4 is already as simple as it gets and would only be repeated.
      return {
        type: "multiple-choice",
        stem: `A ramp rises ${height} m on ${width * height} m of ground. What is its slope?`,
        right: [slope(1, width), `Yes: 1 m up for every ${width} m forward.`],
        wrong: [
          [slope(width, 1), `That ramp would rise ${width} m on each metre. Bring a rope!`],
          [slope(height, width * height + height), `The run is the ground below, without the height.`],
          [slope(1, width * height + 1), `Divide the rise by the run, and make the fraction simpler.`],
        ],
        hints: ["Rise over run."],
        solution: `$\\frac{${height}}{${width * height}}${height > 1 ? ` = ${slopeTex(1, width)}` : ""}$.`,
      };
    },
  ],
  medium: [
    (dice) => fromPicture(dice, falling),
    (dice) =>
      fromPicture(dice, [
        [-1, 1],
        [-2, 1],
        [-3, 1],
      ]),
    (dice) => fromPoints(dice, falling, 4),
    (dice) => fromPoints(dice, gentle, 8),
    (dice) => riseAndRun(dice, 6),
    (dice) => missingHeight(dice, 6),
    (dice) => walkUphill(dice),
    {
      type: "select-all-that-apply",
      stem: "Which lines are steeper than a line of slope 2? Choose all.",
      right: [
        ["Slope $3$", "3 up for each step: steeper."],
        ["Slope $-4$", "It falls, and more steeply than the other rises."],
        ["Slope $\\frac{5}{2}$", "That is two and a half."],
      ],
      wrong: [
        ["Slope $\\frac{1}{2}$", "Half a step up: gentler."],
        ["Slope $-1$", "It falls, but gently."],
      ],
      hints: ["Steepness doesn't care about the direction. Leave the minus out when you compare."],
      solution: "Compare the sizes: 3, 4 and $2\\frac{1}{2}$ are more than 2.",
    },
    {
      type: "true-false",
      stem: "It matters which of two points you call the first when you work out a slope.",
      isTrue: false,
      right: "Right. Both differences change their sign, and their quotient stays.",
      wrong: "Try it with (0, 0) and (1, 2), then the other way round.",
      hints: ["If you swap the points, what happens to the top of the fraction? And to the bottom?"],
      solution:
        "$\\frac{2 - 0}{1 - 0} = 2$ and $\\frac{0 - 2}{0 - 1} = 2$. Only keep the same order above and below.",
    },
    (dice) => {
      // The start is at least 10 and the weekly sum at most 9, so the starting amount is never the
      // right answer. With 5 a week and 20 at the start the stem says 40 after 4 weeks, and (40 -
      // 20) / 4 leads back to 5.
      const [perWeek, start] = [dice.between(3, 9), dice.between(10, 30)];
      return {
        type: "multiple-choice",
        stem: `Ida has ${start} dollars and saves the same each week. After 4 weeks she has ${start + 4 * perWeek}. A line shows her money over the weeks. What is its slope?`,
        right: [`${perWeek} dollars a week`, "Yes. The slope is what is added in each week."],
        wrong: [
          [`${start} dollars a week`, "So much she had at the start: there the line begins."],
          [`${4 * perWeek} dollars a week`, "That is what she saved in all 4 weeks."],
          [`${start + perWeek} dollars a week`, "That is what she has after the first week."],
        ],
        hints: ["How much more is it after 4 weeks? And in one week?"],
        solution: `$\\frac{${start + 4 * perWeek} - ${start}}{4} = ${perWeek}$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "Two lines are parallel. What do you know about their slopes?",
      right: ["They are the same", "Yes. Equally steep lines never meet."],
      wrong: [
        ["They differ only in their sign", "Then one rises as the other falls, and they meet."],
        ["Both are 0", "Level lines are parallel, but others are as well."],
        ["Nothing", "Draw two parallel lines, and take one step to the right on each."],
      ],
      hints: ["How would railway lines look if one were steeper?"],
      solution: "Parallel lines rise alike, so their slopes are equal.",
    },
  ],
  hard: [
    (dice) =>
      fromPicture(dice, [
        [3, 4],
        [-2, 3],
        [-3, 4],
        [4, 3],
      ]),
    (dice) => fromPoints(dice, any, 6),
    (dice) => fromPoints(dice, any, 12),
    (dice) => missingHeight(dice, 12),
    {
      type: "multiple-choice",
      stem: "What is the slope of the line through $(3, 1)$ and $(3, 7)$?",
      right: ["It has none", "Right. The run is 0, and nothing can be divided by 0."],
      wrong: [
        ["$0$", "That is a level line. This one goes straight up."],
        ["$6$", "That is the rise. How far to the right does it go?"],
        ["$3$", "3 is where it stands, not how steep it is."],
      ],
      hints: ["Sketch the two points. How far to the right is it from one to the other?"],
      solution: "Rise 6, run 0: $\\frac{6}{0}$ is not a number. An upright line has no slope.",
    },
    (dice) => {
      // Here a is the rise and b the run. The two differ in each pair, which keeps the choices
      // apart: for a slope of 1 the swapped fraction would be the same as the given one. The
      // assertion keeps the rows typed as pairs and not as arrays of any length.
      const [a, b] = dice.one([
        [2, 3],
        [3, 4],
        [1, 2],
        [3, 5],
      ] as [number, number][]);
      // A quarter turn swaps rise and run and reverses one of them, so 2/3 becomes -3/2, and the
      // product of both slopes is -1. The wrong choices leave out one half of that: 3/2 is only
      // swapped, -2/3 only has its sign changed, and 2/3 is the line's own slope.
      return {
        type: "multiple-choice",
        stem: `A line has the slope ${slope(a, b)}. Which slope has a line at a right angle to it?`,
        right: [
          slope(-b, a),
          "Yes. Turned by a right angle, rise and run change places, and one of them its direction.",
        ],
        wrong: [
          [slope(b, a), "Rise and run have changed places, but both lines still go up. One has to fall."],
          [slope(-a, b), "That is its mirror image. Only for slope 1 is it at a right angle."],
          [slope(a, b), "That one is parallel."],
        ],
        hints: [`Draw a step of ${b} to the right and ${a} up. Now turn your paper by a quarter.`],
        solution: `A quarter turn makes of ${b} right, ${a} up: ${a} left, ${b} up. The slope is $${slopeTex(-b, a)}$.`,
      };
    },
    {
      type: "select-all-that-apply",
      stem: "Which points lie on the line through $(0, 1)$ with slope $\\frac{2}{3}$?",
      right: [
        ["$(3, 3)$", "3 to the right, 2 up."],
        ["$(6, 5)$", "6 to the right, 4 up."],
        ["$(-3, -1)$", "The same step backwards: 3 to the left, 2 down."],
      ],
      wrong: [
        ["$(2, 4)$", "That is 2 to the right and 3 up: rise and run are swapped."],
        ["$(3, 2)$", "From (0, 1), this rises only 1 on 3."],
      ],
      hints: ["From (0, 1), each 3 to the right take you 2 up."],
      solution: "Start at (0, 1) and go 3 right, 2 up: (3, 3), (6, 5). Backwards: (−3, −1).",
    },
    {
      type: "discussion",
      stem: "A stair has 17 cm high steps, each 28 cm deep. Would you rather climb steps of 20 cm height and 25 cm depth?",
      opinions: [
        [
          "Yes, that saves steps",
          "True: the slope is $\\frac{20}{25} = 0.8$ instead of $\\frac{17}{28} \\approx 0.6$, so you get up in fewer steps. Each costs more strength, though.",
        ],
        [
          "No, too steep for me",
          "Many agree: builders like a slope around 0.6. Steeper stairs tire, and going down feels unsafe.",
        ],
      ],
      hints: ["Work out both slopes first."],
      solution:
        "The slopes are about 0.6 and 0.8. A number tells how steep; what is comfortable, people decide.",
    },
    (dice) => {
      // The slope is drawn first, so the first blank is whole without any condition on the points.
      const [up, first] = [dice.between(2, 5), dice.between(1, 4)];
      // The x values are fixed at 1, 3 and 7, so the second point lies 2 steps after the first.
      // With a slope of 3 and a first height of 2 it is at 2 + 6 = 8.
      const [y1, y2] = [first, first + 2 * up];
      // From x = 1 to x = 7 are 6 steps, so k is `first + 6 * up`: 2 + 18 = 20 in that example.
      // The solution gets there from the second point instead, 8 + 4 · 3. If one of the fixed x
      // values changes, the factors 2, 4 and 6 have to change with it.
      return {
        type: "fill-in-the-blanks",
        stem: `$(1, ${y1})$, $(3, ${y2})$ and $(7, k)$ lie on one line. Its slope is [[${up}]], so $k$ is [[${first + 6 * up}]]`,
        comments: [
          { right: "The same everywhere on the line.", wrong: "Use the two points that you know in full." },
          { right: "Well done.", wrong: `From $x = 3$ to $x = 7$ are 4 steps, each ${up} up.` },
        ],
        hints: ["A line is equally steep between any two of its points."],
        solution: `$\\frac{${y2} - ${y1}}{3 - 1} = ${up}$. Then $k = ${y2} + 4 \\cdot ${up} = ${first + 6 * up}$.`,
      };
    },
  ],
};

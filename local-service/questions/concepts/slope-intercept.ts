/*
 * Supplies the practice questions on lines written as y = mx + b, in three levels. The drawn
 * questions choose the slope and the intercept first and derive points, heights and wrong choices
 * from them, so the answer is known before the text is built. Equations made from drawn numbers go
 * through one formatter, which takes care of signs and of factors of 1. Three builders are shared
 * by the easy and medium levels, which pass them different slopes or a different limit for x; the
 * hard level has functions of its own.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";
import { lineOnGrid } from "../figures.ts";

/** "y = 2x - 3". */
function equation(slope: number, start: number): string {
  // A factor of 1 or -1 is not written out, so the slopes 1 and -1 give `x` and `-x`. A slope of 0
  // has no case of its own and would read `0x`; the callers here pass slopes other than 0.
  const first = slope === 1 ? "x" : slope === -1 ? "-x" : `${slope}x`;
  // The sign is written as an operator with spaces and the number after it without one: -3 becomes
  // ` - 3`, not ` + -3`. An intercept of 0 adds nothing at all, so a slope of 4 with 0 gives `y =
  // 4x`.
  return `y = ${first}${start > 0 ? ` + ${start}` : start < 0 ? ` - ${-start}` : ""}`;
}

/**
 * For equations that stand on their own in a sentence or a choice. Where the dollar signs are
 * already in the surrounding text, `equation` is called directly, as in the question about two
 * lines that meet.
 */
const shown = (slope: number, start: number) => `$${equation(slope, start)}$`;

/**
 * Has both numbers read off the equation. The blanks hold the slope first and the intercept
 * second, and the two comments follow that order.
 */
function readEquation(dice: Dice, slopes: number[]): Draft {
  // The list of intercepts leaves out 0, so the equation always shows a number after the x and the
  // second blank has something to be read from. Negative values keep their sign in the blank: for
  // `y = 2x - 7` the answer is -7, which is why the reply warns about the sign.
  const [slope, start] = [dice.one(slopes), dice.one([-7, -6, -4, -3, 2, 5, 6, 8])];
  return {
    type: "fill-in-the-blanks",
    stem: `The line ${shown(slope, start)} has the slope [[${slope}]] and crosses the <i>y</i>-axis at [[${start}]]`,
    comments: [
      {
        right: "The factor of $x$.",
        wrong: "Which number does each step to the right add? It stands before the $x$.",
      },
      { right: "Where $x$ is 0.", wrong: "Put in $x = 0$. What is left? Mind the sign." },
    ],
    hints: ["Compare it with $y = mx + b$."],
    solution: `In $y = mx + b$, $m$ is the slope and $b$ the intercept: here ${slope} and ${start}.`,
  };
}

/**
 * Draws the line through its crossing with the upright axis and the point one step to the right.
 * Both numbers can thus be read from the picture: the first point gives the intercept, the climb
 * to the second the slope.
 */
function fromPicture(dice: Dice, slopes: number[]): Draft {
  // The intercepts are never 0 and at most 2 in size, while the slopes passed in are 3 or 4 in
  // size. That keeps the four choices apart. For slope 3 and intercept -1 they are 3x - 1, 3x + 1,
  // -3x - 1 and, with the numbers swapped, -x + 3. An intercept of 0 would make the first two the
  // same, and one equal to the slope would make the swapped equation right.
  const [slope, start] = [dice.one(slopes), dice.one([-2, -1, 1, 2])];
  return {
    type: "multiple-choice",
    stem: `Which equation belongs to this line?${lineOnGrid([
      [0, start],
      [1, start + slope],
    ])}`,
    right: [shown(slope, start), `Yes: it crosses the <i>y</i>-axis at ${start}, and its slope is ${slope}.`],
    wrong: [
      [shown(slope, -start), `Look where the line crosses the upright axis: above or below zero?`],
      [shown(-slope, start), `It starts at the right place. But does it go up or down?`],
      [shown(start, slope), `Both numbers are there, in each other's places. The slope belongs to the $x$.`],
    ],
    hints: [
      "Where does it cross the <i>y</i>-axis? That is the number without $x$.",
      "From there one step to the right: how far up or down?",
    ],
    solution: `The intercept is ${start}. One step to the right changes the height by ${slope}. So ${shown(slope, start)}.`,
  };
}

/**
 * Puts a number into the equation. `farthest` is the upper limit for x and the only thing that
 * differs between the levels: 5 in easy, 12 in medium.
 */
function heightAt(dice: Dice, farthest: number): Draft {
  // Slope 3, intercept 4 and x = 5 give 3 · 5 + 4 = 19. The foreseen mistakes are 27, from adding
  // first, and 15, from leaving out the 4. A slope of at least 2 and an intercept of at least 1
  // keep both apart from the answer. The replies speak of adding, so the intercept has to stay
  // positive.
  const [slope, start, x] = [dice.between(2, 6), dice.between(1, 9), dice.between(2, farthest)];
  return {
    type: "short-answer",
    stem: `What is $y$ on the line ${shown(slope, start)} when $x = ${x}$?`,
    accepts: [String(slope * x + start)],
    right: "Exactly.",
    wrong: `Put ${x} in the place of $x$: multiply by ${slope} first, then add ${start}.`,
    mistakes: [
      [String(slope * (x + start)), `You added first. Multiplication comes before addition.`],
      [String(slope * x), `Nearly: there is still ${start} to add.`],
    ],
    hints: [`$y = ${slope} \\cdot ${x} + ${start}$`],
    solution: `$${slope} \\cdot ${x} + ${start} = ${slope * x + start}$.`,
  };
}

/**
 * The slopes handed to the shared builders are positive in easy, while medium brings in negative
 * ones.
 */
export const slopeInterceptForm: Questions = {
  easy: [
    (dice) => readEquation(dice, [2, 3, 4, 5]),
    (dice) => fromPicture(dice, [3, 4]),
    (dice) => heightAt(dice, 5),
    {
      type: "true-false",
      stem: "The line $y = 4x$ passes through the point $(0, 0)$.",
      isTrue: true,
      right: "Yes: nothing is added, so at $x = 0$ the line is at 0.",
      wrong: "Put 0 in the place of $x$. What is $y$?",
      hints: ["Where is the line when $x$ is 0?"],
      solution: "$4 \\cdot 0 = 0$. Without a number to add, a line goes through the origin.",
    },
  ],
  medium: [
    (dice) => readEquation(dice, [-2, -3, -4, 6]),
    (dice) => fromPicture(dice, [-3, -4]),
    (dice) => heightAt(dice, 12),
    (dice) => {
      // The two ranges don't overlap, so the equation with both prices swapped is always a
      // different one. A fee of 6 and 12 for each hour give y = 12x + 6 as the right choice,
      // against 6x + 12, 18x and 12x - 6. The third passes 0 as the intercept, which leaves the
      // added number out.
      const [fee, perHour] = [dice.between(5, 9), dice.between(11, 15)];
      return {
        type: "multiple-choice",
        stem: `A boat costs ${fee} dollars to take out and ${perHour} dollars for each hour. Which line gives the price $y$ for $x$ hours?`,
        right: [
          shown(perHour, fee),
          "Yes. What is paid once is the intercept, what is paid by the hour the slope.",
        ],
        wrong: [
          [shown(fee, perHour), `Here each hour costs ${fee} dollars. Which price belongs to the hours?`],
          [shown(perHour + fee, 0), `Then the ${fee} dollars would be paid anew every hour.`],
          [shown(perHour, -fee), `The ${fee} dollars are paid, not given back.`],
        ],
        hints: ["What do you pay for 0 hours? That is where the line begins."],
        solution: `At $x = 0$ it is ${fee}; each hour adds ${perHour}: ${shown(perHour, fee)}.`,
      };
    },
    {
      type: "drag-and-drop",
      stem: "Where does each line cross the <i>y</i>-axis?",
      groups: [
        {
          name: "Above zero",
          items: ["$y = -2x + 3$", "$y = x + 1$"],
          right: "The added number is positive.",
          wrong: "Only the number without $x$ counts here.",
        },
        {
          name: "Below zero",
          items: ["$y = 5x - 4$", "$y = -x - 2$"],
          right: "Something is taken away from 0.",
          wrong: "Put in $x = 0$ and see what is left.",
        },
      ],
      hints: ["On the <i>y</i>-axis, $x$ is 0."],
      solution: "Put in $x = 0$: 3 and 1 lie above, −4 and −2 below zero.",
    },
  ],
  hard: [
    (dice) => {
      // The point is computed from the line, so the intercept to be found is always whole. Slope
      // 3, intercept 2 and x = 4 give the point (4, 14). The wrong choices are 3x + 14, which
      // takes the height for the intercept, 3x - 2, which reaches only 10 at x = 4, and 5x + 2,
      // which has the wrong slope.
      const [slope, start, x] = [dice.between(2, 5), dice.between(1, 6), dice.between(2, 4)];
      return {
        type: "multiple-choice",
        stem: `Which line has the slope ${slope} and passes through $(${x}, ${slope * x + start})$?`,
        right: [shown(slope, start), `Yes: $${slope} \\cdot ${x} + ${start} = ${slope * x + start}$.`],
        wrong: [
          [shown(slope, slope * x + start), `That height belongs to $x = ${x}$, not to $x = 0$.`],
          [shown(slope, -start), `Try the point: the line is too low.`],
          [shown(start + slope, start), `Its slope is ${start + slope}.`],
        ],
        hints: [`$y = ${slope}x + b$ must be ${slope * x + start} at $x = ${x}$. What is $b$?`],
        solution: `$${slope * x + start} = ${slope} \\cdot ${x} + b$, so $b = ${start}$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "What is the slope of the line $2y = 6x + 8$?",
      right: ["$3$", "Right: first make it $y = 3x + 4$."],
      wrong: [
        ["$6$", "That would be right if $y$ stood alone. There are two of them."],
        ["$4$", "That is where the line crosses the <i>y</i>-axis."],
        ["$8$", "8 has nothing to do with $x$."],
      ],
      hints: ["The form is $y = mx + b$. How do you get $y$ alone?"],
      solution: "Divide by 2: $y = 3x + 4$. The slope is 3.",
    },
    (dice) => {
      // The first range lies wholly above the second, so the lines are never parallel and the
      // first is always the steeper one.
      const [one, other] = [dice.between(4, 6), dice.between(1, 3)];
      // The answer is drawn first and the second line then made to fit it, so x comes out whole.
      const meet = dice.between(2, 5);
      // At `meet` the steeper line has gained this much, so the other needs it as a head start.
      // Slopes 5 and 2 with x = 4 give (5 - 2) · 4 = 12: the lines y = 5x and y = 2x + 12 both
      // reach 20 there.
      const start = (one - other) * meet;
      // The replies build their own equations and have to drop a factor of 1 themselves. This
      // concerns the second slope and also the difference, which is 1 for the slopes 4 and 3. The
      // foreseen mistake is the height, `one * meet`, at least four times the answer.
      return {
        type: "short-answer",
        stem: `At which $x$ do the lines $${equation(one, 0)}$ and $${equation(other, start)}$ meet?`,
        accepts: [String(meet)],
        right: `Yes. There both are at ${one * meet}.`,
        wrong: `Where they meet, both give the same $y$: solve $${one}x = ${other === 1 ? "" : other}x + ${start}$.`,
        mistakes: [[String(one * meet), "That is the height at which they meet. How far right is it?"]],
        hints: ["Where they meet, both right sides are equal."],
        solution: `$${one}x = ${other === 1 ? "" : other}x + ${start}$ gives $${one - other === 1 ? "" : one - other}x = ${start}$, so $x = ${meet}$.`,
      };
    },
  ],
};

/*
 * Holds question sets for several topics from algebra, functions, geometry and probability, each
 * with the levels easy, medium and hard. An entry is either a fixed draft or a function that draws
 * numbers from dice and returns a draft. Where an equation is to be solved, the solution is drawn
 * first and the equation computed from it, so it comes out whole. Wrong options and mistakes apply
 * one particular slip to the same numbers, and their feedback answers that slip. The entries don't
 * depend on one another, so one can be changed alone as long as its own texts still agree.
 */
import type { Questions } from "../draft.ts";
import { lineOnGrid } from "../figures.ts";

/**
 * In the templates a single $ opens or closes a formula, while ${ starts an inserted value: with a
 * = 3, the text $${a}x becomes $3x. Losing one of the two dollar signs breaks the formula or
 * prints the code instead of the number.
 */
export const twoStepEquations: Questions = {
  easy: [
    (dice) => {
      // Drawing x first makes the right side a · x + b. With 3, 4 and 5 the equation is 3x + 4 =
      // 19, and undoing it gives 15 and then 5.
      const [a, b, x] = [dice.between(2, 4), dice.between(2, 9), dice.between(2, 9)];
      // The double brackets hold the expected answers, and the comments follow them in the same
      // order: first the subtraction, then the division.
      return {
        type: "fill-in-the-blanks",
        stem: `$${a}x + ${b} = ${a * x + b}$<br>First, $${a}x = $ [[${a * x}]] and then, $x = $ [[${x}]]`,
        comments: [
          { right: "One step done.", wrong: `Take away ${b} on both sides.` },
          { right: "And the second.", wrong: `Divide by ${a}.` },
        ],
        hints: ["Undo the plus first, then the times."],
        solution: `$${a}x = ${a * x}$, so $x = ${x}$.`,
      };
    },
    {
      type: "true-false",
      stem: "To solve $3x + 4 = 10$, you can subtract 4 first and divide by 3 afterwards.",
      isTrue: true,
      right: "Yes: $3x = 6$, so $x = 2$.",
      wrong: "Like shoes and socks: what was put on last comes off first.",
      hints: ["What was done to $x$ last?"],
      solution: "$x$ was multiplied by 3, then 4 was added. Undo it backwards.",
    },
  ],
  medium: [
    (dice) => {
      // The right side a · x − b may fall below zero, down to 3 · 3 − 15 = −6. The way to solve it
      // stays the same, since adding b leads back to the positive a · x.
      const [a, b, x] = [dice.between(3, 8), dice.between(4, 15), dice.between(3, 9)];
      // The mistake a · x is the answer of someone who stops after adding b: in 5x − 7 = 13 that
      // is 20 instead of 4. It can't equal x, because a is at least 3.
      return {
        type: "short-answer",
        stem: `$${a}x - ${b} = ${a * x - b}$. What is $x$?`,
        accepts: [String(x)],
        right: "Right.",
        wrong: `Add ${b} on both sides first.`,
        mistakes: [[String(a * x), `That is $${a}x$. One step is left.`]],
        hints: [`$${a}x = ${a * x}$`],
        solution: `$${a}x = ${a * x}$, so $x = ${x}$.`,
      };
    },
    (dice) => {
      // Here the result q is drawn instead of x, and x = a · (q + b) follows from it. That keeps x
      // a multiple of a, so the fraction in the stem is a whole number.
      const [a, b, q] = [dice.between(2, 6), dice.between(2, 9), dice.between(2, 9)];
      // With a = 3, b = 4 and q = 5 the right answer is 27. Multiplying before adding gives 19,
      // stopping after the addition gives 9, and forgetting b gives 15. The right answer is larger
      // than each of these, because a and b are at least 2. The inner braces of {${a}} belong to
      // the inserted value, the outer ones to the fraction.
      return {
        type: "multiple-choice",
        stem: `Solve $\\frac{x}{${a}} - ${b} = ${q}$.`,
        right: [`$x = ${a * (q + b)}$`, "Yes: add first, then multiply."],
        wrong: [
          [`$x = ${a * q + b}$`, `The ${b} was taken away last, so it is undone first.`],
          [`$x = ${q + b}$`, `That is $\\frac{x}{${a}}$.`],
          [`$x = ${a * q}$`, `What about the ${b}?`],
        ],
        hints: [`$\\frac{x}{${a}} = ${q + b}$`],
        solution: `$\\frac{x}{${a}} = ${q + b}$, so $x = ${a * (q + b)}$.`,
      };
    },
  ],
  hard: [
    (dice) => {
      // The ranges keep a · x at 18 or less and b at 20 or more, so the right side stays positive
      // and the only minus is the one before a · x. With 4, 25 and 3 the equation is 25 − 4x = 13.
      const [a, b, x] = [dice.between(2, 6), dice.between(20, 30), dice.between(2, 3)];
      // The mistake −x catches a sign lost on the way: in the example, −3 would give 25 + 12 = 37
      // instead of 13.
      return {
        type: "short-answer",
        stem: `$${b} - ${a}x = ${b - a * x}$. What is $x$?`,
        accepts: [String(x)],
        right: "Well done, that minus is tricky.",
        wrong: `How much was taken away from ${b}?`,
        mistakes: [[String(-x), `Then something would be added to ${b}.`]],
        hints: [`$${a}x = ${a * x}$`],
        solution: `${a * x} was taken away: $${a}x = ${a * x}$, so $x = ${x}$.`,
      };
    },
  ],
};

/**
 * The generated questions divide by a positive number, so their sign keeps its direction. Turning
 * the sign around comes up only in the fixed drafts, whose options are written for that case. A
 * negative factor in a generated one would make its right option wrong.
 */
export const linearInequalities: Questions = {
  easy: [
    {
      type: "select-all-that-apply",
      stem: "Which numbers solve $x + 2 > 5$?",
      right: [
        ["4", "$4 + 2 = 6$."],
        ["10", "$10 + 2 = 12$."],
      ],
      wrong: [
        ["3", "$3 + 2 = 5$, and 5 is not more than 5."],
        ["0", "$0 + 2 = 2$."],
      ],
      hints: ["Put each one in."],
      solution: "All numbers above 3: here 4 and 10.",
    },
    (dice) => {
      // The right side is a multiple of a, so the bound b is whole. Starting b at 3 matters for
      // the last wrong option, a · b − a: with a = 2 and b = 2 it would be 2 as well, the same as
      // the right answer.
      const [a, b] = [dice.between(2, 6), dice.between(3, 9)];
      // The feedback suggests b + 1 because it refutes x > b for all draws: a · (b + 1) exceeds a
      // · b by a. For 4x < 20 it tries 6, and 24 is not less than 20.
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x < ${a * b}$.`,
        right: [`$x < ${b}$`, "Yes, as with an equation."],
        wrong: [
          [`$x > ${b}$`, `Try ${b + 1}: is $${a} \\cdot ${b + 1}$ less than ${a * b}?`],
          [`$x = ${b}$`, "There are many solutions, not just one."],
          [`$x < ${a * b - a}$`, `Divide by ${a} instead of subtracting it.`],
        ],
        hints: [`Divide both sides by ${a}.`],
        solution: `$x < ${b}$: every number below ${b}.`,
      };
    },
  ],
  medium: [
    {
      type: "true-false",
      stem: "If $-x < 3$, then $x < -3$.",
      isTrue: false,
      right: "Right: multiplying by −1 turns the sign around. $x > -3$.",
      wrong: "Try $x = 0$: does it solve the first one? And the second?",
      hints: ["Try a number."],
      solution: "Multiplying by a negative number mirrors the number line: $x > -3$.",
    },
    (dice) => {
      // The entrance fee can be any drawn number, as it is taken off before anything is divided.
      const fee = dice.between(3, 6);
      // Built from a whole number of rides, so the money is used up exactly, as the praise for a
      // right answer says. With a fee of 5 and 6 rides it is 29 dollars.
      const money = fee + 4 * dice.between(4, 8);
      // The number of rides was not kept, so it is worked out again: (29 − 5) : 4 = 6. The price
      // of 4 is written out in the stem, the hint, the solution and the calculations, and has to
      // be changed in all of them together.
      return {
        type: "short-answer",
        stem: `A fair costs ${fee} dollars to get in, and each ride 4 dollars. You have ${money} dollars. How many rides can you take at most?`,
        accepts: [String((money - fee) / 4)],
        right: "Right, and nothing is left for candy floss.",
        wrong: `How much is left for rides, after the ${fee} dollars?`,
        hints: [`$${fee} + 4x \\le ${money}$`],
        solution: `$4x \\le ${money - fee}$, so $x \\le ${(money - fee) / 4}$.`,
      };
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "Solve $5 - 2x \\ge 11$.",
      right: ["$x \\le -3$", "Excellent: dividing by −2 turned the sign around."],
      wrong: [
        ["$x \\ge -3$", "Try $x = 0$: is $5 \\ge 11$?"],
        ["$x \\le 3$", "Try $x = 3$: $5 - 6 = -1$."],
        ["$x \\ge 8$", "Watch the minus before the $2x$."],
      ],
      hints: ["$-2x \\ge 6$. What happens when you divide by a negative number?"],
      solution: "$-2x \\ge 6$, so $x \\le -3$.",
    },
  ],
};

/**
 * The drawn questions use whole numbers only, and the texts write the minus signs themselves.
 * Values from dice therefore have to stay positive here, or two signs would meet, as in x − −3.
 */
export const quadraticFunctions: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "What shape has the graph of $y = x^2$?",
      right: ["A parabola", "Yes, a bowl that opens upwards. A thrown ball draws it upside down."],
      wrong: [
        ["A straight line", "Work out $y$ for $x = 0, 1, 2, 3$: do the steps stay the same?"],
        ["A circle", "It never closes."],
        ["A triangle", "It has no corners."],
      ],
      hints: ["Draw the points for $x = -2, -1, 0, 1, 2$."],
      solution: "The points $(-2, 4), (-1, 1), (0, 0), (1, 1), (2, 4)$ lie on a parabola.",
    },
    (dice) => {
      // Drawn as a positive number and shown as −x. The square is the same for both signs, so the
      // answer can be computed without the minus.
      const x = dice.between(3, 9);
      // For x = −4 the answer is 16 + 1 = 17. The mistake 1 − 16 = −15 is what comes out when the
      // minus is kept through the squaring.
      return {
        type: "short-answer",
        stem: `What is $y = x^2 + 1$ for $x = -${x}$?`,
        accepts: [String(x * x + 1)],
        right: "Right: minus times minus is plus.",
        wrong: `What is $(-${x}) \\cdot (-${x})$?`,
        mistakes: [[String(1 - x * x), "A square is never negative."]],
        hints: [`$(-${x})^2 = ${x * x}$`],
        solution: `$${x * x} + 1 = ${x * x + 1}$.`,
      };
    },
  ],
  medium: [
    (dice) => {
      // The two ranges don't overlap, so the zeros differ and the smaller one comes first.
      const [one, other] = [dice.between(1, 4), dice.between(5, 8)];
      // The first wrong option takes the signs from the brackets. Its feedback puts −one into the
      // first bracket: with zeros 3 and 6 that is −3 − 3 = −6, written as a minus before 2 · 3.
      // The next option multiplies the zeros and would name 18.
      return {
        type: "multiple-choice",
        stem: `Where is $y = (x - ${one})(x - ${other})$ zero?`,
        right: [`At $x = ${one}$ and $x = ${other}$`, "Yes: there one of the brackets is zero."],
        wrong: [
          [
            `At $x = -${one}$ and $x = -${other}$`,
            `Put in $-${one}$: the first bracket is $-${2 * one}$, not 0.`,
          ],
          [`At $x = ${one * other}$`, "A product is zero only when one of its factors is."],
          ["Nowhere", "When is a product zero?"],
        ],
        hints: ["A product is zero when one of its factors is."],
        solution: `$x - ${one} = 0$ or $x - ${other} = 0$.`,
      };
    },
    {
      type: "true-false",
      stem: "The lowest point of $y = (x - 3)^2 + 2$ is $(3, 2)$.",
      isTrue: true,
      right: "Yes: a square is 0 at best, and that is at $x = 3$.",
      wrong: "When is the square as small as it can be?",
      hints: ["A square is never below zero."],
      solution: "At $x = 3$ the square is 0, and $y = 2$.",
    },
  ],
  hard: [
    {
      type: "short-answer",
      stem: "How many solutions has $x^2 - 6x + 9 = 0$?",
      accepts: ["1"],
      right: "Right: it is $(x - 3)^2 = 0$.",
      wrong: "Can you write the left side as a square?",
      mistakes: [["2", "Most have two. Here both fall together."]],
      hints: ["$(x - 3)^2 = x^2 - 6x + 9$"],
      solution: "$(x - 3)^2 = 0$ only for $x = 3$.",
    },
  ],
};

/**
 * Nothing is drawn in this set. In the question about doubling, the 2 has no card because it
 * belongs to both domain and range, while the two groups ask for what is only in one of them. A
 * new card must fit exactly one group too.
 */
export const domainAndRange: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "What is the domain of a function?",
      right: ["All that may be put in", "Yes. What comes out is the range."],
      wrong: [
        ["All that comes out", "That is the range."],
        ["Its highest value", "That is a single number of the range."],
        ["Its name", "A function may have any name."],
      ],
      hints: ["Think of a machine: what may you put into it?"],
      solution: "Domain: what goes in. Range: what comes out.",
    },
    {
      type: "drag-and-drop",
      stem: "A function doubles the numbers 1, 2 and 3. What belongs where?",
      groups: [
        {
          name: "Only in the domain",
          items: ["1", "3"],
          right: "They go in, but never come out.",
          wrong: "Which go in, but don't come out?",
        },
        {
          name: "Only in the range",
          items: ["4", "6"],
          right: "They come out only.",
          wrong: "Double each number.",
        },
      ],
      hints: ["Out come 2, 4 and 6."],
      solution: "Domain: 1, 2, 3. Range: 2, 4, 6. The 2 is in both.",
    },
  ],
  medium: [
    {
      type: "short-answer",
      stem: "Which number is not in the domain of $f(x) = \\frac{1}{x - 4}$?",
      accepts: ["4"],
      right: "Right: nothing can be divided by 0.",
      wrong: "For which $x$ is the bottom 0?",
      mistakes: [["0", "Then it is $-\\frac{1}{4}$, which is fine."]],
      hints: ["$x - 4$ must not be 0."],
      solution: "At $x = 4$ the bottom is 0.",
    },
    {
      type: "multiple-choice",
      stem: "What is the range of $f(x) = x^2$?",
      right: ["All numbers from 0 upwards", "Yes, a square is never negative."],
      wrong: [
        ["All numbers", "Which $x$ would give −1?"],
        ["Only positive numbers", "What is $0^2$?"],
        ["Only whole numbers", "$0.5^2 = 0.25$."],
      ],
      hints: ["Can a square be negative?"],
      solution: "Every number from 0 upwards is the square of its root.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "What is the domain of $f(x) = \\sqrt{x - 2}$?",
      right: ["$x \\ge 2$", "Yes. At 2 the root is 0, which is allowed."],
      wrong: [
        ["$x > 2$", "What is $\\sqrt{0}$?"],
        ["$x \\ge 0$", "Try $x = 1$: $\\sqrt{-1}$."],
        ["$x \\le 2$", "Try $x = 0$: $\\sqrt{-2}$."],
      ],
      hints: ["What stands under the root must not be negative."],
      solution: "$x - 2 \\ge 0$, so $x \\ge 2$.",
    },
  ],
};

/**
 * Differentiation is asked in both directions of difficulty here: a bare power first, then a
 * factor and a sum, and last a root that must be rewritten as a power before the same rule
 * applies.
 */
export const powerRule: Questions = {
  easy: [
    (dice) => {
      // The exponent is inserted without braces, and in TeX notation ^ raises only the next
      // character. So n must keep to one digit: x^10 would raise the 1 and leave the 0 on the
      // line. Starting at 3 keeps the new exponent at 2 or more, so x^1 doesn't turn up.
      const n = dice.between(3, 9);
      // For n = 5 the right option is 5x^4. The wrong ones forget the factor (x^4), forget to
      // lower the exponent (5x^5), or swap the two numbers (4x^5).
      return {
        type: "multiple-choice",
        stem: `What is the derivative of $x^${n}$?`,
        right: [`$${n}x^${n - 1}$`, "Yes: the power comes down, and is 1 less above."],
        wrong: [
          [`$x^${n - 1}$`, `The ${n} comes down in front.`],
          [`$${n}x^${n}$`, "The power gets 1 less."],
          [`$${n - 1}x^${n}$`, "The other way round: the old power in front, the smaller one above."],
        ],
        hints: ["$(x^n)' = nx^{n-1}$"],
        solution: `$${n}x^${n - 1}$.`,
      };
    },
    {
      type: "true-false",
      stem: "The derivative of 5 is 0.",
      isTrue: true,
      right: "Yes: a constant doesn't change.",
      wrong: "How steep is the line $y = 5$?",
      hints: ["The derivative is the slope."],
      solution: "The graph is a level line, and its slope is 0.",
    },
  ],
  medium: [
    (dice) => {
      // The slope at x follows from the derivative 2 · a · x, so whole draws give a whole answer.
      const [a, x] = [dice.between(2, 5), dice.between(2, 6)];
      // With a = 3 and x = 4 the slope is 24, while putting x into the function itself gives the
      // height 48. The hint shows the derivative 6x and leaves the last step open.
      return {
        type: "short-answer",
        stem: `How steep is $y = ${a}x^2$ at $x = ${x}$?`,
        accepts: [String(2 * a * x)],
        right: "Right.",
        wrong: "Find the derivative first, then put in the number.",
        mistakes: [[String(a * x * x), "That is how high it is, not how steep."]],
        hints: [`$y' = ${2 * a}x$`],
        solution: `$${2 * a} \\cdot ${x} = ${2 * a * x}$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "What is the derivative of $x^3 + 4x$?",
      right: ["$3x^2 + 4$", "Yes, term by term."],
      wrong: [
        ["$3x^2 + 4x$", "The slope of $4x$ is 4."],
        ["$3x^2$", "The $4x$ has a slope too."],
        ["$7x^2$", "Each term has a derivative of its own."],
      ],
      hints: ["Take the terms one by one."],
      solution: "$(x^3)' = 3x^2$ and $(4x)' = 4$.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "What is the derivative of $\\sqrt{x}$?",
      right: ["$\\frac{1}{2\\sqrt{x}}$", "Excellent: $x^{1/2}$ follows the same rule."],
      wrong: [
        ["$\\sqrt{x - 1}$", "Write the root as a power first."],
        ["$\\frac{1}{2}\\sqrt{x}$", "The power becomes $-\\frac{1}{2}$, so the root goes to the bottom."],
        ["$2x$", "That belongs to $x^2$."],
      ],
      hints: ["$\\sqrt{x} = x^{1/2}$"],
      solution: "$\\frac{1}{2}x^{-1/2} = \\frac{1}{2\\sqrt{x}}$.",
    },
  ],
};

/**
 * In the drawn questions the base is doubled so that half of base times height is whole. In the
 * last fixed draft the points given to lineOnGrid are where the line meets the axes, so they are
 * the height 4 and the base 3. Moving a point also changes the answer 6, the rectangle's 12, the
 * hint and the solution.
 */
export const areaOfTriangles: Questions = {
  easy: [
    (dice) => {
      // An odd base with an odd height would end in a half, and the answer would need a decimal. A
      // base of 10 and a height of 7 give 35.
      const [base, height] = [dice.between(2, 6) * 2, dice.between(3, 9)];
      // The likely slip is leaving out the half, which gives twice the area: 70 instead of 35.
      // Both are computed from the same two draws, so they can't drift apart.
      return {
        type: "short-answer",
        stem: `A triangle has a base of ${base} cm and a height of ${height} cm. What is its area in cm²?`,
        accepts: [String((base * height) / 2)],
        right: "Yes, half of the rectangle around it.",
        wrong: "Draw a rectangle around it. Which part of it is the triangle?",
        mistakes: [[String(base * height), "That is the rectangle. The triangle is half of it."]],
        hints: ["Half of base times height."],
        solution: `$\\frac{${base} \\cdot ${height}}{2} = ${(base * height) / 2}$.`,
      };
    },
    {
      type: "true-false",
      stem: "Two triangles with the same base and the same height have the same area.",
      isTrue: true,
      right: "Yes, however far their tips lean to one side.",
      wrong: "What does the formula need to know?",
      hints: ["$A = \\frac{1}{2}bh$"],
      solution: "The area depends on base and height alone.",
    },
  ],
  medium: [
    (dice) => {
      // The height is the answer and is drawn directly; the stem computes the area from it. With
      // base 8 and height 5 the triangle has 20 m².
      const [base, height] = [dice.between(3, 9) * 2, dice.between(4, 12)];
      // Dividing the area by the base without doubling it first gives half the height, 20 : 8 =
      // 2.5, so this wrong option can be a decimal even though the right one is whole. Doubling
      // once too often gives 10. The hint uses base times height, 40, because that is the doubled
      // area.
      return {
        type: "multiple-choice",
        stem: `A triangle of ${(base * height) / 2} m² has a base of ${base} m. How high is it?`,
        right: [`${height} m`, "Right, you turned the formula around."],
        wrong: [
          [`${height / 2} m`, "Double the area first: a triangle is half a rectangle."],
          [`${height + base} m`, "The height is multiplied by the base."],
          [`${2 * height} m`, "One factor of 2 too many."],
        ],
        hints: [`$${base} \\cdot h = ${base * height}$`],
        solution: `$h = \\frac{2 \\cdot ${(base * height) / 2}}{${base}} = ${height}$.`,
      };
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "The base and the height of a triangle are doubled. What happens to its area?",
      right: ["It is four times as large", "Yes: $2 \\cdot 2 = 4$."],
      wrong: [
        ["It doubles", "That would be so if only one of them doubled."],
        ["It stays the same", "Draw both."],
        ["It is eight times as large", "That happens to a volume."],
      ],
      hints: ["Take base 2 and height 2, then 4 and 4."],
      solution: "Both factors double, so the product is four times as large.",
    },
    {
      type: "short-answer",
      stem: `What is the area of the triangle between both axes and this line, in unit squares?${lineOnGrid([
        [0, 4],
        [3, 0],
      ])}`,
      accepts: ["6"],
      right: "Excellent.",
      wrong: "Where does the line meet the axes? Those are base and height.",
      mistakes: [["12", "That is the rectangle around it."]],
      hints: ["Base 3, height 4."],
      solution: "$\\frac{3 \\cdot 4}{2} = 6$.",
    },
  ],
};

/**
 * Fractions are compared as written in the options, while the typed answer for an even number
 * lists three spellings of one half, since 1/2, 3/6 and 0.5 are all right. In the question with
 * two coins, HT and TH count as separate outcomes; without that the four outcomes would not be
 * equally likely.
 */
export const simpleProbability: Questions = {
  easy: [
    (dice) => {
      // Taking the first two of a shuffled list gives two different numbers. With as many red as
      // blue marbles, the option for blue would be the same as the right one. The cast tells the
      // type checker that both exist.
      const [red, blue] = dice.shuffled([2, 3, 4, 5]) as [number, number];
      // With 3 red and 5 blue the right option is 3/8. The wrong ones are 3/5, red against blue;
      // 5/8, the chance for blue; and 1/3, which counts one red marble only. Fractions are not
      // reduced, so 2 of 6 stays 2/6 and the marbles can still be counted in it.
      return {
        type: "multiple-choice",
        stem: `In a bag are ${red} red and ${blue} blue marbles. You take one without looking. How likely is it red?`,
        right: [`$\\frac{${red}}{${red + blue}}$`, `Yes: ${red} of ${red + blue} are red.`],
        wrong: [
          [`$\\frac{${red}}{${blue}}$`, "Compare the red ones with all marbles, not with the blue ones."],
          [`$\\frac{${blue}}{${red + blue}}$`, "That is for blue."],
          [`$\\frac{1}{${red}}$`, "Each red marble is one more chance."],
        ],
        hints: ["How many marbles are there in all?"],
        solution: `${red} of ${red + blue}.`,
      };
    },
    {
      type: "true-false",
      stem: "After five heads in a row, tails is more likely.",
      isTrue: false,
      right: "Right. A coin has no memory.",
      wrong: "How should the coin know what it did before?",
      hints: ["Does a throw change the coin?"],
      solution: "Each throw is one half for either side, whatever came before.",
    },
  ],
  medium: [
    {
      type: "short-answer",
      stem: "You throw a die. What is the probability of an even number? Type it like 1/6.",
      accepts: ["1/2", "3/6", "0.5"],
      right: "Yes: 2, 4 and 6 are half of them.",
      wrong: "How many of the six numbers are even?",
      hints: ["2, 4, 6"],
      solution: "$\\frac{3}{6} = \\frac{1}{2}$.",
    },
    {
      type: "drag-and-drop",
      stem: "You throw a die once. How likely is it?",
      groups: [
        {
          name: "Impossible",
          items: ["a 7"],
          right: "Probability 0.",
          wrong: "Which number isn't on a die?",
        },
        {
          name: "Possible",
          items: ["a 6", "an odd number"],
          right: "Somewhere between 0 and 1.",
          wrong: "These may happen, or not.",
        },
        {
          name: "Certain",
          items: ["less than 7"],
          right: "Probability 1.",
          wrong: "What is true for every number on the die?",
        },
      ],
      hints: ["A die shows 1 to 6."],
      solution: "A 7 never comes, less than 7 always.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "You throw two coins. How likely are two heads?",
      right: ["$\\frac{1}{4}$", "Yes: one of four equally likely outcomes."],
      wrong: [
        ["$\\frac{1}{3}$", "Heads and tails can come in two orders, so there are four outcomes."],
        ["$\\frac{1}{2}$", "That is one head with one coin."],
        ["$\\frac{2}{4}$", "That is one head and one tail."],
      ],
      hints: ["List all: HH, HT, TH, TT."],
      solution: "$\\frac{1}{2} \\cdot \\frac{1}{2} = \\frac{1}{4}$.",
    },
  ],
};

/**
 * Sides are named by where they lie from the angle, so opposite and adjacent swap when the other
 * angle is meant. In the triangle with 3, 4 and 5 the question fixes the angle across from the 3,
 * and the feedback for 4/5 and 3/4 holds only for that one.
 */
export const trigonometry: Questions = {
  easy: [
    {
      type: "drag-and-drop",
      stem: "In a right triangle, which ratio belongs to which name?",
      groups: [
        {
          name: "Sine",
          items: ["opposite : hypotenuse"],
          right: "SOH.",
          wrong: "Sine: the side across from the angle, over the longest.",
        },
        {
          name: "Cosine",
          items: ["adjacent : hypotenuse"],
          right: "CAH.",
          wrong: "Cosine: the side at the angle, over the longest.",
        },
        {
          name: "Tangent",
          items: ["opposite : adjacent"],
          right: "TOA.",
          wrong: "Tangent does without the longest side.",
        },
      ],
      hints: ["SOH-CAH-TOA"],
      solution:
        "Sine: opposite over hypotenuse. Cosine: adjacent over hypotenuse. Tangent: opposite over adjacent.",
    },
    {
      type: "true-false",
      stem: "The sine of an angle in a right triangle can be 2.",
      isTrue: false,
      right: "Right: no side is longer than the hypotenuse.",
      wrong: "Which side is the longest?",
      hints: ["It is a side divided by the longest side."],
      solution: "It is always between 0 and 1.",
    },
  ],
  medium: [
    {
      type: "multiple-choice",
      stem: "The legs are 3 and 4, the hypotenuse 5. What is the sine of the angle across from the 3?",
      right: ["$\\frac{3}{5}$", "Yes, opposite over hypotenuse."],
      wrong: [
        ["$\\frac{4}{5}$", "That is its cosine."],
        ["$\\frac{3}{4}$", "That is its tangent."],
        ["$\\frac{5}{3}$", "The longest side goes to the bottom."],
      ],
      hints: ["Which side is across from the angle?"],
      solution: "$\\sin = \\frac{3}{5}$.",
    },
    {
      type: "short-answer",
      stem: "What is the tangent of 45°?",
      accepts: ["1"],
      right: "Yes: both legs are equally long.",
      wrong: "Draw a right triangle with an angle of 45°. How long are its legs?",
      hints: ["Half a square."],
      solution: "Opposite and adjacent are equal, so their ratio is 1.",
    },
  ],
  hard: [
    (dice) => {
      // Even, so that the height, half the length, is whole: a line of 14 m reaches 7 m up.
      const length = dice.between(3, 12) * 2;
      // The stem gives the sine, so no calculator is needed. The halving in the answer stands for
      // multiplying by 0.5 and fits 30° only; another angle would need a new factor in the stem,
      // the hint, the solution and the accepted answer.
      return {
        type: "short-answer",
        stem: `A kite flies on a ${length} m line that rises at 30°. How many metres is it up? ($\\sin 30° = 0.5$)`,
        accepts: [String(length / 2)],
        right: "Right, and a good wind to you.",
        wrong: "The line is the hypotenuse. The height is across from the angle.",
        mistakes: [[String(length), "That is the line itself."]],
        hints: [`$\\frac{h}{${length}} = 0.5$`],
        solution: `$h = ${length} \\cdot 0.5 = ${length / 2}$.`,
      };
    },
  ],
};

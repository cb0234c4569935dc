/*
 * Builds the multiple-choice questions on solving linear equations, in an easy, a medium and a
 * hard list. Most entries are functions that draw numbers from the dice they are given and return
 * a finished question; two are fixed questions with no draws. Where a number is asked for, the
 * answer is drawn, or built from the draws, and the rest of the equation is computed backwards
 * from it, so it comes out whole. Stem, options, hints and solution then reuse the same few
 * values, so a change to one formula has to be carried through all the texts of that question. The
 * entries share no state beyond the small helper that writes a solution as a formula.
 */
import type { Questions } from "../draft.ts";

/** A solution as an option shows it. */
const x = (value: number | string) => `$x = ${value}$`;

/**
 * Each option is a pair: the text shown and the reply to whoever picks it. Every question has one
 * right pair and three wrong ones, and each wrong one stands for a particular slip that its reply
 * answers. In the templates a single dollar sign opens or closes a formula, while a dollar sign
 * with a brace inserts a value, so with a = 3 the text $${a}x$ becomes $3x$. Backslashes of
 * formula commands are doubled because a single one would be read as an escape in the string.
 */
export const linearEquations: Questions = {
  easy: [
    (dice) => {
      // The solution s is drawn and not solved for. Because a is at least 2, the half-finished
      // answer a * s is never the solution itself.
      const [a, b, s] = [dice.between(2, 6), dice.between(2, 9), dice.between(3, 9)];
      // With a = 3, b = 4 and s = 5 this gives 3x + 4 = 19. The wrong options are then 15 (stopped
      // before dividing), 6 (one too many, giving 22) and 9 (b added to the solution).
      const c = a * s + b;
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x + ${b} = ${c}$.`,
        right: [x(s), `Yes! ${a} times ${s} is ${a * s}, and ${b} more makes ${c}.`],
        wrong: [
          [x(c - b), `You took away ${b}, a good start. What is left is $${a}x$, not $x$: one step to go.`],
          [
            x(s + 1),
            `Close. Put it in: $${a} \\cdot ${s + 1} + ${b} = ${a * (s + 1) + b}$, a little too much.`,
          ],
          [x(s + b), `Put it in to check: $${a} \\cdot ${s + b} + ${b}$ is far more than ${c}.`],
        ],
        hints: [
          `Think of a hidden number. It was multiplied by ${a}, then ${b} was added. Which of the two would you undo first?`,
          `Take away ${b} on both sides: $${a}x = ${a * s}$.`,
        ],
        solution: `Undo the last thing first. Take away ${b} on both sides: $${a}x = ${a * s}$. Then divide both sides by ${a}: $x = ${s}$. Check: $${a} \\cdot ${s} + ${b} = ${c}$.`,
      };
    },
    (dice) => {
      const [a, b, s] = [dice.between(2, 6), dice.between(2, 9), dice.between(4, 10)];
      // This may fall below zero: a = 2, b = 9 and s = 4 give 2x - 9 = -1. The texts still hold,
      // since c + b is a * s again, here 8, whatever the sign of c.
      const c = a * s - b;
      // The wrong options are a * s, s - 1 and s + 2. With s at least 4 and a at least 2 they
      // differ from each other and from s; at s = 2 and a = 2, the first and the last would both
      // be 4.
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x - ${b} = ${c}$.`,
        right: [x(s), `Right: $${a} \\cdot ${s} = ${a * s}$, and ${b} less is ${c}.`],
        wrong: [
          [x(c + b), `Adding ${b} was right. Now share the ${c + b} among ${a} equal parts.`],
          [x(s - 1), `Almost. Check it: $${a} \\cdot ${s - 1} - ${b} = ${a * (s - 1) - b}$.`],
          [x(s + 2), `Check it: $${a} \\cdot ${s + 2} - ${b} = ${a * (s + 2) - b}$. That is too much.`],
        ],
        hints: [
          `What undoes “minus ${b}”?`,
          `Add ${b} on both sides: $${a}x = ${a * s}$. How big is one $x$?`,
        ],
        solution: `Add ${b} on both sides: $${a}x = ${a * s}$. Divide both sides by ${a}: $x = ${s}$.`,
      };
    },
    (dice) => {
      // Here q is the value of the fraction, not of x; the solution is a * q, so the division
      // leaves no remainder. With a = 3, b = 4 and q = 5 the stem reads x/3 + 4 = 9 and x is 15.
      // The wrong options are 5 (the fraction alone), 27 (the 9 multiplied with the 4 still in it)
      // and 18 (one a too many).
      const [a, b, q] = [dice.between(2, 5), dice.between(2, 9), dice.between(2, 8)];
      return {
        type: "multiple-choice",
        stem: `Solve $\\frac{x}{${a}} + ${b} = ${q + b}$.`,
        right: [x(a * q), `Yes. A number that gives ${q} when it is divided by ${a} is ${a * q}.`],
        wrong: [
          [x(q), `That is $\\frac{x}{${a}}$. The whole $x$ is ${a} times as big.`],
          [
            x(a * (q + b)),
            `You multiplied first. Then the ${b} has to be multiplied as well: take it away before.`,
          ],
          [x(a * q + a), `Check it: $\\frac{${a * q + a}}{${a}} + ${b} = ${q + 1 + b}$.`],
        ],
        hints: [
          `Which was done last: dividing by ${a}, or adding ${b}? Undo that one first.`,
          `You get $\\frac{x}{${a}} = ${q}$.`,
        ],
        solution: `Take away ${b} on both sides: $\\frac{x}{${a}} = ${q}$. Multiply both sides by ${a}: $x = ${a * q}$.`,
      };
    },
    (dice) => {
      // The options are whole equations, and only the right one may hold at x = s. The others miss
      // by a fixed amount: the right side is 2 too big, the left side is 2 * b too small, or the
      // right side is 1 too big. With s = 4, a = 3 and b = 2 they are 3x + 2 = 16, 3x - 2 = 14 and
      // x + 3 = 8, beside the true 3x + 2 = 14.
      const [s, a, b] = [dice.between(2, 6), dice.between(2, 4), dice.between(1, 5)];
      return {
        type: "multiple-choice",
        stem: `Which equation has the solution $x = ${s}$?`,
        right: [`$${a}x + ${b} = ${a * s + b}$`, `Yes: both sides are ${a * s + b} when $x$ is ${s}.`],
        wrong: [
          [
            `$${a}x + ${b} = ${a * s + b + 2}$`,
            `With $x = ${s}$ the left side is ${a * s + b}, but the right side says ${a * s + b + 2}.`,
          ],
          [`$${a}x - ${b} = ${a * s + b}$`, `Watch the sign: $${a} \\cdot ${s} - ${b} = ${a * s - b}$.`],
          [`$x + ${a} = ${s + a + 1}$`, `$${s} + ${a} = ${s + a}$, one less than it should be.`],
        ],
        hints: [
          `You need not solve anything. Put ${s} in the place of $x$ and see whether both sides agree.`,
        ],
        solution: `Put ${s} in the place of $x$: $${a} \\cdot ${s} + ${b} = ${a * s + b}$ is true. The others come out unequal.`,
      };
    },
    (dice) => {
      const [a, b, s] = [dice.between(3, 7), dice.between(3, 9), dice.between(3, 8)];
      return {
        type: "multiple-choice",
        stem: `What is a good first step to solve $${a}x + ${b} = ${a * s + b}$?`,
        right: [`Subtract ${b} on both sides`, `Yes. That leaves $${a}x$ alone on its side.`],
        wrong: [
          [
            `Add ${b} on both sides`,
            `Then the left side becomes $${a}x + ${2 * b}$. You want the ${b} to vanish.`,
          ],
          [
            `Subtract ${a} on both sides`,
            `The ${a} is multiplied by $x$, so taking away ${a} doesn't remove it.`,
          ],
          [
            `Subtract ${b} on the left side only`,
            `An equation is a balance: what you do on one side, do on the other.`,
          ],
        ],
        hints: [`Which part of the left side has no $x$ in it?`],
        solution: `Subtract ${b} on both sides. What remains is $${a}x = ${a * s}$, which one division solves.`,
      };
    },
    (dice) => {
      // The stem starts from s + c so that taking away s leaves exactly c. With s = 3 and c = 5 it
      // reads 8 - x = 5. The option s + 2 * c is 13, from adding 8 and 5, and 8 - 13 is -5, which
      // is why its reply can speak of less than nothing.
      const [s, c] = [dice.between(3, 9), dice.between(4, 12)];
      return {
        type: "multiple-choice",
        stem: `Solve $${s + c} - x = ${c}$.`,
        right: [x(s), `Right: ${s + c} minus ${s} leaves ${c}.`],
        wrong: [
          [x(-s), `The size is right, the sign is not: $${s + c} - (-${s}) = ${s + c + s}$.`],
          [x(s + 2 * c), `You added. Taking that much from ${s + c} leaves less than nothing.`],
          [x(s + 1), `Check it: $${s + c} - ${s + 1} = ${c - 1}$.`],
        ],
        hints: [`You have ${s + c} marbles and give some away. ${c} are left. How many did you give away?`],
        solution: `Add $x$ on both sides: $${s + c} = ${c} + x$. Subtract ${c}: $x = ${s}$.`,
      };
    },
    (dice) => {
      const [base, perKm, km] = [dice.between(3, 6), dice.between(2, 4), dice.between(4, 9)];
      // Computing the fare from the distance keeps the distance whole. With base 4, perKm 3 and km
      // 7 the fare is 25. One kilometre less costs 25 - 3 = 22, which is how the last wrong reply
      // gets its price without working out the fare again.
      const total = base + perKm * km;
      return {
        type: "multiple-choice",
        stem: `A taxi ride costs ${base} dollars to get in, and ${perKm} dollars for each kilometre. Mia pays ${total} dollars. How far did she ride?`,
        right: [`${km} km`, `Yes: ${base} dollars to get in, and ${km} times ${perKm} dollars on the road.`],
        wrong: [
          [
            `${km + base} km`,
            `The ${base} dollars to get in buy no kilometre. Take them away before you divide.`,
          ],
          [
            `${total - base} km`,
            `That many dollars are left for the road. Each kilometre takes ${perKm} of them.`,
          ],
          [`${km - 1} km`, `That would cost ${total - perKm} dollars. There is a little more in Mia's fare.`],
        ],
        hints: [
          `Call the distance $x$. What do $x$ kilometres cost?`,
          `The equation is $${perKm}x + ${base} = ${total}$.`,
        ],
        solution: `With $x$ for the kilometres, $${perKm}x + ${base} = ${total}$. So $${perKm}x = ${total - base}$, and $x = ${km}$.`,
      };
    },
    (dice) => {
      // Only the translation into an equation is asked, so c is drawn freely and the equation need
      // not have a whole solution: a = 4, b = 7 and c = 20 would give x = 27/4. Don't add a text
      // that states the value of x here without deriving c from it first.
      const [a, b, c] = [dice.between(2, 5), dice.between(6, 9), dice.between(20, 40)];
      return {
        type: "multiple-choice",
        stem: `“Multiply a number by ${a}, then take away ${b}, and you get ${c}.” Which equation says this?`,
        right: [`$${a}x - ${b} = ${c}$`, `Exactly, word by word.`],
        wrong: [
          [
            `$${a}(x - ${b}) = ${c}$`,
            `Here ${b} is taken away before multiplying. The sentence does it after.`,
          ],
          [`$${b} - ${a}x = ${c}$`, `This takes the number away from ${b}. The sentence takes ${b} away.`],
          [`$x - ${a} \\cdot ${b} = ${c}$`, `Here ${a} multiplies the ${b}, not the number.`],
        ],
        hints: [`Write down what happens to $x$ in the order in which the sentence tells it.`],
        solution: `${a} times the number is $${a}x$. Taking away ${b} gives $${a}x - ${b}$, and that is ${c}: $${a}x - ${b} = ${c}$.`,
      };
    },
    (dice) => {
      // The ranges don't overlap, and the smallest difference is 6 - 4 = 2. So the answer is never
      // printed as 0x, 1x or with a minus sign.
      const [a, b] = [dice.between(6, 9), dice.between(2, 4)];
      return {
        type: "multiple-choice",
        stem: `Which is the same as $${a}x - ${b}x$, whatever $x$ is?`,
        right: [`$${a - b}x$`, `Yes. ${a} of something less ${b} of the same leaves ${a - b} of it.`],
        wrong: [
          [`$${a - b}$`, `The $x$ doesn't vanish. ${a} apples less ${b} apples are still apples.`],
          [`$${a + b}x$`, `Look at the sign between the two terms.`],
          [`$${a - b}x^2$`, `Nothing is multiplied by $x$ here: the terms are only taken together.`],
        ],
        hints: [`Read $x$ as “boxes”: ${a} boxes less ${b} boxes.`],
        solution: `Both terms count the same thing, $x$. So count: $${a}x - ${b}x = ${a - b}x$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "What does it mean that a number <i>solves</i> an equation?",
      right: [
        "Put in the place of $x$, it makes both sides equal",
        "Yes. That is also how you check any solution yourself.",
      ],
      wrong: [
        ["It is the number on the right side", "The right side is only what the left side has to reach."],
        ["It is always a whole number", "Solutions can be fractions or negative too."],
        ["It makes both sides zero", "Both sides must be the same, and that can be any number."],
      ],
      hints: ["An equation says that two things weigh the same. What must $x$ weigh?"],
      solution:
        "A solution is a number that makes the equation true. For $2x + 1 = 7$ it is 3, since $2 \\cdot 3 + 1 = 7$.",
    },
  ],
  medium: [
    (dice) => {
      // The two coefficients are not drawn apart: more is how many x the left side has beyond the
      // right. That fixes the remainder after subtracting at more times x. As more is at least 2,
      // one division is still needed, and stopping early gives more * s, which differs from s.
      const [c, more, s] = [dice.between(2, 4), dice.between(2, 4), dice.between(2, 8)];
      // Adding more to c makes the left coefficient the larger one, so gathering the x on the left
      // leaves a positive number of them.
      const [a, b] = [c + more, dice.between(1, 9)];
      // This is the constant that balances the sides at x = s. With c = 2, more = 3, s = 4 and b =
      // 1 the equation is 5x + 1 = 2x + 13, and both sides come to 21.
      const d = more * s + b;
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x + ${b} = ${c}x + ${d}$.`,
        right: [x(s), `Right. Both sides come to ${a * s + b}.`],
        wrong: [
          [x(more * s), `That is $${more}x$. Divide once more.`],
          [
            x(s + 1),
            `Check both sides: ${a * (s + 1) + b} on the left, ${c * (s + 1) + d} on the right. Close, not equal.`,
          ],
          [x(-s), `Check the signs when you bring terms to the other side.`],
        ],
        hints: [
          `There is an $x$ on both sides. Take away $${c}x$ on both, so that only one side has it.`,
          `That leaves $${more}x + ${b} = ${d}$.`,
        ],
        solution: `Subtract $${c}x$ on both sides: $${more}x + ${b} = ${d}$. Subtract ${b}: $${more}x = ${d - b}$. Divide by ${more}: $x = ${s}$.`,
      };
    },
    (dice) => {
      const [a, b, s] = [dice.between(2, 6), dice.between(2, 7), dice.between(2, 8)];
      // With a = 3, b = 2 and s = 4 this is 18, and 18 divided by 3 gives back the bracket, 6. The
      // option c - a * b is 12, which is where opening the bracket leads if the division by 3 is
      // left out; s + b + b is 8, from adding the 2 once more.
      const c = a * (s + b);
      return {
        type: "multiple-choice",
        stem: `Solve $${a}(x + ${b}) = ${c}$.`,
        right: [x(s), `Yes: ${s} + ${b} = ${s + b}, and ${a} times that is ${c}.`],
        wrong: [
          [x(s + b), `That is the whole bracket, $x + ${b}$. Take the ${b} away again.`],
          [x(c - a * b), `You opened the bracket well. What is left is $${a}x$, so divide by ${a}.`],
          [x(s + b + b), `The ${b} is added to $x$. To undo that, subtract.`],
        ],
        hints: [`How big must the bracket be, so that ${a} of them make ${c}?`],
        solution: `Divide both sides by ${a}: $x + ${b} = ${s + b}$. Subtract ${b}: $x = ${s}$. Opening the bracket first works as well: $${a}x + ${a * b} = ${c}$.`,
      };
    },
    (dice) => {
      // Mind the order of the names: c, the smaller coefficient, is drawn before b. Since a is at
      // least 6 and c at most 4, a - c is 2 or more, and the step named as right leaves a positive
      // number of x. The equation is never solved in the texts, so b and d are free: 7x - 2 = 3x +
      // 11 would give 13/4.
      const [a, c, b, d] = [dice.between(6, 9), dice.between(2, 4), dice.between(2, 9), dice.between(11, 19)];
      return {
        type: "multiple-choice",
        stem: `You want to solve $${a}x - ${b} = ${c}x + ${d}$. Which step brings all $x$ to one side?`,
        right: [`Subtract $${c}x$ on both sides`, `Yes. It leaves $${a - c}x - ${b} = ${d}$.`],
        wrong: [
          [`Add $${c}x$ on both sides`, `Then there are $${2 * c}x$ on the right: more than before.`],
          [`Add ${b} on both sides`, `A useful step, but it moves the plain numbers, not the $x$.`],
          [`Divide both sides by ${a}`, `Allowed, but it leaves fractions, and $x$ on both sides.`],
        ],
        hints: [`Which term with $x$ would you like to see vanish? What makes it zero?`],
        solution: `Subtract $${c}x$ on both sides. On the right it cancels, and on the left $${a}x - ${c}x = ${a - c}x$ remains.`,
      };
    },
    (dice) => {
      // The right side is a multiple of a + b, which makes the last division come out even. With a
      // = 2, b = 3 and s = 4 the stem is 2x + 3x = 20. Subtracting both coefficients gives 15,
      // forgetting the division gives 20, and s + 2 is 6, which checks to 30.
      const [a, b, s] = [dice.between(2, 5), dice.between(2, 5), dice.between(3, 9)];
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x + ${b}x = ${(a + b) * s}$.`,
        right: [x(s), `Right. Together there are $${a + b}x$.`],
        wrong: [
          [x((a + b) * s - a - b), `The ${a} and the ${b} multiply $x$. Subtracting doesn't undo that.`],
          [x(s * (a + b)), `That is $${a + b}x$. How big is one $x$?`],
          [x(s + 2), `Check it: $${a} \\cdot ${s + 2} + ${b} \\cdot ${s + 2} = ${(a + b) * (s + 2)}$.`],
        ],
        hints: [`How many $x$ are there in all?`],
        solution: `Take the terms together: $${a + b}x = ${(a + b) * s}$. Divide by ${a + b}: $x = ${s}$.`,
      };
    },
    (dice) => {
      // The smallest s is 5 and the largest b is 4, so the bracket s - b is at least 1 and the
      // steps in the hints and the solution stay with positive numbers.
      const [a, b, s, c] = [dice.between(2, 5), dice.between(1, 4), dice.between(5, 9), dice.between(2, 9)];
      // Built from the inside out, the reverse of how it is solved. With a = 3, b = 2, s = 7 and c
      // = 4 the bracket is 5 and d is 19. The option s - 2 * b is 3, from taking the 2 off the
      // bracket instead of adding it; for small s it can be negative, as 5 - 8 = -3.
      const d = a * (s - b) + c;
      return {
        type: "multiple-choice",
        stem: `Solve $${a}(x - ${b}) + ${c} = ${d}$.`,
        right: [x(s), `Well done. Three steps, undone in the right order.`],
        wrong: [
          [x(s - b), `That is the bracket, $x - ${b}$. One step is left.`],
          [x(s - 2 * b), `To undo “minus ${b}”, add ${b}.`],
          [x(s + c), `Check it: $${a} \\cdot ${s + c - b} + ${c}$ is more than ${d}.`],
        ],
        hints: [
          `Peel it like an onion: the ${c} is the outermost layer.`,
          `$${a}(x - ${b}) = ${d - c}$, so the bracket is ${s - b}.`,
        ],
        solution: `Subtract ${c}: $${a}(x - ${b}) = ${d - c}$. Divide by ${a}: $x - ${b} = ${s - b}$. Add ${b}: $x = ${s}$.`,
      };
    },
    (dice) => {
      const [months, cheap, more] = [dice.between(4, 9), dice.between(5, 8), dice.between(2, 5)];
      // The fee is exactly what the dearer monthly price catches up in that time, so the
      // break-even falls on a whole month. With months = 6, cheap = 7 and more = 3 the fee is 18,
      // and 18 + 7 * 6 and 10 * 6 are both 60. One month earlier the gap is one catch-up step, the
      // 3 dollars in the last wrong reply.
      const fee = months * more;
      return {
        type: "multiple-choice",
        stem: `One gym asks ${fee} dollars once and then ${cheap} dollars a month. Another asks nothing at first, but ${cheap + more} dollars a month. After how many months have both cost the same?`,
        right: [`${months} months`, `Yes. Then both have cost ${(cheap + more) * months} dollars.`],
        wrong: [
          [`${months + 2} months`, `By then the second gym is already the dearer one.`],
          [`${fee} months`, `${fee} is the head start in dollars. It shrinks by ${more} dollars each month.`],
          [`${months - 1} months`, `Nearly: ${more} dollars are still missing.`],
        ],
        hints: [
          `How much does the second gym catch up each month?`,
          `$${fee} + ${cheap}x = ${cheap + more}x$`,
        ],
        solution: `After $x$ months: $${fee} + ${cheap}x = ${cheap + more}x$. Subtract $${cheap}x$: $${fee} = ${more}x$, so $x = ${months}$.`,
      };
    },
    (dice) => {
      // Here s is the size of the solution without its sign; the answer is -s. That is why the
      // texts negate it in several places.
      const [a, b, s] = [dice.between(2, 6), dice.between(12, 20), dice.between(2, 5)];
      // Because a * s is subtracted, c is smaller than b, which the hint and the right reply rely
      // on. With a = 3, b = 14 and s = 4 the stem is 3x + 14 = 2 and x is -4. The option -s - 1 is
      // -5, and its check gives 14 - 15 = -1. The right side may also be zero or negative.
      const c = b - a * s;
      return {
        type: "multiple-choice",
        stem: `Solve $${a}x + ${b} = ${c}$.`,
        right: [x(-s), `Yes. The right side is the smaller one, so $x$ has to be negative.`],
        wrong: [
          [x(s), `Then the left side is ${b + a * s}, more than ${b}. Which sign makes it less?`],
          [x(-a * s), `That is $${a}x$. Divide by ${a}.`],
          [x(-s - 1), `Check it: $${a} \\cdot (${-s - 1}) + ${b} = ${b - a * (s + 1)}$.`],
        ],
        hints: [`Something is added to ${b}, and less comes out. What kind of number does that?`],
        solution: `Subtract ${b}: $${a}x = ${-a * s}$. Divide by ${a}: $x = ${-s}$.`,
      };
    },
    (dice) => {
      const [a, b, s] = [dice.between(2, 5), dice.between(2, 6), dice.between(3, 7)];
      // With a = 3, b = 4 and s = 5 this is 27. Leo ends at 23/3 while the true answer is 5. His
      // result is too big by b - b / a, which is above zero because a is at least 2, so his slip
      // never leads to the right number by chance. It is shown as a fraction because c - b need
      // not be divisible by a.
      const c = a * (s + b);
      return {
        type: "multiple-choice",
        stem: `Leo solved $${a}(x + ${b}) = ${c}$ like this. Which line has the first mistake?<ol><li>$${a}x + ${b} = ${c}$</li><li>$${a}x = ${c - b}$</li><li>$x = \\frac{${c - b}}{${a}}$</li></ol>`,
        right: ["Line 1", `Well spotted. The ${a} multiplies everything in the bracket: $${a}x + ${a * b}$.`],
        wrong: [
          ["Line 2", `From line 1, this follows: ${b} was taken away on both sides. Look earlier.`],
          ["Line 3", `Dividing by ${a} was right. Look earlier.`],
          [
            "There is no mistake",
            `Put $x = ${s}$ into the first equation: it fits, but Leo found another number.`,
          ],
        ],
        hints: [`${a} bags, each with $x$ nuts and ${b} raisins. How many raisins are there?`],
        solution: `$${a}(x + ${b})$ is $${a}x + ${a * b}$, so line 1 should read $${a}x + ${a * b} = ${c}$. Then $x = ${s}$.`,
      };
    },
    (dice) => {
      const [width, more] = [dice.between(3, 9), dice.between(2, 6)];
      // Length plus width is 2 * width + more, and the fence goes along each twice. A width of 5
      // with more = 3 gives 2 * 13 = 26. Widening by 1 m also lengthens the garden, so all four
      // sides grow and the fence gains 4 m, the figure in the last wrong reply.
      const around = 2 * (2 * width + more);
      return {
        type: "multiple-choice",
        stem: `A garden is ${more} m longer than it is wide. The fence around it is ${around} m long. How wide is the garden?`,
        right: [`${width} m`, `Yes: ${width} m and ${width + more} m, each twice, make ${around} m.`],
        wrong: [
          [`${width + more} m`, `That is its length. The width is ${more} m less.`],
          [`${2 * width} m`, `Did you count all four sides? Each measure comes twice.`],
          [`${width + 1} m`, `Then the fence would have ${around + 4} m.`],
        ],
        hints: [
          `Make a sketch, and call the width $x$. How long are the other sides?`,
          `$x + x + (x + ${more}) + (x + ${more}) = ${around}$`,
        ],
        solution: `All four sides: $4x + ${2 * more} = ${around}$. So $4x = ${4 * width}$, and $x = ${width}$.`,
      };
    },
    (dice) => {
      const first = dice.between(6, 30);
      // From first + (first + 1) + (first + 2). A first number of 10 gives 33, and a third of that
      // is 11, the middle number. Starting one lower makes each of the three smaller by 1, so the
      // sum drops by 3 to 30.
      const sum = 3 * first + 3;
      return {
        type: "multiple-choice",
        stem: `Three whole numbers in a row add up to ${sum}. What is the smallest of them?`,
        right: [String(first), `Right: ${first} + ${first + 1} + ${first + 2} = ${sum}.`],
        wrong: [
          [
            String(first + 1),
            `That is the middle one: a third of the sum. The smallest comes just before it.`,
          ],
          [String(first + 2), `That is the largest of the three.`],
          [String(first - 1), `${first - 1} + ${first} + ${first + 1} = ${sum - 3}. You need 3 more.`],
        ],
        hints: [`If the smallest is $x$, what are the next two?`, `$x + (x + 1) + (x + 2) = 3x + 3$`],
        solution: `$3x + 3 = ${sum}$, so $3x = ${sum - 3}$ and $x = ${first}$.`,
      };
    },
    (dice) => {
      // The ranges keep b above k, and that matters for the first wrong option. Adding the same to
      // top and bottom gives b + a * k - k, which falls short of the answer a * b by (a - 1) * (b
      // - k). With a = 3, b = 7 and k = 2 the stem is x/6 = 7/2, the answer 21 and the additive
      // slip 11. Were b equal to k, the slip would give the right answer.
      const [a, b, k] = [dice.between(2, 5), dice.between(6, 9), dice.between(2, 5)];
      return {
        type: "multiple-choice",
        stem: `Solve $\\frac{x}{${a * k}} = \\frac{${b}}{${k}}$.`,
        right: [
          x(a * b),
          `Yes. The fractions are equal, since top and bottom grew by the same factor, ${a}.`,
        ],
        wrong: [
          [
            x(b + a * k - k),
            `You added the same to top and bottom. Equal fractions come from <i>multiplying</i> both.`,
          ],
          [x(b), `Then the left fraction is smaller: its bottom is ${a} times as big.`],
          [x(a * b * k), `Check it: $\\frac{${a * b * k}}{${a * k}} = ${b}$, not $\\frac{${b}}{${k}}$.`],
        ],
        hints: [`What was ${k} multiplied by to become ${a * k}? Do the same to ${b}.`],
        solution: `Multiply both sides by ${a * k}: $x = \\frac{${b}}{${k}} \\cdot ${a * k} = ${a * b}$.`,
      };
    },
    (dice) => {
      // The factor times is fixed, but the texts and formulas read it from here. The largest
      // years, 6, stays below twice the youngest age, 8; otherwise her later age, child + years,
      // could equal her father's age today and two wrong options would be the same.
      const [child, times, years] = [dice.between(4, 8), 3, dice.between(2, 6)];
      // The years count twice in the sum, since both grow older. With child = 5 and years = 4 the
      // father is 15 and the sum is 9 + 19 = 28. A daughter one year older adds 1 for herself and
      // times for her father, hence sum + times + 1 in the last reply.
      const [now, sum] = [times * child, (times + 1) * child + 2 * years];
      return {
        type: "multiple-choice",
        stem: `A father is ${times} times as old as his daughter. In ${years} years they will be ${sum} years old together. How old is the daughter today?`,
        right: [
          `${child}`,
          `Right. Today they are ${child} and ${now}; in ${years} years ${child + years} and ${now + years}.`,
        ],
        wrong: [
          [`${child + years}`, `That is her age in ${years} years.`],
          [`${now}`, `That is her father's age.`],
          [`${child + 1}`, `Then they would be ${sum + times + 1} together.`],
        ],
        hints: [
          `Call her age $x$. How old is her father? And both, in ${years} years?`,
          `$(x + ${years}) + (${times}x + ${years}) = ${sum}$`,
        ],
        solution: `$${times + 1}x + ${2 * years} = ${sum}$, so $${times + 1}x = ${(times + 1) * child}$ and $x = ${child}$.`,
      };
    },
  ],
  hard: [
    (dice) => {
      const [c, s, left] = [dice.between(2, 4), dice.between(2, 7), dice.between(1, 4)];
      // Chosen so that 2 * (s + left) equals s + right. With c = 3, s = 4 and left = 1 this is 6,
      // and in 6(x + 1) = 3(x + 6) both sides are 30 at x = 4. The option right - left, here 5,
      // comes from multiplying only the x by 2 and leaving the 1 as it is.
      const right = s + 2 * left;
      return {
        type: "multiple-choice",
        stem: `Solve $${2 * c}(x + ${left}) = ${c}(x + ${right})$.`,
        right: [x(s), `Excellent. Both sides come to ${c * (s + right)}.`],
        wrong: [
          [x(c * s), `That is $${c}x$. One division is left.`],
          [x(right - left), `Did you multiply the numbers in the brackets too?`],
          [x(-s), `The size is right. Look again at the signs when you gather the numbers.`],
        ],
        hints: [
          `Both sides can be divided by ${c}. That makes the numbers smaller.`,
          `$2(x + ${left}) = x + ${right}$`,
        ],
        solution: `Divide by ${c}: $2(x + ${left}) = x + ${right}$. Open the bracket: $2x + ${2 * left} = x + ${right}$. Gather: $x = ${right} - ${2 * left} = ${s}$.`,
      };
    },
    (dice) => {
      // Only a scale factor is drawn. Taking x as 6 * k makes both its half and its third whole, 3
      // * k and 2 * k, which add up to the 5 * k in the stem. With k = 2 the right side is 10 and
      // x is 12. The wrong 50 comes from reading the sum as x/5 = 10, and 60 is 5x before the last
      // division.
      const k = dice.between(1, 5);
      return {
        type: "multiple-choice",
        stem: `Solve $\\frac{x}{2} + \\frac{x}{3} = ${5 * k}$.`,
        right: [x(6 * k), `Yes: half of it is ${3 * k}, a third is ${2 * k}.`],
        wrong: [
          [x(5 * k), `Half and a third of a number make less than the number itself.`],
          [x(25 * k), `You added the bottoms of the fractions. Bring them to sixths instead.`],
          [x(30 * k), `You multiplied by 6, which is right. Now $3x + 2x = ${30 * k}$: how big is one $x$?`],
        ],
        hints: [
          `Which number can be divided by both 2 and 3? Multiply every term by it.`,
          `$3x + 2x = ${30 * k}$`,
        ],
        solution: `Multiply by 6: $3x + 2x = ${30 * k}$. So $5x = ${30 * k}$, and $x = ${6 * k}$.`,
      };
    },
    (dice) => {
      // Neither number affects which answer is right; that is settled by the choice on the next
      // line.
      const [a, b] = [dice.between(2, 6), dice.between(2, 6)];
      // Decides between two versions of the question: with a = 3 and b = 4 the right side is 3x +
      // 12, which fits every x, or 3x + 13, which fits none. Stem, right option, first wrong
      // option and solution all read this one value and must agree. The right and the first wrong
      // option swap places, so both verdicts are on offer in either version.
      const always = dice.one([true, false]);
      return {
        type: "multiple-choice",
        stem: `How many solutions has $${a}(x + ${b}) = ${a}x + ${always ? a * b : a * b + 1}$?`,
        right: always
          ? ["Every number solves it", `Yes. Both sides are the same expression, written in two ways.`]
          : ["None", `Yes. Whatever $x$ is, the right side is 1 more.`],
        wrong: [
          always
            ? ["None", `Open the bracket: the sides are equal, whatever $x$ is.`]
            : ["Every number solves it", `Open the bracket and compare the plain numbers.`],
          [
            "Exactly one",
            `Try to gather the $x$ on one side: they all vanish. Then it no longer matters what $x$ is.`,
          ],
          ["Exactly two", `A linear equation never has exactly two.`],
        ],
        hints: [`Open the bracket and compare the two sides.`],
        solution: `$${a}(x + ${b}) = ${a}x + ${a * b}$. Subtract $${a}x$ on both sides: $${a * b} = ${always ? a * b : a * b + 1}$. That is ${always ? "always true, so every number is a solution" : "never true, so there is no solution"}.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "Solve $ax + b = c$ for $x$. ($a$ is not zero.)",
      right: ["$x = \\frac{c - b}{a}$", "Yes. Letters follow the same steps as numbers."],
      wrong: [
        ["$x = \\frac{c}{a} - b$", "Here $c$ was divided by $a$, but $b$ was not."],
        ["$x = c - b - a$", "$a$ multiplies $x$. What undoes a multiplication?"],
        ["$x = \\frac{c + b}{a}$", "To undo $+ b$, subtract it."],
      ],
      hints: ["How would you solve $3x + 5 = 20$? Write down the same steps with letters."],
      solution:
        "Subtract $b$ on both sides: $ax = c - b$. Divide both sides by $a$: $x = \\frac{c - b}{a}$. This one line solves every equation of this form.",
    },
    (dice) => {
      // The roles are turned round: s is the known x and k is what is asked. With s = 3, k = 5 and
      // b = 2 the stem is kx + 2 = 17. The wrong options are 15 (not yet divided by 3), 14 (the 3
      // subtracted from 17) and 6, which checks to 20.
      const [s, k, b] = [dice.between(2, 5), dice.between(2, 7), dice.between(1, 9)];
      return {
        type: "multiple-choice",
        stem: `For which number $k$ does $kx + ${b} = ${k * s + b}$ have the solution $x = ${s}$?`,
        right: [`$k = ${k}$`, `Right: $${k} \\cdot ${s} + ${b} = ${k * s + b}$.`],
        wrong: [
          [`$k = ${k * s}$`, `That is $k \\cdot ${s}$. Divide by ${s}.`],
          [`$k = ${k * s + b - s}$`, `$k$ and $x$ are multiplied, not added.`],
          [`$k = ${k + 1}$`, `Put it in: $${k + 1} \\cdot ${s} + ${b} = ${(k + 1) * s + b}$.`],
        ],
        hints: [`You know $x$ already. Put ${s} in its place. Which letter is left?`],
        solution: `With $x = ${s}$ the equation is $${s}k + ${b} = ${k * s + b}$. So $${s}k = ${k * s}$, and $k = ${k}$.`,
      };
    },
    (dice) => {
      const [fives, tens] = [dice.between(3, 8), dice.between(2, 7)];
      // Both totals come from the same two counts, so the puzzle has a whole solution. With 4
      // fives and 6 tens there are 10 coins worth 80 cents. The number of coins stays fixed, so
      // one more ten means one five less, and the worth changes by 5 cents, not 10; the first two
      // wrong replies use this.
      const [count, cents] = [fives + tens, 5 * fives + 10 * tens];
      return {
        type: "multiple-choice",
        stem: `In a jar are ${count} coins, some of 5 cents and the others of 10 cents. Together they are worth ${cents} cents. How many 10-cent coins are there?`,
        right: [String(tens), `Yes: ${tens} tens and ${fives} fives make ${cents} cents.`],
        wrong: [
          [String(tens + 1), `Then the jar would hold ${cents + 5} cents.`],
          [String(tens - 1), `Then the jar would hold ${cents - 5} cents.`],
          [String(count), `Then all coins would be tens, and the jar worth ${10 * count} cents.`],
        ],
        hints: [
          `Imagine first that all ${count} are 5-cent coins. How much is missing, and how much does each exchange add?`,
          `With $x$ tens there are $${count} - x$ fives: $10x + 5(${count} - x) = ${cents}$`,
        ],
        solution: `$10x + 5(${count} - x) = ${cents}$ gives $5x + ${5 * count} = ${cents}$, so $5x = ${5 * tens}$ and $x = ${tens}$.`,
      };
    },
    (dice) => {
      // Speeds are multiples of 10, and the slow train does at most 50 while the fast one does at
      // least 60. Their difference is therefore never zero, which matters because a wrong option
      // below divides by it.
      const [slow, fast, hours] = [dice.between(3, 5) * 10, dice.between(6, 9) * 10, dice.between(3, 5)];
      // With 40 and 70 km/h and 4 hours this is 440 km, and 440 / 110 gives the 4 back. The slip
      // of using the difference gives 440 / 30, which need not be whole. The replace on that
      // option cuts it after the first decimal without rounding, so 14.666… is shown as 14.6,
      // while whole numbers and single decimals pass unchanged.
      const apart = (slow + fast) * hours;
      return {
        type: "multiple-choice",
        stem: `Two towns are ${apart} km apart. From each a train sets out towards the other at the same time, one at ${slow} km/h, one at ${fast} km/h. After how many hours do they meet?`,
        right: [`${hours} hours`, `Yes. Each hour brings them ${slow + fast} km closer.`],
        wrong: [
          [`${hours + 1} hours`, `By then they have long passed each other.`],
          [
            `${apart / (fast - slow)} hours`.replace(/(\.\d)\d+/, "$1"),
            `You used the difference of their speeds. That fits a chase; these two drive towards each other.`,
          ],
          [`${hours - 1} hours`, `Then ${slow + fast} km are still between them.`],
        ],
        hints: [`How much closer do they come in one hour?`, `$${slow}x + ${fast}x = ${apart}$`],
        solution: `In $x$ hours the trains cover $${slow}x$ and $${fast}x$ km, together ${apart}: $${slow + fast}x = ${apart}$, so $x = ${hours}$.`,
      };
    },
    (dice) => {
      // The texts write the coefficient as 0. followed by tenths, so tenths has to stay a single
      // digit from 1 to 9; a 12 would read as 0.12 while the arithmetic took it for 1.2.
      const [s, tenths] = [dice.between(2, 9) * 10, dice.between(2, 6)];
      // As s is a multiple of 10, part is whole. Multiplying whole numbers first and dividing by
      // 10 last also avoids the stray digits that a factor such as 0.3 can bring in floating
      // point. With s = 40, tenths = 3 and b = 5 the stem is 0.3x + 5 = 17 and part is 12. The
      // wrong options are 4, 12 and 50, the last checked as 3 * 50 / 10 = 15.
      const [b, part] = [dice.between(2, 9), (tenths * s) / 10];
      return {
        type: "multiple-choice",
        stem: `Solve $0.${tenths}x + ${b} = ${part + b}$.`,
        right: [x(s), `Right. Decimals follow the same steps.`],
        wrong: [
          [x(s / 10), `Ten times too small: dividing by $0.${tenths}$ makes a number bigger.`],
          [x(part), `That is $0.${tenths}x$, only a part of $x$.`],
          [x(s + 10), `Check it: $0.${tenths} \\cdot ${s + 10} = ${(tenths * (s + 10)) / 10}$.`],
        ],
        hints: [`Multiply every term by 10, and the decimal point is gone.`, `$${tenths}x = ${part * 10}$`],
        solution: `Subtract ${b}: $0.${tenths}x = ${part}$. Multiply by 10: $${tenths}x = ${part * 10}$. Divide by ${tenths}: $x = ${s}$.`,
      };
    },
  ],
};

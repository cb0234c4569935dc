/*
 * Builds practice questions on mean, median and mode in three levels of difficulty. The builder
 * functions take a source of random draws and return one finished draft; they pick numbers whose
 * answer comes out whole and fill stem, feedback, hints and solution from the same draws, so that
 * these agree. Questions about a mean get their numbers from balanced, which settles the mean
 * first and places the numbers around it. The exported table mixes such builders with fixed
 * drafts. Nothing is remembered between calls, so the builders can run in any order.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";
import { columns } from "../figures.ts";

/**
 * The start value 0 makes an empty list add up to 0; reduce without one would throw there.
 */
const sum = (list: number[]) => list.reduce((total, number) => total + number, 0);
/**
 * Without a comparison, toSorted compares numbers as text and puts 10 before 9. It returns a new
 * list, so callers can still show the numbers in their shuffled order afterwards.
 */
const sorted = (list: number[]) => list.toSorted((one, other) => one - other);
/** For an even count, the median is halfway between the two numbers in the middle. */
const medianOf = (list: number[]) => {
  const order = sorted(list);
  // For an odd count both indexes meet: with 5 numbers they are 2 and 2, and the middle one is
  // averaged with itself. With 4 numbers they are 1 and 2. An empty list has nothing at either
  // index and gives NaN, so there must be at least one number.
  return (order[Math.floor((list.length - 1) / 2)]! + order[Math.floor(list.length / 2)]!) / 2;
};
/**
 * Keeps the order it is given, so the caller decides whether a shuffled or a sorted list is shown.
 */
const listed = (list: number[]) => list.join(", ");

/** Numbers around a middle that is exactly their mean. */
function balanced(dice: Dice, count: number, spread: number): { values: number[]; mean: number } {
  // A mean of at least four times the spread keeps the numbers positive for the counts used below.
  // The tightest call has count 8 and spread 9: four steps up and three down add up to at most 4 ·
  // 9 − 3 · 1 = 33, so the last number lies at most 33 below a mean of at least 36. Check this
  // again before passing a larger count.
  const mean = dice.between(4 * spread, 4 * spread + 10);
  // The steps go up and down in turn, starting with up, which keeps their sum small. Only count −
  // 1 of them are drawn, because the others settle the last one.
  const steps = Array.from(
    { length: count - 1 },
    (_, index) => (index % 2 ? -1 : 1) * dice.between(1, spread),
  );
  // Cancels the drawn steps, so that all steps together are 0. Steps of 2 and −1 need a last one
  // of −1; around a mean of 15 this gives 17, 14 and 14, and their sum is 45 = 3 · 15. The last
  // step can be larger than spread, which limits the drawn ones only.
  const last = -sum(steps);
  // Without the shuffle, the balancing number would stand at the end each time and the steps would
  // visibly alternate.
  return { values: dice.shuffled([...steps, last].map((step) => mean + step)), mean };
}

/**
 * The answer is the mean that balanced has chosen, not a quotient worked out here. That is why the
 * sum in the texts is exactly count times the mean and the division leaves no remainder. The text
 * in what comes right before the numbers, so it has to lead up to a list.
 */
function findMean(dice: Dice, count: number, spread: number, what: string): Draft {
  const { values, mean } = balanced(dice, count, spread);
  // For 17, 14 and 14 the accepted answer is 15. An answer of 45 gets the feedback for a forgotten
  // division, and 14 the one for the median.
  return {
    type: "short-answer",
    stem: `${what} ${listed(values)}. What is the mean?`,
    accepts: [String(mean)],
    right: `Yes: ${sum(values)} shared among ${count} is ${mean} each.`,
    wrong: `Put everything together, then share it equally among ${count}.`,
    mistakes: [
      [String(sum(values)), `That is the sum. Share it among ${count}.`],
      [String(medianOf(values)), "That is the median, the middle one. The mean levels everything out."],
    ],
    hints: [`Add all ${count} numbers.`, `The sum is ${sum(values)}. Divide it by ${count}.`],
    solution: `$${values.join(" + ")} = ${sum(values)}$, and $${sum(values)} : ${count} = ${mean}$.`,
  };
}

/**
 * Needs an odd count of at least 3 that is not above largest. An even count would turn (count − 1)
 * / 2 into a fraction, and no element is found at such an index.
 */
function findMedian(dice: Dice, count: number, largest: number): Draft {
  // Cutting a piece from the shuffled numbers 1 to largest draws without repeats, so no other
  // number ties with the median. Beyond largest there would be nothing left to draw, and the list
  // would be shorter than count.
  const values = dice.shuffled(Array.from({ length: largest }, (_, index) => index + 1)).slice(0, count);
  const order = sorted(values);
  const middle = order[(count - 1) / 2]!;
  // The number in the middle as written serves as a wrong option, so it must not be the median. If
  // it is, moving the first number to the end brings its right neighbour there: 2, 8, 6, 3, 11
  // becomes 8, 6, 3, 11, 2, with 3 in the middle and 6 still the median. One move is enough
  // because no number occurs twice.
  const shown = values[(count - 1) / 2] === middle ? [...values.slice(1), values[0]!] : values;
  // Each option is paired with the feedback for choosing it. Smallest and largest are read from
  // the ends of the sorted list, and from three different numbers on neither can be the median.
  return {
    type: "multiple-choice",
    stem: `What is the median of ${listed(shown)}?`,
    right: [String(middle), `Yes: in order they are ${listed(order)}, and ${middle} stands in the middle.`],
    wrong: [
      [
        String(shown[(count - 1) / 2]),
        "That one stands in the middle as they are written. Put them in order first.",
      ],
      [String(order.at(-1)), "That is the largest."],
      [String(order[0]), "That is the smallest."],
    ],
    hints: [
      "Write the numbers in order.",
      `Cross out one on the left and one on the right until one is left.`,
    ],
    solution: `In order: ${listed(order)}. The one in the middle is ${middle}.`,
  };
}

/**
 * Here count is how many different sizes occur, not how long the list is: three more entries come
 * from repeats. It must be at least 2, or there is no others[0] to repeat, and at most 8, the size
 * of the pool.
 */
function findMode(dice: Dice, count: number): Draft {
  // One shuffle deals out all sizes, so the mode differs from the others. The cast only tells the
  // type checker that a first element exists.
  const [often, ...others] = dice.shuffled([2, 3, 4, 5, 6, 7, 8, 9]).slice(0, count) as [number, ...number[]];
  // Three copies of one number against two of others[0] leave a single mode. As a second number
  // repeats too, spotting a repeat is not enough; one has to count. A draw of 7, 4, 9 becomes 7,
  // 7, 7, 4, 9, 4 before the shuffle.
  const values = dice.shuffled([often, often, often, ...others, others[0]!]);
  return {
    type: "short-answer",
    stem: `Shoe sizes sold today: ${listed(values)}. What is the mode?`,
    accepts: [String(often)],
    right: `Right, ${often} came three times. The shop should order more of it.`,
    wrong: "The mode is the number that comes most often. Make a mark for each.",
    mistakes: [["3", "That is how often it comes. Which size is it?"]],
    hints: ["Which number do you see most often?"],
    solution: `${often} comes three times, more often than any other.`,
  };
}

/**
 * Asks findMean backwards: the mean is given and one of the numbers is held back.
 */
function missingValue(dice: Dice, count: number, spread: number): Draft {
  const { values, mean } = balanced(dice, count, spread);
  // The values arrive shuffled, so taking the first one holds back an arbitrary number, not just
  // the balancing one. From 15, 12 and 15 with a mean of 14, the known ones are 12 and 15, and 3 ·
  // 14 − 27 = 15 leads back to the missing one.
  const [missing, ...known] = values as [number, ...number[]];
  return {
    type: "short-answer",
    stem: `Lena wants a mean of ${mean} points in ${count} games. So far she has ${listed(known)}. What does she need in the last game?`,
    accepts: [String(missing)],
    right: "Yes. Good luck, Lena!",
    wrong: `How many points do ${count} games with a mean of ${mean} have together?`,
    mistakes: [[String(mean), `That only keeps the mean if it is ${mean} already. Is it?`]],
    hints: [
      `She needs $${count} \\cdot ${mean} = ${count * mean}$ points in all.`,
      `So far she has ${sum(known)}.`,
    ],
    solution: `$${count * mean} - ${sum(known)} = ${missing}$.`,
  };
}

function medianOfEven(dice: Dice): Draft {
  const low = dice.between(3, 8);
  // Doubling makes the gap even, so the point halfway across it is a whole number.
  const gap = dice.between(1, 3) * 2;
  // Written in ascending order, so the two middle numbers are known without sorting. As low is at
  // least 3, low − 2 stays positive. The last number may lie far out without moving the median.
  const order = [low - 2, low, low + gap, low + gap + dice.between(2, 30)];
  // With low 5 and gap 4 the list can be 3, 5, 9, 19, and the middle is 7. Half the gap is at
  // least 1, so the answer differs from both neighbours listed as mistakes.
  const middle = low + gap / 2;
  // The hint shows order as the sorted list after the stem has passed it to dice.shuffled, so that
  // call must leave its argument unchanged.
  return {
    type: "short-answer",
    stem: `What is the median of ${listed(dice.shuffled(order))}?`,
    accepts: [String(middle)],
    right: "Right: with two in the middle, the median lies halfway between them.",
    wrong: "Put them in order. Two numbers share the middle: the median is halfway between them.",
    mistakes: [
      [String(low), "That is one of the two in the middle."],
      [String(low + gap), "That is one of the two in the middle."],
    ],
    hints: [`In order: ${listed(order)}.`],
    solution: `In the middle stand ${low} and ${low + gap}. Halfway between them is ${middle}.`,
  };
}

function allThree(dice: Dice): Draft {
  // With low 3 the list is 3, 3, 4, 7, 8: mode 3, median 4, and mean 25 : 5 = 5. The three answers
  // are neighbours, so they differ whatever low is.
  const low = dice.between(2, 6);
  // low, low, low + 1, low + 4, low + 5 have the mean low + 2.
  const order = [low, low, low + 1, low + 4, low + 5];
  // The comments belong to the blanks by position: mode, median, mean. A blank that moves in the
  // stem must take its comment along.
  return {
    type: "fill-in-the-blanks",
    stem: `For ${listed(dice.shuffled(order))} the mode is [[${low}]], the median [[${low + 1}]] and the mean [[${low + 2}]]`,
    comments: [
      { right: "It comes twice.", wrong: "Which number comes more than once?" },
      { right: "It stands in the middle.", wrong: "Put them in order and take the third." },
      { right: "All leveled out.", wrong: `The sum is ${sum(order)}. Divide it by 5.` },
    ],
    hints: ["Put the numbers in order first. That answers two of the three."],
    solution: `In order: ${listed(order)}. Mode ${low}, median ${low + 1}, mean $${sum(order)} : 5 = ${low + 2}$.`,
  };
}

/**
 * An entry is either a fixed draft or a function that builds one from dice; medianOfEven and
 * allThree need no other argument and stand here without a wrapper. Harder levels pass larger
 * counts and ranges to the same builders, within the limits noted there. Fixed drafts repeat their
 * numbers in stem, feedback, hints and solution, so a changed number has to be carried through all
 * of them.
 */
export const meanMedianMode: Questions = {
  easy: [
    (dice) => findMean(dice, 3, 3, "Three friends have this many stickers:"),
    (dice) => findMean(dice, 4, 3, "Ana read this many pages on four days:"),
    (dice) => findMedian(dice, 3, 12),
    (dice) => findMedian(dice, 5, 12),
    (dice) => findMode(dice, 3),
    {
      type: "drag-and-drop",
      stem: "What does each one tell?",
      groups: [
        {
          name: "Mean",
          items: ["the equal share"],
          right: "All together, shared equally.",
          wrong: "The mean is what each would get if all were shared.",
        },
        {
          name: "Median",
          items: ["the one in the middle"],
          right: "Half lie below, half above.",
          wrong: "Median sounds like middle.",
        },
        {
          name: "Mode",
          items: ["the most frequent one"],
          right: "Like a fashion: what you see most.",
          wrong: "Mode is an old word for fashion.",
        },
      ],
      hints: ["Two of the names sound like what they mean."],
      solution: "Mean: the equal share. Median: the middle one. Mode: the most frequent one.",
    },
    {
      type: "true-false",
      stem: "The mean is always one of the numbers in the list.",
      isTrue: false,
      right: "Right: the mean of 1 and 2 is 1.5.",
      wrong: "Work out the mean of 1 and 2.",
      hints: ["Try a list of two numbers."],
      solution:
        "The mean can lie between the numbers. Families have 1.9 children on average, and none has nine tenths of a child.",
    },
    {
      type: "multiple-choice",
      stem: "Tom has 2 sweets, Eva has 8. They share them so that both have the same. How many does each get?",
      right: ["5", "Yes, and that is the mean of 2 and 8."],
      wrong: [
        ["10", "So many there are together."],
        ["6", "So many more Eva had."],
        ["4", "Then 2 sweets would be left over."],
      ],
      hints: ["Put all sweets on the table first."],
      solution: "$2 + 8 = 10$, shared by two: 5 each. The mean is an equal share.",
    },
    {
      type: "highlight-the-words",
      stem: "Which two words tell how to find a median? First [[order]] the numbers and then take the [[middle]] one",
      comments: [
        {
          found: "Without that, the middle means nothing.",
          missed: "What has to be done before you can take one?",
        },
        { found: "As many below as above.", missed: "Which one of them is taken?" },
      ],
      hints: ["One word is something to do, the other says where to look."],
      solution: "<i>Order</i> them, then take the <i>middle</i> one.",
    },
    {
      type: "multiple-choice",
      stem: "Red, blue, red, green, red: what is the mode?",
      right: ["Red", "Yes. The mode works for colours too; a mean wouldn't."],
      wrong: [
        ["Blue", "It comes only once."],
        ["3", "So often it comes. What comes so often?"],
        ["There is none, these are no numbers", "You can count colours without adding them."],
      ],
      hints: ["What do you see most often?"],
      solution: "Red comes three times, the others once.",
    },
  ],
  medium: [
    (dice) => findMean(dice, 5, 5, "At noon it was this many degrees on five days:"),
    (dice) => findMean(dice, 6, 5, "Six buses had this many passengers:"),
    (dice) => findMedian(dice, 7, 30),
    (dice) => findMode(dice, 5),
    medianOfEven,
    allThree,
    (dice) => missingValue(dice, 3, 3),
    {
      type: "multiple-choice",
      stem: "Nine people earn 2000 a month, one earns 50000. Which describes best what people there usually earn?",
      right: ["The median", "Yes: it is 2000. One very large number doesn't move it."],
      wrong: [
        ["The mean", "It is 6800, and nobody earns that. The one large number pulls it up."],
        ["The largest number", "Only one of ten earns that."],
        ["The sum", "It tells what all earn together."],
      ],
      hints: ["Work out both the mean and the median."],
      solution: "Mean: $68000 : 10 = 6800$. Median: 2000. One outlier moves the mean, but hardly the median.",
    },
    {
      type: "true-false",
      stem: "A list of numbers can have two modes.",
      isTrue: true,
      right: "Yes, as in 3, 3, 5, 7, 7.",
      wrong: "What is most frequent in 3, 3, 5, 7, 7?",
      hints: ["Can two numbers come equally often?"],
      solution: "In 3, 3, 5, 7, 7 both 3 and 7 come twice.",
    },
    {
      type: "select-all-that-apply",
      stem: "Which lists have the mean 6?",
      right: [
        ["5, 6, 7", "5 and 7 balance each other."],
        ["6, 6, 6", "Nothing needs leveling."],
        ["2, 10", "Each is 4 away from 6."],
      ],
      wrong: [
        ["6, 7, 8", "The middle is 7."],
        ["1, 6, 7", "1 pulls it down to less than 5."],
      ],
      hints: ["You needn't add: do the distances to 6 cancel each other?"],
      solution: "Above and below 6 must balance: that holds for 5, 6, 7, for 6, 6, 6 and for 2, 10.",
    },
    {
      type: "multiple-choice",
      stem: "Three stalls have noted how many cakes they sold, each in its own way. Which one sold 4 a day on average?",
      right: [
        "<table><tr><th>Friday</th><th>Saturday</th><th>Sunday</th></tr><tr><td>3</td><td>7</td><td>2</td></tr></table>",
        "Yes: 12 cakes on 3 days.",
      ],
      wrong: [
        [
          "<ul><li>Friday: 4</li><li>Saturday: 4</li><li>Sunday: 7</li></ul>",
          "4 is what it sold most often.",
        ],
        [columns("Cakes sold", { Fri: 1, Sat: 4, Sun: 4 }), ""],
      ],
      hints: ["On 3 days, such a stall sells 12 cakes."],
      solution: "$3 + 7 + 2 = 12$, and $12 : 3 = 4$. The other two sold 15 and 9 cakes.",
    },
  ],
  hard: [
    (dice) => missingValue(dice, 4, 6),
    (dice) => missingValue(dice, 5, 8),
    (dice) => findMean(dice, 8, 9, "Eight plants have this height in centimetres:"),
    (dice) => findMedian(dice, 9, 60),
    (dice) => {
      // The rise of the mean, more, is drawn before the added number, so the new mean is known
      // from the start and whole.
      const [count, mean, more] = [dice.between(4, 6), dice.between(10, 20), dice.between(2, 5)];
      // The new number must bring the old mean for itself and the rise for all count + 1 numbers.
      // With 4 numbers of mean 10 and a rise of 3 it is 10 + 3 · 5 = 25: the sum grows from 40 to
      // 65, and 65 : 5 = 13.
      const added = mean + more * (count + 1);
      // The first wrong option averages the old mean and the new number as if they weighed the
      // same, in the example 17.5 instead of 13. With at least 4 numbers and a rise of at least 2,
      // it lies more than 1 above the right answer, so the four options differ.
      return {
        type: "multiple-choice",
        stem: `${count} numbers have the mean ${mean}. Another one is added: ${added}. What is the mean now?`,
        right: [
          String(mean + more),
          `Right: the new one brings ${added - mean} too much, and ${count + 1} share it.`,
        ],
        wrong: [
          [
            String((mean + added) / 2),
            `The old mean stands for ${count} numbers, the new number only for one.`,
          ],
          [String(mean), "It would stay only if the new number were the mean itself."],
          [String(mean + more + 1), `Work out the new sum, then divide by ${count + 1}.`],
        ],
        hints: [
          `What was the sum of the ${count} numbers?`,
          `$${count} \\cdot ${mean} + ${added} = ${count * mean + added}$`,
        ],
        solution: `New sum: $${count * mean} + ${added} = ${count * mean + added}$. New mean: $${count * mean + added} : ${count + 1} = ${mean + more}$.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "In 4, 5, 6, 7, 8 the 8 is replaced by 80. What changes?",
      right: ["Only the mean", "Yes. The middle one is still 6."],
      wrong: [
        ["Only the median", "In order, 6 still stands in the middle."],
        ["Both mean and median", "Order them again: has the middle one changed?"],
        ["Neither", "The sum grows by 72. What does that do to the mean?"],
      ],
      hints: ["Work out both, before and after."],
      solution: "The median stays 6. The mean grows from 6 to 20.4.",
    },
    {
      type: "discussion",
      stem: "A school reports its mean mark, another its median mark. Which would you rather know?",
      opinions: [
        [
          "The mean",
          "Good point: every single mark counts in it. A few very weak or very strong ones can hide how most pupils did.",
        ],
        [
          "The median",
          "Good point: half of the pupils did at least that well. It doesn't show how far the others are away.",
        ],
      ],
      hints: ["What would one very bad mark do to each?"],
      solution:
        "Both tell part of the story, and together they tell more: where they differ much, a few marks lie far out.",
    },
    {
      type: "true-false",
      stem: "If every number in a list grows by 3, its mean grows by 3.",
      isTrue: true,
      right: "Yes: everybody has 3 more, so the equal share is 3 more.",
      wrong: "Try it with 1, 2, 3.",
      hints: ["By how much does the sum grow?"],
      solution: "With $n$ numbers the sum grows by $3n$, and $3n : n = 3$.",
    },
    {
      type: "short-answer",
      stem: "The mean of 10 numbers is 7. What is their sum?",
      accepts: ["70"],
      right: "Yes, that works backwards too.",
      wrong: "The mean is the sum divided by 10. Undo that.",
      mistakes: [["0.7", "You divided. Which step undoes a division?"]],
      hints: ["If each had the same, each would have 7."],
      solution: "$10 \\cdot 7 = 70$.",
    },
    {
      type: "multiple-choice",
      stem: "A class of 10 has a mean of 8 points, a class of 30 a mean of 6. What is the mean of all 40?",
      right: ["6.5", "Right: the larger class counts for more."],
      wrong: [
        ["7", "That would fit two classes of the same size."],
        ["6", "The smaller class lifts it a little."],
        ["7.5", "That leans to the wrong class. Which has more pupils?"],
      ],
      hints: ["How many points do all pupils have together?"],
      solution: "$10 \\cdot 8 + 30 \\cdot 6 = 260$ points, and $260 : 40 = 6.5$.",
    },
  ],
};

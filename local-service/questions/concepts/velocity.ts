/*
 * Supplies the questions on velocity and acceleration for three levels, as a mix of fixed drafts
 * and functions that write a draft with fresh numbers. A generating function first throws its
 * numbers, then uses the same ones in the stem, the answers, the comments and the solution, so
 * these agree within one draft. Several generators pick the result first and work backwards to the
 * given values, which keeps divisions whole. The dice are the only state they share: each throw
 * moves them on, so the order and number of throws decide what a seed produces.
 */
import type { Dice } from "../dice.ts";
import type { Draft, Questions } from "../draft.ts";

/**
 * Picks the velocity first and multiplies it by the time to get the distance in the stem, so the
 * learner's division comes out whole. Both limits must be at least 2, the lower end of the throws.
 * The two words of the unit are expected in the plural.
 */
function speed(dice: Dice, fastest: number, longest: number, unit: [way: string, time: string]): Draft {
  // A time of 1 would make the mistake below equal to the right answer, so the range starts at 2.
  // The velocity is thrown before the time; swapping them would change the question that a given
  // seed yields.
  const [velocity, time] = [dice.between(2, fastest), dice.between(2, longest)];
  // The way stays plural wherever it is used, while the duration loses its final "s" after "per"
  // and "a single": "seconds" becomes "second", "hours" becomes "hour". A word with an irregular
  // plural would not work here.
  const [way, duration] = unit;
  // With velocity 7 and time 3 the stem gives 21 metres in 3 seconds and 7 is accepted. The listed
  // mistake is 63, the distance multiplied by the time instead of divided by it.
  return {
    type: "short-answer",
    stem: `Something moves ${velocity * time} ${way} in ${time} ${duration}. How fast is it, in ${way} per ${duration.replace(/s$/, "")}?`,
    accepts: [String(velocity)],
    right: "Right: distance divided by time.",
    wrong: `How far does it get in a single ${duration.replace(/s$/, "")}?`,
    mistakes: [
      [String(velocity * time * time), "You multiplied. Share the distance among the time instead."],
    ],
    hints: ["$v = \\frac{d}{t}$"],
    solution: `$\\frac{${velocity * time}}{${time}} = ${velocity}$.`,
  };
}

/**
 * Each wrong option stands for one way to go astray: adding the numbers, stopping after one
 * second, or counting one second too many. Their comments fit only these formulas, so change both
 * together.
 */
function distance(dice: Dice, fastest: number, longest: number): Draft {
  // The velocity starts at 3 because 2 and 2 have the same sum and product, which would turn the
  // first wrong option into the right one. From 3 and 2 upwards all four distances differ: the
  // smallest pair gives 6, 5, 3 and 9.
  const [velocity, time] = [dice.between(3, fastest), dice.between(2, longest)];
  // For 8 m/s and 4 s the right option is 32 m, and the wrong ones are 12 m, 8 m and 40 m. The
  // order here doesn't matter, since the options are shuffled when the draft is turned into
  // content.
  return {
    type: "multiple-choice",
    stem: `A dog runs at ${velocity} m/s for ${time} s. How far does it get?`,
    right: [`${velocity * time} m`, `Yes: ${velocity} metres in each of ${time} seconds.`],
    wrong: [
      [`${velocity + time} m`, "Metres per second and seconds can't be added. Multiply them."],
      [`${velocity} m`, "So far it gets in the first second."],
      [`${velocity * time + velocity} m`, "That is one second too many."],
    ],
    hints: ["How far does it get in one second? And in two?"],
    solution: `$d = v \\cdot t = ${velocity} \\cdot ${time} = ${velocity * time}$ m.`,
  };
}

/**
 * Only the limit for the acceleration is up to the caller, so the levels differ in how large it
 * can get, while times and starting velocities keep the same ranges.
 */
function acceleration(dice: Dice, largest: number): Draft {
  // Rate and time both start at 2 to keep the options apart. A time of 1 would make the whole gain
  // equal to the rate, and rate 1 with time 2 would make the whole gain equal to rate + 1. The
  // start may be 0, a motorbike that stands still at first.
  const [rate, time, start] = [dice.between(2, largest), dice.between(2, 6), dice.between(0, 10)];
  // Building the end from the rate makes the change of velocity a multiple of the time. Start 4,
  // rate 3 and time 5 give 19, and (19 - 4) / 5 leads back to 3.
  const end = start + rate * time;
  // With those numbers the wrong options are 15, the gain not yet divided, 75, the gain multiplied
  // by the time, and 4, one too many. The comment on the last one works out where it would lead: 4
  // + 4 * 5 = 24 m/s instead of 19.
  return {
    type: "multiple-choice",
    stem: `In ${time} s a motorbike speeds up from ${start} m/s to ${end} m/s. What is its acceleration?`,
    right: [`$${rate}\\ \\text{m/s}^2$`, `Yes: each second it gets ${rate} m/s faster.`],
    wrong: [
      [`$${end - start}\\ \\text{m/s}^2$`, `So much it gains in all ${time} seconds. How much in one?`],
      [
        `$${(end - start) * time}\\ \\text{m/s}^2$`,
        "Divide by the time; a longer time means a gentler start.",
      ],
      [`$${rate + 1}\\ \\text{m/s}^2$`, `Then it would end at ${start + (rate + 1) * time} m/s.`],
    ],
    hints: ["By how much does its velocity change?", `$a = \\frac{${end} - ${start}}{${time}}$`],
    solution: `$a = \\frac{${end} - ${start}}{${time}} = ${rate}\\ \\text{m/s}^2$.`,
  };
}

/**
 * Turns the acceleration question around: start, rate and time are given, and the final velocity
 * is asked. Nothing is divided, so any whole numbers give a whole answer.
 */
function velocityLater(dice: Dice, largest: number): Draft {
  // The start must stay above 0. Otherwise leaving it out, which is the mistake listed below,
  // would give the right answer.
  const [start, rate, time] = [dice.between(2, 12), dice.between(2, largest), dice.between(3, 8)];
  // Start 5, rate 3 and time 4 accept 17. The mistake is 12, the gain alone, and its comment
  // reminds the learner of the 5 m/s at the beginning.
  return {
    type: "short-answer",
    stem: `A sledge glides at ${start} m/s. On the slope it gains ${rate} m/s each second. How fast is it after ${time} s, in m/s?`,
    accepts: [String(start + rate * time)],
    right: "Yes. Hold on tight!",
    wrong: `How much does it gain in ${time} seconds? It was moving before.`,
    mistakes: [[String(rate * time), `So much it gains. It started with ${start} m/s.`]],
    hints: ["$v = v_0 + a \\cdot t$"],
    solution: `$${start} + ${rate} \\cdot ${time} = ${start + rate * time}$ m/s.`,
  };
}

/**
 * Takes nothing but the dice, so the medium list can name it directly without an arrow function
 * around it.
 */
function braking(dice: Dice): Draft {
  // The starting velocity is the product of both throws, so the loss in each second is whole. Half
  // of it need not be: 3 and 3 give 9 m/s and a second blank of 4.5, while 4 and 3 give 12 and 6.
  const [rate, time] = [dice.between(2, 6), dice.between(2, 6)];
  // The comments belong to the blanks by position: the first to the loss per second, the second to
  // the velocity at half time. Moving a blank in the stem means moving its comment too. With a
  // time of 2 both blanks hold the same number, since half of rate * 2 is the rate.
  return {
    type: "fill-in-the-blanks",
    stem: `A car brakes from ${rate * time} m/s to a stop in ${time} s. Each second it loses [[${rate}]] m/s, so halfway through the time it still has [[${(rate * time) / 2}]] m/s`,
    comments: [
      {
        right: "Its acceleration is negative: it points backwards.",
        wrong: `Share the ${rate * time} m/s among ${time} seconds.`,
      },
      {
        right: "Half the time, half the velocity.",
        wrong: "It loses the same each second. After half the time, half is gone.",
      },
    ],
    hints: ["It loses the same amount each second."],
    solution: `$\\frac{${rate * time}}{${time}} = ${rate}$, and half of ${rate * time} is ${(rate * time) / 2}.`,
  };
}

/**
 * Asks for a change of unit in one direction only, from m/s to km/h, where the number grows by a
 * factor of 3.6.
 */
function convert(dice: Dice): Draft {
  // Multiples of 5, from 10 to 60, because 3.6 is 18/5. Dividing by 5 first and then multiplying
  // by 18 stays in whole numbers, without the rounding errors that a factor of 3.6 could bring
  // into the text.
  const metres = dice.between(2, 12) * 5;
  // For 20 m/s the right option is 4 * 18 = 72 km/h. The wrong ones are 5.6, divided by 3.6
  // instead and rounded to one decimal, 1200, the metres in a minute, and 20, the number left as
  // it was.
  return {
    type: "multiple-choice",
    stem: `How much is ${metres} m/s in km/h?`,
    right: [`${(metres / 5) * 18} km/h`, "Right: an hour has 3600 seconds, a kilometre 1000 metres."],
    wrong: [
      [
        `${Number((metres / 3.6).toFixed(1))} km/h`,
        "In an hour it gets much farther than in a second: the number grows.",
      ],
      [`${metres * 60} km/h`, "So many metres it gets in a minute."],
      [`${metres} km/h`, "The unit changes, so the number does too."],
    ],
    hints: [`How many metres does it get in 3600 seconds? How many kilometres is that?`],
    solution: `$${metres} \\cdot 3600 = ${metres * 3600}$ m in an hour, and that is ${(metres / 5) * 18} km.`,
  };
}

/**
 * Each list holds finished drafts next to functions that get the dice. The arrow functions fix the
 * limits of a shared generator for their level: speed goes up to 9 m/s and 5 s under easy, and up
 * to 25 m/s and 12 s under medium. A generator must be listed as a function, not called here, or
 * its numbers would be thrown once and stay the same.
 */
export const velocityAndAcceleration: Questions = {
  easy: [
    (dice) => speed(dice, 9, 5, ["metres", "seconds"]),
    (dice) => speed(dice, 30, 4, ["kilometres", "hours"]),
    (dice) => distance(dice, 9, 5),
    (dice) => acceleration(dice, 3),
    {
      type: "multiple-choice",
      stem: "What does velocity tell that speed does not?",
      right: [
        "The direction",
        "Yes. 10 m/s north and 10 m/s south are the same speed, but not the same velocity.",
      ],
      wrong: [
        ["The time", "Both compare a distance with a time."],
        ["The weight", "A feather and a truck can be equally fast."],
        ["Nothing", "In daily life we mix them up. In physics one of them has an arrow."],
      ],
      hints: ["Two cyclists ride at 20 km/h and still move apart. What differs?"],
      solution: "Speed says how fast. Velocity says how fast, and where to.",
    },
    {
      type: "drag-and-drop",
      stem: "What kind of quantity is it?",
      groups: [
        {
          name: "Velocity",
          items: ["5 m/s", "80 km/h"],
          right: "A distance for each time.",
          wrong: "Velocity is a distance divided by one time.",
        },
        {
          name: "Acceleration",
          items: ["3 m/s²"],
          right: "A velocity for each time.",
          wrong: "Acceleration has the time in it twice.",
        },
        { name: "Distance", items: ["12 km"], right: "How far.", wrong: "A length alone is a distance." },
      ],
      hints: ["The unit gives it away."],
      solution: "Distances are measured in m or km, velocities in m/s or km/h, accelerations in m/s².",
    },
    {
      type: "true-false",
      stem: "A train that rolls straight on at a steady 90 km/h has no acceleration.",
      isTrue: true,
      right: "Yes. It is fast, but nothing changes.",
      wrong: "Does its velocity change? Only a change is an acceleration.",
      hints: ["Would you feel that it moves, with your eyes closed?"],
      solution: "Acceleration is the change of velocity in a time. Without a change it is zero.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two words that say what velocity compares: The [[distance]] that something moves is divided by the [[time]] it takes",
      comments: [
        { found: "How far.", missed: "What is measured in metres?" },
        { found: "How long.", missed: "What is measured in seconds?" },
      ],
      hints: ["Look at the unit: metres per second."],
      solution: "Velocity is <i>distance</i> divided by <i>time</i>.",
    },
    {
      type: "multiple-choice",
      stem: "Which of these is fastest?",
      right: ["Light from a lamp", "Yes: 300 000 km in each second. Nothing is faster."],
      wrong: [
        ["The sound of a bell", "About 340 m in a second. You see lightning before you hear it."],
        ["A jet plane", "Some outrun sound, but none comes near to light."],
        ["A peregrine falcon", "The fastest animal, with up to 90 m/s in a dive."],
      ],
      hints: ["What reaches you first in a thunderstorm?"],
      solution: "Light: about 300 000 000 m/s. Sound: 340 m/s.",
    },
    {
      type: "select-all-that-apply",
      stem: "Where does something accelerate?",
      right: [
        ["A ball falls", "It gets faster and faster."],
        ["A bus brakes", "It gets slower: its velocity changes as well."],
        ["A car takes a bend", "Its direction changes, so its velocity does, even at the same speed."],
      ],
      wrong: [
        ["A book lies on a table", "Its velocity stays zero."],
        ["A ship sails straight on at a steady speed", "Nothing changes."],
      ],
      hints: ["Faster, slower, or in another direction: all of these are changes."],
      solution: "Every change of velocity is an acceleration: falling, braking, and taking a bend.",
    },
  ],
  medium: [
    (dice) => speed(dice, 25, 12, ["metres", "seconds"]),
    (dice) => distance(dice, 15, 12),
    (dice) => acceleration(dice, 6),
    (dice) => velocityLater(dice, 4),
    braking,
    convert,
    (dice) => {
      // The velocity is a multiple of 6 and the minutes are a multiple of 10, so their product can
      // be divided by 60 and the distance is whole. 42 km/h for 20 minutes gives 840 / 60 = 14 km.
      const [velocity, minutes] = [dice.between(2, 8) * 6, dice.one([10, 20, 30])];
      // The mistake is the product without the division, 840 in that example. Its comment reads
      // the same number as hours: 840 km is what the tram covers in 20 hours.
      return {
        type: "short-answer",
        stem: `A tram drives at ${velocity} km/h. How many kilometres does it get in ${minutes} minutes?`,
        accepts: [String((velocity * minutes) / 60)],
        right: "Right: you turned minutes into a part of an hour.",
        wrong: `${minutes} minutes are less than an hour. Which part of it?`,
        mistakes: [[String(velocity * minutes), `That would take ${minutes} hours.`]],
        hints: [`${minutes} minutes are $\\frac{${minutes}}{60}$ of an hour.`],
        solution: `$${velocity} \\cdot \\frac{${minutes}}{60} = ${(velocity * minutes) / 60}$ km.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "Anna walks 100 m east in 50 s, then 100 m back west in 50 s. What is her average velocity?",
      right: ["0 m/s", "Yes: in the end she is where she started. Her average <i>speed</i> is 2 m/s."],
      wrong: [
        ["2 m/s", "That is her average speed. For velocity, only start and end count."],
        ["4 m/s", "She walks 200 m in 100 s."],
        ["1 m/s", "How far is she from her start at the end?"],
      ],
      hints: ["Where is she at the end?"],
      solution: "She ends at her start: 0 m in 100 s.",
    },
    {
      type: "true-false",
      stem: "Without air, a feather and a hammer fall equally fast.",
      isTrue: true,
      right: "Yes. An astronaut tried it on the Moon, and both landed together.",
      wrong: "What slows the feather on Earth? Imagine it gone.",
      hints: ["Why does a feather float down slowly?"],
      solution: "Gravity accelerates all things alike. Only the air holds the feather back.",
    },
    {
      type: "multiple-choice",
      stem: "A graph shows distance over time. What does a steeper line mean?",
      right: ["A higher speed", "Yes: more distance in the same time."],
      wrong: [
        ["A steeper road", "The graph shows how far something got, not how high."],
        ["A longer time", "The time runs along the bottom, however steep the line is."],
        ["A stop", "At a stop the distance stays the same: the line is level."],
      ],
      hints: ["Take one second to the right on a steep and on a gentle line."],
      solution: "The slope of the line is distance over time: the speed.",
    },
  ],
  hard: [
    (dice) => velocityLater(dice, 9),
    (dice) => acceleration(dice, 9),
    (dice) => {
      // With a time of 2 the final velocity, 10 * 2, and the distance, 5 * 4, are both 20. That
      // wrong option then has the same text as the right one and is dropped as a duplicate later,
      // which leaves three options. From 3 upwards all four differ.
      const time = dice.between(2, 6);
      // After 3 s the stone has 30 m/s, on average 15 m/s, and has fallen 45 m. The wrong options
      // are 30, the final velocity taken as a distance, 90, the final velocity kept up for the
      // whole time, and 15, the time counted once.
      return {
        type: "multiple-choice",
        stem: `A stone falls for ${time} s. Take $g = 10\\ \\text{m/s}^2$ and no air. How far does it fall?`,
        right: [`${5 * time * time} m`, "Right: $d = \\frac{1}{2} g t^2$."],
        wrong: [
          [`${10 * time} m`, `${10 * time} m/s is how fast it is at the end.`],
          [
            `${10 * time * time} m`,
            "It isn't so fast from the start. On average it has half its final velocity.",
          ],
          [`${5 * time} m`, "The time counts twice: it falls longer, and gets faster."],
        ],
        hints: [`How fast is it at the end? On average it is half as fast.`],
        solution: `At the end: ${10 * time} m/s. On average: ${5 * time} m/s. In ${time} s that makes ${5 * time * time} m.`,
      };
    },
    (dice) => {
      // Mia's speed is written as slow + gap, so she is faster by at least 2 m/s and does catch
      // up.
      const [slow, gap] = [dice.between(3, 6), dice.between(2, 4)];
      // Taking the lead as a multiple of the gap makes the answer that multiple, a whole number of
      // seconds from 5 to 12.
      const lead = gap * dice.between(5, 12);
      // Slow 4, gap 3 and a third throw of 8 give a lead of 24 m and the answer 8 s. The mistake
      // divides by Mia's full speed, as if Jo stood still: 24 / 7 is rounded to 3, since this
      // quotient need not be whole.
      return {
        type: "short-answer",
        stem: `Mia runs at ${slow + gap} m/s, Jo at ${slow} m/s. Jo is ${lead} m ahead. After how many seconds does Mia catch up?`,
        accepts: [String(lead / gap)],
        right: "Yes. Only the difference of their speeds counts.",
        wrong: "How much closer does Mia come each second?",
        mistakes: [[String(Math.round(lead / (slow + gap))), "By then Jo has run on."]],
        hints: [`Each second the gap shrinks by ${gap} m.`],
        solution: `$\\frac{${lead}}{${gap}} = ${lead / gap}$ s.`,
      };
    },
    (dice) => {
      // Inside this function the name stands for a number and hides the generator called speed at
      // the top, which can't be called from here.
      const speed = dice.one([10, 20, 30]);
      // The stem sets the first braking distance to twice the number of the speed, and doubling
      // the speed makes it four times as long. At 20 m/s that is 40 m, so 160 m is right; 80, 40
      // and 120 m are the wrong options, for two, one and three times the distance.
      return {
        type: "multiple-choice",
        stem: `A car at ${speed} m/s needs ${speed * 2} m to brake to a stop. How much does it need at ${2 * speed} m/s?`,
        right: [`${speed * 8} m`, "Yes, four times as much. That is why speed limits save lives."],
        wrong: [
          [`${speed * 4} m`, "It brakes for twice as long, <i>and</i> is twice as fast meanwhile."],
          [`${speed * 2} m`, "The brakes are the same, but there is more to stop."],
          [`${speed * 6} m`, "Twice the time, twice the speed: how much is that together?"],
        ],
        hints: ["How much longer does it brake? And how much faster is it on average?"],
        solution: `Twice the time at twice the average speed: $2 \\cdot 2 = 4$ times ${speed * 2} m.`,
      };
    },
    {
      type: "multiple-choice",
      stem: "You drive 60 km at 30 km/h and 60 km back at 60 km/h. What is your average speed?",
      right: ["40 km/h", "Excellent: 120 km in 3 hours."],
      wrong: [
        ["45 km/h", "That would be right if both ways took equally long. How long does each take?"],
        ["50 km/h", "You spend more <i>time</i> at the lower speed."],
        ["30 km/h", "The way back was faster."],
      ],
      hints: ["How long does each way take?"],
      solution: "2 hours there, 1 hour back: $\\frac{120}{3} = 40$ km/h.",
    },
    {
      type: "true-false",
      stem: "At the highest point of its flight, a ball thrown straight up has no acceleration.",
      isTrue: false,
      right: "Right: for a moment its velocity is zero, but gravity pulls on. Else it would stay up there.",
      wrong: "Its velocity is zero for a moment. What would happen if nothing changed it?",
      hints: ["Why does it come down again?"],
      solution:
        "Gravity accelerates it downwards all the time by about 9.8 m/s each second, at the top as well.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "A swimmer does 1.5 m/s in still water. With a current of 0.5 m/s she gets along at [[2|2.0]] m/s, and against it at [[1|1.0]] m/s",
      comments: [
        { right: "The river helps.", wrong: "The current carries her along: add it." },
        { right: "The river holds her back.", wrong: "The current pushes her back: take it away." },
      ],
      hints: ["Velocities in the same direction add up."],
      solution: "$1.5 + 0.5 = 2$ and $1.5 - 0.5 = 1$.",
    },
    {
      type: "discussion",
      stem: "Would you rather cross a town by bicycle or by car, if both take 20 minutes?",
      opinions: [
        [
          "By bicycle",
          "In many towns the average speeds are alike: cars are faster, but stand more. And you have had some exercise.",
        ],
        [
          "By car",
          "It keeps you dry and carries your things. Its top speed helps little, though: the average counts.",
        ],
      ],
      hints: ["What matters for the time, the top speed or the average?"],
      solution: "Time is distance divided by <i>average</i> speed. Each stop pulls the average down.",
    },
    (dice) => {
      // The times are even, so their square can be halved whatever the rate is. An odd rate with
      // an odd time would end in .5.
      const [rate, time] = [dice.between(2, 5), dice.one([4, 6, 8])];
      // Rate 3 and time 6 give 3 * 36 / 2 = 54 m. The mistake is 108, which treats the final 18
      // m/s as the velocity during all 6 seconds.
      return {
        type: "short-answer",
        stem: `From standing still, a train gains ${rate} m/s each second. How many metres does it get in ${time} s?`,
        accepts: [String((rate * time * time) / 2)],
        right: "Right: the average velocity is half the final one.",
        wrong: `At the end it has ${rate * time} m/s. What is its average on the way?`,
        mistakes: [[String(rate * time * time), "It isn't that fast from the start. Take half."]],
        hints: ["$d = \\frac{1}{2} a t^2$"],
        solution: `$\\frac{1}{2} \\cdot ${rate} \\cdot ${time}^2 = ${(rate * time * time) / 2}$ m.`,
      };
    },
  ],
};

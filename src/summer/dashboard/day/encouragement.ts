/*
 * Picks the group of lines that fits the progress on the cards, from which `anyOf` draws one at
 * random. Cards that aren't of today are dealt with first; after that the checks run from nothing
 * begun, through all complete and some complete, to nearly there. The first match wins, so their
 * order matters.
 */
import type { SummerDayCards } from "../../../content/summer";
import { correctAnswers, goal, isComplete, practicesOf } from "./cards";

/** Lines that encourage the member, given the state of the cards. One of them is shown. */
export function encouragements(cards: SummerDayCards, today: number): string[] {
  const practices = practicesOf(cards);
  const complete = practices.filter(isComplete).length;
  const untouched = practices.filter(({ pointsAndAwards }) => !pointsAndAwards).length;
  // Also true of 0 when there are no practices, which is how an empty day comes to `lines.missed`.
  const isAll = (count: number) => count === practices.length;

  // Only the first card's day is compared. Without cards it is undefined and differs from `today`,
  // so an empty day is handled here too.
  if (practices[0]?.day !== today) {
    if ((cards.enrolledDay ?? 0) > 1) return lines.newHere;
    if (isAll(untouched)) return lines.missed;
    return isAll(complete) ? lines.practised : lines.begun;
  }
  if (isAll(untouched)) {
    // A practice of 5 questions can't give 7 right answers, so the line that names the goal is
    // left out then. An unknown count is taken as large enough.
    const isSmall = practices.some(({ questionsCount = goal() }) => questionsCount < goal());
    return isSmall ? lines.ready : [...lines.ready, lines.goal()];
  }
  // A practice with few questions can be complete without `reachedGoal`.
  if (cards.reachedGoal || isAll(complete)) return lines.won;
  if (complete > 0) return lines.another;
  // With a goal of 7 every card needs at least 4 right answers; a single card with 3 leads to
  // `onTheWay`.
  const isFar = practices.every((practice) => correctAnswers(practice) > Math.floor(goal() / 2));
  return isFar ? lines.almost : lines.onTheWay;
}

const lines = {
  // A function, because a plain string would read the goal as soon as the module loads.
  goal: () => `Get ${goal()} correct answers for each subject and reach your goal for the day!`,
  ready: [
    "Ready, Set, Korvella! Get in the game and start practicing now.",
    "Get in the game - Korvella today!",
    "Don't forget to flex your brain today!",
  ],
  won: [
    "Winning. Smart. Amazing. That’s you. Goal completed! Try some more!",
    "What else can you bring? Flex a little more and try another subject!",
  ],
  another: ["Why stop now? Flex your brain on another concept!"],
  almost: [
    "Look at you go! You’ve almost reached your goal for today.",
    "Winning! You are almost done already!",
    "You don’t even know what “quit” means, do you? Keep going - You are about to win this!",
  ],
  onTheWay: ["You are on your way! Just a few more questions to reach your goal!"],
  newHere: [
    "You’re new here, but don’t worry - it’s not too late to reach your goal. Get started today!",
    "You finally made it! Get started today!",
  ],
  missed: [
    "How many students does it take to get smart? One. And it’s YOU. Get your brain to Korvella.",
    "You miss every shot you don’t take. Don’t miss this one - Get back to practice today!",
  ],
  begun: ["Congrats on completing the hardest part - starting! Keep going, you’re almost done!"],
  practised: ["Good job practicing!"],
};

/**
 * `choices` must not be empty: the index would be 0 and the result undefined, in spite of the
 * type.
 */
export const anyOf = (choices: string[]): string => choices[Math.floor(Math.random() * choices.length)]!;

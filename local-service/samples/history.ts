import type { ChallengeYear } from "../../src/content/summer.ts";

/** An attempt that was made before the service started. */
export interface EarlierAttempt {
  /** The learner's login. */
  learner: string;
  test: string;
  daysAgo: number;
  /** One sign for each question: "+" right, "-" wrong, "." skipped. */
  answers: string;
  /** Handle of the collection in which it was opened. */
  collection?: string;
  attemptType?: ChallengeYear;
}

const quiz = "quiz/Lines-and-Slopes/ben";

/** A learner who comes often. The first of a list is the oldest. */
export const history: EarlierAttempt[] = [
  ...[
    "--.-++.--.",
    "+-+.---+-.",
    "++-+---+..",
    "+-++-+-+-.",
    "++--+++--+",
    "-+++++--+.",
    "+-++-+++-+",
    "++++++--+-",
    "++++----+.",
    "+++-++++-+",
    "++++++-+++",
    "++-+++++-+",
  ].map((answers, index) => ({ learner: "dora", test: quiz, daysAgo: 40 - 3 * index, answers })),
  practised("Slope-of-a-Line", 12, "+-++--+++"),
  practised("States-of-Matter", 9, "++++++++++++"),
  practised("One-Step-Equations", 5, "+++++"),
  practised("Photosynthesis", 1, "+++-+++++-+++"),
  practised("Pythagorean-Theorem", 8, "+++++++-++++"),
  { ...practised("Pythagorean-Theorem", 3, "+-+-"), collection: "geometry-in-order" },
  { learner: "dora", test: "practice/Pythagorean-Theorem-Spaced-Practice", daysAgo: 2, answers: "+-+" },
];

export function practised(concept: string, daysAgo: number, answers: string): EarlierAttempt {
  return { learner: "dora", test: `practice/${concept}-practice`, daysAgo, answers };
}

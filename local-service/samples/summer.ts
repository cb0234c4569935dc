import { THIS_SUMMER } from "../../src/assessment/member/season.ts";
import type { SummerFinalReport } from "../../src/content/summer.ts";
import { type EarlierAttempt, practised } from "./history.ts";

/** Where a learner stands in the summer challenge when the service starts. */
export interface SampleChallenge {
  /** What this learner is a sample of. */
  what?: string;
  /** The number of today in the challenge, from 1; 0 or less before it begins. */
  day: number;
  /** The day on which the learner joined, or where it hasn't begun, the first. */
  enrolledDay?: number;
  branches?: string[];
  /** On which day's card a concept stands. */
  cards?: Record<string, number>;
  lastYear?: SummerFinalReport["summerChallenge"];
  /** The coach's id. */
  coach?: number;
}

/** Members who practised arithmetic on most days, with the answers of each day; "" is a day off. */
const multiples: Record<string, { today: number; from: number; answers: string[] }> = {
  iris: {
    today: 17,
    from: 3,
    answers: ["+-+", "+++", "+++", "+++", "", "+++", "+-+", "+++", "+++", "+++", "++-"],
  },
  jona: {
    today: 60,
    from: 2,
    answers: Array.from({ length: 40 }, (_, place) => ["+++", "+++", "+++", "", "+-+"][place % 5]!),
  },
};

/** The concept on a day's card: the multiples of the day's number. */
const multiplesOn = (day: number) => ({ encodedID: `MAT.ARI.${200 + day}`, handle: `Multiples-of-${day}` });

const cardsOfMultiples = (login: string) => {
  const { from, answers } = multiples[login]!;
  return Object.fromEntries(answers.map((_, place) => [multiplesOn(from + place).encodedID, from + place]));
};

/** Sample challenges by login. For all other members the challenge is long over, so that home shows the subjects. */
export const sampleChallenges: Record<string, SampleChallenge> = {
  gwen: { what: "student, invited to the summer challenge", day: 3 },
  hugo: { what: "student, waits for the summer challenge to begin", day: -8, enrolledDay: 1 },
  iris: {
    what: "student in the third week of the summer challenge",
    day: 17,
    enrolledDay: 3,
    coach: 1011,
    branches: ["MAT.ALG", "MAT.GEO", "SCI.BIO", "MAT.ARI"],
    cards: {
      ...cardsOfMultiples("iris"),
      "MAT.ALG.110": 5,
      "MAT.ALG.140": 10,
      "MAT.ALG.240": 12,
      "MAT.ALG.210": 14,
      "MAT.ARI.202": 14,
      "MAT.ALG.220": 16,
      "MAT.ARI.120": 16,
      "MAT.ARI.110": 17,
      "MAT.ALG.130": 17,
      "MAT.GEO.120": 17,
      "SCI.BIO.120": 17,
    },
    lastYear: {
      noOfDaysPracticed: 31,
      noOfGoalHit: 1,
      totalCorrectAnswers: 212,
      bestStreak: 6,
      totalTimeSpent: 340,
      branchAndConceptPracticed: {
        "ELEMENTARY MATH GRADE 5": ["Adding Fractions", "Volume"],
        GEOMETRY: ["Pythagorean Theorem"],
      },
      averageScores: [{ name: "Elementary Math Grade 5", averageScore: 84.6 }],
      userFirstName: "Iris",
      userLastName: "Novak",
    },
  },
  jona: {
    what: "student with a report of the summer challenge",
    day: 60,
    enrolledDay: 2,
    coach: 1014,
    branches: ["MAT.ARI", "SCI.BIO", "MAT.GEO"],
    cards: { ...cardsOfMultiples("jona"), "SCI.BIO.110": 3, "SCI.BIO.120": 4, "MAT.GEO.120": 6 },
  },
  june: { what: "coach of three students in the summer challenge", day: 17 },
  kai: {
    what: "student who has reached today's goal",
    day: 17,
    enrolledDay: 15,
    branches: ["MAT.ALG"],
    cards: { "SCI.ESC.110": 16, "MAT.ALG.130": 17 },
    coach: 1011,
  },
  lena: {
    what: "student who has not begun yet",
    day: 17,
    enrolledDay: 17,
    branches: ["SCI.BIO", "MAT.ALG", "MAT.ARI"],
    coach: 1011,
  },
  max: { what: "coach of three students after the summer challenge", day: 60 },
  nils: {
    what: "student who practised once in the summer",
    day: 60,
    enrolledDay: 2,
    branches: ["SCI.LSC"],
    cards: { "SCI.LSC.110": 40 },
    coach: 1014,
  },
  olga: { what: "student who never practised in the summer", day: 60, enrolledDay: 2, coach: 1014 },
};

/** For guests, the challenge is on. */
export const guestsChallenge: SampleChallenge = { day: 17 };

/** Today's cards show each state that a card can have: no question left, begun, complete, and not begun. */
export const summerHistory: EarlierAttempt[] = [
  ...Object.entries(multiples).flatMap(([learner, { today, from, answers }]) =>
    answers.flatMap((ofDay, place) =>
      ofDay ? { ...inSummer(multiplesOn(from + place).handle, today - from - place, ofDay), learner } : [],
    ),
  ),
  { ...inSummer("Photosynthesis", 57, "+-+-++-+"), learner: "jona" },
  { ...inSummer("Pythagorean-Theorem", 54, "+-+-"), learner: "jona" },
  { ...inSummer("Linear-Equations", 0, "+++-++++"), learner: "kai" },
  { ...inSummer("Rock-Cycle", 1, "+-+"), learner: "kai" },
  { ...inSummer("Food-Webs", 20, "+-+-+"), learner: "nils" },
  inSummer("One-Step-Equations", 12, "++++-+++"),
  inSummer("Linear-Inequalities", 7, "+++-+-"),
  inSummer("Quadratic-Functions", 5, "+++++++"),
  inSummer("Slope-of-a-Line", 3, "++-++++-+"),
  inSummer("Multiples-of-2", 3, "+++"),
  inSummer("Slope-Intercept-Form", 1, "+-++-+"),
  inSummer("Order-of-Operations", 0, "++-++"),
  inSummer("Linear-Equations", 0, "+-++"),
  inSummer("Pythagorean-Theorem", 0, "+++-++++"),
];

function inSummer(concept: string, daysAgo: number, answers: string): EarlierAttempt {
  return { ...practised(concept, daysAgo, answers), learner: "iris", attemptType: THIS_SUMMER };
}

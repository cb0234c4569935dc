import { type EarlierAttempt, practised } from "./history.ts";

/** Where a learner stands in the summer challenge when the service starts. */
export interface SampleChallenge {
  /** What this learner shows. */
  what?: string;
  /** Which of its days today is: from 1, 0 and less before its start. */
  day: number;
  /** The day on which the learner joined, or where it hasn't begun, the first. */
  enrolledDay?: number;
  branches?: string[];
  /** On which day's card a concept stands. */
  cards?: Record<string, number>;
}

/** By login. For everybody else it is long over, so that their home is the app's own. */
export const sampleChallenges: Record<string, SampleChallenge> = {
  gwen: { what: "student, invited to the summer challenge", day: 3 },
  hugo: { what: "student, waits for the summer challenge to begin", day: -8, enrolledDay: 1 },
  iris: {
    what: "student in the third week of the summer challenge",
    day: 17,
    enrolledDay: 3,
    branches: ["MAT.ALG", "MAT.GEO", "SCI.BIO", "MAT.ARI"],
    cards: {
      "MAT.ALG.210": 14,
      "MAT.ARI.202": 14,
      "MAT.ALG.220": 16,
      "MAT.ARI.120": 16,
      "MAT.ARI.110": 17,
      "MAT.ALG.130": 17,
      "MAT.GEO.120": 17,
      "SCI.BIO.120": 17,
    },
  },
};

/** Today's cards show each state that a card can have: no question left, begun, complete, and not begun. */
export const summerHistory: EarlierAttempt[] = [
  inSummer("Slope-of-a-Line", 3, "++-++++-+"),
  inSummer("Multiples-of-2", 3, "+++"),
  inSummer("Slope-Intercept-Form", 1, "+-++-+"),
  inSummer("Order-of-Operations", 0, "++-++"),
  inSummer("Linear-Equations", 0, "+-++"),
  inSummer("Pythagorean-Theorem", 0, "+++-++++"),
];

function inSummer(concept: string, daysAgo: number, answers: string): EarlierAttempt {
  return { ...practised(concept, daysAgo, answers), learner: "iris", attemptType: "SC2017" };
}

import { type Outcome, payloadOf } from "../../../components/outcome";
import type { SummerDayCards } from "../../../content/summer";
import type { Way } from "../turning";
import { type Card, cardOf, subjectOf } from "./cards";

export interface DayState {
  /** How many days before today the shown day lies. */
  daysAgo: number;
  /** The side from which the day slides in; "" for the day that the dashboard opened with. */
  way: Way;
  /** The number of today in the challenge, from 1; 0 until it is known. */
  today: number;
  enrolledDay: number;
  cards: Outcome<SummerDayCards>;
  /** The branches of the cards, in the order on the page. */
  order: string[];
  /** Cheers the member up today. */
  encouragement: string;
  /** The card whose concept can be studied in a dialog. */
  studied: Card | null;
  /** The branch whose card waits for another concept. */
  changing: string;
  /** A concept that could not be put into a card, and why. */
  refused: { branch: string; encodedID: string; reason: string } | null;
  /** What the walkthrough points at. */
  pointsAt: "star" | "card" | "end" | null;
}

export const firstDay: DayState = {
  daysAgo: 0,
  way: "",
  today: 0,
  enrolledDay: 0,
  cards: "waiting",
  order: [],
  encouragement: "",
  studied: null,
  changing: "",
  refused: null,
  pointsAt: null,
};

export function cardsOf({ cards, order }: DayState): Card[] {
  const { tests = {} } = payloadOf(cards) ?? {};
  return order.map((branch) => cardOf(branch, tests[branch]!.practice));
}

export const hasDayBefore = ({ today, daysAgo, enrolledDay }: DayState): boolean =>
  today - daysAgo > Math.max(1, enrolledDay);

/** The subjects that the member chose, and how many of them hold nothing new. */
export function subjectsOf({ cards }: DayState) {
  const { branches = [], completed = [] } = payloadOf(cards)?.member?.summerChallenge ?? {};
  const finished = completed.length;
  return {
    names: branches.map(subjectOf),
    finished,
    isAllFinished: finished > 0 && finished === branches.length,
  };
}

/** Such as "June 5". */
export function dateBefore(daysAgo: number, now = new Date()): string {
  const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo);
  return date.toLocaleDateString("en-US", { month: "long", day: "numeric" });
}

import { type Outcome, payloadOf } from "../../../components/outcome";
import type { SummerDay, SummerWeekReport } from "../../../content/summer";
import type { Way } from "../turning";

export interface WeeksState {
  report: Outcome<SummerWeekReport>;
  /** The week on show, by its number in the challenge; 0 stands for the present one. */
  shown: number;
  /** The side from which the week slides in. */
  way: Way;
  figure: Figure;
  /** The first request for the weeks has ended, successfully or not. */
  isKnown: boolean;
}

/** What the graph of a week tells of its days. */
export type Figure = "score" | "time";

export const firstWeeks: WeeksState = {
  report: "waiting",
  shown: 0,
  way: "",
  figure: "score",
  isKnown: false,
};

/** A day's place in its week. */
export interface DayMark {
  /** The day's number in the challenge, from 1; 0 before the challenge, null for a day to come. */
  day: number | null;
  hadCards: boolean;
  isReached: boolean;
  isToday: boolean;
}

export interface Week {
  number: number;
  /** From Monday to Sunday. */
  marks: DayMark[];
  /** The practised days of this week since the member joined. */
  days: SummerDay[];
}

export interface Weeks {
  /** From the first to the present one. */
  weeks: Week[];
  today: number;
  enrolledDay: number;
  /** The week in which the member joined. */
  first: number;
  last: number;
  daysStreak: number;
}

/** Null where the service has no report. */
export function weeksOf({ summerChallenge }: SummerWeekReport): Weeks | null {
  if (!summerChallenge) return null;
  const { results, enrolledDay, daysStreak = 0 } = summerChallenge;
  // Numeric keys come in ascending order.
  const days = Object.values(results);
  const latest = days.at(-1);
  if (!latest) return null;
  const weeks = Array.from({ length: latest.week }, (_, place) => weekOf(place + 1, days, enrolledDay));
  const first = days.find(({ day }) => day === enrolledDay)?.week ?? 1;
  return { weeks, today: latest.day, enrolledDay, first, last: latest.week, daysStreak };
}

function weekOf(number: number, days: SummerDay[], enrolledDay: number): Week {
  const ofWeek = days.filter(({ week }) => week === number);
  const begins = Math.min(...ofWeek.map(({ weekday }) => weekday));
  const marks = weekdays.map((_, place): DayMark => {
    const found = ofWeek.find(({ weekday }) => weekday === place + 1);
    return {
      day: found?.day ?? (place + 1 < begins ? 0 : null),
      hadCards: Boolean(found?.concepts?.length),
      isReached: Boolean(found?.reachedGoal),
      isToday: Boolean(found?.challengeDay),
    };
  });
  return { number, marks, days: ofWeek.filter(({ day }) => day >= enrolledDay) };
}

export const weekdays = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];

/** The weeks that are still to come; a summer has eight. */
export const weeksToCome = ({ last }: Weeks): number[] =>
  Array.from({ length: Math.max(0, 8 - last) }, (_, place) => last + place + 1);

export function shownWeek({ shown }: WeeksState, { weeks, last }: Weeks): Week {
  return weeks[(shown || last) - 1] ?? weeks.at(-1)!;
}

/** The most days in a row on which the goal was reached. */
export function streakOf({ days }: Week): number {
  let [longest, streak] = [0, 0];
  for (const { reachedGoal } of days) {
    streak = reachedGoal ? streak + 1 : 0;
    longest = Math.max(longest, streak);
  }
  return longest;
}

export const inDays = (count: number): string => `${count} ${count === 1 ? "day" : "days"}`;

/** From Monday to Sunday: right answers or minutes; null for a day without any record. */
export function figuresOf({ days }: Week, figure: Figure): (number | null)[] {
  return weekdays.map((_, place) => {
    const day = days.find(({ weekday }) => weekday === place + 1);
    if (!day) return null;
    return figure === "score" ? day.correctAnswers : Math.round(Math.abs(day.timeSpent) / 60);
  });
}

export function labelOf(week: number, last: number): string {
  return { [last]: "This Week", [last - 1]: "Last Week" }[week] ?? `Week ${week}`;
}

/** One for each week of the challenge. */
export const cheers = [
  "Slow and steady wins the race. Every day you practice gets you closer to your goal.",
  "Congratulations, you’re 1 week into the challenge. Keep flexing every day.",
  "Get up and stretch! You’ve almost completed a month of practice!",
  "You should be proud - you’ve completed a MONTH of practice! Keep going!",
  "You. Can. Do. It. Three weeks left!",
  "The finish line is right in front of you! Don’t stop now!",
  "It’s the final countdown. Let’s finish strong!",
  "The finish line is right in front of you - go, go, go!",
];

export function knownWeeks({ report }: WeeksState): Weeks | null {
  const found = payloadOf(report);
  return found ? weeksOf(found) : null;
}

/*
 * Turns a learner's cards and attempts into the report of the week, of all weeks and of the whole
 * summer. daysOf makes one entry for each day from cardsOn and doneOn, and the three reports
 * filter, key or add up these entries. The figures are not stored; each call works them out again.
 */
import type {
  CardPractice,
  StudentWeekReport,
  SummerDay,
  SummerFinalReport,
  SummerWeekReport,
} from "../../src/content/summer.ts";
import type { Attempt } from "../attempts/attempt.ts";
import type { Stores } from "../context.ts";
import { concepts, findConcept } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";
import { cardsOn, doneOn, isGoalReached, summerAttempt } from "./cards.ts";
import { lastDay } from "./season.ts";

/** The challenge's days up to today, or all of them once it is over. */
function daysOf(service: Stores, member: Member): SummerDay[] {
  const { season } = service;
  const part = season.partOf(member);
  const today = season.dayOf(part);
  // dayOf has no number before the challenge as well as after it; only a clock past the start
  // means that it is over.
  const isOver = !today && season.now > part.start.getTime();
  // On day 12 this gives 12 entries, after the end all 56, and before the start none.
  return Array.from({ length: today ?? (isOver ? lastDay : 0) }, (_, place) => {
    const day = place + 1;
    const date = new Date(part.start);
    // Moves by calendar days, so that each entry begins at local midnight even where the clocks
    // change in between.
    date.setDate(date.getDate() + place);
    const end = new Date(date);
    end.setDate(end.getDate() + 1);
    const cards = cardsOn(service, member, day);
    const { correctAnswers, duration } = doneOn(service, member, day);
    // The number of weekdays before day 1, in a week that begins on Monday.
    const before = (part.start.getDay() + 6) % 7;
    // With a start on a Wednesday, before is 2: day 1 is weekday 3 of week 1, and day 6 is weekday
    // 1 of week 2.
    return {
      week: Math.floor((before + place) / 7) + 1,
      weekday: ((before + place) % 7) + 1,
      day,
      concepts: Object.values(cards).map(({ practice }) => practice),
      correctAnswers,
      reachedGoal: isGoalReached(cards),
      startTime: date.toISOString(),
      endTime: end.toISOString(),
      timeSpent: duration,
      ...(day === today && { challengeDay: true }),
    };
  });
}

export function weeksReport(service: Stores, member: Member): SummerWeekReport {
  const { enrolledDay } = service.season.partOf(member);
  const days = daysOf(service, member);
  if (!enrolledDay || days.length === 0) return {};
  // Keyed by the day's number, so results[12] is day 12.
  const results = Object.fromEntries(days.map((day) => [day.day, day]));
  // The last entry is the streak as of today, which is 0 until today's goal is reached.
  return { summerChallenge: { results, enrolledDay, daysStreak: streaks(days).at(-1) ?? 0 } };
}

/** From Monday up to today. */
export function studentsWeek(service: Stores, member: Member): StudentWeekReport {
  const days = daysOf(service, member);
  // Once the challenge is over, this is its last day, and the report shows the last week. Before
  // the start it is undefined and the week is empty.
  const today = days.at(-1);
  // If the first of these is weekday 3, two days are missing. They get the keys 0 and -1, which
  // can't clash with a real day, as those count from 1.
  const ofWeek = days.filter(({ week }) => week === today?.week);
  // The challenge may have begun in the middle of the week; the days before count as empty.
  const missing = Array.from({ length: (ofWeek[0]?.weekday ?? 1) - 1 }, (_, place) => [-place, {}] as const);
  // Takes for granted that a card's practice names at least one concept, and one that findConcept
  // knows.
  const nameOf = ({ encodedIDs }: CardPractice) => ({
    name: findConcept(encodedIDs![0]!)!.branch.name,
  });
  const practised = ofWeek.map(({ day, reachedGoal, concepts }) => [
    day,
    {
      reachedGoal,
      concepts: (concepts as CardPractice[]).map((practice) => ({
        conceptNode: { branch: nameOf(practice) },
        pointsAndAwards: practice.pointsAndAwards,
      })),
    },
  ]);
  const { branches } = service.season.partOf(member);
  return {
    summerChallenge: {
      userFirstName: member.firstName,
      userLastName: member.lastName,
      challengeDay: today?.day,
      results: Object.fromEntries([...missing, ...practised]),
      branches: branches.map((id) => ({
        name: concepts.find(({ branch }) => branch.id === id)!.branch.name,
      })),
    },
  };
}

export function finalReport(service: Stores, member: Member): SummerFinalReport {
  const days = daysOf(service, member);
  const { cards, enrolledDay } = service.season.partOf(member);
  if (!enrolledDay) return {};
  const practised: Record<string, { concepts: string[]; attempts: Attempt[] }> = {};
  // A concept that came again has several cards but one attempt. Without the set, it would be
  // listed and averaged more than once.
  for (const encodedID of new Set(cards.map(({ encodedID }) => encodedID))) {
    const attempt = summerAttempt(service, member, encodedID);
    // The card was dealt, but its concept was not practised for the challenge.
    if (!attempt) continue;
    const { name, branch } = findConcept(encodedID)!;
    practised[branch.name] ??= { concepts: [], attempts: [] };
    practised[branch.name]!.concepts.push(name);
    practised[branch.name]!.attempts.push(attempt);
  }
  const branches = Object.entries(practised);
  // A day counts as practised with any answer, right or wrong. The seconds are added up before
  // they are rounded to minutes, so 90 and 60 seconds make 3 minutes. The 0 in Math.max covers a
  // report without days, which would otherwise give -Infinity.
  return {
    summerChallenge: {
      noOfDaysPracticed: days.filter(({ day }) => doneOn(service, member, day).answers > 0).length,
      noOfGoalHit: days.filter(({ reachedGoal }) => reachedGoal).length,
      totalCorrectAnswers: sum(days, ({ correctAnswers }) => correctAnswers),
      bestStreak: Math.max(0, ...streaks(days)),
      totalTimeSpent: Math.round(sum(days, ({ timeSpent }) => timeSpent) / 60),
      branchAndConceptPracticed: Object.fromEntries(
        branches.map(([name, { concepts }]) => [name.toUpperCase(), concepts]),
      ),
      averageScores: branches.map(([name, { attempts }]) => ({ name, averageScore: averageOf(attempts) })),
      userFirstName: member.firstName,
      userLastName: member.lastName,
    },
  };
}

/** After each day, how many in a row have reached the goal. */
function streaks(days: SummerDay[]): number[] {
  // Reached, reached, missed, reached gives 1, 2, 0, 1.
  let streak = 0;
  return days.map(({ reachedGoal }) => (streak = reachedGoal ? streak + 1 : 0));
}

/** A question that was only looked at doesn't count. */
const averageOf = (attempts: Attempt[]): number =>
  sum(attempts, ({ correctAnswers, submissions }) => {
    // Two questions opened and one of them answered correctly make 100, not 50. Each attempt then
    // weighs the same, however many answers it has: 100 and 50 average to 75.
    const answered = submissions.filter((submission) => submission.answered).length;
    return (100 * correctAnswers) / answered;
  }) / attempts.length;

const sum = <Item>(items: Item[], figure: (item: Item) => number): number =>
  items.reduce((total, item) => total + figure(item), 0);

import { THIS_SUMMER } from "../../src/assessment/member/season.ts";
import type { CardPractice, SummerDayCards } from "../../src/content/summer.ts";
import { testRecord } from "../assessment/records.ts";
import { type Attempt, goalOf } from "../attempts/attempt.ts";
import type { Stores } from "../context.ts";
import { type Concept, concepts, findConcept } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";
import type { Card, Reached } from "./season.ts";

type Service = Pick<Stores, "season" | "tests" | "attempts">;

/** What a learner has practised of a concept for this challenge; practice outside of it doesn't count. */
export function summerAttempt(service: Service, { login }: Member, encodedID: string): Attempt | undefined {
  const practice = service.tests.ofConcept(encodedID);
  if (!practice) return undefined;
  return service.attempts
    .of(login, practice)
    .find(({ attemptType, isTaken }) => attemptType === THIS_SUMMER && isTaken);
}

/**
 * Gives each chosen subject a card for today, with a concept that is new to the learner. Once there is none, one comes
 * again that they have begun and can still go on with.
 */
export function dealCards(service: Service, member: Member): void {
  const part = service.season.partOf(member);
  const today = service.season.dayOf(part);
  if (!today) return;
  for (const branch of part.branches) {
    const ofBranch = conceptsOf(branch);
    if (ofBranch.some(({ encodedID }) => dayOf(encodedID) === today)) continue;
    const fresh = ofBranch.filter(({ encodedID }) => !summerAttempt(service, member, encodedID));
    const open =
      fresh.length > 0 ? fresh : ofBranch.filter((concept) => !isFinished(service, member, concept));
    // One that was passed over comes again when all others had their day. Where a practice has no question to spare,
    // a single mistake costs the day's star.
    const [next] = open.toSorted(
      (one, other) =>
        dayOf(one.encodedID) - dayOf(other.encodedID) || Number(isSmall(one)) - Number(isSmall(other)),
    );
    if (next) deal(service, member, next, today);
  }
  function dayOf(encodedID: string): number {
    return part.cards.findLast((card) => card.encodedID === encodedID)?.day ?? 0;
  }
  function isSmall({ encodedID }: Concept): boolean {
    const { length } = service.tests.ofConcept(encodedID)!.questions;
    return length <= goalOf(Infinity, THIS_SUMMER);
  }
}

/** Puts a concept on today's card. An earlier day keeps it only if something was done then. */
function deal(service: Service, member: Member, { encodedID }: Concept, today: number): void {
  const part = service.season.partOf(member);
  const before = reachedIn(summerAttempt(service, member, encodedID));
  if (!before) part.cards = part.cards.filter((card) => card.encodedID !== encodedID);
  part.cards.push({ encodedID, day: today, before });
}

/** The learner wants another concept for today. */
export function changeCard(service: Service, member: Member, concept: Concept): void {
  const part = service.season.partOf(member);
  const today = service.season.dayOf(part)!;
  const isReplaced = ({ encodedID, day }: Card) =>
    day === today && findConcept(encodedID)!.branch === concept.branch;
  part.cards = part.cards.filter((card) => !isReplaced(card));
  deal(service, member, concept, today);
}

export function cardsOn(service: Service, member: Member, day: number): NonNullable<SummerDayCards["tests"]> {
  const { branches, cards } = service.season.partOf(member);
  const ofDay = cards.filter((card) => card.day === day);
  const branchOf = ({ encodedID }: Card) => findConcept(encodedID)!.branch.id;
  // In the order in which the subjects were chosen. Subjects that were dropped since come last.
  const placeOf = (card: Card) => branches.indexOf(branchOf(card)) + 1 || Infinity;
  const inOrder = ofDay.toSorted((one, other) => placeOf(one) - placeOf(other) || 0);
  return Object.fromEntries(
    inOrder.map((card) => [branchOf(card), { practice: practiceOn(service, member, card) }]),
  );
}

function practiceOn(service: Service, member: Member, card: Card): CardPractice {
  const { encodedID, day } = card;
  const practice = service.tests.ofConcept(encodedID)!;
  const attempt = summerAttempt(service, member, encodedID);
  const unit = findConcept(encodedID)!.topic.id;
  const questionsLeft = attempt ? attempt.questionsLeft : practice.questions.length;
  return {
    ...testRecord(practice),
    day,
    // What is left of a concept that has come again counts for its later day alone.
    availableQuestionsCount: nextCard(service, member, card) ? 0 : questionsLeft,
    conceptNode: attempt ? { parentID: unit } : { stEID: unit },
    ...(attempt && { pointsAndAwards: reachedWith(service, member, card)!.progress }),
  };
}

/** The card with which a card's concept came again. */
const nextCard = (service: Service, member: Member, card: Card): Card | undefined =>
  service.season
    .partOf(member)
    .cards.find(({ encodedID, day }) => encodedID === card.encodedID && day > card.day);

/** How far the learner has come with a card: by now, or by the day on which its concept came again. */
function reachedWith(service: Service, member: Member, card: Card): Reached | undefined {
  const next = nextCard(service, member, card);
  return next ? next.before : reachedIn(summerAttempt(service, member, card.encodedID));
}

const reachedIn = (attempt?: Attempt): Reached | undefined =>
  attempt && {
    progress: attempt.progress,
    answers: attempt.questions.length - attempt.questionsLeft,
    correctAnswers: attempt.correctAnswers,
    duration: attempt.duration,
  };

/** What was done for the cards of a day alone. */
export function doneOn(service: Service, member: Member, day: number) {
  const done = { answers: 0, correctAnswers: 0, duration: 0 };
  for (const card of service.season.partOf(member).cards.filter((card) => card.day === day)) {
    const reached = reachedWith(service, member, card);
    if (!reached) continue;
    // A practice that was begun anew has nothing from before.
    const before = card.before?.progress.testScoreID === reached.progress.testScoreID ? card.before : null;
    for (const figure of ["answers", "correctAnswers", "duration"] as const)
      done[figure] += reached[figure] - (before?.[figure] ?? 0);
  }
  return done;
}

/** Whether every card is complete. */
export function isGoalReached(tests: NonNullable<SummerDayCards["tests"]>): boolean {
  const practices = Object.values(tests).map(({ practice }) => practice);
  return practices.length > 0 && practices.every(({ pointsAndAwards }) => pointsAndAwards?.status === 1);
}

/** The chosen subjects without anything left to do, today's cards included. */
export function completedBranches(service: Service, member: Member): string[] {
  const { branches } = service.season.partOf(member);
  return branches.filter((branch) =>
    conceptsOf(branch).every((concept) => isFinished(service, member, concept)),
  );
}

/** Whether the learner has reached the concept's goal, or has no question left to reach it with. */
function isFinished(service: Service, member: Member, { encodedID }: Concept): boolean {
  const attempt = summerAttempt(service, member, encodedID);
  return attempt !== undefined && (attempt.progress.status === 1 || attempt.questionsLeft === 0);
}

const conceptsOf = (branch: string) =>
  concepts.filter((concept) => concept.branch.id === branch && concept.hasPractice);

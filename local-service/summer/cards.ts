import { THIS_SUMMER } from "../../src/assessment/season.ts";
import type { CardPractice, SummerDayCards } from "../../src/content/summer.ts";
import { testRecord } from "../assessment/records.ts";
import { type Attempt, goalOf } from "../attempts/attempt.ts";
import type { Stores } from "../context.ts";
import { type Concept, concepts, findConcept } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";

type Service = Pick<Stores, "season" | "tests" | "attempts">;

/** What a learner has practised of a concept for this challenge; practice outside of it doesn't count. */
export function summerAttempt(service: Service, { login }: Member, encodedID: string): Attempt | undefined {
  const practice = service.tests.ofConcept(encodedID);
  if (!practice) return undefined;
  return service.attempts
    .of(login, practice)
    .find(({ attemptType, isAnswered }) => attemptType === THIS_SUMMER && isAnswered);
}

/** Gives each chosen subject a card for today, with a concept that is new to the learner, as long as there is one. */
export function dealCards(service: Service, member: Member): void {
  const part = service.season.partOf(member);
  const today = service.season.dayOf(part);
  if (!today) return;
  for (const branch of part.branches) {
    const ofBranch = conceptsOf(branch);
    if (ofBranch.some(({ encodedID }) => part.cards.get(encodedID) === today)) continue;
    const open = ofBranch.filter(({ encodedID }) => !summerAttempt(service, member, encodedID));
    // One that was passed over comes again when all others had their day. Where a practice has no question to spare,
    // a single mistake costs the day's star.
    const [next] = open.toSorted(
      (one, other) => dayOf(one) - dayOf(other) || Number(isSmall(one)) - Number(isSmall(other)),
    );
    if (next) part.cards.set(next.encodedID, today);
  }
  function dayOf({ encodedID }: Concept): number {
    return part.cards.get(encodedID) ?? 0;
  }
  function isSmall({ encodedID }: Concept): boolean {
    const { length } = service.tests.ofConcept(encodedID)!.questions;
    return length <= goalOf(Infinity, THIS_SUMMER);
  }
}

/** The learner wants another concept for today. */
export function changeCard(service: Service, member: Member, { encodedID, branch }: Concept): void {
  const { season } = service;
  const { cards } = season.partOf(member);
  const today = season.dayOf(season.partOf(member))!;
  for (const known of conceptsOf(branch.id)) {
    if (cards.get(known.encodedID) === today) cards.delete(known.encodedID);
  }
  cards.set(encodedID, today);
}

export function cardsOn(service: Service, member: Member, day: number): NonNullable<SummerDayCards["tests"]> {
  const { branches, cards } = service.season.partOf(member);
  const ofDay = [...cards].filter(([, itsDay]) => itsDay === day).map(([id]) => findConcept(id)!);
  // In the order in which the subjects were chosen. Subjects that were dropped since come last.
  const placeOf = ({ branch }: Concept) => branches.indexOf(branch.id) + 1 || Infinity;
  const inOrder = ofDay.toSorted((one, other) => placeOf(one) - placeOf(other) || 0);
  return Object.fromEntries(
    inOrder.map((concept) => [concept.branch.id, { practice: practiceOn(service, member, concept, day) }]),
  );
}

function practiceOn(service: Service, member: Member, concept: Concept, day: number): CardPractice {
  const practice = service.tests.ofConcept(concept.encodedID)!;
  const attempt = summerAttempt(service, member, concept.encodedID);
  const unit = concept.topic.id;
  return {
    ...testRecord(practice),
    day,
    availableQuestionsCount: attempt ? attempt.questionsLeft : practice.questions.length,
    conceptNode: attempt ? { parentID: unit } : { stEID: unit },
    ...(attempt && { pointsAndAwards: attempt.progress }),
  };
}

/** Whether every card is complete. */
export function isGoalReached(tests: NonNullable<SummerDayCards["tests"]>): boolean {
  const practices = Object.values(tests).map(({ practice }) => practice);
  return practices.length > 0 && practices.every(({ pointsAndAwards }) => pointsAndAwards?.status === 1);
}

/** The chosen subjects without anything new: all their concepts are practised, today's included. */
export function completedBranches(service: Service, member: Member): string[] {
  const { branches } = service.season.partOf(member);
  return branches.filter((branch) =>
    conceptsOf(branch).every(({ encodedID }) => {
      const attempt = summerAttempt(service, member, encodedID);
      return attempt && (attempt.progress.status === 1 || attempt.questionsLeft === 0);
    }),
  );
}

const conceptsOf = (branch: string) =>
  concepts.filter((concept) => concept.branch.id === branch && concept.hasPractice);

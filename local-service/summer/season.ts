import type { PointsAndAwards } from "../../src/assessment/records.ts";
import type { Coach, SummerFinalReport } from "../../src/content/summer.ts";
import type { Member } from "../samples/members.ts";
import { guestsChallenge, type SampleChallenge, sampleChallenges } from "../samples/summer.ts";

/** How many days the challenge has: eight weeks. */
export const lastDay = 56;
const dayLength = 24 * 60 * 60 * 1000;
/** The login under which the challenge of guests is kept. */
const guest = "";
const longAgo = new Date(2017, 5, 19);

/** How far a learner has come in a practice at some time. */
export interface Reached {
  progress: PointsAndAwards;
  answers: number;
  correctAnswers: number;
  /** Seconds. */
  duration: number;
}

/** A concept, as one of the challenge's days asks for it. */
export interface Card {
  encodedID: string;
  day: number;
  /** What was reached on earlier days, for a concept that has come again. */
  before?: Reached;
}

/** One learner's challenge. */
export interface Part extends Coach {
  /** Midnight before the first day. */
  start: Date;
  /** Undefined until the learner joins. */
  enrolledDay?: number;
  branches: string[];
  cards: Card[];
  notification?: boolean;
  /** The member id of the learner's coach. */
  coach?: number;
  /** What the last summer came to, for whoever took part. */
  lastYear?: SummerFinalReport["summerChallenge"];
}

/** The summer challenge: when it takes place for a member, and what part the member takes. */
export class Season {
  /** How far its clock is ahead of this machine's. */
  #ahead = 0;
  readonly #parts = new Map<string, Part>();

  constructor() {
    this.reset();
  }

  /** Tests set it with the clock of the page; it goes on from there. */
  setClock(now: Date | string | number): void {
    this.#ahead = new Date(now).getTime() - Date.now();
  }

  /** Tells where a learner stands, and which of the challenge's days today is. */
  place(
    login: string,
    { day, cards = {}, branches = [], enrolledDay, lastYear, coach }: SampleChallenge,
  ): void {
    const start = new Date(this.now);
    start.setHours(0, 0, 0, 0);
    start.setDate(start.getDate() - day + 1);
    this.#parts.set(login, {
      start,
      enrolledDay,
      branches,
      lastYear,
      coach,
      cards: Object.entries(cards).map(([encodedID, day]) => ({ encodedID, day })),
    });
  }

  reset(): void {
    this.#ahead = 0;
    this.#parts.clear();
    for (const [login, challenge] of Object.entries(sampleChallenges)) this.place(login, challenge);
    this.place(guest, guestsChallenge);
  }

  /** Whom a member coaches, by their logins. */
  studentsOf({ id }: Pick<Member, "id">): string[] {
    return [...this.#parts].filter(([, { coach }]) => coach === id).map(([login]) => login);
  }

  get now(): number {
    return Date.now() + this.#ahead;
  }

  partOf({ login }: Pick<Member, "login">): Part {
    const part = this.#parts.get(login) ?? { start: longAgo, branches: [], cards: [] };
    this.#parts.set(login, part);
    return part;
  }

  /** The member has chosen another username. */
  rename(login: string, next: string): void {
    const part = this.#parts.get(login);
    this.#parts.delete(login);
    if (part) this.#parts.set(next, part);
  }

  /** Today's number, from 1; before and after the challenge there is none. */
  dayOf({ start }: Part): number | undefined {
    const today = new Date(this.now).setHours(0, 0, 0, 0);
    // Where the clocks change, a day is longer or shorter.
    const day = Math.round((today - start.getTime()) / dayLength) + 1;
    return day >= 1 && day <= lastDay ? day : undefined;
  }

  /** The challenge's first and last day; without a learner, as guests see them. */
  datesOf({ start }: Pick<Part, "start"> = this.partOf({ login: guest })) {
    const end = new Date(start);
    end.setDate(end.getDate() + lastDay);
    return { scStartDate: start.toISOString(), scEndDate: end.toISOString() };
  }
}

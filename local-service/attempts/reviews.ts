import type { SpacedSchedule } from "../../src/assessment/records.ts";
import type { Attempts } from "./store.ts";

export type Difficulty = "hard" | "normal" | "easy";

export interface Schedule extends SpacedSchedule {
  nextTime: string;
  /** The memory boosts so far, each with its number of right answers. */
  answerHistory: { q: number; time: string }[];
}

/** Days from one review to the next: the longer something is remembered, the longer it lasts. */
const pauses = [1, 3, 7, 14, 30];
const day = 24 * 60 * 60 * 1000;

/** When learners should meet a concept again, which they practised up to its goal. */
export class Reviews {
  readonly #difficulties = new Map<string, Difficulty>();

  constructor(private readonly attempts: Attempts) {}

  /** How hard the learner found a memory boost. */
  mark(attemptId: string, difficulty: Difficulty): void {
    this.#difficulties.set(attemptId, difficulty);
  }

  scheduleOf(learner: string, encodedID: string): Schedule | undefined {
    const attempts = this.attempts
      .of(learner)
      .filter(({ test }) => test.encodedIDs[0] === encodedID)
      .reverse();
    // The first boost may come before the practice is handed in.
    const learned = attempts.find((attempt) => attempt.test.type === "practice" && attempt.learnedAt);
    if (!learned) return undefined;

    const boosts = attempts.filter(({ test, submittedAt }) => submittedAt && test.type === "spaced practice");
    const last = boosts.at(-1)?.submittedAt ?? learned.learnedAt!;
    const step = boosts.reduce((reached, { id }) => {
      const difficulty = this.#difficulties.get(id) ?? "normal";
      return difficulty === "hard" ? 0 : reached + (difficulty === "easy" ? 2 : 1);
    }, 0);
    const pause = pauses[Math.min(step, pauses.length - 1)]!;
    return {
      nextTime: new Date(last.getTime() + pause * day).toISOString(),
      answerHistory: boosts.map(({ correctAnswers, submittedAt }) => ({
        q: correctAnswers,
        time: submittedAt!.toISOString(),
      })),
    };
  }
}

import type { Policy } from "../../src/assessment/records.ts";
import type { Test } from "../practices/samples.ts";
import type { ServedQuestions } from "../questions/served.ts";
import { Attempt } from "./attempt.ts";

/** All attempts at one running service, of members and of guests. */
export class Attempts {
  readonly #attempts: Attempt[] = [];

  constructor(private readonly served: ServedQuestions) {}

  find(id: string): Attempt | undefined {
    return this.#attempts.find((attempt) => attempt.id === id);
  }

  /** A learner's attempts, the latest first. */
  of(learner: string, test?: Test): Attempt[] {
    return this.#attempts
      .filter((attempt) => attempt.learner === learner && (!test || attempt.test === test))
      .reverse();
  }

  /** Goes on with the learner's open practice, unless it is to begin anew. */
  start(test: Test, learner: string, policies: Policy[] = [], anew = false): Attempt {
    const [latest, ...earlier] = this.of(learner, test);
    const goesOn = latest && !latest.submittedAt && !anew && test.type !== "quiz";
    if (goesOn) return latest;
    const attempt = new Attempt(test, learner, earlier.length + (latest ? 2 : 1), this.served, policies);
    this.#attempts.push(attempt);
    return attempt;
  }
}

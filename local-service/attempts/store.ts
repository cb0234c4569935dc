import type { Policy } from "../../src/assessment/records.ts";
import type { Test } from "../practices/test.ts";
import type { ServedQuestions } from "../questions/served.ts";
import { Attempt } from "./attempt.ts";

interface Begun {
  anew?: boolean;
  collection?: string;
  attemptType?: string;
}

/** All attempts at one running service, of members and of guests. */
export class Attempts {
  readonly #attempts: Attempt[] = [];

  constructor(
    private readonly served: ServedQuestions,
    /** Whether an attempt that was begun in one collection counts in another. */
    private readonly counts: (begun: string, asked: string) => boolean = (begun, asked) => begun === asked,
  ) {}

  find(id: string): Attempt | undefined {
    return this.#attempts.find((attempt) => attempt.id === id);
  }

  /**
   * A learner's attempts, the latest first. With a test, only those at that test, even if its author has changed or
   * deleted it since.
   */
  of(learner: string, test?: Pick<Test, "id">): Attempt[] {
    return this.#attempts
      .filter((attempt) => attempt.learner === learner && !attempt.isPreview)
      .filter((attempt) => !test || attempt.test.id === test.id)
      .reverse();
  }

  keep(attempt: Attempt): void {
    this.#attempts.push(attempt);
  }

  /** An attempt for a preview, which isn't kept among the learner's own. */
  preview(test: Test, learner: string, policies: Policy[] = []): Attempt {
    const number = this.#attempts.filter(({ isPreview }) => isPreview).length + 1;
    const attempt = new Attempt(test, learner, -number, this.served, policies);
    this.#attempts.push(attempt);
    return attempt;
  }

  /**
   * Goes on with the learner's last attempt in the same collection where that can be, unless it is to begin anew.
   * Practice for the summer challenge and other practice are apart.
   */
  start(
    test: Test,
    learner: string,
    policies: Policy[] = [],
    { anew = false, collection = "", attemptType }: Begun = {},
  ): Attempt {
    const earlier = this.of(learner, test);
    // Nothing begins a quiz anew before its end, or it would give its learner more tries than its author.
    const openQuiz = earlier.find(({ isOpenQuiz }) => isOpenQuiz);
    if (openQuiz) return openQuiz;
    const latest = earlier.find(
      (attempt) => attempt.attemptType === attemptType && this.counts(attempt.collection, collection),
    );
    if (latest && !anew && goesOn(latest)) {
      latest.resume();
      return latest;
    }
    // Not simply one more than the latest: that may have been made as a guest, with a number of its own.
    const number = 1 + Math.max(0, ...earlier.map((attempt) => attempt.number));
    const attempt = new Attempt(test, learner, number, this.served, policies);
    attempt.collection = collection;
    attempt.attemptType = attemptType;
    this.#attempts.push(attempt);
    return attempt;
  }
}

/** An adaptive practice can be gone on with beyond its goal; memory boosts and diagnostics begin anew. */
function goesOn({ isAdaptive, test, submittedAt }: Attempt): boolean {
  return isAdaptive || (["practice", "guided practice"].includes(test.type) && !submittedAt);
}

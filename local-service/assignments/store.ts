import type { AssignedConcept } from "../../src/content/assignments.ts";
import type { Attempts } from "../attempts/store.ts";
import type { Tests } from "../practices/store.ts";
import type { Test } from "../practices/test.ts";
import { type AssignedPart, type Assignment, sampleAssignments } from "../samples/assignments.ts";

/** What teachers have given out, and what their learners have done of it. */
export class Assignments {
  #given = sampleAssignments();
  /** Learner and concept, where no practice tells how far the learner is. */
  readonly #done = new Set<string>();

  constructor(
    private readonly tests: Tests,
    private readonly attempts: Attempts,
  ) {}

  replace(assignments: Assignment[]): void {
    this.#given = assignments;
    this.#done.clear();
  }

  /** Those that no teacher has taken back. */
  of(learner: string): Assignment[] {
    return this.#given.filter((assignment) => assignment.learner === learner && !assignment.isTakenBack);
  }

  markDone(learner: string, encodedID: string): void {
    this.#done.add(`${learner}/${encodedID}`);
  }

  /** How far the learner is with a part: a practice is done at its goal, a quiz once it is handed in. */
  standing(learner: string, part: AssignedPart): Pick<AssignedConcept, "status" | "score"> {
    const test = this.testOf(part);
    if (!test) {
      const isDone =
        part.done || part.turnedIn !== undefined || this.#done.has(`${learner}/${part.encodedID}`);
      return { status: isDone ? "completed" : "incomplete" };
    }
    if (part.turnedIn) return { status: "completed", score: part.turnedIn.score };
    if (part.done) return { status: "completed", score: 92 };
    const attempts = this.attempts.of(learner, test);
    const isQuiz = test.type === "quiz";
    const isDone = attempts.some(({ submittedAt, progress }) =>
      isQuiz ? submittedAt : progress.status === 1,
    );
    const shares = attempts.map(
      ({ correctAnswers, goal, questionsCount }) => correctAnswers / (isQuiz ? questionsCount : goal),
    );
    const score = Math.round(100 * Math.min(1, Math.max(0, ...shares)));
    return { status: isDone ? "completed" : "incomplete", score };
  }

  testOf({ type, handle, login, encodedID, zembraModalityCount }: AssignedPart): Test | undefined {
    if (type === "asmtquiz") return this.tests.find(`quiz/${handle}/${login}`);
    return zembraModalityCount?.asmtpractice ? this.tests.ofConcept(encodedID) : undefined;
  }
}

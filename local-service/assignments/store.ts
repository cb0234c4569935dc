import type { AssignedConcept } from "../../src/content/assignments.ts";
import type { Attempts } from "../attempts/store.ts";
import type { Tests } from "../practices/store.ts";
import type { Test } from "../practices/test.ts";
import { type AssignedPart, type Assignment, sampleAssignments } from "../samples/assignments.ts";

/** What teachers have given out, and what their learners have done of it. */
export class Assignments {
  #given = sampleAssignments();

  constructor(
    private readonly tests: Tests,
    private readonly attempts: Attempts,
  ) {}

  replace(assignments: Assignment[]): void {
    this.#given = assignments;
  }

  /** The learner's assignments, without those that a teacher has taken back. */
  of(learner: string): Assignment[] {
    return this.#given.filter((assignment) => assignment.learner === learner && !assignment.isTakenBack);
  }

  /** What was handed in is done; until then, a practice or quiz has the score that its page shows: the latest. */
  standing(learner: string, part: AssignedPart): Pick<AssignedConcept, "status" | "score"> {
    if (part.turnedIn) return { status: "completed", score: part.turnedIn.score };
    const test = this.testOf(part);
    if (!test) return { status: "incomplete", score: undefined };
    const latest = this.attempts.of(learner, test).find(({ isTaken, isOpenQuiz }) => isTaken && !isOpenQuiz);
    if (!latest) return { status: "incomplete", score: undefined };
    const share = latest.correctAnswers / (test.type === "quiz" ? latest.questionsCount : latest.goal);
    return { status: "incomplete", score: Math.round(100 * Math.min(1, share)) };
  }

  testOf({ type, handle, login, encodedID, zembraModalityCount }: AssignedPart): Test | undefined {
    if (type === "asmtquiz") return this.tests.find(`quiz/${handle}/${login}`);
    return zembraModalityCount?.asmtpractice ? this.tests.ofConcept(encodedID) : undefined;
  }
}

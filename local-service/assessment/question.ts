/*
 * Joins a served question with what an attempt knows: the skill, any input already handed in under
 * this number and, for adaptive attempts, progress and questions left.
 */
import type { QuestionInstance } from "../../src/assessment/records.ts";
import type { Attempt } from "../attempts/attempt.ts";
import { instanceOf, type ServedQuestion } from "../questions/served.ts";

/** A question with where its learner stands in the attempt. */
export function shownInAttempt(
  attempt: Attempt,
  sequence: number,
  served: ServedQuestion,
  evalData: boolean,
): QuestionInstance {
  // Undefined if nothing was submitted here; lastUserInput is then left out.
  const userInput = attempt.submissions.find((submission) => submission.sequence === sequence)?.userInput;
  return {
    ...instanceOf(served, { evalData }),
    irtData: { theta: attempt.skill },
    ...(attempt.isAdaptive && {
      pointsAndAwards: attempt.progress,
      availableQuestionsCount: attempt.questionsLeft,
    }),
    ...(userInput !== undefined && { lastUserInput: userInput }),
  };
}

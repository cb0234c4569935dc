/*
 * Builds finished attempts from the sample histories by sending their answers through the same
 * grading as live ones, then moves their times into the past and stores them.
 */
import type { Tests } from "../practices/store.ts";
import { wrongInputOf } from "../questions/mistake.ts";
import type { ServedQuestions } from "../questions/served.ts";
import { history } from "../samples/history.ts";
import { summerHistory } from "../samples/summer.ts";
import { Attempt } from "./attempt.ts";
import type { Attempts } from "./store.ts";

const day = 24 * 60 * 60 * 1000;
const adaptive = [{ name: "adaptive", value: true }];

/** Lets the sample members have practised before the service started. */
export function playHistory(attempts: Attempts, tests: Tests, questions: ServedQuestions): void {
  // Counts downwards from 0, so that questions given out later have the same numbers as without a history.
  let number = 0;
  const served = {
    serve: (question: Parameters<typeof questions.serve>[0]) => questions.serve(question, --number),
  };

  for (const { learner, test: perma, daysAgo, answers, collection = "", attemptType } of [
    ...history,
    ...summerHistory,
  ]) {
    const test = tests.find(perma)!;
    const policies = test.type === "practice" ? adaptive : [];
    // Each attempt is kept before the next is built, so after two at the same test the third gets
    // number 3 and an id of its own.
    const attempt = new Attempt(test, learner, 1 + attempts.of(learner, test).length, served, policies);
    attempt.collection = collection;
    // Must be set before the answers, since it lowers the goal from 10 to 7 and answering notes
    // when that is reached.
    attempt.attemptType = attemptType;
    for (const [index, sign] of [...answers].entries()) {
      const question = attempt.questionAt(index + 1);
      if (!question || sign === ".") continue;
      const userInput = sign === "+" ? question.prepared.rightInput : wrongInputOf(question);
      attempt.answer({ questionInstanceID: question.id, userInput, timeSpent: 10 + ((7 * index) % 30) });
    }
    // Set only after the answers, because a quiz that has been submitted takes no new ones.
    attempt.submittedAt = new Date(Date.now() - daysAgo * day);
    attempt.startedAt = new Date(attempt.submittedAt.getTime() - attempt.duration * 1000);
    if (attempt.learnedAt) attempt.learnedAt = attempt.submittedAt;
    attempts.keep(attempt);
  }
}

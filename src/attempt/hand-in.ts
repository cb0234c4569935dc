import { ae } from "../runtime/ae";
import { submitResponse as submitAnswer } from "./answers";
import { course } from "./course";
import { isExercise } from "./exercise";
import * as questions from "./questions";
import type { GivenAnswer } from "./record";

// Long-hand arithmetic hands in its answer itself, and asks for the next question in the same breath.

/** The practice widget shows its first question before there is an attempt. */
const isBeforeAttempt = (): boolean => isExercise() && ae.views.tv?.getPracticeWidgetFlag() === true;

export function submitResponse(answer: GivenAnswer): false | undefined {
  if (!isBeforeAttempt()) return submitAnswer(answer);
  // The player starts the attempt, and then sends the answer that stands on its page.
  ae.views.tv?.startTest();
}

/** An answer on its way may end the attempt: its result leads on. */
export function nextQuestion(options?: questions.FetchOptions): number | undefined {
  const isHandedIn = isExercise() && (course.answerTaken || isBeforeAttempt());
  return isHandedIn ? undefined : questions.nextQuestion(options);
}

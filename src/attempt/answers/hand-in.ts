import { course } from "../course";
import { nextQuestion as goOn } from "../questions/next";
import type { FetchOptions } from "../questions/showing";
import type { GivenAnswer } from "../record";
import { view } from "../view";
import { isExercise } from "./exercise";
import { submitResponse as send } from "./sending";

// Long-hand arithmetic hands in its answer itself, and asks for the next question in the same breath.

/** The practice widget shows its first question before there is an attempt. */
const isBeforeAttempt = (): boolean => isExercise() && view().getPracticeWidgetFlag() === true;

export function submitResponse(answer: GivenAnswer): false | undefined {
  if (!isBeforeAttempt()) return send(answer);
  // The player starts the attempt, and then sends the answer that stands on its page.
  view().startTest();
}

/** An answer on its way may end the attempt: its result leads on. */
export function nextQuestion(options?: FetchOptions): number | undefined {
  const isHandedIn = isExercise() && (course.answerTaken || isBeforeAttempt());
  return isHandedIn ? undefined : goOn(options);
}

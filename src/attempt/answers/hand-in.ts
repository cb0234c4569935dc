import { course } from "../course";
import { nextQuestion as goOn } from "../questions/next";
import type { FetchOptions } from "../questions/showing";
import type { GivenAnswer } from "../record";
import { view } from "../view";
import { isExercise } from "./exercise";
import { submitResponse as send } from "./sending";

// Long-hand arithmetic hands in its answer itself, and asks for the next question at once. Both are looked at here
// first, since the page may not be ready for them.

/** The practice widget shows its first question before there is an attempt. */
const isBeforeAttempt = (): boolean => isExercise() && view().getPracticeWidgetFlag() === true;

export function submitResponse(answer: GivenAnswer): false | undefined {
  if (!isBeforeAttempt()) return send(answer);
  // The player starts the attempt, and then sends the answer that stands on its page.
  view().startTest();
}

/** Ignored while an exercise's answer is on its way: its result leads on, and may end the attempt. */
export function nextQuestion(options?: FetchOptions): number | undefined {
  const isHandedIn = isExercise() && (course.answerTaken || isBeforeAttempt());
  return isHandedIn ? undefined : goOn(options);
}

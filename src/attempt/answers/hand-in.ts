import type { GivenAnswer } from "../record";
import { view } from "../view";
import { isExercise } from "./exercise";
import { submitResponse as send } from "./sending";

/** Long-hand arithmetic hands in its answer itself. The practice widget shows its first question before an attempt. */
export function submitResponse(answer: GivenAnswer): false | undefined {
  if (!isExercise() || !view().getPracticeWidgetFlag()) return send(answer);
  // The player starts the attempt, and then sends the answer that stands on its page.
  view().startTest();
}

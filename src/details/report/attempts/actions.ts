import { firstAnswers } from "../answers/state";
import { isAdaptiveAttempt, type LoadedAttempt } from "../load";
import { report, update } from "../store";

/** Draws an attempt that is wholly there. */
export function showAttempt({ testScore, scoreOffset = 1, spacedSchedule, summary }: LoadedAttempt): void {
  const isAdaptive =
    assessment_configs.isAdaptive() && !report().address.oldReport && isAdaptiveAttempt(testScore);
  // Once it is off, it stays off: a later attempt is shown as the first one was.
  if (!isAdaptive) assessment_configs.setAdaptive(false);
  const attempt = { testScore, scoreOffset, spacedSchedule, summary, isAdaptive };
  update({ ...attempt, answers: firstAnswers, whole: { payload: true } });
}

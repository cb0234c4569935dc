import { course } from "../course";
import { testData } from "../record";
import { sequenceMended } from "../record/answer";
import { view } from "../view";

// The practice widget shows its first question before there is an attempt. That question's answer goes under
// a sequence one too low, which is put right once the first fetch has ended.

/** The widget's own question was fetched once more. */
export const hasWidgetQuestion = (): boolean =>
  course.isInPracticeWidget && !view().getRestartStatus() && testData.sequence === course.widgetSequence1;

/** Moves on from the widget's own question; false when that isn't what was fetched. */
export function isWidgetFirstQuestion(): boolean {
  if (!hasWidgetQuestion()) return false;
  sequenceMended();
  return true;
}

/** The next right answer may complete the widget's goal, before an attempt was started. */
export function isGoalSubmit(): boolean {
  return Boolean(view().getPracticeWidgetFlag()) && testData.pointsAndAwards?.correctAnswers === 9;
}

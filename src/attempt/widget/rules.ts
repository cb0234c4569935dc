import { course } from "../course";
import { testData } from "../record";
import { sequenceMended } from "../record/answer";
import { movedTo } from "../record/attempt";
import { view } from "../view";

// The practice widget shows its first question before there is an attempt. That question's answer goes under
// a sequence one too low, which is put right once the first fetch has ended.

/** Whether the question on screen is the one that came with the widget's test. */
export const hasWidgetQuestion = (): boolean =>
  course.isInPracticeWidget && !view().getRestartStatus() && testData.sequence === course.widgetSequence1;

/** Moves on from the widget's own question; false when that isn't what was fetched. */
export function isWidgetFirstQuestion(): boolean {
  if (!hasWidgetQuestion()) return false;
  sequenceMended();
  return true;
}

/**
 * The answer to the widget's question waits until the question after it is known to come. It goes under its right number
 * then, and nothing is left to put right.
 */
export function countWidgetQuestion(): void {
  movedTo(testData.sequence + 1);
  course.widgetSequence1 = 0;
}

/** Whether the next right answer completes the widget's goal of ten, though no attempt was started yet. */
export function isGoalSubmit(): boolean {
  return Boolean(view().getPracticeWidgetFlag()) && testData.pointsAndAwards?.correctAnswers === 9;
}

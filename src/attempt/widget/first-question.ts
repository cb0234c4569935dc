/*
 * Puts the question delivered with a test on screen before an attempt exists: it notes the
 * question's place, records the question, and then brings the view's counters and controls up to
 * date. Without such a question nothing is changed or drawn.
 */
import { takeQuestionInstance } from "../../assessment/attempts/question-instances";
import type { TestInfo } from "../../assessment/attempts/tests";
import { USUAL_GOAL } from "../../assessment/goal";
import { course, isAdaptive } from "../course";
import { renderQuestionSuccess } from "../questions/showing";
import { widgetQuestionArrived } from "../record/question";
import { view } from "../view";

/** Shows the question that came with the test. The attempt starts when it gets its answer. */
export function initPracticeWidget({ test }: TestInfo): void {
  const question = test.nextItem;
  if (!question) return;

  course.widgetSequence1 = Number(question.sequence) || 0;
  // One less than the question's number, but not below 0: 5 gives 4, while 1 and a missing number
  // both give 0.
  const sequence = Math.max(0, course.widgetSequence1 - 1);
  widgetQuestionArrived(question, { sequence, pointsAndAwards: test.pointsAndAwards });
  takeQuestionInstance(question);

  if (question.irtData) view().showConfidentLevel(question.irtData.theta);
  const { questionsCount } = test;
  // An unknown `questionsCount` stays undefined as the goal; a known one is capped at the usual
  // goal.
  view().showGoalCount({
    correctAns: test.pointsAndAwards?.correctAnswers || "0",
    goalCount: questionsCount && Math.min(questionsCount, USUAL_GOAL),
  });
  renderQuestionSuccess();
  view().checkUserInfoForPractice({ response: { test } });
  if (isAdaptive()) globalThis.adaptiveApp?.updateUI();
  view().updateProgressContainerApp(test, true);
  view().handlePracticeWidget(test);
  view().bindDialogEvent();
}

import { course, isAdaptive } from "../course";
import { testData } from "../record";
import { clockRead } from "../record/attempt";
import { view } from "../view";
import { answeredPercent, isLastOpen, nextOpen } from "./navigation";
import { type FetchOptions, renderQuestionInTest } from "./showing";

/** Goes on to the next question, or to the completion when none is left. */
export function nextQuestion(options: FetchOptions = {}): number | undefined {
  return goTo(nextSequence(), options);
}

export function prevQuestion(): number | undefined {
  return goTo(nextOpen(course.answered, testData.sequence, -1));
}

function goTo(sequence: number | undefined, options: FetchOptions = {}): number | undefined {
  if (!sequence) {
    view().render.completion();
    return undefined;
  }
  clockRead(view().getTime());
  renderQuestionInTest({ sequence, ...options });
  return sequence;
}

/** An adaptive practice has no last question: its goal or its pool ends it. */
export function nextSequence(): number | undefined {
  return isAdaptive() ? testData.sequence + 1 : nextOpen(course.answered, testData.sequence, 1);
}

/** Another try of the question on screen. */
export function renderCurrentQuestion(): void {
  renderQuestionInTest({ sequence: testData.sequence });
}

/** Whether every other question has been answered. */
export function checkIfLastQuestion(): boolean {
  return isLastOpen(course.answered, testData.sequence);
}

/** How much of the attempt is done, in percent. A quiz that was answered through stays so. */
export function getAttemptedPercentage(): number {
  return course.attemptCompleted ? 100 : answeredPercent(course.answered);
}

export const answeredCount = (): number => course.answered.filter(Boolean).length;
export const isAnswered = (sequence: number): boolean => course.answered[sequence] ?? false;

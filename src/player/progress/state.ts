import { USUAL_GOAL } from "../../assessment/goal";
import type { PointsAndAwards } from "../../assessment/records";

export interface ProgressState {
  /** The goal: correct answers that complete an adaptive practice. */
  questionThreshold: number;
  /** Correct answers of an adaptive practice, answered questions of any other run. */
  completed: number;
  /** What the count is compared with; null once it went past that. */
  total: number | null;
  /** Correct answers in a row, as the badge last said them. */
  streakValue: number;
  /** Whether the next right answer gets a line of encouragement. */
  encMessageOn: boolean;
  /** The line, as the app's own markup; "" while none shows. */
  message: string;
  isMessageForWrong: boolean;
  /** A line that helps with the next question, and is shown only then. */
  tip: string;
  /** The learner's skill in per cent; null while unknown. */
  skill: number | null;
  /** The bubble that explains the skill bar is open. */
  explainsSkill: boolean;
}

export const firstProgress: ProgressState = {
  questionThreshold: USUAL_GOAL,
  completed: 0,
  total: null,
  streakValue: 0,
  encMessageOn: true,
  message: "",
  isMessageForWrong: false,
  tip: "",
  skill: null,
  explainsSkill: false,
};

/** What the goal is taken from: an attempt at its start, the practice widget's test, or a question. */
export interface ProgressRecord {
  pointsAndAwards?: PointsAndAwards;
  questionsCount?: number;
  availableQuestionsCount?: number;
}

/** The start of an adaptive attempt. `mostGoal` is the summer challenge's own; it has smaller goals. */
export function startGoal(
  progress: ProgressState,
  { pointsAndAwards, questionsCount = 0 }: ProgressRecord,
  mostGoal = Number.POSITIVE_INFINITY,
): ProgressState {
  const allQuestions = questionsCount < USUAL_GOAL ? questionsCount : 0;
  const goal = pointsAndAwards?.goal || allQuestions || progress.questionThreshold;
  const questionThreshold = Math.min(goal, mostGoal);
  return countCorrect({ ...progress, questionThreshold }, pointsAndAwards);
}

/** Correct answers against the goal; past the goal, the count stands alone. */
export function countCorrect(progress: ProgressState, pointsAndAwards?: PointsAndAwards): ProgressState {
  const completed = pointsAndAwards?.correctAnswers ?? 0;
  const { questionThreshold } = progress;
  return { ...progress, completed, total: completed > questionThreshold ? null : questionThreshold };
}

/** Counts one more answered question, in a run that isn't adaptive. */
export function countAnswer(progress: ProgressState, noOfQuestions: number): ProgressState {
  return { ...progress, completed: Math.min(progress.completed + 1, noOfQuestions), total: noOfQuestions };
}

/** How far the bar has come, in per cent. */
export function percentDone({ completed, total }: ProgressState): number {
  if (total === null) return 100;
  return total > 0 ? Math.min((completed / total) * 100, 100) : 0;
}

/** The classes of the badge that says the streak; one correct answer makes none. */
export function streakClasses(streak: number, isAtEdge = false): Record<string, boolean> {
  return { active: streak > 1, gt5: streak === 5, gt6: streak > 5, "move-left": streak > 1 && isAtEdge };
}

/**
 * Whether an answer gets a line of encouragement: every wrong one does, and every other right one of a row. It changes
 * the state, so it is called once for each answer.
 */
export function takeEncouragement(progress: ProgressState, correct: boolean): [boolean, ProgressState] {
  const isDue = progress.encMessageOn || !correct;
  return [isDue, { ...progress, encMessageOn: !isDue }];
}

/** Says the line: at once, but for one about the scratchpad, which opens again with the next question. */
export function say(progress: ProgressState, line: string, correct: boolean): ProgressState {
  const isTip = /scratchpad/i.test(line);
  return { ...progress, message: isTip ? "" : line, tip: isTip ? line : "", isMessageForWrong: !correct };
}

/** The next question is here. */
export const sayTip = ({ tip }: ProgressState): Partial<ProgressState> => ({ message: tip, tip: "" });

/** The skill in per cent. The service has a scale from -4 to 4. */
export function skillPercent(theta: number): number {
  return Math.min(Math.max(((theta + 4) / 8) * 100, 4), 100);
}

/**
 * Whether to tell that three questions are left, with which the goal can still be reached. Not in the summer challenge,
 * which ends in another way.
 */
export function runsLow(
  { availableQuestionsCount, pointsAndAwards }: ProgressRecord,
  isSC: boolean,
): boolean {
  const { status, goal = 0, correctAnswers = 0 } = pointsAndAwards ?? {};
  return availableQuestionsCount === 3 && status !== 1 && goal - correctAnswers <= 3 && !isSC;
}

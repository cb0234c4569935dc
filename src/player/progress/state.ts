export interface ProgressState {
  /** The goal: correct answers that complete an adaptive practice. */
  questionThreshold: number;
  /** Correct answers of an adaptive practice, answered questions of any other run. */
  completed: number;
  /** What the count is compared with; null once it went past the goal. */
  total: number | null;
  /** Per cent of the bar. */
  percent: number;
  streakValue: number;
  /** The badge says the streak. */
  showsStreak: boolean;
  /** The next answer gets a line of encouragement. */
  encMessageOn: boolean;
  /** The line; markup of our own message file. */
  message: string;
  isMessageForWrong: boolean;
  /** The learner's skill in per cent; null while unknown. */
  skill: number | null;
  /** The bubble that explains the skill bar is open. */
  explainsSkill: boolean;
}

export const firstProgress: ProgressState = {
  questionThreshold: 10,
  completed: 0,
  total: null,
  percent: 0,
  streakValue: 0,
  showsStreak: false,
  encMessageOn: true,
  message: "",
  isMessageForWrong: false,
  skill: null,
  explainsSkill: false,
};

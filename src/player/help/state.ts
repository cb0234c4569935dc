import type { RunState } from "../run/state";

/** A hint, as far as the learner has come with it. */
export interface ShownHint {
  /** The author's markup, its formulas ready to be drawn. */
  content: string;
  /** The learner has said "Got It". */
  isReviewed: boolean;
}

export interface HelpState {
  /** The hints of this question can be opened: until it is answered. */
  hasHints: boolean;
  /** The solution can be opened: once it is answered. */
  hasSolution: boolean;
  /** There are videos about the question. */
  hasVideos: boolean;
  /** The line of the pop-up that offers hints; "" while it is away. */
  hintPopup: string;
  hints: ShownHint[];
  /** The number of the hint on show, from 1. */
  hint: number;
  /** The hints hold a film or a page that is still on its way. */
  isLoading: boolean;
  /** The author's markup. */
  solution: string;
  /** The learner has said "Got It" to the solution. */
  isSolutionMarked: boolean;
}

export const firstHelp: HelpState = {
  hasHints: false,
  hasSolution: false,
  hasVideos: false,
  hintPopup: "",
  hints: [],
  hint: 1,
  isLoading: false,
  solution: "",
  isSolutionMarked: false,
};

/** What the pop-up says of the hints; there is at least one. */
export function hintLine(hints: { hint: string }[]): string {
  if (hints.length > 1) return `We have ${hints.length} hints to help you!`;
  return hints[0]?.hint.includes("iframe")
    ? "Watch a video for a helpful tip!"
    : "We have 1 hint to help you!";
}

/** Whether hints are offered. The practice widget and a preview have no policies, so they always offer them. */
export function offersHints(run: RunState, hints: unknown[]): boolean {
  const isAlways = run.isInPracticeWidget || run.testType === "previewQuestion";
  return hints.length > 0 && (isAlways || Boolean(run.policyMap.get("show_hints")));
}

/** Seconds after which hints are offered: the time that a wrong answer usually takes, within the app's range. */
export function hintDelay(
  wrongQTimeSpent: number | string | undefined,
  { lowerLimit, upperLmit }: { lowerLimit: string; upperLmit: string },
): number {
  const time = Number(wrongQTimeSpent ?? lowerLimit);
  if (!(time > Number(lowerLimit))) return Number(lowerLimit);
  return time >= Number(upperLmit) ? Number(upperLmit) : Math.round(time / 2);
}

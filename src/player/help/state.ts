import type { RunState } from "../run/state";

export interface HelpState {
  /** The hints of this question can be opened: until it is answered. */
  hasHints: boolean;
  /** The solution can be opened: once it is answered. */
  hasSolution: boolean;
  /** The line of the pop-up that offers hints; "" while it is away. */
  hintPopup: string;
}

export const firstHelp: HelpState = { hasHints: false, hasSolution: false, hintPopup: "" };

/** What the pop-up says of the hints; there is at least one. */
export function hintLine(hints: { hint: string }[]): string {
  if (hints.length > 1) return `We have ${hints.length} hints to help you!`;
  return hints[0]?.hint.includes("iframe")
    ? "Watch a video for a helpful tip!"
    : "We have 1 hint to help you!";
}

/** The practice widget has no policies: there, a question's hints are always offered. */
export const allowsHints = ({ show_hints, isInPracticeWidget }: RunState): boolean =>
  isInPracticeWidget || Boolean(show_hints);

import type { QuestionState } from "../question/state";
import type { RunState } from "../run/state";

export interface PadState {
  isOpen: boolean;
  /** The learner wants it, and its code is still on its way. */
  isAwaited: boolean;
  /** Where the pad of the question on screen lies, from its first opening on. The pad draws itself there. */
  place: HTMLElement | null;
}

export const firstPad: PadState = { isOpen: false, isAwaited: false, place: null };

/** A host's frame on a phone is too small to draw in. */
export const offersPad = ({ isEmbed, hideScratchpad }: RunState, isPhone: boolean): boolean =>
  !hideScratchpad && !(isEmbed && isPhone);

/** Whether the question can still be answered, so that a pad is of use. */
export const needsPad = ({ mode, isSending }: QuestionState): boolean => mode === "question" && !isSending;

/** The concepts as the pad's events name them. */
export const contextEID = (allEIDs: string): string =>
  allEIDs.includes(",") ? allEIDs : allEIDs.replace(/[[\]|]/g, "");

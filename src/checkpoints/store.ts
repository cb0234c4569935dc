import { store } from "../platform/store";
import { type CheckpointsState, type DialogId, firstState } from "./state";

/** Of each region that changes, the fields that change. */
type Change = {
  [Name in keyof CheckpointsState]?: CheckpointsState[Name] extends DialogId | boolean | null
    ? CheckpointsState[Name]
    : Partial<CheckpointsState[Name]>;
};

export const { state, update, start } = store<CheckpointsState, Change>(firstState, (state, change) => ({
  ...state,
  ...change,
  quiz: { ...state.quiz, ...change.quiz },
  diagnostic: { ...state.diagnostic, ...change.diagnostic },
  recommended: { ...state.recommended, ...change.recommended },
  boost: { ...state.boost, ...change.boost },
}));

let next: ReturnType<typeof setTimeout> | undefined;

/** What comes by itself, after so many milliseconds. Whatever was to come before it doesn't any more. */
export function soon(delay: number, act: () => void): void {
  clearTimeout(next);
  next = setTimeout(act, delay);
}

export function openDialog(open: DialogId): void {
  // A quick second tap can open a dialog before what the first one had set off is there.
  clearTimeout(next);
  update({ open, isLeaving: false });
}

/** Gives the screen back. */
export function closeDialog(): void {
  clearTimeout(next);
  update({ open: null, isLeaving: false });
}

const FADE = 500;

/** The dialog fades before something else comes: no tap reaches what lies below it meanwhile. */
export function fade(andThen: () => void): void {
  update({ isLeaving: true });
  soon(FADE, andThen);
}

export const fadeTo = (open: DialogId): void => fade(() => openDialog(open));

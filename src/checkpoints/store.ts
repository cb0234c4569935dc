import { store } from "../platform/store";
import { type CheckpointsState, type DialogId, firstState } from "./state";

/** A change names the regions that change, and of each only the fields that do. */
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

/** Runs `act` after so many milliseconds, in place of what was planned before. */
export function soon(delay: number, act: () => void): void {
  clearTimeout(next);
  next = setTimeout(act, delay);
}

export function openDialog(open: DialogId): void {
  // With a quick second tap, a dialog can open before the step planned by the first tap, which is dropped.
  clearTimeout(next);
  update({ open, isLeaving: false });
}

/** Closes the open dialog, and drops what was planned. */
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

/** Milliseconds. */
const PATIENCE = 4000;

/** Waits for one request after another, but for all of them no longer than this: a silent service holds nobody up. */
export function patience() {
  const late = new Promise<undefined>((end) => setTimeout(end, PATIENCE));
  return <Reply>(request: Promise<Reply>): Promise<Reply | undefined> => Promise.race([request, late]);
}

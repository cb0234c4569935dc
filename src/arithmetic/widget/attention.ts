/*
 * Polls once a second and pauses the exercise when the document loses the browser's focus; pausing
 * ends the poll, so it stays off until started again.
 */
import { hideTip } from "../working";
import { type Exercise, log } from "./exercise";

/** Asks learners who have scrolled on to come back to the problem. */
export function startFocusListener(exercise: Exercise): void {
  // Without this, a second start would leave the earlier interval running with no handle to clear
  // it.
  stopFocusListener(exercise);
  exercise.focusPoll = setInterval(() => checkForFocus(exercise), 1000);
}

export function stopFocusListener(exercise: Exercise): void {
  clearInterval(exercise.focusPoll);
}

export function checkForFocus(exercise: Exercise): void {
  const { pausedState, sheet } = exercise.state();
  if (document.hasFocus() || pausedState || !sheet) return;
  stopFocusListener(exercise);
  exercise.update({ pausedState: true, sheet: hideTip(sheet) });
  log(exercise, "INTERACT", { elementID: "pause", interactionType: "focus lost" });
}

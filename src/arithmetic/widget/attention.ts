import { hideTip } from "../working";
import { type Exercise, log } from "./exercise";

/** Someone who reads on beside the problem is asked to come back to it. */
export function startFocusListener(exercise: Exercise): void {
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

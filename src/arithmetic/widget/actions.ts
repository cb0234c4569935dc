/*
 * Turns what the learner does in the view into changes of the exercise. Keys, taps and checking
 * need an open sheet and do nothing without one; what `press`, `tap` or `checkIt` returns goes to
 * `work`. The other actions update the state, render the question again, hand in the exercise or
 * leave the page.
 */
import { addTryAnother } from "../host/address";
import { carryHints } from "../host/carried-hints";
import { handInExercise, skip } from "../host/player";
import { checkIt, press, tap } from "../working";
import { startFocusListener } from "./attention";
import { type Exercise, logClick, work } from "./exercise";
import { renderQuestion, showKeyboard } from "./question";
import { openSheet } from "./state";
import type { Actions } from "./view";

export const actionsOf = (exercise: Exercise): Actions => ({
  keyFunction(code) {
    const sheet = openSheet(exercise.state());
    if (sheet) work(exercise, press(sheet, code));
  },
  setFocus(row, col) {
    const sheet = openSheet(exercise.state());
    if (sheet) work(exercise, tap(sheet, row, col));
  },
  restartQuestion: () => restart(exercise),
  arithmeticInteractiveCheckIt() {
    const sheet = openSheet(exercise.state());
    if (!sheet) return;
    // Logged only once a sheet is found, and before the check is worked.
    logClick(exercise, "checkit");
    work(exercise, checkIt(sheet));
  },
  arithmeticInteractiveResponse: () => goOn(exercise),
  arithmeticInteractiveTryAnother: () => tryAnother(exercise),
  arithmeticInteractiveResume() {
    exercise.update({ pausedState: false });
    logClick(exercise, "resume");
    startFocusListener(exercise);
  },
  hideCentralTip() {
    logClick(exercise, "tryit");
    exercise.update({ showsCard: false });
    showKeyboard(exercise);
  },
});

function restart(exercise: Exercise): void {
  const { pausedState, isHandedIn, sheet } = exercise.state();
  if (pausedState || isHandedIn) return;
  logClick(exercise, "restart");
  // The sheet has the latest record of which tips were seen, so it is saved to the state before
  // the question is rendered again.
  if (sheet) exercise.update({ hints: sheet.hints });
  document.getElementById("messageContainer")?.scrollIntoView({ block: "nearest" });
  renderQuestion(exercise);
}

/** Hands in the answer, once. */
function goOn(exercise: Exercise): void {
  const { isHandedIn, isMissing } = exercise.state();
  if (isHandedIn) return;
  logClick(exercise, "next");
  // Set before handing in or skipping, so that a further click returns at the test above.
  exercise.update({ isHandedIn: true });
  if (isMissing) skip();
  else handInExercise(exercise.testType);
}

function tryAnother(exercise: Exercise): void {
  logClick(exercise, "tryanother");
  const { sheet, hints } = exercise.state();
  // Has to come before the page is left. The sheet's tips take precedence; those in the state
  // serve when there is no sheet.
  carryHints(sheet?.hints ?? hints);
  const another = addTryAnother(location.href);
  // An unchanged address with a fragment would only scroll, so the page is reloaded.
  if (another === location.href) location.reload();
  else location.href = another;
}

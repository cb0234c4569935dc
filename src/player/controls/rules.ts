import { isExercise } from "../../attempt/answers/exercise";
import { isOpen, shownControls } from "../question/state";
import { hasCourse } from "../run/state";
import type { PlayerState } from "../state";

type Shown = Pick<PlayerState, "run" | "screen" | "question" | "dialogs" | "pad">;

/** A question is on screen that the learner may leave for another. */
const canTurn = ({ run, screen, question, dialogs, pad }: Shown): boolean =>
  hasCourse(run) &&
  screen.page === "container" &&
  question.mode !== "" &&
  isOpen(question) &&
  !question.loadingMessage &&
  !dialogs.open &&
  !pad.isOpen;

/** In a practice, the arrow keys scroll the page. In long-hand arithmetic they lead from square to square. */
export const turnsByKey = (state: Shown): boolean =>
  state.run.testType !== "practice" && !isExercise() && canTurn(state);

/** Whether there is another question without an answer to turn to. */
export const turnsBySwipe = (state: Shown): boolean => canTurn(state) && !state.question.isLast;

/** Whether the learner of an adaptive practice reads the verdict and can go on. */
export function isNextShown({ run, controls, navigation, question }: PlayerState): boolean {
  return Boolean(
    shownControls(question, { ...run, ...controls, ...navigation, isAdaptive: true }).nextQuestion,
  );
}

/** Leaving the page now would end the run without its report. */
export function wouldLoseRun({ run, ending, controls, question }: PlayerState): boolean {
  const isUnderWay = hasCourse(run) && question.mode !== "" && !ending.isTestComplete;
  return isUnderWay && !run.isPreview && controls.isBrowserRefresh;
}

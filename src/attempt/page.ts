import type { PointsAndAwards } from "../assessment/records";

/**
 * What the attempt makes its page do. The player hands it over before the attempt begins. Unlike `view.ts`, it isn't
 * published.
 */
export interface AttemptPage {
  /** Hides this part of the page if it is the one on show. */
  leave(part: "container" | "testLoader"): void;
  hideHeader(): void;
  /** Empties progress and question area, and shows them. */
  beginAnew(): void;
  /** While held, Check It takes no answer. */
  holdAnswer(isHeld: boolean): void;
  /** Takes back the choice of an answer that could not be given, and Next's spinner with it. */
  releaseAnswer(): void;
  /** Hides Next and marks it `pause-practice`: the service wants the learner to pause. */
  holdNext(): void;
  hideEncouragement(): void;
  /** Goes on from an exercise: to what follows the goal, where it was reached, else by `next`. */
  leaveExercise(progress: PointsAndAwards | undefined, next: () => void): void;
  /**
   * Asks to show a message, or ends it. The page shows one at a time. The player draws the notice that few questions
   * are left; the walkthrough draws itself.
   */
  speakUp(part: "walkthrough" | "lowOnQuestions", isSpeaking: boolean): void;
}

export let page: AttemptPage;

export function showOn(handed: AttemptPage): void {
  page = handed;
}

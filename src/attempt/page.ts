/** What the attempt has its page do. Nobody else asks for it: the player hands it over before the attempt begins. */
export interface AttemptPage {
  /** Hides the question, or the sign that one is loading, where that has the page. */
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
  /**
   * Asks for the word, or gives it back. One part of the page at a time has it; the notice that the questions
   * run low is drawn by the player, the walkthrough draws itself.
   */
  speakUp(part: "walkthrough" | "lowOnQuestions", isSpeaking: boolean): void;
}

export let page: AttemptPage;

export function showOn(handed: AttemptPage): void {
  page = handed;
}

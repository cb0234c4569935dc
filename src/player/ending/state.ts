export interface EndingState {
  /** The learner was taken past the goal already: reaching it no longer stops the run. */
  practiceAutoCompleted: boolean;
  /** The learner has asked to submit. */
  isSubmitting: boolean;
  /** The run is over. */
  isTestComplete: boolean;
}

export const firstEnding: EndingState = {
  practiceAutoCompleted: false,
  isSubmitting: false,
  isTestComplete: false,
};

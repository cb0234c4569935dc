/** A control of the error page. */
interface Way {
  label: string;
  act(): void;
}

export interface ErrorsState {
  /** What the error page says. */
  errorPage: string;
  /** Null where nothing would help. */
  wayOn: Way | null;
  /** Null when it leads to the practice's home. */
  wayBack: Way | null;
  /** What stands in place of a question that can't be shown or sent; "" while all is well. */
  questionError: string;
  /** Gets the question back; null when nothing would help. */
  regainQuestion: (() => void) | null;
}

export const firstErrors: ErrorsState = {
  errorPage: "Test not available",
  wayOn: null,
  wayBack: null,
  questionError: "",
  regainQuestion: null,
};

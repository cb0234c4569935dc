export interface ErrorsState {
  /** What the error page says. */
  errorPage: string;
  /** What "Try again" on the error page does; null where that would not help. */
  retry: (() => void) | null;
  /** What stands in place of a question that can't be shown or sent; "" while all is well. */
  questionError: string;
  /** The panel for reporting an error is open. */
  isReporting: boolean;
}

export const firstErrors: ErrorsState = {
  errorPage: "Test not available",
  retry: null,
  questionError: "",
  isReporting: false,
};

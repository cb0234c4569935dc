export interface ErrorsState {
  /** What the error page says. */
  errorPage: string;
  /** What stands in place of a question that can't be shown or sent; "" while all is well. */
  questionError: string;
  /** The panel for reporting an error is open. */
  isReporting: boolean;
}

export const firstErrors: ErrorsState = {
  errorPage: "Test not available",
  questionError: "",
  isReporting: false,
};

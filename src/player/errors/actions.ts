import type { PlayerRender } from "../../runtime/ae";
import { player, update } from "../store";

/** Tries again what the error page tells of. */
export function tryAgainFromError(): void {
  const { retry } = player().errors;
  update({ screen: { page: "testLoader" }, errors: { retry: null } });
  retry?.();
}

/** Drawn when the attempt or a question fails. */
export const errorDrawing = {
  error(message, retry) {
    globalThis.adaptiveApp?.hidePages();
    const errorPage = message || player().errors.errorPage;
    update({ screen: { page: "errorPage" }, errors: { errorPage, retry: retry ?? null } });
  },
  questionError(message = "") {
    update({ errors: { questionError: `There is some issue in rendering this question. ${message}` } });
  },
  submitResponseError(message = "") {
    update({
      errors: { questionError: `There is some issue in submitting this question response. ${message}` },
    });
  },
} satisfies Partial<PlayerRender>;

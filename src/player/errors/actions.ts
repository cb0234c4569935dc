import type { PlayerRender } from "../../runtime/ae";
import { update } from "../store";

/** Drawn when the attempt or a question fails. */
export const errorDrawing = {
  error(message) {
    update({ screen: { page: "errorPage" }, errors: message ? { errorPage: message } : {} });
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

import { regainCode } from "../platform/late-code";
import { bringIntoSight } from "../platform/view/scroll";
import type { PlayerRender } from "../runtime/ae";
import { player, update } from "./store";

/** Drawn when the attempt or a question fails. */
export const errorDrawing = {
  error(message?: string, retry?: () => void) {
    const tryAgain = () => {
      update({ screen: { page: "testLoader" } });
      regainCode().then(retry);
    };
    globalThis.adaptiveApp?.hidePages();
    update({
      screen: { page: "errorPage", hasHeader: false },
      dialogs: { open: null },
      errors: {
        errorPage: message || player().errors.errorPage,
        wayOn: retry ? { label: "Try again", act: tryAgain } : null,
        wayBack: null,
      },
    });
  },
  questionError(message = "", retry?: () => void) {
    const askAgain = () => {
      update({
        errors: { questionError: "" },
        question: { isSending: true, loadingMessage: "loading question" },
      });
      regainCode().then(retry);
    };
    inPlaceOfQuestion(`There is some issue in rendering this question. ${message}`, retry ? askAgain : null);
  },
  submitResponseError(message = "", retry?: () => void) {
    const goOn = () => {
      const isSending = retry !== undefined;
      update({ errors: { questionError: "" }, question: { isSending, isFetching: isSending } });
      retry?.();
    };
    inPlaceOfQuestion(`There is some issue in submitting this question response. ${message}`, goOn);
  },
} satisfies Partial<PlayerRender>;

function inPlaceOfQuestion(questionError: string, regainQuestion: (() => void) | null): void {
  update({
    errors: { questionError, regainQuestion },
    question: { isSending: false, isFetching: false, isOffline: false, loadingMessage: "" },
  });
  // The learner may have scrolled down to the answers.
  bringIntoSight(document.getElementById("questionErrorText"));
}

import type { NoQuestion } from "../../assessment/attempts/question-instances";
import type { Failure } from "../../assessment/requests";
import { ERROR_CODES } from "../../runtime/config";
import { isSignedOut } from "../../runtime/requests/envelope";
import { course, isAdaptive } from "../course";
import { page } from "../page";
import { submitTest } from "../submission/submission";
import { view } from "../view";
import { pauseSoon } from "./pause";

/** After these refusals there is no sense in asking for the question again. */
const endings = new Set<number | undefined>([
  ERROR_CODES.TEST_NOT_AVAILABLE,
  ERROR_CODES.PRACTICE_PAUSED,
  ERROR_CODES.QUESTION_EXHAUSTED,
]);

export const isFinal = ({ responseHeader }: Failure): boolean => endings.has(responseHeader?.status);

/**
 * Whether a failure to fetch the next question waits until the learner asks for it. A pause doesn't, since the
 * diagnostic opens by itself.
 */
export const waitsForNext = ({ responseHeader }: Failure): boolean =>
  responseHeader?.status !== ERROR_CODES.PRACTICE_PAUSED || !isAdaptive();

/** The service has no question to give. */
export function refuseQuestion({ responseHeader, response }: Failure<NoQuestion>, retry: () => void): void {
  const { render } = view();
  if (isSignedOut(responseHeader?.status)) {
    askToSignIn();
    return;
  }
  switch (responseHeader?.status) {
    case ERROR_CODES.TEST_NOT_AVAILABLE:
      render.error("This test is no longer available");
      break;
    case ERROR_CODES.PRACTICE_PAUSED:
      if (isAdaptive()) pauseSoon();
      else render.questionError(response?.message, retry);
      break;
    case ERROR_CODES.QUESTION_EXHAUSTED:
      endExhausted(response?.modalitiesAvailablity);
      break;
    default:
      render.questionError(response?.message, retry);
  }
}

/** The learner has signed out elsewhere. Their answers are kept, and sent when the page begins anew for them. */
export function askToSignIn(): void {
  view().setBrowserRefresh(false);
  view().render.loginError();
}

function endExhausted(modalities: unknown): void {
  submitTest({
    success(submitted) {
      const progress = submitted.testScore?.pointsAndAwards;
      if (!course.userSignedIn) {
        page.hideHeader();
        view().openLimitedAttemptsModal();
      } else if (!isAdaptive()) view().showCompletionPage(submitted);
      else if (progress) view().pausePractice(true, progress, modalities, submitted);
      else view().pausePractice(true);
    },
  });
}

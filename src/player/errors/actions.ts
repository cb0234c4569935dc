/*
 * Puts failures into the player's state and runs the panel in which a learner reports a bad
 * question. A failed attempt takes over the whole page, whereas a failed question or response only
 * sets a message in place of the question, with a function to get it back. A report moves from
 * "writing" to "sent" and then to "accepted", or back to "writing" when sending fails.
 */
import { logImproveQuestionEvent } from "../../attempt/analytics";
import { reportError } from "../../attempt/error-report";
import type { PlayerRender } from "../../runtime/ae";
import { events } from "../events";
import { resumeHintOffer } from "../help/offer";
import { logScreenView } from "../screen/screen-views";
import { player, update } from "../store";
import { firstReport, missingInReport, type ReportState } from "./state";

/** Drawn when the attempt or a question fails. */
export const errorDrawing = {
  error(message?: string, retry?: () => void) {
    const tryAgain = () => {
      update({ screen: { page: "testLoader" } });
      retry?.();
    };
    globalThis.adaptiveApp?.hidePages();
    // An open dialog is closed along with the switch of page. An empty or absent message leaves
    // the text already held in the state, and without a retry there is no "Try again".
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
    // The message is cleared and the loading state set before the retry runs, so that a retry
    // failing at once can still put its own message up.
    const askAgain = () => {
      update({
        errors: { questionError: "" },
        question: { isSending: true, loadingMessage: "loading question" },
      });
      retry?.();
    };
    inPlaceOfQuestion(`There is some issue in rendering this question. ${message}`, retry ? askAgain : null);
  },
  submitResponseError: (message = "") =>
    inPlaceOfQuestion(`There is some issue in submitting this question response. ${message}`, () =>
      update({ errors: { questionError: "" } }),
    ),
} satisfies Partial<PlayerRender>;

function inPlaceOfQuestion(questionError: string, regainQuestion: (() => void) | null): void {
  // The sending and fetching flags are lowered together with the message, or the player would
  // still count as busy with a request that has failed.
  update({
    errors: { questionError, regainQuestion },
    question: { isSending: false, isFetching: false, isOffline: false, loadingMessage: "" },
  });
}

/**
 * The report is passed on whole, with the current fields copied first, so that a change of one
 * field keeps the others.
 */
const report = (change: Partial<ReportState>) =>
  update({ errors: { report: { ...player().errors.report, ...change } } });

/** Opens the panel in which the learner tells what is wrong with the question on screen. */
export function openErrorPage(): void {
  const { question, controls } = player();
  const { questionTypeName = "", questionID = "" } = question.questionResponse ?? {};
  update({
    errors: { isReporting: true, report: { ...firstReport, qtype: questionTypeName, qid: questionID } },
  });
  if (controls.mobileView) events.trigger("improveQuestion.open");
  logImproveQuestionEvent({ invoke: "clicked" });
  logScreenView("ReportError");
}

export function closeErrorPage(): void {
  const { errors, controls } = player();
  // Closing a closed panel does nothing, so the hint offer is not resumed, nor the close event
  // sent, a second time.
  if (!errors.isReporting) return;
  update({ errors: { isReporting: false } });
  resumeHintOffer();
  if (controls.mobileView) events.trigger("improveQuestion.close");
}

/** Whatever the learner writes, the last message no longer holds. */
export function write(change: Partial<Pick<ReportState, "errorType" | "reason" | "email">>): void {
  const isOver = player().errors.report.step !== "writing";
  report(isOver ? change : { ...change, message: "", tone: "" });
}

export function sendReport(): void {
  const { errors, run } = player();
  const { qid, errorType, reason, email, step } = errors.report;
  // Without a question id there is nothing to report on, and any step but "writing" means that
  // this report is already on its way or accepted.
  if (!qid || step !== "writing") return;
  const missing = missingInReport(errors.report, run.userSignedIn);
  if (missing) {
    report({ message: missing, tone: "wrong-block" });
    return;
  }
  report({ step: "sent", message: "Reporting error ", tone: "" });
  // Meanwhile the panel may have been opened anew.
  const answer = (change: Partial<ReportState>) => player().errors.report.step === "sent" && report(change);
  reportError({
    questionId: qid,
    errorTypeID: errorType,
    reason,
    email: run.userSignedIn ? "" : email,
    success() {
      answer({
        step: "accepted",
        message: "Thank you for your feedback! We will review your report in a timely manner.",
        tone: "correct-block",
      });
      // Logged even when the panel has been opened anew and answer drops the thanks.
      logImproveQuestionEvent({ invoke: "submitted", issueType: errorType });
    },
    // What the learner wrote stays, and can be sent again.
    error: () =>
      answer({
        step: "writing",
        message: "There is some problem in submitting the report. Please try again later",
        tone: "wrong-block",
      }),
  });
  logScreenView("ReportErrorSubmit");
}

import { html, nothing } from "../../platform/markup";
import { leaveError } from "../leaving/actions";
import { shownTitle } from "../run/state";
import { hideUnless, pageClasses } from "../screen/view";
import type { PlayerState } from "../state";
import { closeErrorPage, openErrorPage, sendReport, write } from "./actions";
import { issueTypes, type ReportState } from "./state";
import "./errors.css";

/** Opens the report panel; on a phone below the question, else beside the other help. */
export function reportLink({ run, question, controls }: PlayerState) {
  if (run.testType === "previewQuestion") return nothing;
  return html`<button
    type="button"
    id=${controls.mobileView ? "report-error-link" : "improve-quest"}
    class="link-button improve-question ${hideUnless(question.mode)}"
    data-action="report-page"
    @click=${openErrorPage}
  >
    Improve this question
  </button>`;
}

/** It opens and closes like a dialog, and leaves the question in sight where there is room. */
export function reportPanel({ errors, run, controls }: PlayerState) {
  const { report } = errors;
  const close = controls.mobileView ? "close-mobile-view-modal" : "close-reportErrorModal";
  return html`<div
    id="reportErrorModal"
    class="reveal-modal large"
    aria-label="Improve this question"
    data-qtype=${report.qtype}
    data-qid=${report.qid}
    ?data-shown=${errors.isReporting}
  >
    <button type="button" class="icon-button ${close}" data-way-back aria-label="Close" @click=${closeErrorPage}>
      <span class="icon icon-close"></span>
    </button>
    <h2>Thanks for helping us improve this question!</h2>
    ${reportForm(report, run.userSignedIn)}
  </div>`;
}

function reportForm(report: ReportState, isMember: boolean) {
  const typed = (event: Event) => (event.target as HTMLInputElement).value;
  return html`<div class="report-fields ${isMember ? "" : "asks-email"}">
      <p>
        <label for="errorTypes">Where does the issue appear?</label>
        <select id="errorTypes" .value=${report.errorType} @change=${(event: Event) => write({ errorType: typed(event) })}>
          <option value="">Select an option</option>
          ${issueTypes.map((type) => html`<option value=${type}>${type}</option>`)}
        </select>
      </p>
      <p>
        <label for="errorReason">Details</label>
        <textarea
          id="errorReason"
          spellcheck="false"
          .value=${report.reason}
          @input=${(event: Event) => write({ reason: typed(event) })}
        ></textarea>
      </p>
      <p id="reportErrorEmailBlock" class=${hideUnless(!isMember)}>
        <label for="userEmail">Email</label>
        <input
          id="userEmail"
          type="email"
          autocomplete="email"
          .value=${report.email}
          @input=${(event: Event) => write({ email: typed(event) })}
        />
      </p>
    </div>
    <div id="reportModalMessage" class="${report.tone} ${hideUnless(report.message)}" role="status">
      ${report.message}${report.step === "sent" && !report.tone ? html`<span class="loader"></span>` : nothing}
    </div>
    <button
      type="button"
      id="reportError"
      class="button ${hideUnless(report.step !== "accepted")}"
      ?disabled=${report.step !== "writing"}
      @click=${sendReport}
    >
      Submit
    </button>
    <button
      type="button"
      id="closeReportPage"
      class="button ${hideUnless(report.step === "accepted")}"
      @click=${closeErrorPage}
    >
      Close
    </button>`;
}

/** In place of a question that can't be shown or sent. */
export const questionError = ({ errors }: PlayerState) =>
  html`<div id="questionErrorText" class="message poor ${hideUnless(errors.questionError)}" role="alert">
    ${errors.questionError}
  </div>`;

export function errorPage(state: PlayerState) {
  const { errors, run } = state;
  const { wayOn, wayBack } = errors;
  return html`<main id="errorPage" class=${pageClasses(state, "errorPage")}>
    <div class="empty">
      <p>${shownTitle(run)}</p>
      <div role="alert"><h1>${errors.errorPage}</h1></div>
      ${wayOn ? html`<button type="button" class="button wide" @click=${wayOn.act}>${wayOn.label}</button>` : nothing}
      <button
        type="button"
        id="backToTestDetail"
        class="button wide ${wayOn ? "dusty-grey" : ""}"
        @click=${wayBack?.act ?? leaveError}
      >
        ${wayBack?.label ?? "Back"}
      </button>
    </div>
  </main>`;
}

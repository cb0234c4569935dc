import { hideUnless, html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { closeImprove } from "./actions";
import { sendReport, write } from "./report";
import { issueTypes } from "./rules";
import type { ImproveState } from "./state";
import "./improve.css";

/** It opens and closes like a dialog, and leaves the question in sight where there is room. */
export function improvePanel({ improve, run, controls }: PlayerState) {
  const close = controls.mobileView ? "close-mobile-view-modal" : "close-reportErrorModal";
  return html`<div
    id="reportErrorModal"
    class="reveal-modal large"
    aria-label="Improve this question"
    data-qtype=${improve.qtype}
    data-qid=${improve.qid}
    ?data-shown=${improve.isOpen}
  >
    <button type="button" class="icon-button ${close}" data-way-back aria-label="Close" @click=${closeImprove}>
      <span class="icon icon-close"></span>
    </button>
    <h2>Thanks for helping us improve this question!</h2>
    ${reportForm(improve, run.userSignedIn)}
  </div>`;
}

function reportForm(report: ImproveState, isMember: boolean) {
  const typed = (event: Event) => (event.target as HTMLInputElement).value;
  const isAccepted = report.step === "accepted";
  return html`<div class="report-fields ${isMember ? "" : "asks-email"} ${hideUnless(!isAccepted)}">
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
      ${report.message}${report.step === "sent" ? html`<span class="loader"></span>` : nothing}
    </div>
    <button
      type="button"
      id="reportError"
      class="button ${hideUnless(!isAccepted)}"
      ?disabled=${report.step !== "writing"}
      @click=${sendReport}
    >
      Submit
    </button>
    <button
      type="button"
      id="closeReportPage"
      class="button ${hideUnless(isAccepted)}"
      @click=${closeImprove}
    >
      Close
    </button>`;
}

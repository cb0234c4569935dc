/*
 * Draws the two forms of failure: a message in the question's place, hidden while its text is
 * empty, and a full page with the run's title, the reason and the ways out. Both only read the
 * errors that the state holds.
 */
import { hideUnless, html, nothing } from "../../platform/markup";
import { LOST_NETWORK } from "../../runtime/requests/envelope";
import { shownTitle } from "../run/state";
import { pageClasses } from "../screen/state";
import type { PlayerState } from "../state";
import { findWayOut } from "../ways-out";
import "./errors.css";

/** In place of a question that can't be shown or sent. */
export const questionError = ({ errors }: PlayerState) =>
  html`<div id="questionErrorText" class="message poor ${hideUnless(errors.questionError)}" role="alert">
    ${errors.questionError}
  </div>`;

export function errorPage(state: PlayerState) {
  // The network icon appears only if the text equals LOST_NETWORK exactly. With no wayBack, the
  // last button reads "Back" and calls findWayOut; it turns grey only beside a wayOn button.
  const { errors, run } = state;
  const { wayOn, wayBack } = errors;
  return html`<main id="errorPage" class=${pageClasses(state, "errorPage")}>
    <div class="empty">
      <div class="picture">
        <span class="badge-icon"><span class="icon icon-${errors.errorPage === LOST_NETWORK ? "network" : "notice"}"></span></span>
      </div>
      <b>${shownTitle(run)}</b>
      <div role="alert"><h1>${errors.errorPage}</h1></div>
      ${wayOn ? html`<button type="button" class="button small" @click=${wayOn.act}>${wayOn.label}</button>` : nothing}
      <button
        type="button"
        id="backToTestDetail"
        class="button small ${wayOn ? "dusty-grey" : ""}"
        @click=${wayBack?.act ?? findWayOut}
      >
        ${wayBack?.label ?? "Back"}
      </button>
    </div>
  </main>`;
}

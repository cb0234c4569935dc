import { html, nothing } from "../../platform/markup";
import { hideUnless, pageClasses } from "../screen/view";
import type { PlayerState } from "../state";
import { tryAgainFromError } from "./actions";

export const reportPanel = ({ errors }: PlayerState) =>
  html`<div id="reportErrorModal" class=${errors.isReporting ? "open" : "hide"}></div>`;

/** In place of a question that can't be shown or sent. */
export const questionError = ({ errors }: PlayerState) =>
  html`<div id="questionErrorText" class="message poor ${hideUnless(errors.questionError)}" role="alert">
    ${errors.questionError}
  </div>`;

export const errorPage = (state: PlayerState) =>
  html`<div id="errorPage" class=${pageClasses(state, "errorPage")} role="alert">
    <div class="empty">
      <h2>${state.errors.errorPage}</h2>
      ${
        state.errors.retry
          ? html`<button type="button" class="button" @click=${tryAgainFromError}>Try again</button>`
          : nothing
      }
    </div>
  </div>`;

import { authored, html, nothing } from "../../platform/markup";
import type { Feedback } from "./state";

/** The message above the form, and above the list of questions. */
export const feedbackArea = ({ message }: Feedback) =>
  html`<div class="feedback-container-msg" role="alert">
    ${
      message
        ? html`<div class="message poor"><span class="icon icon-notice"></span> <p>${authored(message)}</p></div>`
        : nothing
    }
  </div>`;

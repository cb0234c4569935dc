import { authored, html, nothing } from "../../platform/markup";
import { addNotice, addOverlay, hideNotice, overlayState, showOverlay } from "./notices";

interface Message {
  /** Title and body may carry formatting; labels are text. */
  title?: string;
  body?: string;
  /** What the first button is for, or "fbLogin" for a field that asks for an e-mail address. */
  action?: string;
  actionLabel?: string;
  dismissLabel?: string;
}

interface Choices {
  act?(): void;
  dismiss?(): void;
}

/** Shows a message in place of the last one. Either choice closes it first. */
export function showMessage(message: Message, { act, dismiss }: Choices = {}): void {
  if (overlayState() === "missing") addOverlay();
  else if (message.action === "fbLogin") showOverlay();

  document.getElementById("messagePopupModal")?.remove();
  const { title, body, action, actionLabel, dismissLabel } = message;
  const close = (choice?: () => void) => {
    hideNotice(popUp);
    choice?.();
  };
  const markup = getModalPopupHTML(title, body, action, actionLabel, dismissLabel);
  const popUp = addNotice(markup, () => close(dismiss));
  popUp.querySelector("#popup_modal_act")?.addEventListener("click", () => close(act));
  popUp.querySelector("#popup_modal_dismiss")?.addEventListener("click", () => close(dismiss));
}

export function getModalPopupHTML(
  title = "",
  body = "",
  action = "",
  action_label = "",
  dismiss_label = "",
): ReturnType<typeof html> {
  const dismissLabel = dismiss_label || "OK, got it";
  return html`<div id="messagePopupModal" class="no-network">
    <div class="icon-container"><div class="icon-notice"></div></div>
    <h2 class="message-title">${authored(title)}</h2>
    <div class="message-body">${authored(body)}</div>
    <div>
      ${
        action && action_label
          ? html`<button type="button" id="popup_modal_act" class="button morvelle small">${action_label}</button>`
          : nothing
      }
      ${
        action === "fbLogin"
          ? html`<input type="email" id="fb-email" aria-label="Email address" autocomplete="email" />
              <button type="button" id="fb-email-button" class="button morvelle small">${dismissLabel}</button>`
          : html`<button type="button" id="popup_modal_dismiss" class="button morvelle small">${dismissLabel}</button>`
      }
    </div>
  </div>`;
}

import { draw, html } from "../../platform/markup";
import { closeModal } from "../../platform/windows/modal";
import { reloadOrSend } from "./unsent-answers";
import "./network-error.css";

/** Gives a page of the web site the modal that a failed request opens when its caller doesn't handle it. */
export function installNetworkErrorModal(): HTMLElement {
  const modal = document.createElement("div");
  modal.id = "networkErrorMessage";
  modal.className = "reveal-modal medium";
  const tryAgain = () => {
    closeModal(modal);
    reloadOrSend();
  };
  draw(
    html`<p>Oops! There seems to be some problem.<br/> Either your internet connection just went away or our server is acting up!<br/>Please check your internet connection and try again!</p>
      <button type="button" class="button closeModal" @click=${tryAgain}>Reload</button>`,
    modal,
  );
  document.body.append(modal);
  return modal;
}

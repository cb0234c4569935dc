import { parseAddress } from "../../platform/address";
import { type FailureListener, setRequestDefaults } from "../../platform/http";
import { html } from "../../platform/markup";
import { phone } from "../../platform/phone";
import { withoutSecrets } from "../../platform/secrets";
import { holdsUnsentAnswers, reloadOrSend } from "../../runtime/requests/unsent-answers";
import { slots } from "../slots";
import { report } from "../tracking/errors";
import { addNotice, addOverlay, hideNotice, showNotice } from "./notices";

/** False when the app can't go on for want of the service; the person then sees the network modal. */
export function checkForNetwork(force?: boolean): boolean {
  if (!assessment_configs.isApp()) return true;
  if (phone.connectionType() !== "none" && !force) return true;
  if (!checkForOtherPractices()) showNetworkModal();
  return false;
}

/** Whether an attempt is on screen that works without network. */
export function checkForOtherPractices(): boolean {
  if (slots.needsNoNetwork?.()) return true;
  return ["spAttemptModal", "dtAttemptModal"].some((id) => {
    const modal = document.getElementById(id);
    return modal !== null && getComputedStyle(modal).visibility !== "hidden";
  });
}

function showNetworkModal(): void {
  const known = document.getElementById("networkErrorModal");
  if (known) {
    showNotice(known);
    return;
  }
  const modal = addNotice(getNetworkErrorModal());
  modal.querySelector(".closeNetworkModal")!.addEventListener("click", () => {
    if (phone.connectionType() === "none") return;
    // With unsent answers, the page isn't loaded again, so its modal has to go.
    if (holdsUnsentAnswers()) hideNotice(modal);
    reloadOrSend();
  });
}

export function getNetworkErrorModal(): ReturnType<typeof html> {
  addOverlay();
  return html`<div id="networkErrorModal" class="no-network">
    <div class="icon-network icon-sym"></div>
    <h2 class="message-body">Activities aren't available right now!</h2>
    <p>Either you don't have a network connection or our server is acting up.</p>
    <button type="button" class="button dusty-grey dismiss-req closeNetworkModal">Retry</button>
  </div>`;
}

/** Hears of every failed request of the page. One may be chance; from the second on the person is told. */
export const ajaxErrorHandler: FailureListener = (request, settings) => {
  const url = loggable(settings.url);
  console.log(`count: ${slots.ajaxErrors}`, request.status, request.statusText, url);
  if (!assessment_configs.isApp()) return;
  if (["abort", "parsererror"].includes(request.statusText)) return;
  if (request.status === 404 || isFileOfApp(settings.url)) return;

  report(`Method: ${settings.type}, Code: ${request.status}, url: ${url}`);
  slots.ajaxErrors++;
  checkForNetwork(slots.ajaxErrors > 1);
};

/** The sign-in service's queries hold one-time codes and names too: none of them is kept. */
function loggable(url: string): string {
  const path = url.replace(/[?#].*/s, "");
  return path.includes("/auth/") ? path : withoutSecrets(url);
}

/** The app's own files come from the phone, and tell nothing about the network. */
function isFileOfApp(url: string): boolean {
  const origin = (address: string) => {
    // Not `origin`, which is "null" for the scheme of a phone's pages.
    const target = parseAddress(address, location.href);
    return target && `${target.protocol}//${target.host}`;
  };
  if (url.startsWith("file:")) return true;
  // In a browser that shows the app, the service may share the pages' origin.
  return origin(url) === origin("") && origin(url) !== origin(API_SERVER_URL);
}

/** Makes every later request without an `error` of its own check the network when it fails. */
export function initAjaxSetup(): void {
  setRequestDefaults({ error: () => void checkForNetwork() });
}

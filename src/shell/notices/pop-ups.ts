import { authored, html, nothing } from "../../platform/markup";
import { shell } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";
import { isWebAddress } from "../links/external-links";
import { addNotice, addOverlay, hideNotice, overlayState, showNotice, showOverlay } from "./notices";

type Markup = ReturnType<typeof html>;

function getVersionErrorModal(force?: boolean): Markup {
  addOverlay();
  const [heading, text] = force
    ? ["Please update", "Looks like you're using a version of the app that is no longer supported!"]
    : ["Update available", "A new version of Zembra is available!"];
  return html`<div id="versionErrorModal" class="no-network">
    <h2 class="message-body">${heading}</h2>
    <p>${text}</p>
    <button type="button" class="button dusty-grey update">Update</button>
    ${force ? nothing : html`<button type="button" class="button dusty-grey dismissUpdate">Not now</button>`}
  </div>`;
}

/** The dialog keeps the form in which the page built it first. */
function showUpdateAvailable(force?: boolean): void {
  const known = document.getElementById("versionErrorModal");
  if (known) {
    showNotice(known);
    return;
  }
  const putOff = (notice: HTMLElement) => {
    hideNotice(notice);
    goOnStarting();
  };
  const dialog = addNotice(davidiveDarHelper.getVersionErrorModal(force), force ? undefined : putOff);
  dialog.querySelector(".update")!.addEventListener("click", () => {
    const platform = davidiveDarHelper.getAppPlatform() as keyof typeof APP_DOWNLOAD_URL;
    shell.openBrowser(encodeURI(APP_DOWNLOAD_URL[platform]), "_system");
    shell.exitApp?.();
  });
  dialog.querySelector(".dismissUpdate")?.addEventListener("click", () => putOff(dialog));
}

/** Title and body may carry formatting; labels are text. */
function getModalPopupHTML(
  title = "",
  body = "",
  action = "",
  action_label = "",
  dismiss_label = "",
): Markup {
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

/**
 * Shows a message of the service. `action` is what its first button opens, or "fbLogin" for a field that asks
 * for an e-mail address; `msg_type` says what goes on behind the buttons.
 */
function showModalPopup(
  title?: string,
  body?: string,
  action?: string,
  action_label?: string,
  dismiss_label?: string,
  msg_type?: string,
): void {
  if (overlayState() === "missing") addOverlay();
  else if (action === "fbLogin") showOverlay();

  document.getElementById("messagePopupModal")?.remove();
  const dismiss = (notice: HTMLElement) => {
    hideNotice(notice);
    if (msg_type === "supportmsg") goOnStarting();
  };
  const popUp = addNotice(
    davidiveDarHelper.getModalPopupHTML(title, body, action, action_label, dismiss_label),
    dismiss,
  );
  popUp.querySelector("#popup_modal_act")?.addEventListener("click", () => {
    if (msg_type === "SC") {
      davidiveDarHelper.appLocalStorage.setItem("practice-app-view", "dashboard");
      davidiveDarHelper.doPageAction(action);
    } else {
      davidiveDarHelper.runInstallScripts(() => openAction(action!));
    }
  });
  popUp.querySelector("#popup_modal_dismiss")?.addEventListener("click", () => dismiss(popUp));
}

function openAction(action: string): void {
  if (isWebAddress(action)) shell.openBrowser(action.trim(), "_system", "location=yes");
  else davidiveDarHelper.doPageAction(action);
}

/** The start of the app waited for the person's answer. */
function goOnStarting(): void {
  davidiveDarHelper.runInstallScripts(() => davidiveDarHelper.checkLogin());
}

const members = { getVersionErrorModal, showUpdateAvailable, getModalPopupHTML, showModalPopup };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

import { phone } from "../../platform/phone";
import { getAppPlatform } from "../app-platform";
import { isWebAddress } from "../links/external-links";
import { doPageAction, isAppLink } from "../links/page-action";
import { runInstallScripts } from "../start/install-state";
import { checkLogin } from "../start/routing";
import { chooseDashboard } from "../summer-choice";
import { showMessage } from "./message";
import { addNotice, hideNotice, showNotice } from "./notices";
import { getVersionErrorModal } from "./version-modal";

/** A dialog that is on the page already keeps its form, whatever `force` says now. */
export function showUpdateAvailable(force?: boolean): void {
  const known = document.getElementById("versionErrorModal");
  if (known) {
    showNotice(known);
    return;
  }
  const putOff = (notice: HTMLElement) => {
    hideNotice(notice);
    goOnStarting();
  };
  const dialog = addNotice(getVersionErrorModal(force), force ? undefined : putOff);
  dialog.querySelector(".update")!.addEventListener("click", () => {
    const platform = getAppPlatform() as keyof typeof APP_DOWNLOAD_URL;
    phone.openBrowser(encodeURI(APP_DOWNLOAD_URL[platform]), "_system");
    phone.exitApp?.();
  });
  dialog.querySelector(".dismissUpdate")?.addEventListener("click", () => putOff(dialog));
}

/** Shows a message of the service. `action` is what its first button opens; `msg_type` who sent it. */
export function showModalPopup(
  title?: string,
  body?: string,
  action = "",
  action_label?: string,
  dismiss_label?: string,
  msg_type?: string,
): void {
  const holdsUpStart = msg_type === "supportmsg";
  showMessage(
    { title, body, action, actionLabel: action_label, dismissLabel: dismiss_label },
    {
      act() {
        if (msg_type === "SC") {
          chooseDashboard();
          doPageAction(action);
          return;
        }
        runInstallScripts(() => {
          openAction(action);
          // Neither of these leaves the page: the browser opens beside it, and the link waits for the sign-in. So the
          // start has to go on here.
          if (holdsUpStart && (isWebAddress(action) || isAppLink(action))) checkLogin();
        });
      },
      dismiss: holdsUpStart ? goOnStarting : undefined,
    },
  );
}

function openAction(action: string): void {
  if (isWebAddress(action)) phone.openBrowser(action.trim(), "_system", "location=yes");
  else doPageAction(action);
}

/** Goes on with the app's start, which waited for the person's answer. */
function goOnStarting(): void {
  runInstallScripts(() => checkLogin());
}

import { PATIENCE, sendRequest } from "../../platform/http";
import type { Envelope } from "../../runtime/requests/envelope";
import { getAppPlatform } from "../app-platform";
import { appLocalStorage } from "../app-state";
import { checkForNetwork } from "../notices/network";
import { showModalPopup, showUpdateAvailable } from "../notices/pop-ups";

/** About four checks a day. */
const checkInterval = 6 * 60 * 59 * 1000;
/** A time before the app existed: with it, the first check is due, and every message is new. */
const never = 1356978600000;

interface VersionsReply {
  popup_message?: {
    update_time: string;
    title?: string;
    body?: string;
    action?: string;
    action_label?: string;
    dismiss_label?: string;
  };
  /** By platform: the newest build, and the oldest that the service still supports. */
  app_version_support?: Record<string, { current: number; min: number }>;
}

/**
 * Asks the service, when it is time, for its message and for the builds it supports. The continuation runs
 * only when the app may go on at once; else a dialog goes on in its place.
 */
export function checkAppVersion(onSuccessCallBack: () => void): void {
  if (!assessment_configs.isApp()) return;
  const lastCheck: number = appLocalStorage.getItem("lastVersionCheck") || never;
  const age = Date.now() - lastCheck;
  // A check of the future was made while the phone's clock was wrong: no later one would ever be due.
  if (age >= 0 && age <= checkInterval) {
    onSuccessCallBack();
    return;
  }

  // Without an answer the app would stay on its logo: the network modal offers to try again.
  const offerRetry = () => void checkForNetwork(true);
  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/app/versions?appName=zembrapractice`,
    dataType: "json",
    timeout: PATIENCE,
    success(reply?: Envelope<VersionsReply>) {
      if (reply?.responseHeader?.status !== 0) offerRetry();
      else if (!showsDialog(reply.response ?? {})) onSuccessCallBack();
    },
    error: offerRetry,
  });
}

function showsDialog({ popup_message: message, app_version_support: support }: VersionsReply): boolean {
  const state = appLocalStorage;
  const lastMessage: number = state.getItem("lastPopupCheck") || never;
  if (message && lastMessage < Date.parse(message.update_time)) {
    const { title, body, action, action_label, dismiss_label } = message;
    showModalPopup(title, body, action, action_label, dismiss_label, "supportmsg");
    // `lastVersionCheck` stays as it is, so that the next start compares the versions.
    state.setItem("lastPopupCheck", Date.now());
    return true;
  }

  const builds = support?.[getAppPlatform()];
  const isForced = builds !== undefined && APP_VERSION < Math.min(builds.min, builds.current);
  // After a forced update the check isn't noted, so that the next start asks for the update again.
  if (!isForced) state.setItem("lastVersionCheck", Date.now());
  if (!builds || APP_VERSION >= builds.current) return false;
  showUpdateAvailable(isForced);
  return true;
}

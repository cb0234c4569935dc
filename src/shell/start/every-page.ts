/*
 * Sets up what runs on every page: error tracking, the guard against second taps, a log line for
 * script errors, and the user's id for the tracker. In the app it also waits for the phone, then
 * handles failed requests and registers for push messages, and it reloads the page when the app
 * comes back.
 */
import { onComeBack } from "../../platform/come-back";
import { refuseSecondTaps } from "../../platform/gestures/second-tap";
import { onRequestFailure } from "../../platform/http";
import { loadLate } from "../../platform/late-code";
import { phone } from "../../platform/phone";
import { withoutSecrets } from "../../platform/secrets";
import { localStore } from "../../platform/storage";
import { holdsUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { setStatusBarColor } from "../links/external-links";
import { ajaxErrorHandler } from "../notices/network";
import { setUser, startErrorTracking } from "../tracking/errors";

/** What the shell does by itself on every page. */
export function followEveryPage(): void {
  startErrorTracking();
  refuseSecondTaps();
  window.addEventListener("error", ({ message, filename, lineno }) => {
    console.log(withoutSecrets(`Error: ${message} in ${filename} at line ${lineno}`));
  });

  const tellUser = () => setUser(localStore.get("currentUserID") || "2");
  // Once the page is complete, its load event doesn't come again, so a listener would wait in
  // vain.
  if (document.readyState === "complete") tellUser();
  else window.addEventListener("load", tellUser);

  if (assessment_configs.isApp()) {
    // One task later, so that the page's own start comes first.
    phone.ready(() => setTimeout(watchPage));
    // Another member may have signed in meanwhile.
    onComeBack(() => {
      // A reload now could lose answers that are still to be sent.
      if (!holdsUnsentAnswers()) location.reload();
    });
  }
}

async function watchPage(): Promise<void> {
  setStatusBarColor();
  onRequestFailure(ajaxErrorHandler);
  (await loadLate(() => import("../notices/push"))).registerForPushNotifications();
}

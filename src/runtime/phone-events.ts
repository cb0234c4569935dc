// What every page of the app does when the phone reports something.
import { phone } from "../platform/phone";
import { reloadOrSend } from "./requests/unsent-answers";

/** Lets style sheets know the phone. */
export function markPlatform(): void {
  const isApple = /ipad|iphone|ipod|ios/i.test(phone.device()?.platform ?? "");
  document.body.classList.add(isApple ? "ios" : "android");
  if (/android 4\.4\.4/i.test(navigator.userAgent)) document.body.classList.add("android-fix");
}

/** Opens the link that came while no page could follow it; false when there is none. */
export function openPendingLink(): boolean {
  const helper = globalThis.davidiveDarHelper;
  const url = helper?.appLocalStorage.getItem("url");
  if (!helper || !url) return false;
  helper.appLocalStorage.setItem("url", "");
  helper.redirectURL(url);
  return true;
}

/**
 * The connection is back, and the page loads again. It starts no version check before that: the reload would
 * take away the dialog that the reply opens, and the service's message would count as shown.
 */
export function startAgain(): void {
  if (globalThis.davidiveDarHelper?.checkForOtherPractices()) return;
  // Each dialog of the shell may have brought an overlay of its own.
  for (const element of document.querySelectorAll("#networkErrorModal, #networkErrorModalOverlay")) {
    element.classList.add("hide");
  }
  reloadOrSend();
}

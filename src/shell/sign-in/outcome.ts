/*
 * Ends a provider's sign-in, well or badly. The provider's reply is not taken as proof: the
 * service is asked for the member, who is kept and logged before the first page opens. Both
 * endings arm the buttons again, so that a failed try can be repeated.
 */
import { askForMember } from "../../assessment/member";
import type { BrowserWindow } from "../../platform/phone";
import { setUserInfo } from "../app-state";
import { openFirstPage } from "../start/routing";
import { logSignInEvent } from "../tracking/app-events";
import { step } from "./attempt";
import { hideLoader, signInProblem, tellSigningIn } from "./progress";
import { armAgain } from "./social";

type Provider = "google" | "facebook";

/** Ends a sign-in with Google or Facebook. Without the provider's reply `gdata` there is nothing to finish. */
export function loginSuccess(
  gdata: unknown,
  authWindow?: BrowserWindow | null,
  provider: Provider = "google",
): void {
  armAgain();
  if (!gdata) {
    hideLoader();
    return;
  }
  // Tied to the attempt that is under way now; if it is abandoned before the answer comes, no
  // message appears.
  const refuse = step(() => {
    hideLoader();
    authWindow?.close();
    tellSigningIn("There was an error signing you in. Please try again or try later.");
  });
  const goOn = step(() => {
    showLoading();
    authWindow?.close();
    openFirstPage();
  });
  askForMember(
    step((member) => {
      if (!member) {
        refuse();
        return;
      }
      setUserInfo(member);
      logSignInEvent({ memberID: member.uID, authType: provider }, goOn);
    }),
    refuse,
  );
}

function showLoading(): void {
  const message = document.createElement("div");
  message.className = "load-message";
  message.textContent = "loading...";
  // Replaces all that the landing screen held, message lines included, so it waits until the
  // member is known.
  document.getElementById("landing-screen")?.replaceChildren(message);
}

/** Whether the person has refused: closed Facebook's dialog, denied the permission, or chosen no account. */
function isOwnChoice(error: unknown): boolean {
  const code = (error as { errorCode?: string | number } | null | undefined)?.errorCode;
  // Compared as text, so 4201 and "4201" match; a missing error gives "undefined" and is told as a
  // problem.
  return String(code) === "4201" || error === "1001" || error === "1002";
}

export function loginError(error: unknown, authWindow?: BrowserWindow | null): void {
  authWindow?.close();
  armAgain();
  hideLoader();
  if (!isOwnChoice(error)) tellSigningIn(signInProblem);
}

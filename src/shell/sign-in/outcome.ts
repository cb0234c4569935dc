import type { BrowserWindow } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";
import { openHome } from "../start/pages";
import { type Tone, tell } from "./fields";
import { askForMember } from "./signed-in-member";

type Provider = "google" | "facebook";

/** Ends a sign-in with Google or Facebook. Without the provider's reply `gdata` there is nothing to finish. */
function loginSuccess(
  gdata: unknown,
  authWindow?: BrowserWindow | null,
  provider: Provider = "google",
): void {
  davidiveDarHelper.bindGPlayClickEvent();
  if (!gdata) {
    hideLoader();
    return;
  }
  const refuse = () => {
    hideLoader();
    authWindow?.close();
    tellSigningIn("There was an error signing you in. Please try again or try later.");
  };
  askForMember((member) => {
    if (!member) {
      refuse();
      return;
    }
    davidiveDarHelper.logSignInEvent({ memberID: member.uID, authType: provider }, () => {
      showLoading();
      authWindow?.close();
      openHome();
    });
  }, refuse);
}

function showLoading(): void {
  const message = document.createElement("div");
  message.className = "load-message";
  message.textContent = "loading...";
  document.getElementById("landing-screen")?.replaceChildren(message);
}

/** The person's own refusals: to close Facebook's dialog, to give the permission, to choose an account. */
function isOwnChoice(error: unknown): boolean {
  const code = (error as { errorCode?: string | number } | null | undefined)?.errorCode;
  return String(code) === "4201" || error === "1001" || error === "1002";
}

function loginError(error: unknown, authWindow?: BrowserWindow | null): void {
  authWindow?.close();
  davidiveDarHelper.bindGPlayClickEvent();
  davidiveDarHelper.bindFBLoginClickEvent();
  hideLoader();
  if (!isOwnChoice(error)) tellSigningIn(signInProblem);
}

export const signInProblem = "There was a problem signing you in. Please try again or try later.";

/** On both screens of the sign-in page: each has the buttons of Google and Facebook. */
export function tellSigningIn(text: string, tone?: Tone): void {
  for (const line of ["message", "message-signup"]) tell(line, text, tone);
}

function showLoader(): void {
  document.getElementById("signInOverlay")?.classList.remove("hide");
}

function hideLoader(): void {
  document.getElementById("signInOverlay")?.classList.add("hide");
}

const members = { loginSuccess, loginError, showLoader, hideLoader };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

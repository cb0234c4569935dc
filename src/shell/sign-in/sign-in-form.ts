/*
 * Runs the form for members with a password. Typing switches the button, submitting passes both
 * entries to userLogin, and goOn takes the reply: it either stores the member and opens the first
 * page, or shows why that failed. The overlay doubles as the sign that a sign-in is on its way, so
 * it has to be hidden before another can start.
 */
import { setUserInfo } from "../app-state";
import { openFirstPage } from "../start/routing";
import { logSignInEvent } from "../tracking/app-events";
import { step } from "./attempt";
import { field, tell } from "./fields";
import { hideLoader, signInProblem } from "./progress";
import { type AuthReply, userLogin } from "./session";

/** The form of members who have a password. */
export function bindSignInForm(): void {
  const form = document.getElementById("login-form")!;
  form.addEventListener("input", () => {
    const isFilled = field("usrname").value !== "" && field("password").value !== "";
    const button = document.querySelector<HTMLButtonElement>("#signin-submit")!;
    button.disabled = !isFilled;
    for (const name of ["disabled", "grey"]) button.classList.toggle(name, !isFilled);
    if (isFilled) tell("message", "");
  });
  form.addEventListener("submit", (event) => {
    event.preventDefault();
    signIn(field("usrname").value, field("password").value);
  });
}

function signIn(login: string, password: string): void {
  // A sign-in is on its way: the overlay stops taps, but not the Enter key.
  if (!document.getElementById("signInOverlay")!.classList.contains("hide")) return;
  if (!login || !password) {
    tell("message", "Please enter username and password.");
    return;
  }
  tell("message", "signing in ...", "news");
  userLogin(login, password, goOn);
}

function goOn(reply: AuthReply | null): void {
  const { responseHeader, response } = reply ?? {};
  // Status 0 alone isn't enough: a reply without a session ID counts as a failure too.
  if (responseHeader?.status === 0 && response?.sessionID) {
    setUserInfo(response);
    // The overlay stays up here, so the form takes no second submission while the first page is
    // opening.
    logSignInEvent({ authType: "zembra", memberID: response.id }, step(openFirstPage));
  } else {
    hideLoader();
    tell("message", response?.message || signInProblem);
  }
}

import { PATIENCE, sendRequest } from "../../platform/http";
import { setUserInfo } from "../app-state";
import { type AuthReply, logout } from "../sign-in/session";

type Problem = "empty" | "unknown" | "incorrect";

let isSending = false;

function showProblem(form: HTMLFormElement, problem: Problem | null): void {
  for (const line of form.querySelectorAll(".js-signin-error")) {
    line.classList.toggle("hide", !line.classList.contains(`js-${problem}-error`));
  }
}

const isFilled = (form: HTMLFormElement) =>
  [...form.querySelectorAll<HTMLInputElement>(".js-signin-edit")].every(({ value }) => value !== "");

/** Whatever the person does in a field, the last problem is no longer theirs. */
export function watchFields(event: Event): void {
  // The Enter key has just submitted the form, and what came of it must stay.
  if (event instanceof KeyboardEvent && event.key === "Enter") return;
  refresh(event.currentTarget as HTMLFormElement);
}

export function refresh(form: HTMLFormElement): void {
  showProblem(form, null);
  const submit = form.querySelector(".js-sign-in-submit")!;
  // It can be pressed all the same, and then says what is missing.
  submit.classList.toggle("disabled", !isFilled(form));
  submit.ariaDisabled = `${!isFilled(form)}`;
}

/** `signedIn` runs once the service has taken the password. */
export function submitPassword(form: HTMLFormElement, signedIn: () => void): void {
  if (!isFilled(form)) {
    showProblem(form, "empty");
    return;
  }
  if (isSending) return;
  isSending = true;
  const isApp = assessment_configs.isApp();
  const send = () =>
    sendRequest({
      type: "POST",
      url: `${AUTH_SERVER_URL || location.origin}/auth/login/member`,
      dataType: "json",
      data: { ...Object.fromEntries(new FormData(form)), ...(isApp && { remember: "true" }) },
      withCredentials: true,
      timeout: PATIENCE,
      success: (reply: AuthReply | null) => takeReply(form, reply, signedIn),
      error: () => showProblem(form, "unknown"),
      complete() {
        isSending = false;
      },
    });
  // The phone may still hold what the last member left.
  if (isApp) logout(send);
  else send();
}

function takeReply(form: HTMLFormElement, reply: AuthReply | null, signedIn: () => void): void {
  const message = reply?.response?.message;
  if (!reply?.response || message) {
    showProblem(form, message?.includes("Incorrect") ? "incorrect" : "unknown");
    return;
  }
  if (assessment_configs.isApp()) setUserInfo(reply.response);
  signedIn();
}

import { PATIENCE, sendRequest } from "../../platform/http";
import type { AuthReply } from "../sign-in/session";
import { completionAddress } from "./addresses";
import { showPage } from "./page-content";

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

export function submitPassword(form: HTMLFormElement, returnTo: string): void {
  if (!isFilled(form)) {
    showProblem(form, "empty");
    return;
  }
  if (isSending) return;
  isSending = true;
  sendRequest({
    type: "POST",
    url: `${location.origin}/auth/login/member`,
    dataType: "json",
    data: Object.fromEntries(new FormData(form)),
    withCredentials: true,
    timeout: PATIENCE,
    success: (reply: AuthReply | null) => signInSuccess(form, reply, returnTo),
    error: () => showProblem(form, "unknown"),
    complete() {
      isSending = false;
    },
  });
}

function signInSuccess(form: HTMLFormElement, reply: AuthReply | null, returnTo: string): void {
  const message = reply?.response?.message;
  if (!reply?.response || message) {
    showProblem(form, message?.includes("Incorrect") ? "incorrect" : "unknown");
    return;
  }
  showPage();
  location.assign(completionAddress("zembra", returnTo));
}

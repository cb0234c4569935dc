import type { AuthReply } from "../sign-in/session";

type Problem = "empty" | "unknown" | "incorrect";

/** The check of a password that is on its way. */
let check: object | null = null;

/** The dialog was opened anew: what was typed before no longer counts. */
export function abandonCheck(): void {
  check = null;
}

function showProblem(form: HTMLFormElement, problem: Problem | null): void {
  for (const line of form.querySelectorAll(".js-signin-error")) {
    line.classList.toggle("hide", !line.classList.contains(`js-${problem}-error`));
  }
}

const isFilled = (form: HTMLFormElement) =>
  [...form.querySelectorAll<HTMLInputElement>(".js-signin-edit")].every(({ value }) => value.trim() !== "");

/** Takes the last message away as soon as the person changes a field. */
export function watchFields(event: Event): void {
  const isPastedPassword =
    event instanceof InputEvent &&
    event.inputType === "insertFromPaste" &&
    (event.target as HTMLInputElement).name === "token";
  refresh(event.currentTarget as HTMLFormElement, isPastedPassword);
}

export function refresh(form: HTMLFormElement, isReady = false): void {
  showProblem(form, null);
  const submit = form.querySelector(".js-sign-in-submit")!;
  const isDisabled = !isReady && !isFilled(form);
  // Only looks disabled: when pressed, it says what is missing.
  submit.classList.toggle("disabled", isDisabled);
  submit.ariaDisabled = `${isDisabled}`;
}

interface PasswordCheck {
  /** Hands the fields to the service, and gives its reply; null where there is none. */
  send(fields: Record<string, FormDataEntryValue>, answer: (reply: AuthReply | null) => void): void;
  signedIn(member: NonNullable<AuthReply["response"]>): void;
  refused?(): void;
}

export function submitPassword(form: HTMLFormElement, { send, signedIn, refused }: PasswordCheck): void {
  if (!isFilled(form)) {
    showProblem(form, "empty");
    return;
  }
  if (check) return;
  const own = {};
  check = own;
  send(Object.fromEntries(new FormData(form)), (reply) => {
    if (check !== own) return;
    check = null;
    const member = reply?.response;
    // Without a status, the message alone says how it went.
    const { status = 0 } = reply?.responseHeader ?? {};
    if (member && !member.message && Number(status) === 0) {
      signedIn(member);
      return;
    }
    showProblem(form, member?.message?.includes("Incorrect") ? "incorrect" : "unknown");
    refused?.();
  });
}

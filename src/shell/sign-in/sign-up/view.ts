/*
 * Paints a sign-up state onto the page: the error mark and message of each field, the note about
 * blanks, and the submit button. It only reads the state, so it can run again after each change.
 */
import { field } from "../fields";
import { type Complaint, FIELDS, type SignUpState } from "./state";

/** Shows the state in the page's form. */
export function showSignUp({ wrong, button, hadBlanks }: SignUpState): void {
  for (const name of FIELDS) showField(field(name), wrong[name]);
  document.getElementById("password-blanks")!.classList.toggle("hide", !hadBlanks);

  const submit = document.getElementById("createUser") as HTMLButtonElement;
  submit.disabled = button === "waiting";
  submit.ariaDisabled = button === "refusing" ? "true" : null;
  for (const name of ["disabled", "grey"]) submit.classList.toggle(name, button !== "ready");
}

function showField(input: HTMLInputElement, complaint?: Complaint): void {
  input.classList.toggle("error", complaint !== undefined);
  input.setAttribute("aria-invalid", `${complaint !== undefined}`);
  const message = input.nextElementSibling as HTMLElement;
  const isSaid = complaint !== undefined && !complaint.isSaidElsewhere;
  if (isSaid) {
    // The page's own words are kept at the first complaint, before a text replaces them, so that a
    // later complaint without a text can show them again.
    message.dataset.own ??= message.textContent!;
    message.textContent = complaint.text ?? message.dataset.own;
  }
  message.classList.toggle("hide", !isSaid);
}

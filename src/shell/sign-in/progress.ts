// What the sign-in page shows of a sign-in on its way, and of how it ended.
import { type Tone, tell } from "./fields";

export const signInProblem = "There was a problem signing you in. Please try again or try later.";

/** On both screens of the sign-in page: each has the buttons of Google and Facebook. */
export function tellSigningIn(text: string, tone?: Tone): void {
  for (const line of ["message", "message-signup"]) tell(line, text, tone);
}

export function showLoader(): void {
  document.getElementById("signInOverlay")?.classList.remove("hide");
}

export function hideLoader(): void {
  document.getElementById("signInOverlay")?.classList.add("hide");
}

import { tellSigningIn } from "./outcome";

/** Makes all buttons of that class ready for one press: none starts a second sign-in beside the first. */
export function armButtons(className: string, press: () => void): void {
  setStatus("", "");
  const buttons = document.querySelectorAll<HTMLElement>(`.${className}`);
  const start = () => {
    for (const button of buttons) button.onclick = null;
    tellSigningIn(""); // what became of the last attempt
    setStatus("signing in ...", "signing up ...");
    press();
  };
  for (const button of buttons) button.onclick = start;
}

/** The buttons stand on both screens of the sign-in page, each with a status line. */
function setStatus(signingIn: string, signingUp: string): void {
  for (const line of document.querySelectorAll(".login-status-message")) {
    line.classList.remove("hide");
    line.textContent = line.classList.contains("signup") ? signingUp : signingIn;
  }
}

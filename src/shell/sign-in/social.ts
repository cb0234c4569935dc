import { tellSigningIn } from "./progress";

/** What a press of the providers' buttons starts, by the class of the buttons. */
const presses = new Map<string, () => void>();

/** Makes all buttons of that class ready for one press: none starts a second sign-in beside the first. */
export function armButtons(className: string, press: () => void): void {
  presses.set(className, press);
  armAgain();
}

/** Makes the buttons ready again after an attempt has ended. */
export function armAgain(): void {
  setStatus("", "");
  for (const [className, press] of presses) {
    const buttons = document.querySelectorAll<HTMLElement>(`.${className}`);
    const start = () => {
      for (const button of buttons) button.onclick = null;
      tellSigningIn(""); // what became of the last attempt
      setStatus("signing in ...", "signing up ...");
      press();
    };
    for (const button of buttons) button.onclick = start;
  }
}

/** The buttons stand on both screens of the sign-in page, each with a status line. */
function setStatus(signingIn: string, signingUp: string): void {
  for (const line of document.querySelectorAll(".login-status-message")) {
    line.classList.remove("hide");
    line.textContent = line.classList.contains("signup") ? signingUp : signingIn;
  }
}

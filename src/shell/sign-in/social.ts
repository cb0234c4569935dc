import { sendRequest } from "../../platform/http";
import { davidiveDarHelper } from "../helper";
import { tell } from "./fields";

/** No sign-in waits longer than this for one reply. */
const patience = 30_000;

/** Makes all buttons of that class ready for one press: none starts a second sign-in beside the first. */
export function armButtons(className: string, press: () => void): void {
  setStatus("", "");
  const buttons = document.querySelectorAll<HTMLElement>(`.${className}`);
  const start = () => {
    for (const button of buttons) button.onclick = null;
    clearProblem();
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

/** What became of the last attempt says nothing about this one. */
export function clearProblem(): void {
  for (const line of ["message", "message-signup"]) tell(line, "");
}

interface Question {
  url: string;
  data?: Record<string, string>;
  type?: "POST";
}

/** Asks the sign-in service, which replies with a text. Without a reply the person can try again. */
export function askSignInService(question: Question, answer: (reply: string) => void): void {
  sendRequest({
    ...question,
    dataType: "text",
    timeout: patience,
    success: answer,
    error: (_request, textStatus) => davidiveDarHelper.loginError(textStatus),
  });
}

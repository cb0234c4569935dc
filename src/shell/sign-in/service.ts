import { sendRequest } from "../../platform/http";
import { davidiveDarHelper } from "../helper";

/** No sign-in waits longer than this for one reply. */
const patience = 30_000;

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

/** Sends a form to the sign-in service, which replies with JSON. */
export function postForm<Reply>(
  path: string,
  data: Record<string, string>,
  success: (reply: Reply) => void,
  failed?: () => void,
): void {
  sendRequest({
    type: "POST",
    url: AUTH_SERVER_URL + path,
    dataType: "json",
    timeout: patience,
    data,
    success,
    error: () => failed?.(),
  });
}

import { PATIENCE, sendRequest } from "../../platform/http";
import { davidiveDarHelper } from "../helper";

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
    timeout: PATIENCE,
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
    timeout: PATIENCE,
    data,
    success,
    error: () => failed?.(),
  });
}

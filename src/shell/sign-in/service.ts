import { PATIENCE, type RequestSettings, sendRequest } from "../../platform/http";
import { onAbandon, step } from "./attempt";
import { loginError } from "./outcome";

interface Question {
  url: string;
  data?: Record<string, string>;
  type?: "POST";
}

/** Asks the sign-in service, which replies with a text. Without a reply the person can try again. */
export function askSignInService(question: Question, answer: (reply: string) => void): void {
  send({
    ...question,
    dataType: "text",
    success: step(answer),
    error: step((_request, textStatus) => loginError(textStatus)),
  });
}

/** Sends a form to the sign-in service, which replies with JSON. */
export function postForm<Reply>(
  path: string,
  data: Record<string, string>,
  success: (reply: Reply) => void,
  failed: () => void = () => {},
): void {
  send({
    type: "POST",
    url: AUTH_SERVER_URL + path,
    dataType: "json",
    data,
    success: step(success),
    error: step(failed),
  });
}

function send(settings: RequestSettings): void {
  const request = sendRequest({ timeout: PATIENCE, ...settings });
  onAbandon(() => request.abort());
}

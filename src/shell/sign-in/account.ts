/*
 * Makes a student's account at the sign-in service, and asks the same service whether an e-mail
 * address or a birthday is acceptable. The new member is kept first, then the sign-up is logged,
 * and the login that leads to the first page starts from that log call's callback. A sign-up that
 * stops on the way puts the form back with a message.
 */
import { setUserInfo } from "../app-state";
import { openFirstPage } from "../start/routing";
import { logSignUpEvent } from "../tracking/app-events";
import { step } from "./attempt";
import { tell } from "./fields";
import { hideLoader } from "./progress";
import { formatDate } from "./rules";
import { postForm } from "./service";
import { type AuthReply, login } from "./session";

export interface NewMember {
  givenName: string;
  surname: string;
  email: string;
  token: string;
  birthday: string;
}

interface Answers {
  success(reply: unknown): void;
  /** The service refuses the value. */
  error(reply: unknown): void;
  /** The service didn't answer. */
  failed?(): void;
}

/** Makes a student's account, signs in with it and opens the home page. */
export function signUp(data: NewMember, failed?: () => void): void {
  postForm<AuthReply | null>(
    "/auth/create/member",
    { ...data, role: "student", authType: "zembra" },
    (reply) => {
      // Status 0 alone isn't enough: without a `response` there is no member to keep. A refusal
      // shows the service's own message if it sent one.
      const member = reply?.responseHeader?.status === 0 && reply.response;
      if (!member) return endWaiting(reply?.response?.message || "There was a problem signing you up.");
      setUserInfo(member);
      // Going back while the event is logged keeps this login from starting. If the login fails,
      // the account exists already, so the text asks for a sign-in instead of another sign-up.
      const signIn = step(() =>
        login(member.email || data.email, data.token, openFirstPage, () =>
          endWaiting("Your account is ready. Please sign in."),
        ),
      );
      logSignUpEvent({ authType: "zembra", memberID: member.id }, signIn);
    },
    () => {
      endWaiting("There was an error when we tried to reach our server. Please try later.");
      failed?.();
    },
  );
}

function endWaiting(text: string): void {
  hideLoader();
  document.getElementById("landing-screen")?.classList.remove("hide");
  tell("message-signup", text);
}

export function validateEmail({ email, ...answers }: Answers & { email: string }): void {
  validate("email", email, answers);
}

export function validateDOB({ birthday, ...answers }: Answers & { birthday: string }): void {
  validate("birthday", formatDate(birthday), answers);
}

/** Asks whether the service accepts the value; the reply is a bare true or false. */
function validate(field: string, value: string, { success, error, failed }: Answers): void {
  const answer = (reply: unknown) => (reply ? success(reply) : error(reply));
  postForm(`/auth/validate/member/${field}`, { [field]: value }, answer, failed);
}

/*
 * Signs in with the phone's Facebook account and trades its token for a session at the sign-in
 * service. A token the phone already has is used at once; otherwise the person is asked. The
 * service's reply then leads either to the form for a missing e-mail address or to the common end
 * of a sign-in. The phone's callbacks are wrapped in `step`, so they do nothing once the person
 * has gone back.
 */
import { type FacebookFailure, type FacebookReply, phone } from "../../platform/phone";
import { checkForNetwork } from "../notices/network";
import { step } from "./attempt";
import { askForEmail } from "./facebook-email";
import { loginError, loginSuccess } from "./outcome";
import { hideLoader, showLoader, tellSigningIn } from "./progress";
import { askSignInService } from "./service";
import { armAgain, armButtons } from "./social";

export function bindFBLoginClickEvent(): void {
  armButtons("signin-facebook", () => facebookLogin());
}

/** `isSecondTry` tells that the phone's last Facebook account has just been signed out. */
export function facebookLogin(isSecondTry = false): void {
  if (!checkForNetwork()) {
    bindFBLoginClickEvent();
    return;
  }
  showLoader();
  const { facebook } = phone;
  if (!facebook) {
    refuse({ errorMessage: "This phone has no Facebook sign-in." });
    return;
  }
  const askPerson = () =>
    facebook.login(
      ["email"],
      step((reply) => {
        if (isConnected(reply)) zembra_login(reply.authResponse.accessToken);
        else refuse(reply);
      }),
      step((failure) => {
        // The refusal is told before a retry is considered, so its message stays if the logout
        // below doesn't call back.
        refuse(failure);
        // Only one retry: with an account that can't be signed out, this would never end.
        if (isSecondTry || !failure.errorMessage?.includes("logged in as different")) return;
        const tryAgain = step(() => {
          // Takes away the message that `refuse` has just shown, since the sign-in goes on.
          tellSigningIn("");
          facebookLogin(true);
        });
        facebook.logout(tryAgain);
      }),
    );
  facebook.status(
    step((known) => {
      if (isConnected(known)) zembra_login(known.authResponse.accessToken);
      else askPerson();
    }),
    step(refuse),
  );
}

/**
 * "connected" without a token counts as not connected, so callers may read `accessToken`
 * unchecked.
 */
function isConnected(reply: FacebookReply): reply is Required<FacebookReply> {
  return reply.status === "connected" && Boolean(reply.authResponse?.accessToken);
}

function refuse(answer: FacebookReply | FacebookFailure): void {
  // An answer may hold the account's token.
  const { status, errorCode, errorMessage } = answer as Partial<FacebookReply> & FacebookFailure;
  console.log("Facebook sign-in failed:", status, errorCode, errorMessage);
  loginError(answer);
}

/** Trades the token of the Facebook account for a session with the sign-in service. */
function zembra_login(token: string): void {
  const url = `${AUTH_SERVER_URL}/auth/verify/member/facebook`;
  // The first reply is ignored, but the token is sent after it has come.
  askSignInService({ url: `${AUTH_SERVER_URL}/auth/login/member/facebook?url=&appLogin=True` }, () =>
    askSignInService({ url, data: { code: "appLogin", token } }, (reply) => {
      const action = /action="([^"]*)"/.exec(reply)?.[1];
      // A form with this address means that the account has no e-mail address. Any other reply
      // goes to `loginSuccess`, which asks the service who is signed in.
      if (action?.includes("get/member/facebook/email")) {
        askForEmail(action, reply);
        hideLoader();
      } else loginSuccess(reply, null, "facebook");
      armAgain();
    }),
  );
}

import { type FacebookFailure, type FacebookReply, shell } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";
import { askForEmail } from "./facebook-email";
import { tellSigningIn } from "./outcome";
import { askSignInService } from "./service";
import { armButtons } from "./social";

function bindFBLoginClickEvent(): void {
  armButtons("signin-facebook", () => davidiveDarHelper.facebookLogin());
}

/** `isSecondTry` tells that the phone's last Facebook account has just been signed out. */
function facebookLogin(isSecondTry = false): void {
  if (!davidiveDarHelper.checkForNetwork()) {
    davidiveDarHelper.bindFBLoginClickEvent();
    return;
  }
  davidiveDarHelper.showLoader();
  const { facebook } = shell;
  if (!facebook) {
    refuse({ errorMessage: "This phone has no Facebook sign-in." });
    return;
  }
  facebook.status((known) => {
    if (isConnected(known)) {
      zembra_login(known.authResponse.accessToken);
      return;
    }
    facebook.login(
      ["email"],
      (reply) => {
        if (isConnected(reply)) zembra_login(reply.authResponse.accessToken);
        else refuse(reply);
      },
      (failure) => {
        refuse(failure);
        // Once: an account that can't be signed out would go round for ever.
        if (isSecondTry || !failure.errorMessage?.includes("logged in as different")) return;
        facebook.logout(() => {
          tellSigningIn("");
          davidiveDarHelper.facebookLogin(true);
        });
      },
    );
  }, refuse);
}

function isConnected(reply: FacebookReply): reply is Required<FacebookReply> {
  return reply.status === "connected" && Boolean(reply.authResponse?.accessToken);
}

function refuse(answer: FacebookReply | FacebookFailure): void {
  // An answer may hold the account's token.
  const { status, errorCode, errorMessage } = answer as Partial<FacebookReply> & FacebookFailure;
  console.log("Facebook sign-in failed:", status, errorCode, errorMessage);
  davidiveDarHelper.loginError(answer);
}

/** Trades the token of the Facebook account for a session with the sign-in service. */
function zembra_login(token: string): void {
  const url = `${AUTH_SERVER_URL}/auth/verify/member/facebook`;
  askSignInService({ url: `${AUTH_SERVER_URL}/auth/login/member/facebook?url=&appLogin=True` }, () =>
    askSignInService({ url, data: { code: "appLogin", token } }, (reply) => {
      const action = /action="([^"]*)"/.exec(reply)?.[1];
      if (action?.includes("get/member/facebook/email")) {
        askForEmail(action, reply);
        davidiveDarHelper.hideLoader();
      } else davidiveDarHelper.loginSuccess(reply, null, "facebook");
      davidiveDarHelper.bindFBLoginClickEvent();
    }),
  );
}

const members = { bindFBLoginClickEvent, facebookLogin };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

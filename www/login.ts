import "../src/runtime/config";
import "../src/analytics/orvexjs";
import "../src/runtime/utils";
import "../src/assessment/member";
import "../src/analytics/ads";
import "../src/shell";
import { shell } from "../src/platform/shell";
import { takeUpSignIn } from "../src/shell/deep-links";
import { davidiveDarHelper } from "../src/shell/helper";
import { tell } from "../src/shell/sign-in/fields";
import { handleBack, init } from "../src/shell/sign-in/page";
import { forgetReplies } from "../src/shell/sign-in/session";

init();
if (location.search.includes("signout=true")) {
  davidiveDarHelper.logScreenViewEventForApp("SignOut");
  davidiveDarHelper.logout(() => tell("message", "You are now signed out."));
}

shell.ready(() => {
  shell.statusBar?.setColor("#ffffff");
  // Whoever gets here starts anew.
  shell.cookies?.clear(() => forgetReplies(takeUpSignIn));
  davidiveDarHelper.backButtonHandler = handleBack;
  davidiveDarHelper.init();
  davidiveDarHelper.initRootPath(".");
  davidiveDarHelper.logScreenViewEventForApp("SignIn_SignUp");
});

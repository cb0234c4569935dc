import "../src/runtime/config";
import "../src/analytics/orvexjs";
import "../src/runtime/utils";
import "../src/runtime/cache/smart-cache";
import "../src/assessment/member";
import "../src/analytics/ads";
import "../src/shell";
import { shell } from "../src/platform/shell";
import { davidiveDarHelper } from "../src/shell/helper";
import { takeUpSignIn } from "../src/shell/links/deep-links";
import { tell } from "../src/shell/sign-in/fields";
import { handleBack, init } from "../src/shell/sign-in/page";
import { clearCookies, forgetReplies } from "../src/shell/sign-in/session";

init();

shell.ready(() => {
  shell.statusBar?.setColor("#ffffff");
  if (location.search.includes("signout=true")) {
    davidiveDarHelper.logScreenViewEventForApp("SignOut");
    davidiveDarHelper.logout(() => {
      tell("message", "You are now signed out.", "news");
      takeUpSignIn();
    });
  } else {
    // Whoever gets here starts anew. The last member's session may have ended without a sign-out, and their
    // scores are still in the response cache.
    clearCookies(() => forgetReplies(takeUpSignIn));
  }
  davidiveDarHelper.backButtonHandler = handleBack;
  davidiveDarHelper.init();
  davidiveDarHelper.initRootPath(".");
  davidiveDarHelper.logScreenViewEventForApp("SignIn_SignUp");
});

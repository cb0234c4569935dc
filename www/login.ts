import { shell } from "../src/platform/shell";
import { davidiveDarHelper } from "../src/shell/helper";
import { takeUpSignIn } from "../src/shell/links/deep-links";
import { tell } from "../src/shell/sign-in/fields";
import { handleBack, init } from "../src/shell/sign-in/page";
import { clearCookies, forgetReplies } from "../src/shell/sign-in/session";
import { startPage } from "../src/shell/start/page";

startPage();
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

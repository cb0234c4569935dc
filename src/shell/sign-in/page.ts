import { phone } from "../../platform/phone";
import { settings } from "../../platform/settings";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { getAppPlatform } from "../app-platform";
import { hideOverlay } from "../notices/notices";
import { setBackButtonHandler } from "../slots";
import { init, initRootPath } from "../start/follow-phone";
import { logScreenViewEventForApp } from "../tracking/screen-views";
import { takeUpSignIn } from "./app-link";
import { abandonAttempt } from "./attempt";
import { bindFBLoginClickEvent } from "./facebook";
import { field, tell } from "./fields";
import { bindGPlayClickEvent } from "./google";
import { bindForgotPassword, showTerms } from "./outside-links";
import { hideLoader } from "./progress";
import { clearCookies, forgetReplies, logout } from "./session";
import { bindSignInForm } from "./sign-in-form";
import { bindSignUpForm, leaveSignUp } from "./sign-up/actions";
import { armAgain } from "./social";

const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;

/** The screens with their titles; one shows at a time. */
const screens = {
  ".app-landing-page": "",
  "#signin-form": "Sign In",
  "#signin-screen": "Sign Up",
};

/** Brings the sign-in page to life. */
export function startSignInPage(): void {
  bindPage();
  phone.ready(() => {
    phone.statusBar?.setColor("#ffffff");
    beginSignedOut();
    setBackButtonHandler(handleBack);
    init();
    initRootPath(".");
    logScreenViewEventForApp("SignIn_SignUp");
  });
}

/** Signs out whoever is still signed in, also when the last session ended without a sign-out. */
function beginSignedOut(): void {
  if (!location.search.includes("signout=true")) {
    // The last member's scores are still in the response cache.
    clearCookies(() => forgetReplies(takeUpSignIn));
    return;
  }
  logScreenViewEventForApp("SignOut");
  logout(() => {
    tell("signed-out", "You are now signed out.", "news");
    takeUpSignIn();
  });
}

function bindPage(): void {
  find("#sign-btn").addEventListener("click", (event) => {
    event.preventDefault();
    // Gives an iPhone's e-mail keyboard. The form has `novalidate`, so that logins without "@" pass.
    if (getAppPlatform() === "ios") field("usrname").type = "email";
    open("#signin-form", "SignIn");
  });
  find(".join-btn-cont button").addEventListener("click", () => open("#signin-screen", "SignUp"));
  find("#back-arrow").addEventListener("click", handleBack);
  phone.on("orientationchange", doPlatformAdjustments);
  // Counts an open form as unsent answers: otherwise the page would load again when the network returns, and lose what
  // was typed.
  onUnsentAnswers(() => !isLanding());

  bindGPlayClickEvent();
  bindFBLoginClickEvent();
  bindSignInForm();
  bindSignUpForm();
  bindForgotPassword();
  showTerms();
  find(".sample-email").textContent = settings().SAMPLE_EMAIL;
  doPlatformAdjustments();
  // Until now a tap would have been lost.
  find(".app-landing-page").removeAttribute("inert");
}

function open(screen: keyof typeof screens, screenView: string): void {
  show(screen);
  scrollTo(0, 0);
  find("#header-msg").focus();
  logScreenViewEventForApp(screenView);
}

function show(shown: keyof typeof screens): void {
  for (const screen of Object.keys(screens)) find(screen).classList.toggle("hide", screen !== shown);
  find("#signin-header").classList.toggle("hide", !screens[shown]);
  find("#header-msg").textContent = screens[shown];
}

/** Whether the first screen shows. It doesn't while the page says that the home page is on its way. */
function isLanding(): boolean {
  return document.querySelector(".app-landing-page:not(.hide)") !== null;
}

/**
 * Abandons what is on its way and returns to the landing screen; false when it was there already, and the
 * app may close.
 */
function handleBack(): boolean {
  // The member is signed in, and the home page is about to open.
  if (document.querySelector(".load-message")) return true;
  const wasShown = isLanding();
  abandonAttempt();
  leaveSignUp();
  armAgain();
  hideLoader();
  find("#landing-screen").classList.remove("hide"); // iPhones hide it while they wait
  show(".app-landing-page");
  for (const message of document.querySelectorAll(".error-msg")) message.classList.add("hide");
  document.getElementById("messagePopupModal")?.remove();
  hideOverlay();
  doPlatformAdjustments();
  if (!wasShown) find("#sign-btn").focus();
  return !wasShown;
}

function doPlatformAdjustments(): void {
  scrollTo(0, find(".smr-ch-cont").offsetTop);
}

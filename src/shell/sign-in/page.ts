import { settings } from "../../platform/settings";
import { shell } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";
import { hideOverlay } from "../notices/notices";
import { field, setWrong } from "./fields";
import { bindForgotPassword, showTerms } from "./outside-links";
import { bindSignInForm } from "./sign-in-form";
import { bindSignUpForm } from "./sign-up-form";
import { hideUnder13 } from "./under-13";

const find = (selector: string) => document.querySelector<HTMLElement>(selector)!;

/** Of the screens one shows at a time; all but the first have a title. */
const screens = {
  ".app-landing-page": "",
  "#signin-form": "Sign In",
  "#signin-screen": "Sign Up",
};

/** Brings the sign-in page to life. */
export function init(): void {
  find("#sign-btn").addEventListener("click", (event) => {
    event.preventDefault();
    // An e-mail keyboard; the form leaves it to the service what a login looks like.
    if (davidiveDarHelper.getAppPlatform() === "ios") field("usrname").type = "email";
    open("#signin-form", "SignIn");
  });
  find(".join-btn-cont button").addEventListener("click", () => open("#signin-screen", "SignUp"));
  find("#back-arrow").addEventListener("click", handleBack);
  shell.on("orientationchange", doPlatformAdjustments);

  davidiveDarHelper.bindGPlayClickEvent();
  davidiveDarHelper.bindFBLoginClickEvent();
  bindSignInForm();
  bindSignUpForm();
  bindForgotPassword();
  showTerms();
  find(".sample-email").textContent = settings().SAMPLE_EMAIL;
  doPlatformAdjustments();
}

function open(screen: keyof typeof screens, screenView: string): void {
  show(screen);
  scrollTo(0, 0);
  find("#header-msg").focus();
  davidiveDarHelper.logScreenViewEventForApp(screenView);
}

function show(shown: keyof typeof screens): void {
  for (const screen of Object.keys(screens)) find(screen).classList.toggle("hide", screen !== shown);
  find("#signin-header").classList.toggle("hide", !screens[shown]);
  find("#header-msg").textContent = screens[shown];
}

/** Returns to the landing screen; false when it was there already, and the app may close. */
export function handleBack(): boolean {
  const landing = find(".app-landing-page");
  const wasShown = !landing.classList.contains("hide");
  show(".app-landing-page");
  for (const message of document.querySelectorAll(".error-msg")) message.classList.add("hide");
  for (const input of document.querySelectorAll<HTMLInputElement>("input.error")) setWrong(input, false);
  hideUnder13();
  document.getElementById("messagePopupModal")?.remove();
  hideOverlay();
  doPlatformAdjustments();
  if (!wasShown) find("#sign-btn").focus();
  return !wasShown;
}

function doPlatformAdjustments(): void {
  scrollTo(0, find(".smr-ch-cont").offsetTop);
}

import { type BrowserWindow, type DeviceAccounts, shell } from "../../platform/shell";
import { returnAddress } from "../../runtime/address/return-address";
import { generateHexKey } from "../../runtime/encoding";
import { davidiveDarHelper } from "../helper";
import { tellSigningIn } from "./outcome";
import { askSignInService } from "./service";
import { armButtons } from "./social";

const tokenLength = 64;
const keepAliveInterval = 2000;

function bindGPlayClickEvent(): void {
  armButtons("signin-googleplay", () => {
    davidiveDarHelper.logScreenViewEventForApp("SignInGoogle");
    davidiveDarHelper.googlePlayLogin();
  });
}

/** An Android phone signs in with the account that it knows; everything else goes through the browser. */
function googlePlayLogin(): void {
  if (!davidiveDarHelper.checkForNetwork()) {
    davidiveDarHelper.bindGPlayClickEvent();
    return;
  }
  davidiveDarHelper.showLoader();
  const isAndroid = davidiveDarHelper.getAppPlatform() === "android";
  const { accounts } = shell;
  if (!isAndroid || _device_model.includes("chrome") || !accounts?.requestPermission) {
    davidiveDarHelper.fallbackToGoogleWebLogin();
    return;
  }
  accounts.requestPermission(
    (permission) => {
      if (permission === "granted") signInWithDevice(accounts);
      else davidiveDarHelper.fallbackToGoogleWebLogin();
    },
    (error) => {
      console.log("The permission to read the accounts could not be asked for:", error);
      davidiveDarHelper.fallbackToGoogleWebLogin();
    },
  );
}

function signInWithDevice(accounts: DeviceAccounts): void {
  accounts.list((known) => {
    if (known.length === 0) davidiveDarHelper.fallbackToGoogleWebLogin();
    else askForCode(accounts);
  }, davidiveDarHelper.loginError);
}

function askForCode(accounts: DeviceAccounts): void {
  // The account service falls asleep while the person chooses, unless somebody asks it something.
  const ignore = () => {};
  const keepAlive = setInterval(() => accounts.list(ignore, ignore), keepAliveInterval);
  accounts.exchangeCode(
    (code) => {
      clearInterval(keepAlive);
      verifyCode(code);
    },
    (error) => {
      clearInterval(keepAlive);
      davidiveDarHelper.loginError(error);
    },
  );
}

function verifyCode(token: string): void {
  askSignInService({ url: `${AUTH_SERVER_URL}/auth/login/member/google?url=&appLogin=True` }, () =>
    askSignInService({ url: `${AUTH_SERVER_URL}/auth/verify/member/google`, data: { token } }, (reply) =>
      davidiveDarHelper.loginSuccess(reply, null, "google"),
    ),
  );
}

/** The person may come back from the browser without having signed in, so the buttons work again at once. */
function fallbackToGoogleWebLogin(): void {
  davidiveDarHelper.hideLoader();
  davidiveDarHelper.googleLogin();
  davidiveDarHelper.bindGPlayClickEvent();
}

/** Signs in in the system's browser, which comes back with a link of the app that must carry our token. */
function googleLogin(): void {
  if (!davidiveDarHelper.checkForNetwork()) return;
  const token = generateHexKey(tokenLength);
  const isKept = davidiveDarHelper.appLocalStorage.setItem("google-auth-token", token);
  if (!isKept) {
    tellNotOpened();
    return;
  }
  const { browserTab } = shell;
  if (!browserTab) {
    davidiveDarHelper.googleLoginInAppBrowser(token);
    return;
  }
  browserTab.isAvailable((available) => {
    if (!available) {
      davidiveDarHelper.googleLoginInAppBrowser(token);
      return;
    }
    window.handleOpenURL = davidiveDarHelper.handleOpenURL;
    browserTab.open(chainAddress(token), tellNotOpened);
  }, tellNotOpened);
}

function tellNotOpened(): void {
  tellSigningIn("There was an error signing you in. Please try later.");
}

/** Signs the browser out, then in with Google, and ends where the service opens the app's link. */
function chainAddress(token: string): string {
  const member = `${AUTH_SERVER_URL}/auth/verify/member/app/google/${davidiveDarHelper.deepLinkAppCode}?token=${token}`;
  const google = `${AUTH_SERVER_URL}/auth/login/member/google?returnTo=${encodeURIComponent(member)}&popup=false`;
  return `${AUTH_SERVER_URL}/auth/logout/member?returnTo=${encodeURIComponent(google)}`;
}

function googleLoginInAppBrowser(token: string): void {
  const opened = shell.openBrowser(chainAddress(token), "_system", "location=no");
  if (!opened) {
    tellNotOpened();
    return;
  }
  opened.on("loadstart", ({ url }) => followSignIn(url, opened));
}

function followSignIn(url: string, authWindow: BrowserWindow): void {
  if (isVerifyAddress(url)) {
    tellSigningIn("signed in ...", "news");
    askSignInService({ url }, (reply) => davidiveDarHelper.loginSuccess(reply, authWindow, "google"));
    return;
  }
  const problem = /\?error=.+$/s.exec(url);
  if (problem) davidiveDarHelper.loginError(problem, authWindow);
}

/** Any page can name our service somewhere in its address; only the service's own page counts. */
function isVerifyAddress(url: string): boolean {
  if (!returnAddress(url)) return false;
  const { pathname, search } = new URL(url, location.href);
  return pathname === "/auth/verify/member/google" && /^\?code=./s.test(search);
}

const members = {
  bindGPlayClickEvent,
  googlePlayLogin,
  fallbackToGoogleWebLogin,
  googleLogin,
  googleLoginInAppBrowser,
};
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

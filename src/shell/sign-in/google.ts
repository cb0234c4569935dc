import { type BrowserWindow, type DeviceAccounts, phone } from "../../platform/phone";
import { ourAddress } from "../../runtime/address/return-address";
import { generateHexKey } from "../../runtime/encoding";
import { getAppPlatform } from "../app-platform";
import { appLocalStorage } from "../app-state";
import { checkForNetwork } from "../notices/network";
import { deepLinkAppCode } from "../slots";
import { logScreenViewEventForApp } from "../tracking/screen-views";
import { step } from "./attempt";
import { loginError, loginSuccess } from "./outcome";
import { hideLoader, showLoader, tellSigningIn } from "./progress";
import { askSignInService } from "./service";
import { armButtons } from "./social";

const tokenLength = 64;
const keepAliveInterval = 2000;

export function bindGPlayClickEvent(): void {
  armButtons("signin-googleplay", () => {
    logScreenViewEventForApp("SignInGoogle");
    googlePlayLogin();
  });
}

/** An Android phone signs in with the account that it knows; everything else goes through the browser. */
export function googlePlayLogin(): void {
  if (!checkForNetwork()) {
    bindGPlayClickEvent();
    return;
  }
  showLoader();
  const isAndroid = getAppPlatform() === "android";
  const { accounts } = phone;
  if (!isAndroid || _device_model.includes("chrome") || !accounts?.requestPermission) {
    fallbackToGoogleWebLogin();
    return;
  }
  accounts.requestPermission(
    step((permission) => {
      if (permission === "granted") signInWithDevice(accounts);
      else fallbackToGoogleWebLogin();
    }),
    step((error) => {
      console.log("The permission to read the accounts could not be asked for:", error);
      fallbackToGoogleWebLogin();
    }),
  );
}

function signInWithDevice(accounts: DeviceAccounts): void {
  accounts.list(
    step((known) => {
      if (known.length === 0) fallbackToGoogleWebLogin();
      else askForCode(accounts);
    }),
    step((error) => loginError(error)),
  );
}

function askForCode(accounts: DeviceAccounts): void {
  // The phone's account service stops while the person chooses, unless it gets calls.
  const ignore = () => {};
  const keepAlive = setInterval(() => accounts.list(ignore, ignore), keepAliveInterval);
  const verify = step(verifyCode);
  const fail = step(loginError);
  accounts.exchangeCode(
    (code) => {
      clearInterval(keepAlive);
      verify(code);
    },
    (error) => {
      clearInterval(keepAlive);
      fail(error);
    },
  );
}

function verifyCode(token: string): void {
  askSignInService({ url: `${AUTH_SERVER_URL}/auth/login/member/google?url=&appLogin=True` }, () =>
    askSignInService({ url: `${AUTH_SERVER_URL}/auth/verify/member/google`, data: { token } }, (reply) =>
      loginSuccess(reply, null, "google"),
    ),
  );
}

/** The person may come back from the browser without having signed in, so the buttons work again at once. */
export function fallbackToGoogleWebLogin(): void {
  hideLoader();
  googleLogin();
  bindGPlayClickEvent();
}

/** Signs in in the system's browser, which comes back with a link of the app that must carry our token. */
export function googleLogin(): void {
  if (!checkForNetwork()) return;
  const token = generateHexKey(tokenLength);
  const isKept = appLocalStorage.setItem("google-auth-token", token);
  if (!isKept) {
    tellNotOpened();
    return;
  }
  const { browserTab } = phone;
  if (!browserTab) {
    googleLoginInAppBrowser(token);
    return;
  }
  browserTab.isAvailable((available) => {
    if (!available) {
      googleLoginInAppBrowser(token);
      return;
    }
    browserTab.open(chainAddress(token), tellNotOpened);
  }, tellNotOpened);
}

function tellNotOpened(): void {
  tellSigningIn("There was an error signing you in. Please try later.");
}

/** Signs the browser out, then in with Google, and ends where the service opens the app's link. */
function chainAddress(token: string): string {
  const member = `${AUTH_SERVER_URL}/auth/verify/member/app/google/${deepLinkAppCode}?token=${token}`;
  const google = `${AUTH_SERVER_URL}/auth/login/member/google?returnTo=${encodeURIComponent(member)}&popup=false`;
  return `${AUTH_SERVER_URL}/auth/logout/member?returnTo=${encodeURIComponent(google)}`;
}

export function googleLoginInAppBrowser(token: string): void {
  const opened = phone.openBrowser(chainAddress(token), "_system", "location=no");
  if (!opened) {
    tellNotOpened();
    return;
  }
  opened.on("loadstart", ({ url }) => followSignIn(url, opened));
}

function followSignIn(url: string, authWindow: BrowserWindow): void {
  if (isVerifyAddress(url)) {
    tellSigningIn("signed in ...", "news");
    askSignInService({ url }, (reply) => loginSuccess(reply, authWindow, "google"));
    return;
  }
  const problem = /\?error=.+$/s.exec(url);
  if (problem) loginError(problem, authWindow);
}

/** Whether this is the service's own page. Other pages may have its address somewhere in theirs. */
function isVerifyAddress(url: string): boolean {
  if (!ourAddress(url)) return false;
  const { pathname, search } = new URL(url, location.href);
  return pathname === "/auth/verify/member/google" && /^\?code=./s.test(search);
}

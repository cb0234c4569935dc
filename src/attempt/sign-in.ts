import { addParamInUrl } from "../runtime/address/add-parameter";
import { ae } from "../runtime/ae";
import { log } from "../runtime/requests/requests";
import { completionAddress, escapedTwice, providerAddress } from "../shell/sign-in-modal/addresses";
import { openSignIn } from "../shell/start/pages";
import { logSignUpEvent } from "./analytics";
import { testData } from "./record";

declare global {
  interface SiteSettings {
    /** For each provider, where the sign-in service checks what it brings. */
    auth_login_provider_verification_urls?: Record<string, string>;
  }
}

// The learner leaves the player to sign in, and comes back to the return address.

/** Goes to the sign-in page of the web site; without an address it leads back to the attempt's report. */
export function showSigninDialog(returnTo = report()): void {
  const view = ae.views.tv;
  if (assessment_configs.isApp()) {
    // The site's page could not come back to the app.
    globalThis.signin?.alertToSignin(location.href);
    return;
  }
  const authorized = `/account/federated/authorized/?next=${encodeURIComponent(returnTo)}`;
  view?.loadUrl(`${AUTH_SERVER_URL}/auth/signin?requestor=/&returnTo=${encodeURIComponent(authorized)}`);
}

/** A quiz that waits for its learner to sign in has no report yet. */
const report = () => (testData.testScoreID && ae.views.tv?.getScorePageUrl()) || location.href;

export function showSignupDialog(returnTo: string): void {
  if (assessment_configs.isApp()) openSignIn();
  else ae.views.tv?.loadUrl(`${AUTH_SERVER_URL}/auth/signup?returnTo=${encodeURIComponent(returnTo)}`);
}

/** Browsers whose pop-ups can't report to the page that opened them. */
export const isWebView = (): boolean => /MSAppHost|CriOS/.test(navigator.userAgent);

let stopListening = () => {};

/**
 * Signs in with another provider's account: in a pop-up, or in the page itself where there can be none.
 * `referrer` says from where on the page, for the event of a new member.
 */
export function signin_click(provider: string, returnTo: string, referrer = ""): false {
  const site = globalThis.vbdweb_settings;
  const signInOrigin = site?.auth_root_url || location.origin;
  const verifyAddress =
    site?.auth_login_provider_verification_urls?.[provider] ||
    `${location.origin}/auth/verify/member/${provider}`;
  const address = providerAddress(provider, verifyAddress);
  const asNewMember = addParamInUrl(returnTo, `rasp=true&auth=${provider}`);

  ae.views.tv?.setBrowserRefresh(false);
  stopListening();
  const popUp = isWebView()
    ? null
    : window.open(
        address,
        `${provider}_window`,
        "width=880,height=400,resizable=yes,location=no,menubar=no,status=no,scrollbars=no",
      );
  if (!popUp) {
    // The page leaves before it is known whether the member is a new one.
    location.assign(`${address}&returnTo=${escapedTwice(asNewMember)}&popup=false`);
    return false;
  }

  const receive = ({ origin, source, data }: MessageEvent) => {
    if (origin !== signInOrigin || source !== popUp) return;
    const result = readResult(data);
    if (!result) return;
    stopListening();
    const goOn = (address: string) => location.assign(completionAddress(`${provider}/`, address));
    if (!isSignedIn(result)) log("Could not recognize the auth status");
    else if (!("auth_new" in result)) goOn(returnTo);
    else if (!referrer) goOn(asNewMember);
    else {
      const leave = () => goOn(asNewMember);
      logSignUpEvent(
        { referrer_at: referrer, memberID: "2", authType: provider },
        { success: leave, error: leave },
      );
    }
  };
  window.addEventListener("message", receive);
  stopListening = () => window.removeEventListener("message", receive);
  return false;
}

type SignInResult = { auth?: unknown; auth_new?: unknown };

/** Null for what is no record in JSON: other scripts of the site post messages too. */
function readResult(data: unknown): SignInResult | null {
  try {
    const result = typeof data === "string" ? JSON.parse(data) : null;
    return typeof result === "object" ? result : null;
  } catch {
    return null;
  }
}

const isSignedIn = ({ auth, auth_new }: SignInResult) =>
  [auth, auth_new].some((status) => Number.parseInt(String(status), 10) === 0);

import { loadLate } from "../../platform/late-code";
import { testData } from "../record";
import { view } from "../view";

// The learner leaves the player to sign in, and comes back to the return address.

/** Goes to the sign-in page of the web site; without an address it leads back to the attempt's report. */
export function showSigninDialog(returnTo = report()): void {
  if (assessment_configs.isApp()) {
    // From the web site's sign-in page there is no way back to the app.
    globalThis.signin?.alertToSignin(location.href);
    return;
  }
  const authorized = `/account/federated/authorized/?next=${encodeURIComponent(returnTo)}`;
  view().loadUrl(`${AUTH_SERVER_URL}/auth/signin?requestor=/&returnTo=${encodeURIComponent(authorized)}`);
}

/** Where to return to: the attempt's report, or this page while a quiz waits for the learner to sign in. */
const report = () => (testData.testScoreID && view().getScorePageUrl()) || location.href;

export function showSignupDialog(returnTo: string): void {
  if (assessment_configs.isApp())
    loadLate(() => import("../../shell/links/pages")).then(({ openSignIn }) => openSignIn());
  else view().loadUrl(`${AUTH_SERVER_URL}/auth/signup?returnTo=${encodeURIComponent(returnTo)}`);
}

/** Browsers whose pop-ups can't report to the page that opened them. */
export const isWebView = (): boolean => /MSAppHost|CriOS/.test(navigator.userAgent);

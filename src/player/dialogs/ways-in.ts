import { logSignUpEvent } from "../../attempt/later-events";
import { hostAllowsLogin } from "../../attempt/opening/host-login";
import { signin_click } from "../../attempt/opening/provider";
import { showSignupDialog } from "../../attempt/opening/sign-in";
import { topAddress } from "../../platform/windows";
import { addParamInUrl } from "../../runtime/address/page-address";
import type { WaysIn } from "../../shell/sign-in-modal/ways-in";
import { setWidgetCookie } from "../page/widget-gate";
import { player } from "../store";
import { getScorePageUrl } from "../ways-out";

/** Where the learner stands: before a question, or past the attempt, whose report then follows. */
type Place = "testPage" | "attemptPage" | "attemptPage-modal";

const wayOn = (place: Place) => (place !== "testPage" && getScorePageUrl(true)) || location.href;
/** The page around the practice widget, "" elsewhere: in a window of its own, the widget has no way out. */
const pageAround = () => (player().run.isInPracticeWidget ? topAddress().split("#", 1)[0]! : "");
const position = (place: Place) => (place === "testPage" ? "pr_exhausted" : "pr_report");

/** How a guest can go on from there as a member. */
export const waysIn = (place: Place): WaysIn => ({
  place,
  /** Leaves for the sign-up as soon as that is recorded. */
  signUp() {
    const returnTo = addParamInUrl(pageAround() || wayOn(place), "rasp=true");
    const leave = () => showSignupDialog(returnTo);
    logSignUpEvent({ referrer_at: position(place), memberID: "2" }, { success: leave, error: leave });
  },
  /** Opens the sign-in over the page. When it is closed, the dialog before shows again. */
  signIn() {
    setWidgetCookie();
    const { run, attempt } = player();
    if (run.isPracticeWidget && (attempt.userSignedIn || !hostAllowsLogin())) return;
    globalThis.signin?.alertToSignin(wayOn(place));
  },
  signInWith: (provider) => signin_click(provider, wayOn(place), position(place)),
});

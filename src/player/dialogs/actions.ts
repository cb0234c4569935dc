import { logSignUpEvent } from "../../attempt/analytics";
import { course } from "../../attempt/course";
import { hostAllowsLogin } from "../../attempt/opening/host-login";
import { getUserInfo } from "../../attempt/opening/opening";
import { showSignupDialog, signin_click } from "../../attempt/opening/sign-in";
import { testData } from "../../attempt/record";
import { addParamInUrl } from "../../runtime/address/page-address";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import type { WaysIn } from "../../shell/sign-in-modal/ways-in";
import { errorDrawing } from "../failures";
import { setWidgetCookie } from "../page/widget-gate";
import { player, update } from "../store";
import { getScorePageUrl, loadDetails } from "../ways-out";
import { openLimitedAttemptsModal, showSignUpDialog } from "./guest";

/** Where the learner stands: before a question, or past the attempt, whose report then follows. */
type Place = "testPage" | "attemptPage" | "attemptPage-modal";

const wayOn = (place: Place) => (place !== "testPage" && getScorePageUrl(true)) || location.href;
const position = (place: Place) => (place === "testPage" ? "pr_exhausted" : "pr_report");

/** How a guest can go on from there as a member. */
export const waysIn = (place: Place): WaysIn => ({
  place,
  /** Leaves once the analytics know of it. */
  signUp() {
    const returnTo = addParamInUrl(wayOn(place), "rasp=true");
    const leave = () => showSignupDialog(returnTo);
    logSignUpEvent({ referrer_at: position(place), memberID: "2" }, { success: leave, error: leave });
  },
  /** Over the page; closing it leads back to what was open. */
  signIn() {
    setWidgetCookie();
    if (player().run.isPracticeWidget && (testData.userSignedIn || !hostAllowsLogin())) return;
    globalThis.signin?.alertToSignin(wayOn(place));
  },
  signInWith: (provider) => signin_click(provider, wayOn(place), position(place)),
});

/** The page for whoever must sign in first; `submit` goes on with what the service has refused them. */
export const loginError: PlayerRender["loginError"] = (message, onSubmit = false, submit) => {
  if (onSubmit) {
    errorDrawing.error("Please sign in to attempt this test. ");
    const signInAgain = () =>
      globalThis.signin?.alertToSignin(location.href, submit && (() => goOnAs(testData.userInfo, submit)));
    update({ errors: { wayOn: { label: "Sign In", act: signInAgain } } });
    return;
  }
  errorDrawing.error(message || "You must sign in to attempt this test. ");
  update({
    errors: {
      wayOn: { label: "Sign In", act: () => globalThis.signin?.alertToSignin(location.href) },
      wayBack: { label: "back", act: () => loadDetails() },
    },
  });
};

/** The attempt is its learner's alone: whoever else signs in begins with a page of their own. */
function goOnAs(learner: typeof testData.userInfo, submit: () => void): void {
  getUserInfo({
    fresh: true,
    success({ member }) {
      if (!member || (learner && learner.uID !== member.uID)) {
        location.reload();
        return;
      }
      course.userSignedIn = true;
      update({ run: { userSignedIn: true }, screen: { page: "testLoader" } });
      submit();
    },
    error: () => location.reload(),
  });
}

/** What other parts of the app call here. */
export const dialogOperations = {
  /** The dialogs are drawn with their controls. */
  bindDialogEvent() {},
  openLimitedAttemptsModal,
  showSignUpDialog,
} satisfies Partial<PlayerView>;

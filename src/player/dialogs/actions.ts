import { askForMember, type Member } from "../../assessment/member";
import { course } from "../../attempt/course";
import { getUserInfo } from "../../attempt/opening/opening";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { errorDrawing } from "../failures";
import { player, update } from "../store";
import { loadDetails } from "../ways-out";
import { openLimitedAttemptsModal, showSignUpDialog } from "./guest";

const SOMEBODY_ELSE = "Somebody else is signed in here now. Sign in again as before to go on.";

/** The page for whoever must sign in first; `submit` goes on with what the service has refused them. */
export const loginError: PlayerRender["loginError"] = (message, onSubmit = false, submit) => {
  if (onSubmit) {
    const learner = player().attempt.userInfo;
    const signInAgain = () =>
      globalThis.signin?.alertToSignin(location.href, submit && (() => goOnAs(learner, submit)));
    const say = (here: Member | null) => {
      const isOther = here !== null && here.uID !== learner?.uID;
      errorDrawing.error(isOther ? SOMEBODY_ELSE : "Please sign in to attempt this test. ");
      update({ errors: { wayOn: { label: "Sign In", act: signInAgain } } });
    };
    askForMember(say, () => say(null));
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

/** Submits the attempt for its learner. If somebody else has signed in, the page begins anew. */
function goOnAs(learner: Member | null, submit: () => void): void {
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

/** What the page publishes of this region. */
export const dialogOperations = {
  /** Does nothing: the dialogs are drawn with their listeners. */
  bindDialogEvent() {},
  openLimitedAttemptsModal,
  showSignUpDialog,
} satisfies Partial<PlayerView>;

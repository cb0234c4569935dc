// For pages of the site that ask for a sign-in with nothing but an address.
import "../../../../../../styles/guest";
import "../views/login.popup.view.css";
import { startRuntime } from "../../../../../../../src/runtime/start";
import { alertToSignin } from "../../../../../../../src/shell/sign-in-modal";
import { bringOwnSheet, onceStyled } from "../../../../../../../src/site/own-sheet";
import { signInModal } from "../../../../../../../src/site/sign-in/modal";

bringOwnSheet();
if (!globalThis.assessment_configs) startRuntime();
globalThis.define?.([], () => ({
  alertToSignin: (returnTo = "") =>
    onceStyled(() => {
      signInModal();
      alertToSignin(returnTo);
    }),
}));

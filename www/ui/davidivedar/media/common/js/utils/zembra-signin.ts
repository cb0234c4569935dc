// For pages of the site that ask for a sign-in with nothing but an address.
import "../../../../../../styles/guest";
import "../views/login.popup.view.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { showLoginDialogue } from "../../../../../../../src/site/sign-in/pop-up";

bringOwnSheet();
globalThis.define?.([], () => ({
  alertToSignin: (returnTo?: string) => void showLoginDialogue({ returnTo }),
}));

// The sign-in of the site's pages.
import "../../../../../../styles/guest";
import "./login.popup.view.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { showLoginDialogue } from "../../../../../../../src/site/sign-in/pop-up";

bringOwnSheet();
globalThis.define?.([], () => ({ showLoginDialogue }));

// The dialog of the site's pages.
import "../../../../../../styles/guest";
import "./modal.view.css";
import { ModalView } from "../../../../../../../src/site/modal/view";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
globalThis.define?.([], () => ModalView);

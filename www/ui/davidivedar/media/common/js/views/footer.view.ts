// For the footer of the site's pages.
import "./footer.view.css";
import { footerView } from "../../../../../../../src/site/footer/footer";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
globalThis.define?.(["common/utils/user"], footerView);

// For long pages of the site.
import "./ScrollToTopWidget.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { ScrollToTopWidget } from "../../../../../../../src/site/util/scroll-to-top";

bringOwnSheet();
globalThis.define?.([], () => ScrollToTopWidget);

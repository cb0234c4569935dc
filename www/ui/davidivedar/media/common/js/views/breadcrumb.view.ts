// For pages of the site that show the way to them.
import "./breadcrumb.view.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { breadCrumbView } from "../../../../../../../src/site/trail/trail";

bringOwnSheet();
globalThis.define?.([], () => breadCrumbView);

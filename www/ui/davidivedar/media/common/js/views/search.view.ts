// For the search boxes of the site's pages.
import "../../../../../../styles/guest";
import "../../../../../../styles/icons.css";
import "./search.view.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { searchView } from "../../../../../../../src/site/search-box/search-box";

bringOwnSheet();
globalThis.define?.([], searchView);

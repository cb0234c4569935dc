// For lists of the site that come page by page.
import "./pagination.view.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { PaginationView } from "../../../../../../../src/site/page-links/view";

bringOwnSheet();
globalThis.define?.([], () => PaginationView);

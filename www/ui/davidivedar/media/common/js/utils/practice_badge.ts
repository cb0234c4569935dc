// For the site's pages of one concept each.
import "./practice_badge.css";
import { practiceBadge } from "../../../../../../../src/site/badge/badge";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
globalThis.define?.([], practiceBadge);

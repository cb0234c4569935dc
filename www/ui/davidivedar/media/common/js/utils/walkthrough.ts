// For the site's pages on which teachers give out practices.
import "./walkthrough.css";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import { AdaptiveWalkthrough } from "../../../../../../../src/site/walkthrough/walkthrough";

bringOwnSheet();
globalThis.define?.([], () => new AdaptiveWalkthrough());

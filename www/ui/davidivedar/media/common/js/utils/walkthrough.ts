// For the site's pages on which teachers give out practices.
import "./walkthrough.css";
import { AdaptiveWalkthrough } from "../../../../../../../src/site/walkthrough/walkthrough";

globalThis.define?.([], () => new AdaptiveWalkthrough());

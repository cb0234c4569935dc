// For long pages of the site.
import "./ScrollToTopWidget.css";
import { ScrollToTopWidget } from "../../../../../../../src/site/utilities/scroll-to-top";

globalThis.define?.([], () => ScrollToTopWidget);

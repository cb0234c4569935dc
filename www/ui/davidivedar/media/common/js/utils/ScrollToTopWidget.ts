// For long pages of the site.
import "./ScrollToTopWidget.css";
import { ScrollToTopWidget } from "../../../../../../../src/site/util/scroll-to-top";

globalThis.define?.([], () => ScrollToTopWidget);

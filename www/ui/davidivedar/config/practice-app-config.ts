// For pages with scripts of their own, which load it before those: it puts the list of all subjects on the page.
import { publishContent } from "../../../../src/content/publish";

publishContent();

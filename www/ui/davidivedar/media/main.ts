// For all pages of the site: what they begin with.
import { configureLoader, siteModule } from "../../../../src/site/loader";

configureLoader();
void siteModule("__main");

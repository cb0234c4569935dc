// For all pages of the site that load our modules: says once where these lie, and how long a page waits for one.
import { configureLoader } from "../../../../src/site/loader";

configureLoader();

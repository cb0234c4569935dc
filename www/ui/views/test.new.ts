// Old addresses of the player and the details page: both moved to routes of the index page.
import "../../../src/runtime/config";
import { UrlResolver } from "../../../src/runtime/index-page/url-resolver";

new UrlResolver();

// Old addresses of the player and the details page: both moved to routes of the index page.
import { UrlResolver } from "../../../src/runtime/index-page/url-resolver";
import { publishRuntime } from "../../../src/runtime/publish";
import { startRuntime } from "../../../src/runtime/start";

startRuntime();
publishRuntime();
new UrlResolver();

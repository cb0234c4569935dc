/*
 * Publishes the page events, then starts the account, inside the screen-first start.
 */
import { init } from "../src/account";
import { publishPageEvents } from "../src/analytics/page-events";
import { startScreenFirst } from "../src/shell/start/screen-first";

void startScreenFirst(() => {
  publishPageEvents();
  return init();
});

import { init } from "../src/account";
import { publishPageEvents } from "../src/analytics/page-events";
import { startPage } from "../src/shell/start/start-page";

startPage();
publishPageEvents();
init();

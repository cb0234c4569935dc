import { init } from "../src/account";
import { startPage } from "../src/shell/start/start-page";

startPage();
init();

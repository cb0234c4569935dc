import { showSettings } from "../src/account/plain-settings";
import { startPage } from "../src/shell/start/start-page";

startPage();
showSettings();

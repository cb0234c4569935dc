import { startPage } from "../src/shell/start/page";
import { startApp } from "../src/shell/start/start-page";

startPage();
startApp();

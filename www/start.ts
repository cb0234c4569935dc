/*
 * Starts the page in general first, then the app.
 */
import { startApp } from "../src/shell/start/start-app";
import { startPage } from "../src/shell/start/start-page";

startPage();
startApp();

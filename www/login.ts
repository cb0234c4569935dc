/*
 * Starts the page in general first, then its sign-in part.
 */
import { startSignInPage } from "../src/shell/sign-in/page";
import { startPage } from "../src/shell/start/start-page";

startPage();
startSignInPage();

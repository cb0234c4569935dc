/*
 * Starts with the logo and loads the start module by a dynamic import.
 */
import { loadLate } from "../src/platform/late-code";
import { startWithLogo } from "../src/shell/start/logo";

startWithLogo(() => loadLate(() => import("./start")));

import { startWithLogo } from "../src/shell/start/logo";

startWithLogo(() => import("./start"));

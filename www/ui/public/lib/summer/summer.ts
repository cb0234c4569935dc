import { startPage } from "../../../../../src/shell/start/start-page";
import { startLanding } from "../../../../../src/summer/landing";
import { publishSummer } from "../../../../../src/summer/publish";

startPage();
publishSummer();
startLanding();

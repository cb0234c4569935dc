import { startPage } from "../../../../../src/shell/start/start-page";
import { startCoach } from "../../../../../src/summer/coach";
import { publishSummer } from "../../../../../src/summer/publish";

startPage();
publishSummer();
startCoach();

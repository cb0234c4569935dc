import { startBrowse } from "../../../src/browse";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startBrowse();

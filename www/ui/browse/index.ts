import { startBrowse } from "../../../src/browse";
import { putSheetsOn } from "../../../src/platform/view/page-sheets";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
void putSheetsOn().then(startBrowse);

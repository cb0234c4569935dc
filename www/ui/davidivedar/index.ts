import { publishContent } from "../../../src/content/publish";
import { startHome } from "../../../src/home/plain-home";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
publishContent();
startHome();

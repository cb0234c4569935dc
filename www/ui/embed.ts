import { startEmbedPage } from "../../src/runtime/index-page/embed";
import { startPage } from "../../src/shell/start/start-page";

startPage();
startEmbedPage();

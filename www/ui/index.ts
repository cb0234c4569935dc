import { askAhead } from "../../src/player/run/first-request";
import { startIndexPage } from "../../src/runtime/index-page/start";
import { startPage } from "../../src/shell/start/page";

startPage();
startIndexPage({
  testView() {
    askAhead();
    return import("../../src/player/player");
  },
  testDetail: () => import("../../src/details/plain-details"),
});

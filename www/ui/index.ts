import { askAhead, isPlayerAddress } from "../../src/player/run/first-request";
import { startIndexPage } from "../../src/runtime/index-page/start";
import { startFirst } from "../../src/shell/start/first";

startFirst();
// The player loads the rest itself, behind its first question.
if (!isPlayerAddress()) (await import("../../src/shell/start/rest")).startRest();
startIndexPage({
  testView() {
    askAhead();
    return import("../../src/player/player").then(({ playerKind }) => playerKind());
  },
  testDetail: async () => (await import("../../src/details")).detailsKind(),
});

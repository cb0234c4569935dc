import { publishPageEvents } from "../../../src/analytics/page-events";
import { publishContent } from "../../../src/content/publish";
import { startHome } from "../../../src/home/start";
import { loadLate } from "../../../src/platform/late-code";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
publishPageEvents();
publishContent();
startHome({
  summer: async () => (await loadLate(() => import("../../../src/summer"))).showSummer,
});

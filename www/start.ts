import { shell } from "../src/platform/shell";
import { markPlatform } from "../src/runtime/phone-events";
import { davidiveDarHelper } from "../src/shell/helper";
import { startPage } from "../src/shell/start/page";

startPage();

shell.ready(() => {
  markPlatform();
  if (Math.abs(shell.orientation()) === 90) scrollBy(0, 150);
  davidiveDarHelper.logScreenViewEventForApp("Index");
  davidiveDarHelper.trackGoogleAdWordsConversion();
  start();
});

/** Each step goes on with the next, or shows the person what keeps it from that. */
function start(): void {
  davidiveDarHelper.init();
  davidiveDarHelper.initRootPath(".");
  if (davidiveDarHelper.checkForNetwork()) {
    davidiveDarHelper.runInstallScripts(() =>
      davidiveDarHelper.checkAppVersion(() => davidiveDarHelper.checkLogin()),
    );
  }
  davidiveDarHelper.initAjaxSetup();
}

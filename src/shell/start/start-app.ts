import { phone } from "../../platform/phone";
import { markPlatform } from "../../runtime/phone-events";
import { checkForNetwork, initAjaxSetup } from "../notices/network";
import { logScreenViewEventForApp, trackGoogleAdWordsConversion } from "../tracking/screen-views";
import { init, initRootPath } from "./follow-phone";
import { runInstallScripts } from "./install-state";
import { checkLogin } from "./routing";
import { checkAppVersion } from "./versions";

/** Leads from the app's logo to the page where the person goes on. */
export function startApp(): void {
  phone.ready(() => {
    markPlatform();
    if (Math.abs(phone.orientation()) === 90) scrollBy(0, 150);
    logScreenViewEventForApp("Index");
    trackGoogleAdWordsConversion();
    init();
    initRootPath(".");
    // Each step goes on with the next, or shows the person what keeps it from that.
    if (checkForNetwork()) runInstallScripts(() => checkAppVersion(() => checkLogin()));
    initAjaxSetup();
  });
}

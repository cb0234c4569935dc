import "../../src/runtime/config";
import "../../src/runtime/index-page/lti-context";
import { orvexjs } from "../../src/analytics/orvexjs";
import "../../src/runtime/utils";
import "../../src/runtime/ui";
import "../../src/assessment/member";
import "../../src/assessment/test";
import "../../src/analytics/ads";
import "../../src/shell";
import "../../src/shell/sign-in-modal";
import { base } from "../../src/runtime/index-page/hash-router";
import { loadSiteSettings } from "../../src/runtime/index-page/site-scripts";
import { UrlResolver } from "../../src/runtime/index-page/url-resolver";
import { installNetworkErrorModal } from "../../src/runtime/requests/network-error";

// Some controls of the player act when the finger lifts, before any click.
orvexjs.set("config", { declarativePlugin: { enabled: true, additionalDomEvents: "touchend" } });

if (!assessment_configs.isApp()) installNetworkErrorModal();
loadSiteSettings();

// First the router: it reads the address as it came.
base.init();
new UrlResolver({
  testView: () => import("../../src/player/page"),
  testDetail: () => import("../../src/details/plain-details"),
});

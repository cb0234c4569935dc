// Page tests run as the phone app, with the settings of the local service that stands behind them.
import { sampleSettings } from "../../local-service/settings";
import { settings } from "../../src/platform/settings";
import { configure } from "../../src/runtime/config";

globalThis.deployment = sampleSettings(location.origin, location.origin, true);
configure(settings());
// Only now, since the shell looks at the settings when it loads.
(await import("../../src/platform/phone")).startPhone();

// The browser session, and with it the pretended phone, outlives a test file.
sessionStorage.removeItem("phone");

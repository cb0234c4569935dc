// Page tests run as the phone app, with the settings of the local service that stands behind them.
import { TEST_BROWSER } from "../../local-service/context";
import { sampleSettings } from "../../local-service/settings";
import { settings } from "../../src/platform/settings";
import { configure } from "../../src/runtime/config";

globalThis.deployment = sampleSettings(location.origin, location.origin, true);
configure(settings());
// The browser session outlives a test file, and with it what the last one stored, and the pretended phone.
localStorage.clear();
sessionStorage.removeItem("phone");
// Only now, since the shell looks at the settings when it loads.
(await import("../../src/platform/phone")).startPhone();

// Test files run side by side in several browsers: what one plans of the service is no other's.
if (!document.cookie.includes(TEST_BROWSER)) {
  // biome-ignore lint/suspicious/noDocumentCookie: it must be there before the next line, and the other way is asynchronous
  document.cookie = `${TEST_BROWSER}=${crypto.randomUUID()}; path=/`;
}

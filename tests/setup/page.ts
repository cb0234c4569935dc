// Page tests run as the phone app, with the settings of the local service that stands behind them.
import { TEST_BROWSER } from "../../local-service/context";
import { sampleSettings } from "../../local-service/settings";
import { settings } from "../../src/platform/settings";
import { configure } from "../../src/runtime/config";

globalThis.deployment = sampleSettings(location.origin, location.origin, true);
configure(settings());
// The browser session outlives a test file, and with it what the last one stored, who signed in there, and the
// pretended phone.
localStorage.clear();
sessionStorage.removeItem("phone");
const cookie = (text: string) => {
  // biome-ignore lint/suspicious/noDocumentCookie: it must hold before the next line, and the other way is asynchronous
  document.cookie = `${text}; path=/`;
};
for (const kept of document.cookie.split("; ")) cookie(`${kept.split("=", 1)[0]}=; max-age=0`);
// Test files run side by side in several browsers: what one plans of the service is no other's.
cookie(`${TEST_BROWSER}=${crypto.randomUUID()}`);

// Imported only here, since the shell reads the settings when it loads.
(await import("../../src/platform/phone")).startPhone();

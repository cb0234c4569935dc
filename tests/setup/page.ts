// Page tests run as the phone app, with the settings of the local service that stands behind them.
import { sampleSettings } from "../../local-service/settings";

globalThis.deployment = sampleSettings(location.origin, location.origin, true);

// The browser session, and with it the pretended phone, outlives a test file.
sessionStorage.removeItem("phone");

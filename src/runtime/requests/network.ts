import { phone } from "../../platform/phone";
import { markPlatform, openPendingLink, startAgain } from "../phone-events";

/** In the app, shows the network modal when the phone has no connection, or in any case when forced. */
export function checkNetworkError(force?: boolean): void {
  if (assessment_configs.isApp()) globalThis.davidiveDarHelper?.checkForNetwork(force);
}

/** Follows the phone's network and resume events; for pages of the app that have the shell object. */
export function bindNetworkEvent(): void {
  checkNetworkError();
  markPlatform();
  phone.on("offline", () => checkNetworkError(true));
  phone.on("resume", openPendingLink);
  phone.on("online", startAgain);
}

/** Asks the service's host, and blocks the page until it knows. */
export function checkHostAvailablity(): boolean {
  if (phone.connectionType() === "none") return false;
  // Not sent by `platform/http`: no reply is an answer here, and the page's failure listeners must not hear of it.
  const request = new XMLHttpRequest();
  const random = Math.floor((1 + Math.random()) * 0x10000);
  try {
    // On the web the service is the page's own host; in the app that host is the phone, which always answers.
    request.open("HEAD", `${API_SERVER_URL || `//${location.host}`}/?rand=${random}`, false);
    request.send();
  } catch {
    return false;
  }
  return (request.status >= 200 && request.status < 300) || request.status === 304;
}

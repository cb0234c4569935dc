import { extend } from "../analytics/orvexjs/merge";
import { log } from "../runtime/log";
import type { Shared } from "./shared";

/** Tells analytics, as far as the page has any, what becomes of a share. */
export function logShare({ payload, shareUrl }: Shared, eventType: string, network = ""): void {
  Object.assign(payload, { url: shareUrl, social_network: network });
  delete payload.timestamp;
  try {
    globalThis.orvexjs?.logEvent(eventType, extend(true, {}, payload));
  } catch (error) {
    // A page that hasn't set the library up shares all the same.
    log(error);
  }
  // The tag manager belongs to others, who must not get the addresses of friends.
  const { to_email, ...known } = payload;
  globalThis.dataLayer?.push({ event: eventType, ...known });
}

import { idStorage } from "./ids";
import type { Instance } from "./instance";
import { clientIdOf } from "./log-event";

declare global {
  // What host pages say about themselves.
  var adsPage: string | undefined;
  var pageType: string | undefined;
  var adsSubject: string | undefined;
  var adsBranch: string | undefined;
  var adsContextEid: string | undefined;
}

/** Restarts the ids' lifetimes with every page, and sends how long the page was open when it is left. */
export function factoryEvents(instance: Instance) {
  let isSent = false;
  return {
    orvexjsOnload(): void {
      instance.set("orvexjsPageStartTime", Date.now());
      idStorage.updateIdExpiry();
    },
    orvexjsOnBeforeUnload(): void {
      isSent = orvexjsLogPageTime(instance);
    },
    /** Web views of iOS leave a page without asking before. */
    orvexjsOnPageHide(): void {
      if (!isSent) orvexjsLogPageTime(instance);
      isSent = false;
    },
  };
}

function orvexjsLogPageTime(instance: Instance): boolean {
  const config = instance.get("config");
  const start = instance.get("orvexjsPageStartTime");
  // A page left before it had loaded has no time to tell, and one without a client id can't send.
  if (!config.trackPageTime || !start || !clientIdOf(config)) return false;
  return instance.logEvent(config.events.timeSpent, {
    URL: location.href,
    memberID: globalThis.ads_userid,
    sessionID: idStorage.getSessionId(),
    visitorID: idStorage.getVisitorId(),
    duration: Math.round((Date.now() - Number(start)) / 1000),
    pageType: globalThis.adsPage || globalThis.pageType || null,
    subject: globalThis.adsSubject || null,
    branch: globalThis.adsBranch || null,
    context_eid: globalThis.adsContextEid || null,
  });
}

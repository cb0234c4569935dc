import { ae } from "../ae";
import { bindForResize } from "../frame/frame-size";
import { installNetworkErrorModal } from "../requests/network-error";
import { base } from "./hash-router";
import { markLtiContext } from "./lti-context";
import { loadSiteSettings } from "./site-scripts";
import { type PageKinds, UrlResolver } from "./url-resolver";

/** Sends the visitor on, or makes the index page what its route asks for. */
export function startIndexPage(pages: PageKinds): void {
  markLtiContext();
  bindForResize();
  // Some controls of the player act when the finger lifts, before any click.
  ae.services.orvexjs?.set("config", {
    declarativePlugin: { enabled: true, additionalDomEvents: "touchend" },
  });
  if (!assessment_configs.isApp()) installNetworkErrorModal();
  loadSiteSettings();

  ae.controllers.base = base;
  // The router comes first, since it must read the address before anything changes it.
  base.init();
  new UrlResolver(pages);
}

declare module "../ae" {
  interface Controllers {
    base?: typeof base;
  }
}

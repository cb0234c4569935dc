import { html, nothing } from "../platform/markup";
import { localStore } from "../platform/storage";
import { pages } from "../runtime/address/pages";
import { isInApp } from "../runtime/config";
import { getSmartPhoneOS } from "../runtime/device";
import "./app-banner.css";

const entryName = "appBannerSeen";
const DAY = 24 * 60 * 60 * 1000;

/** Where the browser keeps nothing, it stays closed on this page alone. */
let closedAt = 0;

/** Offers the app to a phone's browser, once a day on all pages together. `redraw` takes the closed banner away. */
export function appBanner(redraw: () => void) {
  const address = appToOffer();
  if (!address) return nothing;
  const close = () => {
    closeBanner();
    redraw();
  };
  return html`<aside class="app-banner" aria-label="Get the app">
    <button type="button" class="icon-button" aria-label="Close" @click=${close}>
      <span class="icon icon-close"></span>
    </button>
    <img src=${pages.appIcon()} width="44" height="44" alt="" />
    <p><b>Zembra</b><br /><small>Zembra</small></p>
    <a class="button small" href=${address} @click=${close}>View</a>
  </aside>`;
}

/** Where this phone gets the app; "" where there is none, or its visitor has seen the banner today. */
function appToOffer(): string {
  const { ios = "", android = "" } = globalThis.APP_DOWNLOAD_URL ?? {};
  const phone = getSmartPhoneOS();
  if (!phone || isInApp()) return "";
  const seenAt = Math.max(closedAt, Number(localStore.get(entryName)));
  return Date.now() - seenAt < DAY ? "" : { iOS: ios, Android: android }[phone];
}

/** Whether the app was wanted or not, it is offered again tomorrow. */
function closeBanner(): void {
  closedAt = Date.now();
  localStore.set(entryName, String(closedAt));
}

import { localStore } from "../../platform/storage";
import { getSmartPhoneOS } from "../../runtime/device";
import { log } from "../../runtime/log";
import { update } from "../store";

const entryName = "appBannerSeen";
const DAY = 24 * 60 * 60 * 1000;

/** Where this phone gets the app; "" where there is none, or its visitor has seen the banner today. */
export function appToOffer(): string {
  const { ios = "", android = "" } = globalThis.APP_DOWNLOAD_URL ?? {};
  const phone = getSmartPhoneOS();
  const address = phone ? { iOS: ios, Android: android }[phone] : "";
  return Date.now() - Number(localStore.get(entryName)) < DAY ? "" : address;
}

/** Whether the app was wanted or not, it is offered again tomorrow. */
export function closeBanner(): void {
  try {
    localStore.set(entryName, String(Date.now()));
  } catch (error) {
    log(error);
  }
  update({ appAddress: "" });
}

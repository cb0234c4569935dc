import { browserPhone, startPretendedPhone } from "./browser";
import { cordovaPhone } from "./cordova";
import type { Phone } from "./types";
import { awaitReadiness } from "./web-page";

export type * from "./types";

/** The phone package loads its bridge ahead of every page's scripts; elsewhere a browser stands in. */
export const isOnPhone = "cordova" in globalThis;
export const phone: Phone = isOnPhone ? cordovaPhone : browserPhone;

/** Part of every page's start. The phone itself needs none. */
export function startPhone(): void {
  if (phone !== browserPhone) return;
  awaitReadiness();
  startPretendedPhone();
}

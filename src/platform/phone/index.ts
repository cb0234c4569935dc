import { browserShell, startPretendedPhone } from "./browser";
import { cordovaShell } from "./cordova";
import type { Shell } from "./types";
import { awaitReadiness } from "./web-page";

export type * from "./types";

/** The phone package loads its bridge ahead of every page's scripts; elsewhere a browser stands in. */
export const shell: Shell = "cordova" in globalThis ? cordovaShell : browserShell;

/** Part of every page's start. The phone itself needs none. */
export function startShell(): void {
  if (shell !== browserShell) return;
  awaitReadiness();
  startPretendedPhone();
}

import { browserShell } from "./browser";
import { cordovaShell } from "./cordova";
import type { Shell } from "./types";

export type * from "./types";

/** The phone package loads its bridge ahead of every page's scripts; elsewhere a browser stands in. */
export const shell: Shell = "cordova" in globalThis ? cordovaShell : browserShell;

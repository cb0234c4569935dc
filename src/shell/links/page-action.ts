import { phone } from "../../platform/phone";
import { deepLinkAppCode } from "../slots";
import { redirectAppLaunched } from "./deep-links";
import { isWebAddress } from "./external-links";

/** Whether the action is a link with the app's own scheme. */
export function isAppLink(action: string): boolean {
  return action.trim().startsWith(deepLinkAppCode);
}

/** Opens a deep link, an address of the web, or a page given by its place in the installed app. */
export function doPageAction(action?: string): void {
  const target = action?.trim();
  if (!target) return;
  if (isAppLink(target)) redirectAppLaunched(target);
  // Anything else counts as a path in the app, so that no other scheme gets to run.
  else location.assign(isWebAddress(target) ? target : phone.installedFile(target));
}

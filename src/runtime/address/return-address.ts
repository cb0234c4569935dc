import { parseAddress } from "../../platform/address";
import { isAction } from "../../platform/markup/service-actions";
import { isMakersHost } from "../../platform/settings";

/** Stands in place of a return address where the page around offers the way back itself. It is passed on like one. */
export const NO_WAY_BACK = "none";

/**
 * The whole address when the page may follow it or pass it on, else null. Addresses come from links that anyone
 * can write, so the browser's own parser decides where one leads: to this site, or to a host of the maker's.
 * Its answer is what goes on: the text that was checked may lead elsewhere from another page.
 */
export function returnAddress(address: string | null | undefined): string | null {
  const target = ourAddress(address);
  // Whoever goes back must not sign out by it.
  return target && (!isAction(target) || isSettingsPage(new URL(target))) ? target : null;
}

/**
 * The settings page lies among the actions, but does nothing by itself, and members come back to it after signing in.
 */
const isSettingsPage = ({ pathname }: URL): boolean => /^\/account\/settings\/?$/.test(pathname);

/** The whole address when it is one of this site or of the maker's, whatever happens there, else null. */
export function ourAddress(address: string | null | undefined): string | null {
  const target = address && address !== NO_WAY_BACK ? parseAddress(address, location.href) : null;
  if (!target || target.username || target.password) return null;
  return isOwnPage(target) || isMakersPage(target) ? target.href : null;
}

/** Compared by parts: the phone's pages may have a scheme of their own, for which the parser gives no origin. */
function isOwnPage(target: URL): boolean {
  return target.host !== "" && target.host === location.host && target.protocol === location.protocol;
}

function isMakersPage(target: URL): boolean {
  return /^https?:$/.test(target.protocol) && isMakersHost(target.host);
}

import { readCookie } from "../../platform/storage";
import { returnAddress } from "../../runtime/address/return-address";
import { decoded, PageUrl } from "../util/address";
import { getApiUrl, secureBase } from "../util/service-address";

/** The page to return to, as the page's own sign-in link names it. */
export const pageReturn = (): string =>
  document.querySelector<HTMLElement>(".js-sign-in")?.dataset.return ?? "";

export const forgotPasswordAddress = (hostname?: string): string =>
  `${secureBase(hostname || location.host)}/auth/forgot/password?returnTo=${encodeURIComponent(location.href)}`;

/** `returnTo` is what the caller of the dialog has named. */
export function signUpAddress(returnTo: string): string {
  const role = readCookie("vbdweb_role") === "teacher" ? "teacher" : "student";
  const page = encodeURIComponent(location.href);
  return getApiUrl(`auth/signup/${role}?requestor=${page}&returnTo=${afterSignUp(returnTo, page)}`, true);
}

function afterSignUp(returnTo: string, page: string): string {
  if (location.pathname.includes("/summer/")) return returnTo || "/my/dashboard/";
  return location.pathname.startsWith("/auth/") ? "/my/dashboard/" : page;
}

/** Where the page goes once somebody is signed in; the site completes the sign-in there. */
export function completionAddress(provider: string, isNew: boolean, returnTo: string): string {
  const target = encodeURIComponent(pageReturn() || askedReturn(returnTo) || location.href);
  const host = globalThis.apihost ? `//${globalThis.apihost}` : "";
  return isNew
    ? `${host}/auth/signup/complete?returnTo=${target}`
    : `${host}/account/signin-complete/${provider}/?redirect=${target}`;
}

/**
 * The return address that the page's own address or the caller names. It is checked, since anybody can write an
 * address.
 */
const askedReturn = (returnTo: string): string | null =>
  returnAddress(decoded(new PageUrl().search_params.returnTo || returnTo));

import { returnAddress } from "../../runtime/address/return-address";

declare global {
  interface SiteSettings {
    /** Root of the sign-in service. */
    auth_root_url?: string;
    /** Where it signs members of other providers in; the provider's name follows. */
    auth_login_url?: string;
  }
}

/** Where the page goes once the person is signed in: the web site ends the sign-in there, and comes back. */
export function completionAddress(method: string, returnTo: string): string {
  return `/account/signin-complete/${method}?redirect=${encodeURIComponent(returnTo)}`;
}

/** The page that the person is on, unless the caller names another that may be followed. */
export function whereToReturn(returnTo: string): string {
  return returnAddress(returnTo) ?? location.href;
}

/** The app's pages have another origin than the sign-in service. */
const signInRoot = (): string =>
  globalThis.vbdweb_settings?.auth_root_url || AUTH_SERVER_URL || location.origin;

/** Only messages from this origin may tell how a sign-in ended. */
export const signInOrigin = (): string => new URL(signInRoot(), location.href).origin;

export function providerAddress(provider: string, verifyAddress: string): string {
  const login = globalThis.vbdweb_settings?.auth_login_url || `${signInRoot()}/auth/login/member/`;
  // A page without a certificate runs on a developer's machine, and so does its service.
  const secured = location.protocol === "https:" ? login.replace("http:", "https:") : login;
  return `${secured}${provider}?url=${escapedTwice(verifyAddress)}`;
}

/** The service decodes such an address twice, and at last as the old `escape` wrote it. */
export function escapedTwice(address: string): string {
  return encodeURI(escape(address));
}

export function forgotPasswordAddress(): string {
  return `${AUTH_SERVER_URL}/auth/forgot/password?returnTo=${encodeURIComponent(location.href)}`;
}

/** The sign-up has several pages, and decodes the address on the way. */
export function signUpAddress(): string {
  const returnTo = encodeURIComponent(encodeURIComponent(location.href));
  return `${AUTH_SERVER_URL}/auth/signup/student?returnTo=${returnTo}`;
}

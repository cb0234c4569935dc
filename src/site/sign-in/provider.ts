/*
 * Starts a sign-in with another provider by building one address from the page's settings or the
 * defaults. It opens in a pop-up that reports through signedIn, or in a web view replaces the
 * page, and then signedIn isn't called from here.
 */
import { isWebView } from "../../runtime/device";
import { escapedTwice } from "../../shell/sign-in-modal/addresses";
import { signInByPopUp } from "../../shell/sign-in-modal/pop-up";
import { popUpFeatures } from "../../shell/sign-in-modal/provider";
import { getApiUrl, secureBase } from "../util/service-address";
import { pageReturn } from "./addresses";

/** Signs in with another provider's account, in a pop-up or, where that can't report, in the page itself. */
export function signInWith(provider: string, signedIn: (member: { isNew: boolean }) => void): void {
  const { auth_root_url, auth_login_url, auth_login_provider_verification_urls } =
    globalThis.vbdweb_settings ?? {};
  // The provider is appended directly, so an auth_login_url from the settings must end in "/".
  const login = auth_login_url || `${auth_root_url || secureBase()}/auth/login/member/`;
  const path = `auth/verify/member/${provider}`;
  const verification = auth_login_provider_verification_urls
    ? `${secureBase(location.host)}/${path}`
    : getApiUrl(path, true);
  const address = `${login}${provider}?url=${escapedTwice(verification)}`;
  if (isWebView()) {
    const returnTo = pageReturn() || encodeURIComponent(location.href);
    location.assign(`${address}&popup=false&returnTo=${encodeURIComponent(returnTo)}`);
    return;
  }
  // The login root and the verification address may lie on different hosts, so both origins are
  // passed on. The page's address completes those given without a protocol.
  const origin = [auth_root_url || secureBase(), verification].map(
    (text) => new URL(text, location.href).origin,
  );
  signInByPopUp({ provider, address, origin, features: popUpFeatures(), signedIn });
}

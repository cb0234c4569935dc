import { addParamInUrl } from "../../runtime/address/page-address";
import { completionAddress, escapedTwice, providerAddress } from "../../shell/sign-in-modal/addresses";
import { signInByPopUp } from "../../shell/sign-in-modal/pop-up";
import { logSignUpEvent } from "../later-events";
import { view } from "../view";
import { isWebView } from "./sign-in";

declare global {
  interface SiteSettings {
    /** For each provider, where the sign-in service checks what it brings. */
    auth_login_provider_verification_urls?: Record<string, string>;
  }
}

export function signin_click(provider: string, returnTo: string, referrer?: string): false {
  view().setBrowserRefresh(false);
  signInWithProvider(provider, returnTo, referrer);
  return false;
}

/**
 * Signs in with another provider's account: in a pop-up, or in the page itself where there can be none.
 * `referrer` says from where on the page, for the event of a new member.
 */
export function signInWithProvider(provider: string, returnTo: string, referrer = ""): void {
  const { auth_root_url, auth_login_provider_verification_urls } = globalThis.vbdweb_settings ?? {};
  const verifyAddress =
    auth_login_provider_verification_urls?.[provider] || `${location.origin}/auth/verify/member/${provider}`;
  const address = providerAddress(provider, verifyAddress);
  const asNewMember = addParamInUrl(returnTo, `rasp=true&auth=${provider}`);
  const goOn = (target: string) => location.assign(completionAddress(`${provider}/`, target));

  const isOpen =
    !isWebView() &&
    signInByPopUp({
      provider,
      address,
      origin: auth_root_url || location.origin,
      features: "width=880,height=400,resizable=yes,location=no,menubar=no,status=no,scrollbars=no",
      signedIn({ isNew }) {
        const leave = () => goOn(isNew ? asNewMember : returnTo);
        if (!isNew || !referrer) leave();
        else {
          const event = { referrer_at: referrer, memberID: "2", authType: provider };
          logSignUpEvent(event, { success: leave, error: leave });
        }
      },
    });
  // A page that leaves can't wait to learn whether the member is new, so the address says it.
  if (!isOpen) location.assign(`${address}&returnTo=${escapedTwice(asNewMember)}&popup=false`);
}

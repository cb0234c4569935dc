import { isOnPhone } from "../../platform/phone";
import { isWebView } from "../../runtime/device";
import { providerAddress, signInOrigin } from "./addresses";
import { signInByPopUp } from "./pop-up";

/**
 * Signs in with another provider's account: in a pop-up, which ends in `signedIn`, or in the page itself where
 * pop-ups can't report. False when the browser blocks the pop-up. Where `mayGoOn` says no, the provider isn't asked.
 */
export function signin_click(
  provider: string,
  verifyPath: string,
  returnTo: string,
  signedIn: () => void,
  mayGoOn?: () => Promise<boolean>,
): boolean {
  if (!assessment_configs.isApp()) globalThis.webroot_url = `${location.origin}/`;
  const address = providerAddress(provider, webroot_url + verifyPath);
  const popUp = { provider, address, origin: signInOrigin(), features: popUpFeatures(), signedIn };
  const goOn = (): boolean => {
    if (!isWebView()) return signInByPopUp(popUp);
    location.assign(`${address}&popup=false&returnTo=${encodeURIComponent(returnTo)}`);
    return true;
  };
  if (!mayGoOn) return goOn();
  if (!isWebView() && !isOnPhone) return signInByPopUp({ ...popUp, mayGoOn });
  // No pop-up ahead of the answer: in a phone's own browser it would stay empty, and late ones aren't blocked there.
  void mayGoOn().then((isWanted) => isWanted && goOn());
  return true;
}

export function popUpFeatures(): string {
  const left = (screen.width - 735) / 2;
  return `location=no,menubar=no,status=no,scrollbars=no,resizable=yes,width=719,height=425,top=193,left=${left}`;
}

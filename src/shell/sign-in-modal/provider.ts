import { isWebView } from "../../runtime/device";
import { providerAddress, signInOrigin } from "./addresses";
import { signInByPopUp } from "./pop-up";

/**
 * Signs in with another provider's account: in a pop-up, which ends in `signedIn`, or in the page itself where
 * pop-ups can't report. False when the browser blocks the pop-up.
 */
export function signin_click(
  provider: string,
  verifyPath: string,
  returnTo: string,
  signedIn: () => void,
): boolean {
  if (!assessment_configs.isApp()) globalThis.webroot_url = `${location.origin}/`;
  const address = providerAddress(provider, webroot_url + verifyPath);
  if (isWebView()) {
    location.assign(`${address}&popup=false&returnTo=${encodeURIComponent(returnTo)}`);
    return true;
  }
  return signInByPopUp({ provider, address, origin: signInOrigin(), features: popUpFeatures(), signedIn });
}

export function popUpFeatures(): string {
  const left = (screen.width - 735) / 2;
  return `location=no,menubar=no,status=no,scrollbars=no,resizable=yes,width=719,height=425,top=193,left=${left}`;
}

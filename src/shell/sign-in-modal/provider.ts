import { isWebView } from "../../runtime/device";
import { providerAddress } from "./addresses";

let stopListening = () => {};

/**
 * Signs in with another provider's account: in a pop-up, which ends in `signedIn`, or in the page itself where
 * pop-ups can't report.
 */
export function signin_click(
  provider: string,
  verifyPath: string,
  returnTo: string,
  signedIn: () => void,
): void {
  globalThis.webroot_url = `${location.origin}/`;
  const address = providerAddress(provider, webroot_url + verifyPath);
  stopListening();
  if (isWebView()) {
    location.assign(`${address}&popup=false&returnTo=${encodeURIComponent(returnTo)}`);
    return;
  }
  // Without "noopener": the pop-up reports to its opener.
  const popUp = window.open(address, `${provider}_window`, popUpFeatures());
  if (!popUp) return;

  const receiveMessage = ({ origin, source, data }: MessageEvent) => {
    if (origin !== location.origin || source !== popUp) return;
    const result = readResult(data);
    if (result === undefined) return;
    stopListening();
    if (isSignedIn(result)) signedIn();
    else console.log("Could not recognize the auth status");
  };
  window.addEventListener("message", receiveMessage);
  stopListening = () => window.removeEventListener("message", receiveMessage);
}

function popUpFeatures(): string {
  const left = (screen.width - 735) / 2;
  return `location=no,menubar=no,status=no,scrollbars=no,resizable=yes,width=719,height=425,top=193,left=${left}`;
}

/** Undefined for what is no JSON text: other scripts of the site post messages too. */
function readResult(data: unknown): unknown {
  try {
    return typeof data === "string" ? JSON.parse(data) : undefined;
  } catch {
    return undefined;
  }
}

/** `auth_new` comes with a new member's first sign-in. */
function isSignedIn(result: unknown): boolean {
  const { auth, auth_new } = (result ?? {}) as Record<string, unknown>;
  return [auth, auth_new].some((status) => Number.parseInt(String(status), 10) === 0);
}

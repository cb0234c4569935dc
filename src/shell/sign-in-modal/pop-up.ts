import { log } from "../../runtime/log";

interface SignInPopUp {
  provider: string;
  address: string;
  /** The origin of the sign-in service. No other page may say that somebody is signed in. */
  origin: string | string[];
  features: string;
  signedIn(member: { isNew: boolean }): void;
  /**
   * Asked before the pop-up goes to the provider. The pop-up itself opens at once, since browsers block one that
   * doesn't open with the tap.
   */
  mayGoOn?(): Promise<boolean>;
}

/** What stops waiting for a provider's pop-up, by the provider. Each has a window of its own. */
const waiting = new Map<string, () => void>();

/** Signs in in a pop-up. False when the browser blocks it. A second pop-up for the same provider replaces the first. */
export function signInByPopUp(asked: SignInPopUp): boolean {
  const { provider, address, origin, features, signedIn, mayGoOn } = asked;
  waiting.get(provider)?.();
  // Without "noopener": the pop-up reports to its opener.
  const popUp = window.open(mayGoOn ? "" : address, `${provider}_window`, features);
  if (!popUp) return false;

  const receive = (message: MessageEvent) => {
    if (![origin].flat().includes(message.origin) || message.source !== popUp) return;
    const result = readResult(message.data);
    if (!result) return;
    stopListening();
    if (isSignedIn(result)) signedIn({ isNew: "auth_new" in result });
    else log("Could not recognize the auth status");
  };
  window.addEventListener("message", receive);
  const stopListening = () => window.removeEventListener("message", receive);
  waiting.set(provider, stopListening);
  void mayGoOn?.().then((isWanted) => {
    if (isWanted) popUp.location.replace(address);
    else popUp.close();
  });
  return true;
}

/** `auth_new` comes with a new member's first sign-in. */
type SignInResult = { auth?: unknown; auth_new?: unknown };

/** Null for what is no record in JSON: other scripts of the site post messages too. */
function readResult(data: unknown): SignInResult | null {
  try {
    const result = typeof data === "string" ? JSON.parse(data) : null;
    return typeof result === "object" ? result : null;
  } catch {
    return null;
  }
}

const isSignedIn = ({ auth, auth_new }: SignInResult) =>
  [auth, auth_new].some((status) => Number.parseInt(String(status), 10) === 0);

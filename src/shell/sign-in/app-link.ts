import { phone } from "../../platform/phone";
import { decryptData } from "../../runtime/encoding";
import { appLocalStorage } from "../app-state";
import { deepLinkAppCode } from "../slots";
import { createCookie } from "./cookies";
import { loginSuccess } from "./outcome";
import { signInProblem, tellSigningIn } from "./progress";
import { askSignInService } from "./service";
import { clearCookies } from "./session";

const tokenLength = 64;
const cookieDays = 15;

export function isSignInLink(url: string): boolean {
  return url.trim().startsWith(`${deepLinkAppCode}://login`);
}

/** For the sign-in page: goes on with the sign-in whose link started the app. */
export function takeUpSignIn(): void {
  const { getItem, setItem } = appLocalStorage;
  const url = getItem("url");
  if (!url || !isSignInLink(url)) return;
  setItem("url", "");
  finishSignIn(url);
}

/** A sign-in in the system's browser ends in a link that brings the session's cookies. */
export function finishSignIn(url: string): void {
  phone.browserTab?.close();
  tellSigningIn("signing in ...", "news");
  const cookies = readCookies(url);
  if (!cookies) {
    tellSigningIn(signInProblem);
    return;
  }
  // Not before the link has been checked: any app can open one, and could sign the member out with it.
  clearCookies(async () => {
    await Promise.all(
      Object.entries(cookies).map(([name, value]) => createCookie(name, String(value), cookieDays)),
    );
    askSignInService({ url: `${AUTH_SERVER_URL}/auth/get/info/my` }, () =>
      loginSuccess(true, null, "google"),
    );
  });
}

/** The cookies by name; null unless the link answers the sign-in that this app began last. */
function readCookies(url: string): Record<string, unknown> | null {
  const payload = /login\?data=(.+)$/s.exec(url.trim())?.[1];
  if (!payload) return null;

  const token = appLocalStorage.getItem("google-auth-token");
  appLocalStorage.setItem("google-auth-token", ""); // each serves one link
  try {
    const text = decodeURIComponent(decryptData(payload, assessment_configs.AUTH_AES_SECRET_KEY) ?? "");
    if (!token || text.slice(0, tokenLength) !== token) return null;
    const cookies: unknown = JSON.parse(text.slice(tokenLength));
    const isRecord = typeof cookies === "object" && cookies !== null && !Array.isArray(cookies);
    return isRecord ? (cookies as Record<string, unknown>) : null;
  } catch {
    return null;
  }
}

import { shell } from "../../platform/shell";
import { getQueryParam } from "../../runtime/address/addresses";
import { decryptData } from "../../runtime/encoding";
import { davidiveDarHelper } from "../helper";
import { signInProblem, tellSigningIn } from "../sign-in/outcome";
import { askSignInService } from "../sign-in/service";
import { clearCookies } from "../sign-in/session";
import { openAssignments, openPracticeOfConcept } from "../start/pages";

const tokenLength = 64;
const cookieDays = 15;

/** Takes every link with the app's own scheme. All but sign-ins wait until a screen can follow them. */
function handleOpenURL(url: string): void {
  // The start page is about to find nobody signed in, and the sign-in page that it opens begins anew.
  const isLeaving = document.getElementById("appIndexPage") !== null;
  if (isSignInLink(url) && !isLeaving) finishSignIn(url);
  else davidiveDarHelper.appLocalStorage.setItem("url", url);
}

/** For the sign-in page: goes on with the sign-in whose link started the app. */
export function takeUpSignIn(): void {
  const { getItem, setItem } = davidiveDarHelper.appLocalStorage;
  const url = getItem("url");
  if (!url || !isSignInLink(url)) return;
  setItem("url", "");
  finishSignIn(url);
}

function isSignInLink(url: string): boolean {
  return url.trim().startsWith(`${davidiveDarHelper.deepLinkAppCode}://login`);
}

/** A sign-in in the system's browser ends in a link that brings the session's cookies. */
function finishSignIn(url: string): void {
  shell.browserTab?.close();
  tellSigningIn("signing in ...", "news");
  const cookies = readCookies(url);
  if (!cookies) {
    tellSigningIn(signInProblem);
    return;
  }
  // Only now that the link has proved right: any app can open one, and would sign the member out.
  clearCookies(() => {
    for (const [name, value] of Object.entries(cookies)) {
      davidiveDarHelper.createCookie(name, String(value), cookieDays);
    }
    askSignInService({ url: `${AUTH_SERVER_URL}/auth/get/info/my` }, () =>
      davidiveDarHelper.loginSuccess(true, null, "google"),
    );
  });
}

/** The cookies by name; null unless the link answers the sign-in that this app began last. */
function readCookies(url: string): Record<string, unknown> | null {
  const payload = /login\?data=(.+)$/s.exec(url.trim())?.[1];
  if (!payload) return null;

  const state = davidiveDarHelper.appLocalStorage;
  const token = state.getItem("google-auth-token");
  state.setItem("google-auth-token", ""); // each serves one link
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

/** Opens a link that a notification or a pop-up leads to, now or after the next check of the sign-in. */
function redirectAppLaunched(url: string): void {
  if (davidiveDarHelper.appIsOpen) {
    davidiveDarHelper.redirectURL(url);
    return;
  }
  const { assignmentId, eid, assignmentPage } = davidiveDarHelper.getUrlParams(url);
  const { setItem } = davidiveDarHelper.appLocalStorage;
  setItem("myAssignmentId", assignmentId);
  setItem("coversheetEid", eid);
  setItem("assignmentPage", assignmentPage);
}

/** The parameters of a link; one that comes again holds the list of its values. */
function getUrlParams(url: string): Record<string, string | string[]> {
  const query = url.split("?")[1];
  return query ? getQueryParam(query) : {};
}

function redirectURL(url: string): void {
  const { eid, assignmentPage, assignmentId } = davidiveDarHelper.getUrlParams(url);
  const path = url.split("?", 1)[0]!;
  if (eid && path.includes("coversheet")) {
    const keep = () => davidiveDarHelper.appLocalStorage.setItem("url", url);
    openPracticeOfConcept(String(eid), tellNotFound, keep);
  } else if (assignmentPage && path.includes("assignment")) {
    openAssignments(String(assignmentId ?? ""));
  }
}

function tellNotFound(): void {
  davidiveDarHelper.showModalPopup("We can't find this practice", "The link may be old or incomplete.");
}

const members = { handleOpenURL, redirectAppLaunched, getUrlParams, redirectURL };
Object.assign(davidiveDarHelper, members);

/** The phone calls it with the whole link. */
window.handleOpenURL = handleOpenURL;

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}
declare global {
  interface Window {
    handleOpenURL?: (url: string) => void;
  }
}

import { sendRequest } from "../platform/http";
import { type BrowserWindow, shell } from "../platform/shell";
import { writeCookie } from "../platform/storage";
import { getQueryParam } from "../runtime/addresses";
import type { StateMember } from "./app-state";
import { davidiveDarHelper } from "./helper";
import { openAssignments, openHome, openPractice, openPracticeOfConcept, openSignIn } from "./pages";

interface SignedInMember extends StateMember {
  summerChallenge?: { enroll?: boolean };
}

/** Answers null when nobody is signed in. */
function askForMember(answer: (member: SignedInMember | null) => void, failed: () => void): void {
  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/get/info/my`,
    dataType: "json",
    timeout: 30_000,
    success(reply) {
      const member = reply?.responseHeader?.status === 0 && reply.response?.member;
      if (member) davidiveDarHelper.setUserInfo(member);
      answer(member || null);
    },
    error: failed,
  });
}

/** Asks who is signed in, and leads them to where they wanted to go; with `noredirect` they stay. */
function checkLogin(noredirect?: boolean): void {
  shell.statusBar?.show();
  askForMember(
    (member) => {
      if (!member) openSignIn();
      else if (!noredirect) openPendingTarget(member);
    },
    // Without an answer the app would stay on its logo: the network modal offers to try again.
    () => void davidiveDarHelper.checkForNetwork(true),
  );
}

/** What a link asked for comes first, then the place where the member was. */
function openPendingTarget(member: SignedInMember): void {
  const { getItem, setItem } = davidiveDarHelper.appLocalStorage;
  if (getItem("myAssignmentId")) openAssignments(take("myAssignmentId"));
  else if (getItem("assignmentPage")) {
    take("assignmentPage");
    openAssignments();
  } else if (getItem("coversheetEid")) {
    const concept = take("coversheetEid");
    openPracticeOfConcept(concept, openHome, () => setItem("coversheetEid", concept));
  } else if (getItem("practiceHandle")) openStoredPractice(member);
  else if (getItem("assignmentHandle") && getItem("currentAssignmentId")) {
    openAssignments(getItem("currentAssignmentId"));
  } else openHome();
}

/** Reads a field of the app state and clears it. */
function take(field: string): string {
  const { getItem, setItem } = davidiveDarHelper.appLocalStorage;
  const value = getItem(field);
  setItem(field, "");
  return value;
}

function openStoredPractice(member: SignedInMember): void {
  const handle = practiceHandle(davidiveDarHelper.appLocalStorage.getItem("practiceHandle"));
  // The summer challenge has its own place to begin.
  const isInChallenge = member.summerChallenge?.enroll;
  if (isInChallenge) take("practiceHandle");
  if (isInChallenge || !handle) openHome();
  else openPractice(handle);
}

/** The home page stores the query of the practice it opened; other screens the handle alone. */
function practiceHandle(stored: string): string {
  if (!stored.includes("=")) return stored;
  const { title, handle } = getQueryParam(stored);
  return String(title || handle || "");
}

type Provider = "google" | "facebook";

/** Ends a sign-in with Google or Facebook. Without the provider's reply `gdata` there is nothing to finish. */
function loginSuccess(
  gdata: unknown,
  authWindow?: BrowserWindow | null,
  provider: Provider = "google",
): void {
  davidiveDarHelper.bindGPlayClickEvent();
  if (!gdata) {
    hideLoader();
    return;
  }
  const refuse = () => {
    hideLoader();
    authWindow?.close();
    tellSigningIn("There was an error signing you in. Please try again or try later.");
  };
  askForMember((member) => {
    if (!member) {
      refuse();
      return;
    }
    davidiveDarHelper.logSignInEvent({ memberID: member.uID, authType: provider }, () => {
      showLoading();
      authWindow?.close();
      openHome();
    });
  }, refuse);
}

function showLoading(): void {
  const message = document.createElement("div");
  message.className = "load-message";
  message.textContent = "loading...";
  document.getElementById("landing-screen")?.replaceChildren(message);
}

/** The person's own refusals: to close Facebook's dialog, to give the permission, to choose an account. */
function isOwnChoice(error: unknown): boolean {
  const code = (error as { errorCode?: string | number } | null | undefined)?.errorCode;
  return String(code) === "4201" || error === "1001" || error === "1002";
}

function loginError(error: unknown, authWindow?: BrowserWindow | null): void {
  authWindow?.close();
  davidiveDarHelper.bindGPlayClickEvent();
  davidiveDarHelper.bindFBLoginClickEvent();
  hideLoader();
  if (!isOwnChoice(error)) tellSigningIn(signInProblem);
}

export const signInProblem = "There was a problem signing you in. Please try again or try later.";

/** On both screens of the sign-in page: each has the buttons of Google and Facebook. */
export function tellSigningIn(text: string): void {
  for (const line of document.querySelectorAll("#message, #message-signup")) {
    line.textContent = text;
    line.classList.remove("hide");
  }
}

function showLoader(): void {
  document.getElementById("signInOverlay")?.classList.remove("hide");
}

function hideLoader(): void {
  document.getElementById("signInOverlay")?.classList.add("hide");
}

/** Sets a cookie for the web view and for the phone's requests to the sign-in service. */
function createCookie(name: string, value: string, days?: number): void {
  // The rest of such a text would count as the cookie's attributes, or as another cookie.
  if (!/^[^=;\s\p{Cc}]+$/u.test(name) || /[;\p{Cc}]/u.test(value)) {
    console.log("A cookie can't have this name or value.");
    return;
  }
  writeCookie(name, value, { days: days || undefined });
  shell.cookies?.set(
    { url: AUTH_SERVER_URL, name, value, days },
    () => console.log(`Cookie ${name} is set.`),
    (error) => console.log(`Cookie ${name} is not set:`, error),
  );
}

const members = { checkLogin, loginSuccess, loginError, showLoader, hideLoader, createCookie };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

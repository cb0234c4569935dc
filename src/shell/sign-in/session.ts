import { forgetScore } from "../../assessment/attempts/last-score";
import { phone } from "../../platform/phone";
import { sharedCache } from "../../runtime/cache/smart-cache";
import { getAppPlatform } from "../app-platform";
import { appLocalStorage, clearUserInfo, type StateMember } from "../app-state";
import { openHome } from "../links/pages";
import { step } from "./attempt";
import { hideLoader, showLoader, signInProblem, tellSigningIn } from "./progress";
import { postForm } from "./service";

export interface AuthReply {
  responseHeader?: { status?: number };
  response?: StateMember & { sessionID?: string; email?: string; message?: string };
}

/** Signs in from a clean device: nothing of the last member is left when the request leaves. */
export function userLogin(usr: string, pass: string, successCallBack: (reply: AuthReply) => void): void {
  setStatus("signing in ...");
  showLoader();
  logout(step(() => login(usr, pass, successCallBack)));
}

/** Hands over every reply; without one the person is told, unless `failed` does that. */
export function login(
  usr: string,
  pass: string,
  successCallBack: (reply: AuthReply) => void,
  failed: () => void = giveUp,
): void {
  const form = { login: usr, token: pass, authType: "zembra", remember: "true" };
  postForm("/auth/login/member", form, successCallBack, failed);
}

function giveUp(): void {
  hideLoader();
  tellSigningIn(signInProblem);
}

/** Leaves nothing of the member on the device. Without a callback the home page opens. */
export function logout(successCallBack: () => void = openHome): void {
  clearCookies(() => {
    clearUserInfo();
    forgetScore();
    for (const field of ["practice-app-view", "userResponse", "offset"] as const)
      appLocalStorage.setItem(field, "");
    const isAndroid = getAppPlatform() === "android";
    if (isAndroid && !_device_model.includes("chrome")) phone.accounts?.dropToken();
    forgetReplies(successCallBack);
  });
}

export function clearCookies(done: () => void): void {
  if (phone.cookies) phone.cookies.clear(done);
  else done();
}

/** Clears what the response cache holds of the member; goes on whatever comes of it. */
export function forgetReplies(done: () => void): void {
  new Promise<void>((cleared, failed) => {
    sharedCache().clear_namespace("user", { cachesuccess: () => cleared(), cachefailure: failed });
  })
    .catch((error) => console.log("The member's cached replies could not be cleared:", error))
    .then(done);
}

export function setStatus(statusStr: string): void {
  const lineBreak = () => document.createElement("br");
  document.getElementById("status")?.prepend(statusStr, lineBreak(), lineBreak());
  console.log(statusStr);
}

import { sendingAsNow } from "../assessment/member/same-member";
import { outcomeOf } from "../components/outcome";
import {
  disconnectSocial,
  getMyInfo,
  type Provider,
  passwordChange,
  saveProfile,
  setUserTimeZone,
  updateUserInfo,
} from "../content/account";
import {
  getGroups,
  type NotificationChange,
  updateAppNotificationInfo,
  updateNotificationSettings,
} from "../content/notifications";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { appLocalStorage } from "../shell/app-state";
import { load, loadForApp } from ".";
import { NO_GROUPS } from "./notifications/letters/actions";
import { NO_PROFILE } from "./profile/name/actions";
import { NO_ZONE } from "./profile/time-zone/actions";
import { askToSignIn, NO_SETTING } from "./saving";
import { STILL_CONNECTED } from "./sign-ins/accounts/actions";
import { detailsRefusal, NO_DETAILS } from "./sign-ins/details/actions";
import { NO_PASSWORD, passwordRefusal } from "./sign-ins/password/actions";
import { state } from "./store";

type Refusal = string | ((failure: RequestFailure) => string);

/**
 * The settings and their changes, for pages of the web site. Each operation ends with what the service answers; a failed
 * one tells the member why where `refusal` has words for them, and is rejected without a value.
 */
export function accountController() {
  const send = sendingAsNow();

  async function answerTo<Reply>(
    request: Promise<Reply>,
    trouble: string,
    refusal?: Refusal,
  ): Promise<Reply> {
    const ended = await outcomeOf(request);
    if ("payload" in ended) return ended.payload;
    const { failure } = ended;
    if (failure.reason === "signed out") askToSignIn();
    else if (refusal && failure.reason !== "lost" && !failure.unanswered)
      alert(typeof refusal === "string" ? refusal : refusal(failure));
    console.log(trouble);
    return Promise.reject();
  }

  const change = <Reply>(request: () => Promise<Reply>, ...texts: [trouble: string, refusal?: Refusal]) =>
    answerTo(send(request), ...texts);

  /** The stored id comes last, since it may be that of the member who was here before. */
  const getUserId = (): string | number | undefined =>
    state().memberID ||
    document.querySelector("header")?.dataset.user ||
    appLocalStorage.getItem("uID") ||
    undefined;

  const idOfMember = async () => getUserId() ?? (await getMyInfo()).id!;

  return {
    load,
    loadForApp,
    getUserId,
    getGroups: (count: number) => answerTo(getGroups(count), NO_GROUPS, NO_GROUPS),
    updateSettings: (settings: NotificationChange) =>
      change(() => updateNotificationSettings(settings), NO_SETTING),
    updateAppNotificationInfo: ({ inAppNotification }: { inAppNotification: boolean }) =>
      change(() => updateAppNotificationInfo(inAppNotification), NO_SETTING),
    setUserTimeZone: ({ timezone }: { timezone: string }) =>
      change(() => setUserTimeZone(timezone), NO_ZONE, NO_ZONE),
    updateUserInfo: (info: Parameters<typeof updateUserInfo>[0]) =>
      change(() => updateUserInfo(info), NO_DETAILS, detailsRefusal),
    disconnectSocial: ({ auth_type }: { auth_type: Provider }) =>
      change(() => disconnectSocial(auth_type), STILL_CONNECTED, STILL_CONNECTED),
    saveProfile: (name: Parameters<typeof saveProfile>[1]) =>
      change(async () => saveProfile(await idOfMember(), name), NO_PROFILE),
    passwordChange: ({ "old password": old, password }: { "old password": string; password: string }) =>
      change(async () => passwordChange(await idOfMember(), { old, password }), NO_PASSWORD, passwordRefusal),
  };
}

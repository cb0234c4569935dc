import { sendingAsNow } from "../../assessment/member/same-member";
import { THIS_SUMMER } from "../../assessment/member/season";
import type { AjaxOptions } from "../util/request";
import type { Util } from "../util/util";

type Fields = Record<string, unknown>;
type MemberId = string | number;

/**
 * What the services know of a member's account. Each operation ends with the whole reply, whatever its status, or is
 * rejected with "error". Nothing is changed for somebody who has signed in since.
 */
export function accountService({ ajax, getApiUrl }: Pick<Util, "ajax" | "getApiUrl">) {
  const send = sendingAsNow();

  const ask = (url: string, settings?: Partial<AjaxOptions>) =>
    ajax({ url, isPageDisable: true, isShowLoading: true, ...settings }).catch(() => Promise.reject("error"));
  const change = (url: string, data: Fields, settings?: Partial<AjaxOptions>) =>
    send(() => ask(url, { type: "POST", data, ...settings })).catch(() => Promise.reject("error"));

  /** The address of a path of the sign-in service. */
  const signIn = (path: string) => getApiUrl(`auth/${path}`, true);
  const withCookies = { xhrFields: { withCredentials: true } };
  const fresh = () => ({ data: { nocache: Date.now() } });

  return {
    getSettings: () => ask(getApiUrl("vbd/get/member/notifications"), fresh()),
    updateSettings: (settings: Fields) => change(getApiUrl("vbd/set/member/notifications"), settings),
    getGroups: (count: number) => ask(getApiUrl("vbd/group/my"), { data: { pageSize: count } }),
    getTimeZones: () => ask(signIn("get/info/timezones"), withCookies),
    getUserTimeZone: () => ask(signIn("get/member/timezone?format=json"), withCookies),
    setUserTimeZone: (zone: Fields) => change(signIn("set/member/timezone"), zone, withCookies),
    getAccountInfo: (id: MemberId) => ask(signIn(`get/member/${encodeURIComponent(id)}`)),
    getMyInfo: () => ask(signIn("get/info/my")),
    updateUserInfo: (info: Fields) => change(signIn("update/my/login"), info, withCookies),
    disconnectSocial: (account: Fields) => change(signIn("remove/my/social_account"), account, withCookies),
    saveProfile: (name: Fields, id: MemberId) =>
      change(signIn(`update/member/${encodeURIComponent(id)}`), name, withCookies),
    passwordChange: (passwords: Fields, id: MemberId) =>
      change(signIn(`update/member/password/${encodeURIComponent(id)}`), passwords, withCookies),
    getAppNotificationInfo: () =>
      ask(`/assessment/api/get/info/my?scInfo=${THIS_SUMMER}&scProperties=True`, fresh()),
    updateAppNotificationInfo: (settings: Fields) =>
      change("/assessment/api/update/settings/member", settings),
  };
}

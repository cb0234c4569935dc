import { outcomeOf } from "../components/outcome";
import { type AccountInfo, getMyInfo, getTimeZones, getUserTimeZone } from "../content/account";
import { getAppNotificationInfo, getNotificationSettings } from "../content/notifications";
import { settings as deployment } from "../platform/settings";
import { ownPart } from "../runtime/address/page-address";
import { RequestFailure } from "../runtime/requests/fetch-reply";
import { appLocalStorage } from "../shell/app-state";
import { coachOf } from "./notifications/coach/state";
import { lettersOf } from "./notifications/letters/state";
import { noNotices } from "./notifications/notices/state";
import { nameOf } from "./profile/name/state";
import { timeZoneOf } from "./profile/time-zone/state";
import { askToSignIn } from "./saving";
import { connectedIn, noAccounts } from "./sign-ins/accounts/state";
import { detailsOf } from "./sign-ins/details/state";
import { noPassword } from "./sign-ins/password/state";
import type { AccountState } from "./state";
import { update } from "./store";

const noSettings =
  "Sorry, we could not load your account settings right now. Please try again after some time.";

/** All that the page shows comes together. The web site knows its member already. */
export async function loadSettings(getMember: () => Promise<AccountInfo> = getMyInfo): Promise<void> {
  update({ settings: "waiting" });
  const ended = await outcomeOf(
    Promise.all([
      getUserTimeZone(),
      getTimeZones(),
      getNotificationSettings(),
      getMember(),
      getAppNotificationInfo(),
    ]),
  );
  if ("payload" in ended) {
    update(filled(...ended.payload));
    return;
  }
  const { reason } = ended.failure;
  update({ settings: { failure: new RequestFailure(noSettings, reason) } });
  if (reason === "signed out") askToSignIn();
}

type Replies = [
  Awaited<ReturnType<typeof getUserTimeZone>>,
  Awaited<ReturnType<typeof getTimeZones>>,
  Awaited<ReturnType<typeof getNotificationSettings>>,
  AccountInfo,
  Awaited<ReturnType<typeof getAppNotificationInfo>>,
];

function filled(...[own, zones, letters, account, { member = {} }]: Replies): Partial<AccountState> {
  const coach = coachOf(member);
  return {
    settings: { payload: "filled" },
    memberID: account.id || appLocalStorage.getItem("uID") || undefined,
    uID: member.uID,
    hasPassword: "zembra" in (account.authTypes ?? {}),
    name: nameOf(member),
    timeZone: timeZoneOf(zones, own.timezone),
    details: detailsOf(account, deployment().PARTNER_EMAIL_DOMAIN),
    password: noPassword,
    accounts: { ...noAccounts, connected: connectedIn(account) },
    letters: lettersOf(letters),
    // The challenge's letters link to the coach's settings, which then open.
    notices: {
      ...noNotices,
      areOn: member.inAppNotification !== false,
      isOpen: coach.isShown && asksForCoach(),
    },
    coach,
  };
}

/** Whether the address asks for the coach's settings. The return address in it doesn't count. */
export const asksForCoach = (): boolean => ownPart(location.href).includes("email");

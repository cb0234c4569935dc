import type { Member } from "../assessment/member";
import { PATIENCE, sendRequest } from "../platform/http";
import { localStore } from "../platform/storage";
import { openPendingLink } from "../runtime/phone-events";
import { davidiveDarHelper } from "../shell/helper";

export interface HomeMember extends Member {
  summerChallenge?: { scStartDate?: string; scEndDate?: string; enroll?: boolean };
}

const root = "../..";

/** Hands the signed-in member to the home page; without one the sign-in page opens. */
export function loadPractice(show: (member: HomeMember) => void, failed: () => void): void {
  const content = assessment_configs.isApp() ? "?content=zembraapp" : "";
  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/get/info/my${content}`,
    dataType: "json",
    timeout: PATIENCE,
    success(reply) {
      const member: HomeMember | undefined = reply?.response?.member;
      if (!member) {
        openSignIn();
        return;
      }
      davidiveDarHelper.init();
      davidiveDarHelper.initRootPath(root);
      davidiveDarHelper.setUserInfo(member);
      davidiveDarHelper.appLocalStorage.setItem("userResponse", JSON.stringify(reply));
      setSeason(member);
      show(member);
    },
    error: failed,
  });
}

/** A member without dates has no season: it is not on, and over. */
function setSeason({ summerChallenge: { scStartDate = "", scEndDate = "" } = {} }: HomeMember): void {
  const start = Date.parse(scStartDate);
  const end = Date.parse(scEndDate);
  const now = Date.now();
  assessment_configs.isSummerChallengeOn = start <= now && end >= now;
  assessment_configs.isSummerChallengeOver = !(end > now);
}

/** Binds the drawn page to the shell: from now on it follows links, and its menu works. */
export function launchAppView({ firstName, lastName, imageURL, summerChallenge }: HomeMember): void {
  openPendingLink();
  davidiveDarHelper.appIsOpen = true;
  davidiveDarHelper.addAppVersionToMenu();
  davidiveDarHelper.initHeader({
    path: root,
    name: [firstName, lastName].filter(Boolean).join(" "),
    image: pictureAddress(imageURL),
    isScOver: assessment_configs.isSummerChallengeOver,
    isScEnrolled: summerChallenge?.enroll === true,
    backButtonHandler: () => void davidiveDarHelper.backButtonHandler?.(),
    onLogOut() {
      localStore.remove("davidive_dar_config");
      openSignIn();
    },
  });
}

function pictureAddress(address?: string): string {
  if (!address) return `${root}/img/user_icon_2.png`;
  return address.startsWith("http") ? address : API_SERVER_URL + address;
}

function openSignIn(): void {
  location.assign(`${root}/login.html`);
}

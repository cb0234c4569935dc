import { askForMember, type Member } from "../assessment/member";
import { deliverOnOpening } from "../attempt/kept/opening";
import { localStore } from "../platform/storage";
import { openPendingLink } from "../runtime/phone-events";
import { markedForApp } from "../runtime/requests/app-marker";
import { appLocalStorage, setUserInfo } from "../shell/app-state";
import { initHeader } from "../shell/menu";
import { addAppVersionToMenu } from "../shell/menu/version";
import { slots } from "../shell/slots";
import { init, initRootPath } from "../shell/start/follow-phone";

const root = "../..";

/** Hands the signed-in member to the home page; without one the sign-in page opens. */
export function loadPractice(show: (member: Member) => void, failed: () => void): void {
  askForMember(
    (member, reply) => {
      if (!member) {
        openSignIn();
        return;
      }
      init();
      initRootPath(root);
      setUserInfo(member);
      appLocalStorage.setItem("userResponse", JSON.stringify(reply));
      setSeason(member);
      deliverOnOpening(member);
      show(member);
    },
    failed,
    markedForApp(""),
  );
}

/** A member without dates has no season: it is not on, and over. */
function setSeason({ summerChallenge: { scStartDate = "", scEndDate = "" } = {} }: Member): void {
  const start = Date.parse(scStartDate);
  const end = Date.parse(scEndDate);
  const now = Date.now();
  assessment_configs.isSummerChallengeOn = start <= now && end >= now;
  assessment_configs.isSummerChallengeOver = !(end > now);
}

/** Binds the drawn page to the shell: from now on it follows links, and its menu works. */
export function launchAppView({ firstName, lastName, imageURL, summerChallenge }: Member): void {
  openPendingLink();
  slots.appIsOpen = true;
  addAppVersionToMenu();
  initHeader({
    path: root,
    name: [firstName, lastName].filter(Boolean).join(" "),
    image: pictureAddress(imageURL),
    isScOver: assessment_configs.isSummerChallengeOver,
    isScEnrolled: summerChallenge?.enroll === true,
    backButtonHandler: () => void slots.backButtonHandler?.(),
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

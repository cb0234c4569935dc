import { markPlatform } from "../../runtime/phone-events";
import { davidiveDarHelper } from "../helper";
import { hostFrame } from "../host-frame";
import { setUpHeader } from "./header";
import { onTap } from "./tap";

export interface HeaderSettings {
  /** Relative address of the app's root folder. */
  path?: string;
  image?: string;
  name?: string;
  isScOver?: boolean;
  isScEnrolled?: boolean;
  backButtonHandler?(): void;
  onLogOut?(): void;
}

/** Fills and wires the header and side menu of the home page. */
function initHeader(settings: HeaderSettings): void {
  const { path = "", isScOver = false, isScEnrolled = false, backButtonHandler } = settings;
  const member = davidiveDarHelper.getUserInfo();
  const signal = setUpHeader({
    path,
    picture: settings.image || member.userImage || `${path}/img/user_icon_2.png`,
    name: settings.name || member.userName || undefined,
    isScOver,
    isScEnrolled,
    openers: ".welcome-menu, #asmtCount",
    listen: onTap,
    view: () => davidiveDarHelper.appLocalStorage.getItem("practice-app-view"),
    returnAddress: () => location.href,
    logScreenView: (screen) => davidiveDarHelper.logScreenViewEventForApp(screen),
    signOut: () => davidiveDarHelper.logout(settings.onLogOut),
  });

  // The web site has a menu of its own.
  if (hostFrame() || !assessment_configs.isApp()) {
    for (const id of ["userInfoMenu", "right-menu"]) document.getElementById(id)?.classList.add("hide");
  }
  markPlatform();

  const backButton = document.getElementById("backButton");
  if (backButton && backButtonHandler) onTap(backButton, () => backButtonHandler(), signal);
}

function addAppVersionToMenu(): void {
  // The sign-in page has one line below each of its forms.
  for (const line of document.querySelectorAll("#app_version")) {
    line.textContent = `v${assessment_configs.VERSION}`;
  }
}

const members = { initHeader, addAppVersionToMenu };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

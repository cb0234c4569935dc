/*
 * Fills and wires the home page's header from the caller's settings, with the stored member
 * filling the gaps. The signal that comes back from the wiring also goes to the back control's
 * listener, so that this one ends together with the rest.
 */
import { markPlatform } from "../../runtime/phone-events";
import { appLocalStorage, getUserInfo } from "../app-state";
import { hostFrame } from "../host-frame";
import { logout } from "../sign-in/session";
import { logScreenViewEventForApp } from "../tracking/screen-views";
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
export function initHeader(settings: HeaderSettings): void {
  const { path = "", isScOver = false, isScEnrolled = false, backButtonHandler } = settings;
  const member = getUserInfo();
  // An empty picture or name counts as missing: "" falls through to the member's own, and the
  // picture from there to the default icon.
  const signal = setUpHeader({
    path,
    picture: settings.image || member.userImage || `${path}/img/user_icon_2.png`,
    name: settings.name || member.userName || undefined,
    isScOver,
    isScEnrolled,
    openers: ".welcome-menu, #asmtCount",
    listen: onTap,
    // Asks the storage at each call, so a view changed after the wiring is seen.
    view: () => appLocalStorage.getItem("practice-app-view"),
    logScreenView: (screen) => logScreenViewEventForApp(screen),
    signOut: () => logout(settings.onLogOut),
  });

  // The web site has a menu of its own.
  if (hostFrame() || !assessment_configs.isApp()) {
    for (const id of ["userInfoMenu", "right-menu"]) document.getElementById(id)?.classList.add("hide");
  }
  markPlatform();

  const backButton = document.getElementById("backButton");
  // Without a handler the control gets no listener here.
  if (backButton && backButtonHandler) onTap(backButton, () => backButtonHandler(), signal);
}

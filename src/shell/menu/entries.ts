/*
 * Turns a tap inside the side menu into the action of the entry around it: signing out, a view of
 * the home page, or a link. For a view, the choice is written to storage before the home page is
 * loaded, because the load ends the running code. Links lead to the settings page, with the way
 * back in its address, or to a browser opened through the phone.
 */
import { phone } from "../../platform/phone";
import { localStore } from "../../platform/storage";
import { withReturnAddress, writeAddress } from "../../runtime/address/page-address";
import { pages } from "../../runtime/address/pages";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import { type AppView, appLocalStorage, keepHomePlace } from "../app-state";
import { openSignIn } from "../links/pages";
import { logout } from "../sign-in/session";
import { logScreenViewEventForApp } from "../tracking/screen-views";
import type { Header, Told } from "./state";

/** Does what the tapped entry stands for; a page load replaces the menu. */
export function chooseEntry(event: Event, { isHome, challenge, signedOut, tab }: Header & Told): void {
  // The tap may land on an icon or a text inside the entry, hence the search outwards. Between
  // entries it finds none and does nothing.
  const entry = (event.target as Element).closest(".userdropdownitems-app");
  if (!entry) return;
  if (entry.matches(".sign-out")) {
    void signOut(entry, signedOut);
  } else if (entry.matches(".concepts-link")) {
    keepHomePlace();
    setBrowseView(true);
    openHomeAt("browse");
  } else if (entry.matches(".assignment-menu-link")) {
    openHomeAt("assignment", { assignmentPage: true });
  } else if (entry.matches(".sc-link-current")) {
    keepHomePlace();
    setBrowseView(false);
    openHomeAt(challenge?.isOver ? "report2017" : "enroll");
  } else {
    if (tab && entry.querySelector(".settings-link")) appLocalStorage.setItem("backFlow", tab);
    followLink(entry, isHome);
  }
}

/** The device forgets the member whatever the service answers, and without its answer too. */
async function signOut(entry: Element, signedOut = leave): Promise<void> {
  // The busy mark is also the lock: a second tap during the request ends here. `logout` calls back
  // to release it.
  if (entry.ariaBusy === "true") return;
  entry.ariaBusy = "true";
  await fetchReply("/auth/signout", { timeout: 3000 }).catch(() => {});
  logout(() => {
    entry.ariaBusy = null;
    signedOut();
  });
}

function leave(): void {
  localStore.remove("davidive_dar_config");
  openSignIn();
}

function openHomeAt(next: AppView, parameters = {}): void {
  const { getItem, setItem } = appLocalStorage;
  const view = getItem("practice-app-view");
  // Choosing the current view again must not make it its own way back. From "dashboard", "browse"
  // stores "dashboard" as the way back, and a second tap on Subjects leaves that pair as it is.
  if (view !== next) {
    setItem("practice-back-view", view);
    setItem("practice-app-view", next);
  }
  location.assign(writeAddress(pages.home(), { parameters }));
}

/** Whether the home page opens with the subjects. */
const setBrowseView = (isWanted: boolean) => localStore.set("browseView", `${isWanted}`);

function followLink(entry: Element, isHome?: boolean): void {
  const link = entry.querySelector<HTMLElement>(".a-link, .inapp-link, .settings-link");
  const address = link?.dataset.href;
  // The profile entry is drawn with an empty address, so a tap on it ends here.
  if (!link || !address) return;
  const logScreenView = (screen: string) => isHome && logScreenViewEventForApp(screen);

  if (link.matches(".settings-link")) {
    logScreenView("AccountSettings");
    location.assign(withReturnAddress(address, location.href));
    return;
  }
  const url = address.includes("http") ? address : AUTH_SERVER_URL + address;
  if (link.matches(".a-link")) {
    logScreenView(`ExternalUrl/${url}`);
    phone.openBrowser(url, "_system", "location=yes");
  } else {
    logScreenView(`InAppUrl/${url}`);
    phone.openBrowser(url, "_blank", "location=no");
  }
}

import { shell } from "../../platform/phone";
import { localStore } from "../../platform/storage";
import { withReturnAddress } from "../../runtime/address/page-address";
import { appLocalStorage } from "../app-state";

/** What the entries need to know about the page that shows them. */
export interface MenuPage {
  /** Relative address of the app's root folder. */
  path: string;
  isScOver: boolean;
  /** The stored `practice-app-view`. */
  view(): string | false;
  logScreenView?(screen: string): void;
}

/** Does what the tapped entry stands for; a page load replaces the menu. */
export function openEntry(entry: Element, page: MenuPage): void {
  if (entry.matches(".concepts-link")) {
    resetAppSetting();
    setBrowseView(true);
    switchView("browse", page);
    openHome(page);
  } else if (entry.matches(".assignment-menu-link")) {
    switchView("assignment", page);
    openHome(page, "?assignmentPage=true");
  } else if (entry.matches(".sc-link-current")) {
    resetAppSetting();
    setBrowseView(false);
    switchView(page.isScOver ? "report2017" : "enroll", page);
    openHome(page);
  } else {
    followLink(entry, page);
  }
}

function openHome({ path }: MenuPage, query = ""): void {
  location.href = `${path}/ui/davidivedar/index.html${query}`;
}

/** Whether the home page opens with the subjects. */
function setBrowseView(isWanted: boolean): void {
  try {
    localStore.set("browseView", `${isWanted}`);
  } catch (error) {
    console.log("The view could not be kept:", error); // a full phone must not hold the member on this page
  }
}

function switchView(next: string, page: MenuPage): void {
  const view = page.view();
  if (view === next) return;
  const { setItem } = appLocalStorage;
  setItem("practice-back-view", view);
  setItem("practice-app-view", next);
}

/** The home page then starts at the list of subjects. */
function resetAppSetting(): void {
  const position = [
    "branch",
    "subject",
    "practiceHandle",
    "assignmentHandle",
    "collection-collectionHandle",
    "collection-topicHandle",
    "searchTerm",
  ];
  for (const field of position) appLocalStorage.setItem(field, "");
}

function followLink(entry: Element, page: MenuPage): void {
  const link = entry.querySelector<HTMLElement>(".a-link, .inapp-link, .settings-link");
  const address = link?.dataset.href;
  if (!link || !address) return;

  if (link.matches(".settings-link")) {
    page.logScreenView?.("AccountSettings");
    location.href = withReturnAddress(`${page.path}/${address}`, location.href);
    return;
  }
  const url = address.includes("http") ? address : AUTH_SERVER_URL + address;
  if (link.matches(".a-link")) {
    page.logScreenView?.(`ExternalUrl/${url}`);
    shell.openBrowser(url, "_system", "location=yes");
  } else {
    page.logScreenView?.(`InAppUrl/${url}`);
    shell.openBrowser(url, "_blank", "location=no");
  }
}

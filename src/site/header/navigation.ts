import { localStore, readCookie } from "../../platform/storage";
import { siteModule } from "../loader";
import type { memberModel } from "../member/member";
import { warnOfOldBrowser } from "./browser";
import { find, listen } from "./elements";
import { followHelpWidget } from "./help-widget";
import { greet } from "./holiday";
import { followMenus } from "./menus";
import { followSideNavigation, hideSideNavigation } from "./side-navigation";

/** The site's own list of what is new for a member. */
interface Notifications {
  showPopup(): void;
}
type NotificationView = new (options: { el: Document }) => Notifications;

let notifications: Notifications | undefined;

async function findNotifications(User: ReturnType<typeof memberModel>): Promise<void> {
  if (!(await User.getUser()).isLoggedIn()) return;
  const View = await siteModule<NotificationView>("notification/views/notification.view");
  notifications = new View({ el: document });
}

function openNotifications(): void {
  hideSideNavigation();
  notifications?.showPopup();
}

function logFeature(this: HTMLElement): void {
  const feature = (this.getAttribute("href") ?? "").split("#")[1] ?? "";
  globalThis._zembra?.logEvent("VDQ_FEATURE_NAV", { feature });
}

/** Forgets what our pages have stored of the member. The link itself goes on to sign out. */
function forgetMember(): void {
  const kept = ["davidive_dar_config", "userResponse", "referenceSC", "backTestURL", "backTestMember"];
  for (const name of localStore.names())
    if (kept.includes(name) || name.includes("collabBooks")) localStore.remove(name);
}

/** Makes the header of a site's page work, as far as the page has one. */
export const navigation = (User: ReturnType<typeof memberModel>) => ({
  init(): void {
    warnOfOldBrowser();
    if (readCookie("vbdweb_role").toLowerCase() === "teacher") {
      find(".js-search-large")?.setAttribute("placeholder", "Search for free STEM teaching resources");
    }
    followSideNavigation();
    followMenus();
    followHelpWidget();
    listen("#notification_sidebar", "click", openNotifications);
    listen(".js-feature-link", "click", logFeature);
    listen("a[href*='account/signout']", "click", forgetMember);
    window.scrollBy(0, 1);
    findNotifications(User).catch(reportNothing);
    greet();
    siteModule<{ init(): void }>("common/views/footer.view").then((footer) => footer.init(), reportNothing);
  },
});

/** The page works without these, so a failure is ignored. */
const reportNothing = () => {};

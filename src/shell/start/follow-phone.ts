/*
 * Binds a page of the app to the phone's events once the phone is ready: the back button, the
 * return to the app, turning, and the loss of the network. A return first follows a waiting link;
 * without one, the summer dashboard reloads if its stored date is more than 30 minutes old.
 * Outside the app `init` does nothing.
 */
import { loadLate } from "../../platform/late-code";
import { phone } from "../../platform/phone";
import { onBackButton } from "../../platform/windows/layers";
import { pages } from "../../runtime/address/pages";
import { markPlatform, openPendingLink, startAgain } from "../../runtime/phone-events";
import { holdsUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { getAppPlatform } from "../app-platform";
import { appLocalStorage } from "../app-state";
import { isSCPage, renewDashboard } from "../home-view";
import { addAppVersionToMenu } from "../menu/version";
import { checkForNetwork } from "../notices/network";
import { slots } from "../slots";

declare global {
  /** When the page began to follow the phone's events. */
  var pageLoadTime: Date | undefined;
}

/** Binds a page of the app to the phone. */
export function init(): void {
  if (assessment_configs.isApp()) phone.ready(followPhone);
}

function followPhone(): void {
  onBackButton(goBack);
  phone.on("resume", comeBack);
  phone.statusBar?.show();
  phone.on("orientationchange", restoreStatusBar);
  addAppVersionToMenu();
  checkForNetwork();
  phone.on("offline", () => void checkForNetwork(true));
  phone.on("online", startAgain);
  globalThis.pageLoadTime = new Date();

  if (getAppPlatform() === "android") phone.statusBar?.setColor("#000000");
  markPlatform();
  setTimeout(lookForMessage, 2000);
}

function goBack(): void {
  if (!slots.backButtonHandler?.()) phone.exitApp?.();
}

const isDashboard = (): boolean => location.pathname === pages.home() && isSCPage();

/** The app is in front again. */
function comeBack(): void {
  if (!location.pathname.includes("index.html")) return;
  // A waiting link leads away from this page; reloading now would lose it.
  if (openPendingLink() || !isDashboard()) return;

  const state = appLocalStorage;
  // Without a stored date the count begins in 1970, so the page reloads. An unreadable date gives
  // NaN, which isn't `<= 30`, and reloads too. Rounding down keeps 30 minutes and 59 seconds at
  // 30.
  const minutesAway = Math.floor((Date.now() - Number(new Date(state.getItem("storedDate") || 0))) / 60_000);
  if (minutesAway <= 30 || holdsUnsentAnswers()) return;
  // Comes before the reload, because nothing after it can be relied on to run.
  renewDashboard();
  location.reload();
}

/** Turning the phone takes the status bar away, or leaves it over the page. */
function restoreStatusBar(): void {
  const { statusBar } = phone;
  const isLandscape = screen.height < screen.width;
  // Without a version this is NaN, and the comparison with 11 is false.
  const majorVersion = Number.parseInt(phone.device()?.version ?? "", 10);
  if (getAppPlatform() === "ios" && majorVersion >= 11 && isLandscape) {
    statusBar?.show();
    return;
  }
  setTimeout(() => {
    statusBar?.hide();
    statusBar?.show();
  }, 200);
}

async function lookForMessage(): Promise<void> {
  if (document.getElementById("appIndexPage")) return;
  // Each module is loaded only in the branch that needs it.
  if (isDashboard()) (await loadLate(() => import("../notices/push"))).clearBadge();
  else (await loadLate(() => import("../notices/daily-message"))).checkForPullMessage();
}

export function initRootPath(path: string): void {
  slots.rootPath = path;
  console.log(`root path is ${path}`);
}

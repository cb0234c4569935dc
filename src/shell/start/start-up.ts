import { goBackInLayer } from "../../platform/layers";
import { shell } from "../../platform/shell";
import { markPlatform, openPendingLink, startAgain } from "../../runtime/phone-events";
import { holdsUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { davidiveDarHelper } from "../helper";
import { clearBadge } from "../notices/push";

declare global {
  /** When the page began to follow the phone's events. */
  var pageLoadTime: Date | undefined;
}

/** Binds a page of the app to the phone. */
function init(): void {
  if (assessment_configs.isApp()) shell.ready(followPhone);
}

function followPhone(): void {
  shell.on("backbutton", goBack);
  shell.on("resume", comeBack);
  shell.statusBar?.show();
  shell.on("orientationchange", restoreStatusBar);
  davidiveDarHelper.addAppVersionToMenu();
  davidiveDarHelper.checkForNetwork();
  shell.on("offline", () => void davidiveDarHelper.checkForNetwork(true));
  shell.on("online", startAgain);
  globalThis.pageLoadTime = new Date();

  if (davidiveDarHelper.getAppPlatform() === "android") shell.statusBar?.setColor("#000000");
  markPlatform();
  setTimeout(lookForMessage, 2000);
}

function goBack(): void {
  if (!goBackInLayer() && !davidiveDarHelper.backButtonHandler?.()) shell.exitApp?.();
}

/** The app is in front again. */
function comeBack(): void {
  if (!location.pathname.includes("index.html")) return;
  // A link leads away from the page; a reload would lose it.
  if (openPendingLink() || !davidiveDarHelper.isSCPage()) return;

  const state = davidiveDarHelper.appLocalStorage;
  const minutesAway = Math.floor((Date.now() - Number(new Date(state.getItem("storedDate") || 0))) / 60_000);
  if (minutesAway <= 30 || holdsUnsentAnswers()) return;
  state.setItem("storedDate", new Date());
  location.reload();
}

/** Turning the phone takes the status bar away, or leaves it over the page. */
function restoreStatusBar(): void {
  const { statusBar } = shell;
  const isLandscape = screen.height < screen.width;
  const majorVersion = Number.parseInt(shell.device()?.version ?? "", 10);
  if (davidiveDarHelper.getAppPlatform() === "ios" && majorVersion >= 11 && isLandscape) {
    statusBar?.show();
    return;
  }
  setTimeout(() => {
    statusBar?.hide();
    statusBar?.show();
  }, 200);
}

function lookForMessage(): void {
  if (document.getElementById("appIndexPage")) return;
  const isDashboard = location.pathname.includes("davidivedar/index.html") && davidiveDarHelper.isSCPage();
  if (isDashboard) clearBadge();
  else davidiveDarHelper.checkForPullMessage();
}

function initRootPath(path: string): void {
  davidiveDarHelper.rootPath = path;
  console.log(`root path is ${path}`);
}

/** Whether the home page shows the summer challenge's dashboard. */
function isSCPage(): boolean {
  return davidiveDarHelper.appLocalStorage.getItem("practice-app-view") === "dashboard";
}

const members = { init, initRootPath, isSCPage };
Object.assign(davidiveDarHelper, members);

type Members = typeof members;
declare module "../../runtime/ae" {
  interface DavidiveDarHelper extends Members {}
}

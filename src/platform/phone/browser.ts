import { settings } from "../settings";
import { readCookie, writeCookie } from "../storage";
import { hear, pretended, tell } from "./pretend-phone";
import type { BrowserWindow, Phone, PushHandle } from "./types";
import { webPage } from "./web-page";
import { installedFile, orientation, playSound } from "./web-view";

const isIos = () => /ios|iphone|ipad|ipod/i.test(pretended.state.device?.platform ?? "");

/** The app in a browser, with a pretended phone under it. */
const pretendedPhone: Phone = {
  ready: webPage.ready,
  on: hear,
  device: () => pretended.state.device,
  connectionType: () => pretended.state.connection ?? (navigator.onLine ? "wifi" : "none"),
  orientation: () => pretended.state.orientation ?? orientation(),

  get exitApp() {
    return isIos() ? null : closeApp;
  },

  statusBar: {
    // A browser has no status bar, but many colour their own frame.
    show() {},
    hide() {},
    setColor(color) {
      const known = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
      const meta = known ?? document.createElement("meta");
      meta.name = "theme-color";
      meta.content = color;
      if (!known) document.head.append(meta);
    },
  },

  openBrowser(url, target, options) {
    const opened = window.open(url, target, options);
    return opened && watched(opened);
  },

  browserTab: {
    isAvailable: (answer) => answer(pretended.state.hasBrowserTab),
    open(url, failed) {
      tab = window.open(url, "_blank");
      if (!tab) failed(new Error("The browser blocked the window"));
    },
    close: () => tab?.close(),
  },

  cookies: {
    clear(done) {
      for (const cookie of document.cookie.split(";")) {
        writeCookie(cookie.split("=")[0]!.trim(), "", { maxAge: 0 });
      }
      endSession();
      done();
    },
    set({ url, name, value, days }, done, failed) {
      // An empty address is the page's own service.
      if (new URL(url, location.href).hostname !== location.hostname) {
        setCookieOf(url, { name, value, days }, done, failed);
        return;
      }
      writeCookie(name, value, { days });
      if (readCookie(name) === value) done();
      else failed(new Error(`The browser refused the cookie ${name}`));
    },
  },

  files: {
    openDirectory: (name, opened) => opened(`file:///${name}/`),
    readText: (address, done) => done(pretended.state.files[address.replace("file:///", "")] ?? ""),
  },
  installedFile,

  get accounts() {
    return isIos() ? null : deviceAccounts;
  },

  facebook: {
    status: (answer) => answer(pretended.state.facebookStatus),
    login(_permissions, answer, failed) {
      const outcome = pretended.state.facebookLogin;
      if ("status" in outcome) answer(outcome);
      else failed(outcome);
    },
    logout(done) {
      pretended.set({ facebookStatus: { status: "unknown" } });
      done();
    },
  },

  push: {
    start(): PushHandle {
      return {
        on(event: string, listener: (detail: any) => void) {
          if (event === "notification") hear("notification", listener);
          if (event === "registration") {
            setTimeout(() => listener({ registrationId: pretended.state.registrationId }));
          }
        },
        setBadge(count, done) {
          pretended.set({ badge: count });
          done();
        },
      };
    },
  },

  playSound,
  tracker: null,
  adConversion: null,
};

const deviceAccounts: Phone["accounts"] = {
  requestPermission: (answer) => answer(pretended.state.accountPermission),
  list: (answer) => answer(pretended.state.accounts),
  exchangeCode(answer, failed) {
    const outcome = pretended.state.accountCode;
    if ("code" in outcome) answer(outcome.code);
    else failed(outcome.error);
  },
  dropToken() {},
};

let tab: Window | null = null;

function closeApp(): void {
  document.body.textContent = "The app is closed. Reload this page to open it again.";
}

/** Reports the end of the window by itself; the addresses it loads only when `pretended.browse` tells them. */
function watched(opened: Window): BrowserWindow {
  const stops: (() => void)[] = [];
  const end = () => {
    clearInterval(watch);
    if (stops.length > 0) pretended.browse("exit");
    for (const stop of stops.splice(0)) stop();
  };
  const watch = setInterval(() => opened.closed && end(), 500);
  return {
    on(type, listener) {
      stops.push(hear("browser", (event) => event.type === type && listener(event)));
    },
    close() {
      opened.close();
      end();
    },
  };
}

/**
 * The session cookie is out of a page's reach, so the service is asked to end the session. Without waiting
 * for it, the reply could take away the cookies of a sign-in that follows at once.
 */
function endSession(): void {
  const request = new XMLHttpRequest();
  request.open("GET", `${globalThis.AUTH_SERVER_URL ?? ""}/auth/logout/member`, false);
  request.withCredentials = true;
  try {
    request.send();
  } catch {
    // Without a connection the session can't be ended from here.
  }
}

/** A page can't set another host's cookies, so the service on this machine does it. */
function setCookieOf(url: string, cookie: object, done: () => void, failed: (error: unknown) => void): void {
  fetch(`${url}/service-control/cookie`, {
    method: "POST",
    credentials: "include",
    body: JSON.stringify(cookie),
  }).then(({ ok, status }) => (ok ? done() : failed(new Error(`${url} answers ${status}`))), failed);
}

/** Lets a browser that shows the app play the phone. */
export function startPretendedPhone(): void {
  if (browserPhone !== pretendedPhone) return;
  globalThis.phone = pretended;
  // Pages that load late find the document complete already, or miss its first event.
  const wake = () => {
    document.removeEventListener("DOMContentLoaded", wake);
    window.removeEventListener("load", wake);
    document.dispatchEvent(new Event("deviceready"));
  };
  if (document.readyState === "complete") setTimeout(wake);
  document.addEventListener("DOMContentLoaded", wake);
  window.addEventListener("load", wake);

  for (const event of ["online", "offline", "orientationchange"] as const) {
    window.addEventListener(event, () => tell(event));
  }
  document.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "visible") tell("resume");
  });
  // Whatever closes with Escape itself, such as a dialog, takes the key by preventing its default.
  window.addEventListener("keydown", (event) => {
    if (event.key === "Escape" && !event.defaultPrevented) tell("backbutton");
  });
}

export const browserPhone: Phone = settings().APP_MODE ? pretendedPhone : webPage;

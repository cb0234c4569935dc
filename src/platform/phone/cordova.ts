import type {
  AppFiles,
  BrowserEvent,
  BrowserTab,
  DeviceRecord,
  FacebookFailure,
  FacebookReply,
  FacebookSignIn,
  NativeCookies,
  Phone,
  PhoneEvent,
  PushHandle,
  PushService,
  ScreenTracker,
  StatusBar,
} from "./types";
import { installedFile, orientation, playSound } from "./web-view";

// What we use of the bridge and its plug-ins. They are complete once the phone is ready, so each is looked
// up when it is called. scripts/phone.ts installs them; those that need an account may be missing.
interface Plugins {
  cordova: {
    exec(
      done: (() => void) | null,
      failed: ((error: unknown) => void) | null,
      service: string,
      action: string,
      values: unknown[],
    ): void;
    InAppBrowser: { open(url: string, target: string, options?: string): InAppBrowser };
    plugins?: { firebase?: { analytics?: FirebaseAnalytics } };
  };
  device?: DeviceRecord;
  /** Browsers have a `statusbar` too, but can't colour it. */
  statusbar?: { visible: boolean; setBackgroundColor?(color: string): void };
  SafariViewController?: {
    isAvailable(answer: (available: boolean) => void): void;
    show(options: { url: string }, done: () => void, failed: (error: unknown) => void): void;
    hide(): void;
  };
  requestFileSystem?(
    kind: number,
    size: number,
    opened: (files: { root: Directory }) => void,
    failed: (error: { code: number }) => void,
  ): void;
  resolveLocalFileSystemURL?(
    address: string,
    found: (entry: FileEntry) => void,
    failed: (error: { code: number }) => void,
  ): void;
  facebookConnectPlugin?: {
    getLoginStatus(
      refresh: boolean,
      answer: (reply: FacebookReply) => void,
      failed: (failure: FacebookFailure) => void,
    ): void;
    login(
      permissions: string[],
      answer: (reply: FacebookReply) => void,
      failed: (failure: FacebookFailure) => void,
    ): void;
    logout(done: () => void, failed: () => void): void;
  };
  PushNotification?: { init(options: object): PushPlugin };
}

interface InAppBrowser {
  addEventListener(type: string, listener: (event: BrowserEvent) => void): void;
  close(): void;
}

interface Directory {
  nativeURL: string;
  getDirectory(
    name: string,
    options: { create: boolean },
    opened: (directory: Directory) => void,
    failed: (error: { code: number }) => void,
  ): void;
}

interface FileEntry {
  file(read: (file: File) => void, failed: () => void): void;
}

interface PushPlugin {
  on: PushHandle["on"];
  setApplicationIconBadgeNumber(done: () => void, failed: (error: unknown) => void, count: number): void;
}

interface FirebaseAnalytics {
  logEvent(name: string, values: Record<string, string>): void;
  setUserProperty(name: string, value: string): void;
}

const plugins = globalThis as unknown as Plugins;
const persistent = 1;

/** The phone itself, through its web view's bridge. */
export const cordovaPhone: Phone = {
  // The bridge runs listeners that come late at once, and each listener once.
  ready: (listener) => document.addEventListener("deviceready", () => listener()),

  on(event, listener) {
    if (event === "online") return onReconnection(listener);
    const target = event === "orientationchange" ? window : document;
    return listen(target, event, listener);
  },

  device: () => plugins.device ?? null,
  connectionType,
  orientation,

  get exitApp(): (() => void) | null {
    const { app } = navigator as { app?: { exitApp(): void } }; // Android's alone
    return app ? () => app.exitApp() : null;
  },

  get statusBar(): StatusBar | null {
    const bar = plugins.statusbar;
    if (!bar?.setBackgroundColor) return null;
    return {
      show() {
        bar.visible = true;
      },
      hide() {
        bar.visible = false;
      },
      setColor: (color) => bar.setBackgroundColor?.(color),
    };
  },

  openBrowser(url, target, options) {
    const browser = plugins.cordova.InAppBrowser.open(url, target, options);
    return {
      on: (type, listener) => browser.addEventListener(type, listener),
      close: () => browser.close(),
    };
  },

  get browserTab(): BrowserTab | null {
    const tab = plugins.SafariViewController;
    if (!tab) return null;
    return {
      isAvailable: (answer) => tab.isAvailable(answer),
      open: (url, failed) => tab.show({ url }, () => {}, failed),
      close: () => tab.hide(),
    };
  },

  get cookies(): NativeCookies | null {
    return "cordova" in globalThis ? cookies : null;
  },

  get files(): AppFiles | null {
    const { requestFileSystem, resolveLocalFileSystemURL } = plugins;
    if (!requestFileSystem || !resolveLocalFileSystemURL) return null;
    return {
      openDirectory(name, opened, failed) {
        requestFileSystem(
          persistent,
          0,
          ({ root }) => root.getDirectory(name, { create: true }, (found) => opened(found.nativeURL), failed),
          failed,
        );
      },
      readText(address, done) {
        const missing = () => done("");
        resolveLocalFileSystemURL(
          address,
          (entry) => entry.file((file) => read(file, done), missing),
          missing,
        );
      },
    };
  },
  installedFile,

  // No maintained plug-in lists a device's accounts, which Android no longer allows: Google signs in through
  // the browser tab.
  accounts: null,

  get facebook(): FacebookSignIn | null {
    const facebook = plugins.facebookConnectPlugin;
    if (!facebook) return null;
    return {
      status: (answer, failed) => facebook.getLoginStatus(false, answer, failed),
      login: (permissions, answer, failed) => facebook.login(permissions, answer, failed),
      logout: (done) => facebook.logout(done, done),
    };
  },

  get push(): PushService | null {
    const service = plugins.PushNotification;
    if (!service) return null;
    return {
      start({ senderId, icon, iconColor }) {
        const started = service.init({
          android: { senderID: senderId, icon, iconColor },
          ios: { alert: "true", badge: "true", sound: "true" },
        });
        return {
          on: started.on.bind(started) as PushHandle["on"],
          setBadge: (count, done, failed) => started.setApplicationIconBadgeNumber(done, failed, count),
        };
      },
    };
  },

  playSound,

  get tracker(): ScreenTracker | null {
    const analytics = plugins.cordova.plugins?.firebase?.analytics;
    if (!analytics) return null;
    return {
      start() {}, // the package holds the ids of its own tracker
      setDimension: (key, value) => analytics.setUserProperty(`dimension${key}`, value),
      view: (screen) => analytics.logEvent("screen_view", { screen_name: screen }),
    };
  },

  adConversion: null, // the trackers count installs by themselves now
};

/**
 * The web view's cookies, HttpOnly ones included. A page itself reaches neither these nor those of the service's host.
 */
const cookies: NativeCookies = {
  clear: (done) => plugins.cordova.exec(done, done, "PhoneCookies", "clear", []),
  set({ url, name, value, days }, done, failed) {
    let cookie = `${name}=${value}; Path=/`;
    if (days) cookie += `; Max-Age=${days * 86400}`;
    // The service's host isn't the pages' own, and cookies cross hosts only with both of these.
    if (url.startsWith("https:")) cookie += "; Secure; SameSite=None";
    plugins.cordova.exec(done, failed, "PhoneCookies", "set", [url, cookie]);
  },
};

function connectionType(): string {
  return (navigator as { connection?: { type?: string } }).connection?.type ?? "unknown";
}

/** The bridge says "online" at each start and each change of network too; only a return counts. */
function onReconnection(listener: () => void): () => void {
  let lost = connectionType() === "none";
  const stops = [
    listen(document, "offline", () => {
      lost = true;
    }),
    listen(document, "online", () => {
      if (!lost) return;
      lost = false;
      listener();
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

function listen(target: EventTarget, event: PhoneEvent, listener: () => void): () => void {
  const heard = () => listener();
  target.addEventListener(event, heard);
  return () => target.removeEventListener(event, heard);
}

/** The file plug-in's records are not the browser's own files, but its reader is made for them. */
function read(file: File, done: (text: string) => void): void {
  const reader = new FileReader();
  reader.onloadend = () => done(typeof reader.result === "string" ? reader.result : "");
  reader.readAsText(file);
}

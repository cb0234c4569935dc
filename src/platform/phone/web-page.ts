import type { BrowserWindow, Phone, PhoneEvent } from "./types";
import { installedFile, orientation, playSound } from "./web-view";

let isReady = false;

/** Called at the page's start: whoever asks after the event finds that it has been. */
export function awaitReadiness(): void {
  document.addEventListener("deviceready", () => {
    isReady = true;
  });
}

const ownEvents: PhoneEvent[] = ["online", "offline", "orientationchange"];

/** A page of the web site: no phone, and "ready" only when somebody on the page says so. */
export const webPage: Phone = {
  ready(listener) {
    if (isReady) listener();
    else document.addEventListener("deviceready", () => listener(), { once: true });
  },
  on(event, listener) {
    if (!ownEvents.includes(event)) return () => {};
    const heard = () => listener();
    window.addEventListener(event, heard);
    return () => window.removeEventListener(event, heard);
  },
  device: () => null,
  connectionType: () => (navigator.onLine ? "unknown" : "none"),
  orientation,
  exitApp: null,
  statusBar: null,
  openBrowser(url, target, options): BrowserWindow | null {
    const opened = window.open(url, target, options);
    // What a window of another origin loads, the browser keeps to itself.
    return opened && { on() {}, close: () => opened.close() };
  },
  browserTab: null,
  cookies: null,
  files: null,
  installedFile,
  accounts: null,
  facebook: null,
  push: null,
  playSound,
  tracker: null,
  adConversion: null,
};

import { sessionStore } from "../storage";
import type {
  BrowserEvent,
  DeviceRecord,
  FacebookFailure,
  FacebookReply,
  PermissionAnswer,
  PhoneEvent,
  PushNotificationPayload,
} from "./types";

/** What the pretended phone answers when the app asks it. */
interface PhoneState {
  device: DeviceRecord | null;
  /** Null leaves it to the browser. */
  connection: string | null;
  /** Null leaves it to the browser. */
  orientation: number | null;
  hasBrowserTab: boolean;
  /** Texts of the app's own files, such as { "org.zembra.practice/install_state.nfo": "{}" }. */
  files: Record<string, string>;
  accountPermission: PermissionAnswer;
  accounts: string[];
  /** What comes of asking the person to sign in with a device account. */
  accountCode: { code: string } | { error: string };
  facebookStatus: FacebookReply;
  facebookLogin: FacebookReply | FacebookFailure;
  registrationId: string;
  badge: number;
}

const asDelivered: PhoneState = {
  device: { platform: "Android", model: "Browser", version: "14", uuid: "browser" },
  connection: null,
  orientation: null,
  hasBrowserTab: true,
  files: {},
  accountPermission: "granted",
  accounts: ["learner@example.org"],
  accountCode: { code: "google-account" },
  facebookStatus: { status: "unknown" },
  facebookLogin: { status: "connected", authResponse: { accessToken: "facebook-account" } },
  registrationId: "browser",
  badge: 0,
};

const events = new EventTarget();

/**
 * The phone that a browser pretends to be while it shows the app. Tests and the console reach it as `phone`:
 *
 *   phone.fire("backbutton")                          the Escape key does the same
 *   phone.fire("offline"), phone.fire("online")
 *   phone.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" } })
 *   phone.notify({ title: "Hi", message: "There", additionalData: { foreground: true } })
 *   phone.openLink("zembraapp://assignment?assignmentPage=true")
 *   phone.browse("loadstart", "https://example.org")  what the opened in-app browser reports
 *
 * What was set lasts for the browser session. To set it ahead of the first page, put the same fields as
 * JSON into the session storage, under "phone".
 */
export const pretended = {
  get state(): Readonly<PhoneState> {
    return { ...asDelivered, ...changes() };
  },

  set(more: Partial<PhoneState>): void {
    sessionStore.set("phone", JSON.stringify({ ...changes(), ...more }));
  },

  reset(): void {
    sessionStore.remove("phone");
  },

  fire(event: PhoneEvent): void {
    if (event === "offline") pretended.set({ connection: "none" });
    if (event === "online") pretended.set({ connection: null });
    tell(event);
  },

  notify(notification: PushNotificationPayload): void {
    tell("notification", notification);
  },

  /** What the system does with a link that has the app's own scheme. */
  openLink(url: string): void {
    (globalThis as { handleOpenURL?: (url: string) => void }).handleOpenURL?.(url);
  },

  browse(type: BrowserEvent["type"], url = ""): void {
    tell("browser", { type, url });
  },
};

declare global {
  /** In a browser that shows the app, and nowhere else. */
  var phone: typeof import("./pretend-phone").pretended | undefined;
}

export function tell(name: string, detail?: unknown): void {
  events.dispatchEvent(new CustomEvent(name, { detail }));
}

/** Returns an operation that stops the listening. */
export function hear(name: PhoneEvent, listener: () => void): () => void;
export function hear(name: "notification", listener: (detail: PushNotificationPayload) => void): () => void;
export function hear(name: "browser", listener: (detail: BrowserEvent) => void): () => void;
export function hear(name: string, listener: (detail: never) => void): () => void {
  const heard = (event: Event) => listener((event as CustomEvent<never>).detail);
  events.addEventListener(name, heard);
  return () => events.removeEventListener(name, heard);
}

function changes(): Partial<PhoneState> {
  return JSON.parse(sessionStore.get("phone") ?? "{}");
}

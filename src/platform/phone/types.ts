/** What the app asks of the phone it runs on. Parts that a phone may lack are null there. */
export interface Phone {
  /** Runs the listener once the phone is ready; at once when it is ready already. */
  ready(listener: () => void): void;
  /** Returns an operation that stops the listening. */
  on(event: PhoneEvent, listener: () => void): () => void;
  device(): DeviceRecord | null;
  /** "none" without a connection, else the kind of connection. */
  connectionType(): string;
  /** Degrees by which the screen is turned: 0, 90, -90 or 180. */
  orientation(): number;
  readonly exitApp: (() => void) | null;
  readonly statusBar: StatusBar | null;
  /** The in-app browser; with the target "_system" the system's own browser. Null when a window is blocked. */
  openBrowser(url: string, target: "_blank" | "_system" | "_self", options?: string): BrowserWindow | null;
  readonly browserTab: BrowserTab | null;
  readonly cookies: NativeCookies | null;
  readonly files: AppFiles | null;
  /** Address of a file of the installed app, such as "www/ui/davidivedar/index.html". */
  installedFile(path: string): string;
  readonly accounts: DeviceAccounts | null;
  readonly facebook: FacebookSignIn | null;
  readonly push: PushService | null;
  playSound(address: string): void;
  readonly tracker: ScreenTracker | null;
  readonly adConversion: AdConversion | null;
}

export type PhoneEvent = "backbutton" | "resume" | "online" | "offline" | "orientationchange";

export interface DeviceRecord {
  platform: string;
  model: string;
  version: string;
  uuid: string;
  name?: string;
}

export interface StatusBar {
  show(): void;
  hide(): void;
  /** "#" and six hexadecimal digits. */
  setColor(color: string): void;
}

export interface BrowserEvent {
  type: "loadstart" | "loadstop" | "exit";
  url: string;
}

export interface BrowserWindow {
  on(type: BrowserEvent["type"], listener: (event: BrowserEvent) => void): void;
  close(): void;
}

export interface BrowserTab {
  isAvailable(answer: (available: boolean) => void, failed: (error: unknown) => void): void;
  open(url: string, failed: (error: unknown) => void): void;
  close(): void;
}

export interface NativeCookies {
  clear(done: () => void): void;
  set(
    cookie: { url: string; name: string; value: string; days?: number },
    done: () => void,
    failed: (error: unknown) => void,
  ): void;
}

export interface AppFiles {
  /**
   * Opens a directory at the root of the app's persistent storage, creating it when it is missing.
   * Its address ends in a slash.
   */
  openDirectory(
    name: string,
    opened: (address: string) => void,
    failed: (error: { code: number }) => void,
  ): void;
  /**
   * The text of the file at the directory's address and the file's name; "" when there is none. A plain
   * request can't do this on every phone: their web views don't let a page load "file:" addresses.
   */
  readText(address: string, done: (text: string) => void): void;
}

export type PermissionAnswer = "granted" | "denied" | "denied always" | "not requested";

export interface DeviceAccounts {
  /** Null where the system has no permission service. */
  readonly requestPermission:
    | ((answer: (permission: PermissionAnswer) => void, failed: (error: unknown) => void) => void)
    | null;
  list(answer: (accounts: string[]) => void, failed: (error: unknown) => void): void;
  /** Asks the person, who may refuse: the failure is then the text "1001" or "1002". */
  exchangeCode(answer: (code: string) => void, failed: (error: string) => void): void;
  dropToken(): void;
}

export interface FacebookReply {
  status: string;
  authResponse?: { accessToken: string };
}

export interface FacebookFailure {
  errorCode?: string | number;
  errorMessage?: string;
}

export interface FacebookSignIn {
  status(answer: (reply: FacebookReply) => void, failed: (failure: FacebookFailure) => void): void;
  login(
    permissions: string[],
    answer: (reply: FacebookReply) => void,
    failed: (failure: FacebookFailure) => void,
  ): void;
  logout(done: () => void): void;
}

export interface PushNotificationPayload {
  title?: string;
  message?: string;
  sound?: string;
  count?: number | string;
  additionalData?: {
    type?: string;
    foreground?: boolean;
    title?: string;
    message?: string;
    action?: string;
    actionLabel?: string;
    dismissLabel?: string;
  };
}

export interface PushService {
  start(options: { senderId: string; icon: string; iconColor: string }): PushHandle;
}

export interface PushHandle {
  on(event: "registration", listener: (registration: { registrationId: string }) => void): void;
  on(event: "notification", listener: (notification: PushNotificationPayload) => void): void;
  on(event: "error", listener: (error: unknown) => void): void;
  setBadge(count: number, done: () => void, failed: (error: unknown) => void): void;
}

export interface ScreenTracker {
  start(trackerId: string): void;
  setDimension(key: string, value: string): void;
  view(screen: string): void;
}

interface AdConversion {
  report(conversion: { id: string; label: string; value: string; repeatable: boolean }): void;
}

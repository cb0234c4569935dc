/** The scheme of the app's own links. */
export const deepLinkAppCode = "zembraapp";

/** The fields of the shell object: what the screens of one page leave there for each other and for the shell. */
export const slots: Slots = {
  isSC: false,
  prevView: "",
  localConfig: {},
  ajaxErrors: 0,
  deepLinkAppCode,
};

export interface Slots {
  /** The learner takes part in the summer challenge; once true, true for the page's life. */
  isSC: boolean;
  /** The part of the summer dashboard that its back button leaves. */
  prevView: string;
  /** Notes that modules of one page leave for each other. */
  localConfig: Record<string, any>;
  /** Failed requests of this page that may be the network's fault. */
  ajaxErrors: number;
  readonly deepLinkAppCode: string;
  /** From the page to the root of the app, such as "../..". */
  rootPath?: string;
  backButtonHandler?: BackButtonHandler | null;
  /** The screen holds all that its learner needs, and a clock runs: a lost network is no news to them. */
  needsNoNetwork?(): boolean;
  /** A screen is up that can follow a link at once. */
  appIsOpen?: boolean;
  /** The signed-in member's part in the summer challenge. */
  _summerChallenge?: Record<string, any>;
}

/** The active screen's answer to the back button: true when the app is to stay open. */
export type BackButtonHandler = () => unknown;

/** Sets what the back button does on this screen. What lies over the screen comes first: see `openLayer`. */
export function setBackButtonHandler(handler: BackButtonHandler | null): void {
  slots.backButtonHandler = handler;
}

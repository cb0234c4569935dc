import { davidiveDarHelper } from "./helper";

const fields = {
  /** The part of the summer dashboard that its back button leaves. */
  prevView: "",
  /** Notes that modules of one page leave for each other. */
  localConfig: {} as Record<string, any>,
  /** Failed requests of this page that may be the network's fault. */
  ajaxErrors: 0,
  /** The scheme of the app's own links. */
  deepLinkAppCode: "zembraapp",
};
Object.assign(davidiveDarHelper, fields);

type Fields = typeof fields;
declare module "../runtime/ae" {
  interface DavidiveDarHelper extends Fields {
    /** From the page to the root of the app, such as "../..". */
    rootPath?: string;
    /** The active screen's answer to the back button: true when the app is to stay open. */
    backButtonHandler?: (() => unknown) | null;
    /** A screen is up that can follow a link at once. */
    appIsOpen?: boolean;
    /** The signed-in member's part in the summer challenge. */
    _summerChallenge?: Record<string, any>;
  }
}

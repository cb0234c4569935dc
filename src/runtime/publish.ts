import { readCookie, writeCookie } from "../platform/storage";
import * as addresses from "./address/addresses";
import { getPracticeHomeUrl } from "./address/practice-home";
import * as resources from "./address/resources";
import * as testPerma from "./address/test-perma";
import { ae } from "./ae";
import * as device from "./device";
import * as downloadModals from "./dialogs/download-modals";
import * as elements from "./elements";
import * as encoding from "./encoding";
import * as formatting from "./formatting";
import * as frames from "./frame/frames";
import { toHashString } from "./hash";
import { log } from "./log";
import * as markupText from "./markup-text";
import * as network from "./requests/network";
import * as requests from "./requests/requests";
import * as retry from "./requests/retry";
import * as switches from "./requests/switches";
import { timer } from "./timer";
import { ui } from "./ui";

const { uiRoot, ...addressMembers } = addresses;
const { lostRequests, ...retryMembers } = retry;

/** What every page may ask for; each file's exports are members. */
const members = {
  init() {
    log("initializing assessment engine utilities...");
  },
  ui,
  timer,
  log,
  ...requests,
  ajax: (settings: requests.AjaxSettings) => requests.ajax({ ...settings, asSent: true }),
  ...retryMembers,
  ...network,
  ...switches,
  ...addressMembers,
  ...testPerma,
  getPracticeHomeUrl,
  ...frames,
  ...encoding,
  toHashString,
  ...formatting,
  ...markupText,
  ...device,
  ...elements,
  getCookie: readCookie,
  setCookie: writeCookie,
  ...resources,
  ...downloadModals,
};

/** Publishes the runtime's names. */
export function publishRuntime(): void {
  Object.assign(ae.utils, members, { uiRoot: uiRoot() });
  for (const name of ["networkOffline", "queue"] as const) {
    Object.defineProperty(ae.utils, name, {
      get: () => lostRequests[name],
      set: (value) => Object.assign(lostRequests, { [name]: value }),
      configurable: true,
      enumerable: true,
    });
  }
  members.init();
}

type Members = typeof members;
type Lost = typeof lostRequests;
declare module "./ae" {
  interface Utils extends Members, Lost {
    /** The way from the page to the folder of the assessment pages. */
    uiRoot: string;
  }
}

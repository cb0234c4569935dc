import { sendRequest } from "../../platform/http";
import { localStore, readCookie, writeCookie } from "../../platform/storage";
import { log } from "../../runtime/log";
import { appLocalStorage } from "../../shell/app-state";

/** The name and the value of the flag, wherever it is kept. */
const FLAG = "walkthrough";
const APP_DATA = "practice_walkthrough";
/** Days. */
const LIFETIME = 182;
/** Milliseconds to wait for the service's answer before the practice goes on. */
const PATIENCE = 5000;

const isKeptInApp = () => assessment_configs.isApp() && localStore.available;

/**
 * Tells whether the learner has seen the walkthrough: on this phone, in this browser or, signed in, anywhere. Unless it
 * is `onlyAsking`, the page is about to show it, and the service notes it as seen.
 */
export function askIfSeen(
  isSignedIn: boolean,
  tell: (isSeen: boolean) => void,
  { onlyAsking = false } = {},
): void {
  if (isKeptInApp()) {
    tell(Boolean(appLocalStorage.getItem(FLAG)));
    return;
  }
  const isSeenHere = readCookie(FLAG) !== "";
  // Whoever has seen it here need not wait for what the service knows.
  if (isSeenHere || !isSignedIn) tell(isSeenHere);
  if (!isSignedIn) return;
  sendRequest({
    url: `/vbd/get/appdata/${APP_DATA}`,
    timeout: PATIENCE,
    hasFallback: true,
    success(reply) {
      const isKnown = readFlag(reply);
      if (!isKnown && !onlyAsking) saveFlag();
      if (!isSeenHere) tell(isKnown);
    },
    // Without an answer, the practice begins without the walkthrough.
    error: () => isSeenHere || tell(true),
  });
}

function readFlag(reply: string): boolean {
  try {
    return Boolean(JSON.parse(reply).response?.userdata?.walkthrough);
  } catch {
    log("unable to parse the response");
    return false;
  }
}

function saveFlag(): void {
  sendRequest({
    url: `/vbd/save/appdata/${APP_DATA}`,
    type: "POST",
    data: JSON.stringify({ walkthrough: FLAG }),
    contentType: "application/json; charset=utf-8",
    hasFallback: true,
    success: log,
  });
}

/** Called when the walkthrough opens: it counts as seen, however the learner leaves it. */
export function markSeen(): void {
  if (isKeptInApp()) appLocalStorage.setItem(FLAG, FLAG);
  else writeCookie(FLAG, FLAG, { days: LIFETIME });
}

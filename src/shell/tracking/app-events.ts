import { ads } from "../../analytics/ads/service";
import { phone } from "../../platform/phone";
import { getRandomString } from "../../platform/random-text";
import { toJson } from "../../platform/secrets";
import { localStore } from "../../platform/storage";
import { eventServiceConfig } from "../../runtime/requests/event-service";
import { getAppPlatform } from "../app-platform";
import { appLocalStorage, getUserInfo } from "../app-state";

const sessionLifetime = 30 * 60 * 1000;
/** A sign-in goes on after this time, whatever became of its event. */
const eventPatience = 3000;

interface MemberEvent {
  authType?: string;
  memberID?: string | number;
}

export function logSignInEvent(event: MemberEvent, callback: () => void): void {
  logMemberEvent("VDQ_SIGNINS", event, callback);
}

export function logSignUpEvent(event: MemberEvent, callback: () => void): void {
  logMemberEvent("VDQ_SIGNUPS", event, callback);
}

/** The callback usually leaves the page, so it waits for the event, but not for long, and runs once. */
function logMemberEvent(eventName: string, event: MemberEvent, callback: () => void): void {
  let waiting = true;
  const goOn = () => {
    if (!waiting) return;
    waiting = false;
    clearTimeout(timer);
    callback();
  };
  const timer = setTimeout(goOn, eventPatience);
  const payload = {
    referrer: `davidiveDar_${getAppPlatform()}`,
    authType: event.authType || "zembra",
    memberID: event.memberID || "",
  };
  ads.logADSEventWithPayload(eventName, payload, { success: goOn, error: goOn });
}

export function logAppADSEvent(eventType: string, payload: Record<string, unknown> = {}): void {
  const library = globalThis.orvexjs;
  if (!library) {
    console.log("logAppADSEvent: Could not initialize orvexjs");
    return;
  }
  const service = eventServiceConfig();
  if (!service.clientID) return;

  getSessionID();
  library.set("config", {
    ...service,
    memberID: currentMemberID() || "2",
    // Taps in the app are logged as the finger comes down; visitors of the web site use a mouse.
    declarativePlugin: {
      enabled: true,
      defaultDomEvent: assessment_configs.isApp() ? "touchstart" : "click",
    },
  });
  const event = { ...payload, ...appFields(), resWidth: innerWidth, resHeight: innerHeight };
  console.log(`Logging ADS event: ${eventType}, payload: ${toJson(event)}`);
  library.logEvent(eventType, event);
}

function currentMemberID(): string | number | false | undefined {
  if (assessment_configs.isApp()) return getUserInfo().uID;
  try {
    const reply = JSON.parse(localStore.get("SC::userInfo::daily::userInfoData::DATA") ?? "null");
    return reply?.response?.id;
  } catch {
    // An enciphered entry can't be read here.
    return undefined;
  }
}

function appFields(): Record<string, string> {
  if (!assessment_configs.isApp()) return { app_version: "", app_name: "web" };
  const device = phone.device();
  if (!device) console.log("logAppADSEvent: Cannot get device information");
  return {
    ...(device && { app_platform: device.platform, device: device.model }),
    app_version: assessment_configs.VERSION,
    app_name: assessment_configs.APP_NAME,
  };
}

/** A session ends 30 minutes after its start, however much happens in it. */
export function getSessionID(): string {
  const stored: string | false = appLocalStorage.getItem("sessionID");
  if (stored) {
    const [id, startedAt] = stored.split("_") as [string, string];
    if (Date.now() - Number(startedAt) <= sessionLifetime) return id;
  }
  const id = getRandomString(25);
  appLocalStorage.setItem("sessionID", `${id}_${Date.now()}`);
  return id;
}

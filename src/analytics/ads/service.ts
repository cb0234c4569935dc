import { member } from "../../assessment/member";
import { THIS_SUMMER } from "../../assessment/member/season";
import { phone } from "../../platform/phone";
import { getCollectionData, isInPracticeWidgetView } from "../../runtime/address/addresses";
import { log } from "../../runtime/log";
import { sharedLibrary } from "../orvexjs";
import { type AssessmentEventData, assessmentEvent, type EventPayload } from "./assessment-event";

/** One of the two runs when the event's request has ended. */
export interface EventCallback {
  success?(): void;
  error?(): void;
}

const guest = "2";

let memberID: string | number = guest;
let resolved = false;
let inPracticeWidget = false;
/** Events without a member id wait here until the member is known. */
const held: { eventName: string; payload: EventPayload; callback?: EventCallback }[] = [];

/** Records the events of the assessment pages under the member who is signed in. */
export const ads = {
  init(): void {
    log("initializing ADS services...");
    // Read at the start, since the index page changes its address later.
    inPracticeWidget = isInPracticeWidgetView();
    member.getMyInfo({
      background: true,
      data: { scInfo: THIS_SUMMER, scDates: "True" },
      success: (info) => resolveMember(info.member?.uID || guest),
      error(info) {
        resolveMember(guest);
        handleSCBanner(info?.summerChallenge?.scEndDate);
      },
    });
  },

  /** Leaves at once, under the member known by now. */
  logADSEvent({ data = {} }: { data?: AssessmentEventData }): void {
    const context = { memberID, inPracticeWidget, collection: getCollectionData() };
    const { eventName, payload } = assessmentEvent(data, context);
    postEventData(eventName, payload);
  },

  /** Waits for the member, unless the payload names one. */
  logADSEventWithPayload(eventName: string, payload: EventPayload, callback?: EventCallback): void {
    if (payload.memberID) postEventData(eventName, payload, callback);
    else if (resolved) postEventData(eventName, { ...payload, memberID }, callback);
    else held.push({ eventName, payload, callback });
  },
};

function resolveMember(id: string | number): void {
  memberID = id;
  globalThis.ads_userid = id;
  resolved = true;
  for (const event of held.splice(0)) {
    postEventData(event.eventName, { ...event.payload, memberID }, event.callback);
  }
}

function postEventData(eventName: string, payload: EventPayload, callback?: EventCallback): void {
  // Without a client id the service takes no events; callers that wait for theirs go on.
  if (!VDQ_CLIENT_ID) {
    callback?.error?.();
    return;
  }
  sharedLibrary().logEvent(eventName.toUpperCase(), { ...payload, ...appFields() }, callback);
}

/** What every event of the app says about it. */
export function appFields(): EventPayload {
  if (!assessment_configs.isApp()) return {};
  const platform = phone.device()?.platform;
  return {
    appContext: platform ? `davidiveDar_${platform}` : "davidiveDar",
    appVersion: assessment_configs.VERSION,
  };
}

/** Invites guests of the sign-in page to the summer challenge while it runs. */
function handleSCBanner(scEndDate?: string): void {
  const landing = document.querySelector<HTMLElement>(".app-landing-page");
  if (scEndDate && new Date(scEndDate).getTime() > Date.now()) {
    landing?.querySelector(".smr-ch-cont")?.classList.remove("hide");
  } else if (landing) {
    landing.style.borderBottomWidth = "0px";
  }
}

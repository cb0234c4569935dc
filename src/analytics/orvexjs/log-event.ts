import { toJson } from "../../platform/secrets";
import type { Configuration } from "./configuration";
import { idStorage } from "./ids";
import { readMemberCookie } from "./member-cookie";
import { cloneObject, extend, type Fields, isPlainObject } from "./merge";
import { type PostSettings, post } from "./post";

/**
 * Records one event, or a list of event records in one request. The callback runs when the event has
 * arrived; a record may hold `success`, `error` and `headers`. Raises an error when it can't send.
 */
export type LogEvent = (
  eventType: string | Fields[],
  payload?: Fields | null,
  callback?: (() => void) | Partial<PostSettings> | null,
) => true;

declare global {
  /** The member whom the page knows, for events that don't name one. */
  var ads_userid: string | number | undefined;
}

const guest = 2;

export function clientIdOf(config: Configuration): unknown {
  return config.mixins.clientID || config.clientID;
}

export function userEvents(configuration: () => Configuration): LogEvent {
  return (eventType, payload, callback) => {
    const config = configuration();
    const event = cloneObject(config.mixins);
    const clientID = clientIdOf(config);
    const settings = typeof callback === "function" ? { success: callback } : (callback ?? {});

    if (typeof eventType !== "string" && !Array.isArray(eventType)) {
      throw new Error("[orvexjs:error] eventType isn't a string");
    }
    if (!clientID) throw new Error("Required clientID is missing.");

    if (Array.isArray(eventType)) {
      // The events of a list don't get these ids, but like any other event they keep the visit alive.
      idStorage.getSessionId();
      idStorage.getVisitorId();
      post(config.apis.recordEventBulk, { clientID, events: prepareList(eventType) }, settings);
      return true;
    }

    const memberID = resolveMember(payload?.memberID || event.memberID, config);
    event.memberID = memberID;
    event.sessionID = idStorage.getSessionId();
    event.visitorID = idStorage.getVisitorId();
    extend(true, event, payload, { memberID });
    for (const [name, value] of Object.entries(event)) {
      if (value === null || value === undefined) delete event[name];
    }
    addPageViewData(event);
    post(
      config.apis.recordEvent,
      { eventType: eventType.toUpperCase(), clientID, payload: toJson(event) },
      settings,
    );
    return true;
  };
}

/** The integer at the start of the id's text; not a number when there is none. */
function resolveMember(given: unknown, config: Configuration): number {
  let member = given;
  if (!member || Number(member) === guest) member = readMemberCookie(config.apis.recordEvent) ?? member;
  member ||= globalThis.ads_userid || config.memberID || guest;
  return Number.parseInt(String(member), 10);
}

function prepareList(events: Fields[]): Fields[] {
  for (const event of events) {
    delete event.clientID;
    if (!event.eventType) throw new Error("Bulk upload requires events to contain eventType parameter");
    event.eventType = String(event.eventType).toUpperCase();
  }
  return events;
}

function addPageViewData(event: Fields): void {
  const { pageViewData } = event;
  if (typeof pageViewData === "function") {
    extend(true, event, pageViewData());
  } else if (isPlainObject(pageViewData)) {
    console.debug("Consider adding these values directly to the mixins object.");
    extend(true, event, pageViewData);
  }
}

import { eventServiceConfig } from "../../runtime/requests/event-service";
import { sharedLibrary } from "../orvexjs";
import type { EventPayload } from "./assessment-event";
import { type EventCallback, ads as service } from "./service";

/** The assessment pages' one entry to analytics. */
export const ads = {
  init(): void {
    sharedLibrary().set("config", eventServiceConfig());
  },

  /** Without a name the record describes a question or a quiz, and nobody waits for the event. */
  logEvent(record: EventPayload, eventName?: string, callback?: EventCallback): void {
    if (eventName) service.logADSEventWithPayload(eventName, record, callback);
    else service.logADSEvent({ data: record });
  },
};

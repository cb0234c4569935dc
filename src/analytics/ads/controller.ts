import { ae } from "../../runtime/ae";
import { eventServiceConfig } from "../../runtime/requests/event-service";
import type { EventPayload } from "./assessment-event";
import type { EventCallback } from "./service";

/** The assessment pages' one entry to analytics. */
const ads = {
  init(): void {
    const library = globalThis.orvexjs;
    if (!library) throw new Error("Missing dependency: You need to include orvexjs");
    ae.services.orvexjs = library;
    library.set("config", eventServiceConfig());
  },

  /** Without a name the record describes a question or a quiz, and nobody waits for the event. */
  logEvent(record: EventPayload, eventName?: string, callback?: EventCallback): void {
    if (eventName) ae.services.ads?.logADSEventWithPayload(eventName, record, callback);
    else ae.services.ads?.logADSEvent({ data: record });
  },
};

ae.controllers.ads = ads;
ads.init();

declare module "../../runtime/ae" {
  interface Controllers {
    ads?: typeof ads;
  }
  interface Services {
    orvexjs?: typeof globalThis.orvexjs;
  }
}

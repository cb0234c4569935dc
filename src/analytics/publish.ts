import { ae } from "../runtime/ae";
import { ads as controller } from "./ads/controller";
import { ads as service } from "./ads/service";
import { sharedLibrary } from "./orvexjs";

/** Starts the event library and the senders of the assessment pages, and publishes them. */
export function publishAnalytics(): void {
  ae.services.orvexjs = sharedLibrary();
  ae.services.ads = service;
  ae.controllers.ads = controller;
  // First, so that the member is on their way while the rest of the page starts.
  service.init();
  controller.init();
}

declare module "../runtime/ae" {
  interface Controllers {
    ads?: typeof controller;
  }
  interface Services {
    ads?: typeof service;
    orvexjs?: typeof globalThis.orvexjs;
  }
}

import { clientStorage } from "./ids";
import type { Fields } from "./merge";

interface DeclarativeSettings {
  enabled: boolean;
  /** Event types, separated by blanks or commas, on which an element without its own type is logged. */
  defaultDomEvent: string;
  /** Further types, for the elements that name one of them as their own. */
  additionalDomEvents: string;
  selector: string;
  dataPrefix: string;
}

export interface Configuration extends Fields {
  /** Fields that go into every single event. */
  mixins: Fields;
  clientID?: string;
  memberID?: string | number;
  clientStorage: typeof clientStorage;
  events: { timeSpent: string };
  apis: { recordEvent: string; recordEventBulk: string; recordEventBulkZip?: string };
  trackPageTime: boolean;
  trackScreenResolution: boolean;
  trackReferrer: boolean;
  orvexQueueName: string;
  orvexQueueAutoFlush: boolean;
  declarativePlugin: DeclarativeSettings;
  optimizelyPlugin: { enabled: boolean };
}

declare global {
  /** The phone's device record, where there is a phone. */
  var device: { name?: string } | undefined;
}

const recordEvent = `${location.protocol}//${location.host}/orvex/record/event`;

export const default_configuration: Configuration = {
  mixins: {
    timestamp: null,
    hash: null,
    pageViewData: null,
    resWidth: screen.width,
    resHeight: screen.height,
    device: globalThis.device ? globalThis.device.name : "",
    url_referrer: document.referrer,
    page_url: location.href,
  },
  clientStorage,
  events: { timeSpent: "VDQ_TIMESPENT" },
  apis: {
    recordEvent,
    recordEventBulk: `${recordEvent}/bulk`,
    recordEventBulkZip: `${recordEvent}/bulk/zip`,
  },
  trackPageTime: true,
  trackScreenResolution: true,
  trackReferrer: true,
  orvexQueueName: "orvex",
  orvexQueueAutoFlush: false,
  declarativePlugin: {
    enabled: true,
    defaultDomEvent: "click",
    additionalDomEvents: "",
    selector: ".ovtrack, .ovtrack-user-action",
    dataPrefix: "data-ov-",
  },
  optimizelyPlugin: { enabled: true },
};

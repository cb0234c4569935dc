import { toJson } from "../platform/secrets";
import { eventServiceConfig } from "../runtime/requests/event-service";
import { post } from "./orvexjs/post";

type Call = Parameters<typeof logEvent>;

/** Keeps events until somebody wants them sent. */
const eventQueue = {
  events: [] as Call[],
  push(...call: Call): void {
    eventQueue.events.push(call);
  },
  flush(): void {
    for (const call of eventQueue.events.splice(0)) logEvent(...call);
  },
};

const members = { host: null, logEvent, eventQueue };

/** Lets other scripts of the page record events, unless the page that holds this one has brought its own way. */
export function publishPageEvents(): void {
  globalThis._zembra ??= members;
}

/** The event names its member, or gets the one who is signed in. */
function logEvent(group: string, payload: Record<string, unknown>): void {
  const { clientID, apis } = eventServiceConfig();
  if (!clientID || typeof payload !== "object" || payload === null) return;
  payload.memberID ||= globalThis.ads_userid || "2";
  post(apis.recordEvent, { clientID, eventType: group.toUpperCase(), payload: toJson(payload) });
}

declare global {
  var _zembra: typeof members | undefined;
}

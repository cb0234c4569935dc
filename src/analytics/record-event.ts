import type { LogEvent } from "./orvexjs/log-event";

/** Records an event by the library that the page has, if it has one. Nothing depends on it: a failure is ignored. */
export function recordEvent(...event: Parameters<LogEvent>): void {
  try {
    globalThis.orvexjs?.logEvent(...event);
  } catch {
    // Without a client id, the library refuses to send.
  }
}

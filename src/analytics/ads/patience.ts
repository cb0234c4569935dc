import type { EventCallback } from "./service";

/** Milliseconds that somebody who leaves the page waits for an event. */
const PATIENCE = 3000;

/** The callback hears, once and before long, that the event has left or has failed: the page may then go. */
export function patient({ success, error }: EventCallback): EventCallback {
  let isWaiting = true;
  const end = (act?: () => void) => () => {
    if (isWaiting) act?.();
    isWaiting = false;
  };
  setTimeout(end(error), PATIENCE);
  return { success: end(success), error: end(error) };
}

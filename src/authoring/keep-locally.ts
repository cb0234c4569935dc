import { localStore } from "../platform/storage";
import { log } from "../runtime/log";

/** Keeps texts in the browser under their names. Without storage, or room in it, the page goes on without them. */
export function keepLocally(texts: Record<string, string>): void {
  try {
    for (const [name, text] of Object.entries(texts)) localStore.set(name, text);
  } catch {
    log("Cannot access localStorage.");
  }
}

import { localStore } from "../platform/storage";
import { log } from "../runtime/log";

/** Keeps texts in the browser under their names. Without storage, or room in it, the page goes on without them. */
export function keepLocally(texts: Record<string, string>): void {
  const areKept = Object.entries(texts).every(([name, text]) => localStore.set(name, text));
  if (!areKept) log("Cannot access localStorage.");
}

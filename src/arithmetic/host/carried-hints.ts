import { localStore } from "../../platform/storage";
import { freshHints, type Hints, readHints } from "../sheet/tips-catalogue";

/** Where the tips wait while TRY ANOTHER loads the page anew. */
const HINTS = "hints";

export function carryHints(hints: Hints): void {
  if (!localStore.set(HINTS, JSON.stringify(hints))) console.log("local storage not accessable");
}

/** The tips that came along; on any other page all are new. */
export function takeHints(isTryAnother: boolean, phone: boolean): Hints {
  if (!isTryAnother) localStore.remove(HINTS);
  return readHints(localStore.get(HINTS)) ?? freshHints(phone);
}

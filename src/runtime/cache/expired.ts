import { localStore, sessionStore, type TextStore } from "../../platform/storage";

/** An entry in web storage is two items: the text and the time of its expiry. */
export const DATA = "::DATA";
export const EXPIRES = "::EXPIRES";

/** Makes room in the web storage, whichever cache its entries are of; false when none had expired. */
export function dropExpiredEntries(stores: readonly TextStore[] = [localStore, sessionStore]): boolean {
  let found = false;
  for (const items of stores) {
    const expired = items
      .names()
      .filter((name) => /^Z?SC::/.test(name) && name.endsWith(EXPIRES) && !isFresh(items, name));
    for (const name of expired) {
      items.remove(name);
      items.remove(name.slice(0, -EXPIRES.length) + DATA);
      found = true;
    }
  }
  return found;
}

/** False also where the time of expiry is missing or damaged. */
export function isFresh(items: TextStore, expiry: string): boolean {
  return Date.now() < Number.parseInt(items.get(expiry) ?? "", 10);
}

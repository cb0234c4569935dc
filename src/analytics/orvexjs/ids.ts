import { getRandomString } from "../../platform/random-text";
import { settings } from "../../platform/settings";
import { localStore } from "../../platform/storage";
import { bakeCookie, type CookieDescription, getCookie } from "./cookies";

type IdDescription = CookieDescription & { "max-age": number };

export const clientStorage = {
  session: describe("orvexjsSessionID", 30 * 60),
  visitor: describe("orvexjsVisitorID", 180 * 24 * 60 * 60),
};

function describe(name: string, maxAge: number): IdDescription {
  const domain = cookieDomain(location.hostname, settings().SITE_DOMAIN);
  return { name, value: null, domain, path: "/", "max-age": maxAge, secure: false };
}

/** All hosts of the maker share the ids. Browsers refuse a foreign domain, so other hosts keep their own. */
export function cookieDomain(host: string, siteDomain: string): string {
  return siteDomain && `.${host}`.endsWith(`.${siteDomain}`) ? `.${siteDomain}` : host;
}

/** The ids of the browser and of its visit: cookies on the web, local storage in the app. */
export const idStorage = {
  getVisitorId: () => readOrCreate(clientStorage.visitor),
  getSessionId: () => readOrCreate(clientStorage.session),
  /** Restarts both lifetimes. */
  updateIdExpiry(): void {
    write(clientStorage.session, idStorage.getSessionId());
    write(clientStorage.visitor, idStorage.getVisitorId());
  },
};

function readOrCreate(description: IdDescription): string {
  const { name } = description;
  const stored = settings().APP_MODE ? readEntry(name) : getCookie(name);
  if (stored) return stored;
  const id = getRandomString(25);
  write(description, id);
  return id;
}

function write(description: IdDescription, id: string): void {
  if (!settings().APP_MODE) {
    // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store answers too late for the first event
    document.cookie = bakeCookie(description, id);
    return;
  }
  const expiry = Date.now() + description["max-age"] * 1000;
  // Without storage, the id lasts only for this event, which is sent all the same.
  localStore.set(description.name, JSON.stringify({ id, expiry }));
}

function readEntry(name: string): string | null {
  const text = localStore.get(name);
  if (text === null) return null;
  try {
    const entry: { id: string; expiry: number } | null = JSON.parse(text);
    return entry && entry.expiry > Date.now() ? entry.id : null;
  } catch {
    console.debug("Invalid JSON stored in localStorage");
    return null;
  }
}

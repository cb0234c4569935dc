/** Texts kept under names, for the life of the tab or for good. A web view may offer none. */
export interface TextStore {
  readonly available: boolean;
  /** Null when there is no such item, or no storage. */
  get(name: string): string | null;
  /** False when the storage is full, or missing. Nothing else happens then, so that no page stops for it. */
  set(name: string, value: string): boolean;
  remove(name: string): void;
  names(): string[];
}

let makeRoom: () => boolean = () => false;

/** What to do when the storage is full: `clear` drops what nobody needs, and tells whether it found any. */
export function onFullStorage(clear: () => boolean): void {
  makeRoom = clear;
}

export function textStore(area: () => Storage | undefined): TextStore {
  // Where storage is forbidden, merely reading the property raises.
  const find = (): Storage | null => {
    try {
      return area() ?? null;
    } catch {
      return null;
    }
  };
  return {
    get available() {
      return find() !== null;
    },
    get: (name) => find()?.getItem(name) ?? null,
    set(name, value) {
      const storage = find();
      const write = (): boolean => {
        try {
          storage!.setItem(name, value);
          return true;
        } catch {
          return false;
        }
      };
      return storage !== null && (write() || (makeRoom() && write()));
    },
    remove: (name) => find()?.removeItem(name),
    names() {
      const storage = find();
      return Array.from({ length: storage?.length ?? 0 }, (_, index) => storage!.key(index)!);
    },
  };
}

export const localStore: TextStore = textStore(() => globalThis.localStorage);
export const sessionStore: TextStore = textStore(() => globalThis.sessionStorage);

export interface CookieOptions {
  /** Without `days` and `maxAge` the cookie ends with the browser's session. */
  days?: number;
  /** Seconds. */
  maxAge?: number;
  /** "/" when missing. */
  path?: string;
  domain?: string;
  secure?: boolean;
}

/** The cookie's value as it stands, not decoded; "" when there is none. */
export function readCookie(name: string): string {
  for (const cookie of document.cookie.split(";")) {
    const text = cookie.trimStart();
    if (text.startsWith(`${name}=`)) return text.slice(name.length + 1);
  }
  return "";
}

/** Writes the value as it is given: whoever needs it encoded, encodes it. */
export function writeCookie(name: string, value: string, options: CookieOptions = {}): void {
  const {
    days,
    maxAge = days === undefined ? undefined : days * 86400,
    path = "/",
    domain,
    secure,
  } = options;
  let cookie = `${name}=${value}; path=${path}`;
  if (maxAge !== undefined) cookie += `; max-age=${Math.floor(maxAge)}`;
  if (domain) cookie += `; domain=${domain}`;
  if (secure) cookie += "; secure";
  // biome-ignore lint/suspicious/noDocumentCookie: the cookie store API is missing in many web views
  document.cookie = cookie;
}

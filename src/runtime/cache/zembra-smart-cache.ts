import { localStore, sessionStore, type TextStore, textStore } from "../../platform/storage";
import { type CacheOptions, type CleanOptions, cleanOptions } from "./cache-entries";
import { dropExpiredEntries } from "./expired";
import { storageAPI } from "./storage-api";
import { StorageEntries } from "./storage-entries";

export interface ZembraCacheOptions extends Pick<CacheOptions, "namespace" | "region" | "ttl"> {
  /** "local", "session" or "memory"; the local store for any other name. */
  storageType?: string;
  /** Nothing here enciphers, so such a value isn't kept: it is asked for again. */
  encrypted?: boolean;
}

const MARK = "ZSC";

/** Keeps texts for as long as their region lives: in the page's memory, unless it is given another storage. */
export class BaseCache {
  readonly items: TextStore;
  readonly #entries: StorageEntries;

  constructor(items = memory()) {
    this.items = items;
    this.#entries = new StorageEntries(items.available, { mark: MARK, itemsOf: () => items });
  }

  /** Whether the value is kept: a storage may be full, or missing. */
  store(key: string, value: string, options: ZembraCacheOptions = {}): boolean {
    if (options.encrypted) return false;
    return succeeds(options, (cleaned) => this.#entries.write(key, value, cleaned));
  }

  fetch(key: string, options: ZembraCacheOptions = {}): string | null {
    let found: string | null = null;
    const cachesuccess = (text?: string): void => {
      found = text ?? null;
    };
    this.#entries.read(key, { ...cleanOptions({ ...options }), cachesuccess });
    return found;
  }

  remove(key: string, options: ZembraCacheOptions = {}): boolean {
    return succeeds(options, (cleaned) => this.#entries.remove(key, cleaned));
  }

  clearRegion(region: string, namespace?: string): boolean {
    return succeeds({}, (callbacks) => this.#entries.clearRegion(region, namespace, callbacks));
  }

  clearNamespace(namespace: string): boolean {
    return succeeds({}, (callbacks) => this.#entries.clearNamespace(namespace, callbacks));
  }

  /** What else lies in the storage is not this cache's. */
  clear(): void {
    for (const name of this.items.names()) if (name.startsWith(`${MARK}::`)) this.items.remove(name);
  }
}

/** Survives the page and the session. */
export class LocalCache extends BaseCache {
  constructor() {
    super(localStore);
  }
}

/** Survives the page. */
export class SessionCache extends BaseCache {
  constructor() {
    super(sessionStore);
  }
}

/** Removes what has expired. */
export function CacheClear({ items }: BaseCache): void {
  dropExpiredEntries([items]);
}

/** Three stores behind one set of operations. Whatever the options hold reaches the store unchanged. */
export class ZEMBRASmartCache {
  readonly stores: Readonly<Record<string, BaseCache>> = {
    local: new LocalCache(),
    session: new SessionCache(),
    memory: new BaseCache(),
  };

  getStore(name?: string): BaseCache {
    return this.stores[name && Object.hasOwn(this.stores, name) ? name : "local"]!;
  }

  store(key: string, value: string, options?: ZembraCacheOptions): boolean {
    return this.getStore(options?.storageType).store(key, value, options);
  }

  fetch(key: string, options?: ZembraCacheOptions): string | null {
    return this.getStore(options?.storageType).fetch(key, options);
  }

  remove(key: string, options?: ZembraCacheOptions): boolean {
    return this.getStore(options?.storageType).remove(key, options);
  }

  clearRegion(region: string, namespace?: string, options?: ZembraCacheOptions): void {
    this.getStore(options?.storageType).clearRegion(region, namespace);
  }

  clearNamespace(namespace: string, options?: ZembraCacheOptions): boolean {
    return this.getStore(options?.storageType).clearNamespace(namespace);
  }

  clearStore(name?: string): void {
    this.getStore(name).clear();
  }

  clearAll(): void {
    for (const store of Object.values(this.stores)) store.clear();
  }

  /** Entries in the page's memory need no cleaning: they go with the page. */
  cleanUpExpiredData(): void {
    CacheClear(this.getStore("local"));
    CacheClear(this.getStore("session"));
  }
}

/** The one that all of a page share. */
export default new ZEMBRASmartCache();

function memory(): TextStore {
  const storage = storageAPI();
  return textStore(() => storage);
}

function succeeds(options: ZembraCacheOptions, change: (options: CleanOptions) => void): boolean {
  let succeeded = false;
  const cachesuccess = (): void => {
    succeeded = true;
  };
  change({ ...cleanOptions({ ...options }), cachesuccess });
  return succeeded;
}

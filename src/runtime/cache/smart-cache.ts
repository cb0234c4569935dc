import { settings } from "../../platform/settings";
import { localStore, readCookie } from "../../platform/storage";
import { utf8Text } from "../../platform/storage/cipher";
import { openDatabase, type SqlConnection } from "../../platform/storage/database";
import { decryptWithPassphrase, encryptWithPassphrase } from "../../platform/storage/passphrase";
import {
  type CacheEntries,
  type CacheOptions,
  type CleanOptions,
  cacheRegions,
  cleanOptions,
} from "./cache-entries";
import { DatabaseEntries } from "./database-entries";
import { StorageEntries, smartCachePlace } from "./storage-entries";

/**
 * Keeps texts on the device for a limited time: in the phone's database, or where there is none in web
 * storage. Each operation reports to `cachesuccess` or `cachefailure` of its options.
 */
export class SmartCache {
  readonly encrypt = encryptWithPassphrase;
  readonly decrypt = decryptWithPassphrase;
  readonly formatter = utf8Text;
  readonly dbName = "zembra_practice";
  readonly dbconn: SqlConnection | null = openDatabase(this.dbName);
  readonly localstore: string | false = this.dbconn ? false : probeLocalStorage();
  readonly cache_regions = cacheRegions;
  readonly #entries: CacheEntries = this.dbconn
    ? new DatabaseEntries(this.dbconn)
    : new StorageEntries(this.localstore !== false, smartCachePlace, this);

  /** The session's cookie, so that nobody reads a session's entries after it. */
  getEncryptKey(): string {
    return readCookie("auth") || settings().CACHE_PASSPHRASE;
  }

  store(cacheKey: string, cacheData: string, options?: CacheOptions): void {
    this.#entries.write(cacheKey, cacheData, this.cleanOpts({ ...options }));
  }

  fetch(cacheKey: string, options?: CacheOptions): void {
    this.#entries.read(cacheKey, this.cleanOpts({ ...options }));
  }

  remove(cacheKey: string, options?: CacheOptions): void {
    let cleaned: CleanOptions;
    try {
      cleaned = this.cleanOpts({ ...options });
    } catch (error) {
      options?.cachefailure?.(error);
      return;
    }
    this.#entries.remove(cacheKey, cleaned);
  }

  clear_region(region: string, namespace?: string | null, options?: CacheOptions): void {
    this.#entries.clearRegion(region, namespace, this.cleanOpts({ ...options }));
  }

  clear_namespace(namespace: string, options?: CacheOptions): void {
    this.#entries.clearNamespace(namespace, this.cleanOpts({ ...options }));
  }

  /**
   * Fills in the defaults, in place: afterwards `ttl` holds milliseconds. The operations clean a copy, so
   * that their callers can use a record again.
   */
  cleanOpts(options: CacheOptions = {}): CleanOptions {
    return cleanOptions(options);
  }
}

function probeLocalStorage(): string | false {
  try {
    localStore.set("teststr", "true");
    const text = localStore.get("teststr");
    localStore.remove("teststr");
    return text ?? false;
  } catch {
    return false;
  }
}

/** The page's one cache, made by whoever needs it first. */
export function sharedCache(): SmartCache {
  globalThis.smartcache_instance ??= new SmartCache();
  return globalThis.smartcache_instance;
}

type SmartCacheConstructor = typeof SmartCache;

declare global {
  /** Missing on pages that don't load the cache. */
  var SmartCache: SmartCacheConstructor | undefined;
  var smartcache_instance: SmartCache | undefined;
}

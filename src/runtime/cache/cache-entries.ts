export interface CacheOptions {
  region?: string;
  namespace?: string;
  /** Minutes. A region with a lifetime of its own overrides it. */
  ttl?: number | string;
  /** Local storage unless it is "session"; the database knows no difference. */
  cacheSpace?: string;
  /** Keeps the value enciphered; web storage only. */
  encrypt?: boolean;
  encryptKey?: string;
  cachesuccess?(text?: string): void;
  cachefailure?(error?: unknown): void;
}

/** Options with every default filled in; here `ttl` holds milliseconds. */
export type CleanOptions = CacheOptions & { region: string; namespace: string; ttl: number };

/** Where the cache keeps its entries. Each operation reports to the callbacks among its options. */
export interface CacheEntries {
  write(cacheKey: string, text: string, options: CleanOptions): void;
  /** Hands an unexpired entry over. An error that its reader raises is reported like a missing entry. */
  read(cacheKey: string, options: CleanOptions): void;
  remove(cacheKey: string, options: CleanOptions): void;
  /** Of every namespace when none is given. */
  clearRegion(region: string, namespace: string | null | undefined, callbacks: CacheOptions): void;
  clearNamespace(namespace: string, callbacks: CacheOptions): void;
}

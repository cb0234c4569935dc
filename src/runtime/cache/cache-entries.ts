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

const dayInMinutes = 24 * 60;
const validName = /^[A-Za-z0-9_.]+$/;

/** Lifetimes in minutes. */
export const cacheRegions: Readonly<Record<string, number>> = {
  daily: dayInMinutes,
  weekly: 7 * dayInMinutes,
  biweekly: 2 * 7 * dayInMinutes,
  monthly: 30 * dayInMinutes,
};

/** Fills in the defaults, in place. */
export function cleanOptions<Options extends CacheOptions>(options: Options): Options & CleanOptions {
  let region = options.region || "none";
  let minutes = Number.parseInt(String(options.ttl), 10);
  if (Object.hasOwn(cacheRegions, region)) {
    minutes = cacheRegions[region]!;
  } else if (Number.isNaN(minutes)) {
    minutes = dayInMinutes;
    if (region === "none") region = "default";
  }
  const namespace = options.namespace || "default";
  if (!validName.test(region)) {
    throw new Error("Invalid region name, must be alphanumeric(allows _ and .)");
  }
  if (!validName.test(namespace)) {
    throw new Error("Invalid namespace, must be alphanumeric(allows _ and .)");
  }
  return Object.assign(options, { region, namespace, ttl: minutes * 60 * 1000 });
}

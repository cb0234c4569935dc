import {
  addPreFilter,
  encodeData,
  type HttpRequest,
  type QueryData,
  type RequestSettings,
  readJson,
  sendRequest,
} from "../../platform/http";
import { phone } from "../../platform/phone";
import { isInApp } from "../config";
import type { CacheOptions } from "./cache-entries";
import { type SmartCache, sharedCache } from "./smart-cache";

interface LocalCache extends Omit<CacheOptions, "cachesuccess" | "cachefailure"> {
  /** The address, the method and the data when missing. */
  key?: string;
  /** Whether a value may be used and kept; the source is "cache" for a kept one, nothing for a fresh reply. */
  validatedata?(data: any, source?: "cache"): boolean;
}

declare module "../../platform/http" {
  interface RequestSettings {
    /** Answers a GET from the response cache where it can, and keeps the reply. */
    localCache?: LocalCache | boolean;
    /** Names the entry when `localCache` is true. */
    cacheKey?: string;
    /** Minutes, when `localCache` is true. */
    cacheTTL?: number | string;
    /** Asks the network even when the cache has an answer. */
    forceToCall?: boolean;
    /** Marks the network request behind a cached one. */
    bypassCachedb?: boolean;
  }
}

interface Entry extends Pick<LocalCache, "validatedata"> {
  key: string;
  options: CacheOptions;
}

/** The request as made is always cancelled: the cache answers it, or a second request does. */
function answerFromCache(settings: RequestSettings, original: RequestSettings, request: HttpRequest): void {
  const isGet = (settings.type ?? "GET").toUpperCase() === "GET";
  if (!isGet || !settings.localCache || settings.bypassCachedb) return;
  // The CDN knows replies by their address, which a time stamp would make new for each visitor.
  settings.cache = original.cache === true;

  const cache = sharedCache();
  if (!cache.dbconn && !cache.localstore) return;
  const entry = entryOf(settings);
  // Raises for a bad name now, out of the caller's call, rather than when the reply is there.
  cache.cleanOpts({ ...entry.options });

  if (original.forceToCall) askNetwork(cache, entry, settings);
  else {
    cache.fetch(entry.key, {
      ...entry.options,
      cachesuccess: (text) => serve(cache, entry, settings, text!),
      cachefailure: () => askNetwork(cache, entry, settings),
    });
  }
  request.abort();
}

function entryOf(settings: RequestSettings): Entry {
  const { localCache } = settings;
  const defaultKey = `${settings.url}${settings.type ?? "GET"}${encodeData(settings.data as QueryData)}`;
  if (typeof localCache !== "object") {
    return { key: settings.cacheKey || defaultKey, options: { ttl: settings.cacheTTL || 24 * 60 } };
  }
  const { key, validatedata, ttl, ...options } = localCache;
  return { key: key || defaultKey, validatedata, options: { ...options, ttl: ttl || undefined } };
}

/** Whatever it raises makes the cache report a failure, and so leads to the network. */
function serve(cache: SmartCache, entry: Entry, settings: RequestSettings, text: string): void {
  const value = settings.dataType === "json" ? readJson(text, settings) : text;
  if (entry.validatedata && !entry.validatedata(value, "cache")) {
    cache.remove(entry.key, entry.options);
    throw new Error("Found value but validatedata failed.");
  }
  (settings.success as ((value: unknown) => void) | undefined)?.(value);
}

function askNetwork(cache: SmartCache, entry: Entry, settings: RequestSettings): void {
  sendRequest({
    ...settings,
    bypassCachedb: true,
    success(data, textStatus, request) {
      const succeed = (): void => settings.success?.(data, textStatus, request);
      const text = settings.dataType === "json" && data !== undefined ? request.responseText : data;
      const isWanted = !entry.validatedata || entry.validatedata(data);
      // An empty reply and a parsed document have no text to keep.
      if (!isWanted || typeof text !== "string") return succeed();
      cache.store(entry.key, text, {
        ...entry.options,
        cachesuccess: succeed,
        cachefailure() {
          console.log("unable to cache");
          succeed();
        },
      });
    },
  });
}

/** Puts the response cache in front of the page's requests. */
export function useResponseCache(): void {
  const begin = () => addPreFilter(answerFromCache);
  if (isInApp()) {
    // A phone's database is there once the phone is ready.
    phone.ready(begin);
    return;
  }
  begin();
  // No phone says here that it is ready, so the page's listeners hear it from us.
  const report = (): void => {
    setTimeout(
      () => document.dispatchEvent(new Event("deviceready", { bubbles: true, cancelable: true })),
      50,
    );
  };
  if (document.readyState === "loading") document.addEventListener("DOMContentLoaded", report);
  else report();
}

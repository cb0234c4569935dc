/*
 * Puts the cache through the same tests on a database and on web storage, then tests single cases
 * such as enciphering and a full storage. `outcome` turns the two callbacks into a promise, and
 * `store` and `fetchText` build on it, using the `cache` that each test or its set-up has made.
 * The clock stands still unless a test moves it, so lifetimes can be checked to the millisecond.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { sqlitePlugin } from "../../../tests/setup/sqlite";
import { until } from "../../../tests/setup/until";
import { localStore, onFullStorage, writeCookie } from "../../platform/storage";
import type { CacheOptions } from "./cache-entries";
import { dropExpiredEntries } from "./expired";
import { SmartCache } from "./smart-cache";

const minute = 60_000;
const day = 24 * 60 * minute;
const now = Date.UTC(2026, 0, 5);
let cache: SmartCache;

beforeEach(() => {
  // Only the date is faked. Real timers go on, so whatever waits by them isn't held up.
  vi.useFakeTimers({ toFake: ["Date"], now });
  vi.spyOn(console, "log").mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // Without the plug-in, the next cache falls back to web storage unless its test sets one again.
  globalThis.sqlitePlugin = undefined;
  localStorage.clear();
  sessionStorage.clear();
});

type Outcome = { text?: string } | { error: unknown };

/**
 * Settles with whichever callback comes first and ignores later ones, so a test that counts
 * reports needs callbacks of its own. An error thrown by `run` itself rejects the promise.
 */
function outcome(run: (callbacks: CacheOptions) => void): Promise<Outcome> {
  return new Promise((resolve) =>
    run({ cachesuccess: (text) => resolve({ text }), cachefailure: (error) => resolve({ error }) }),
  );
}

/**
 * The callbacks are spread last, since the promise would never settle if those in `options`
 * replaced them.
 */
const store = (key: string, text: string, options?: CacheOptions) =>
  outcome((callbacks) => cache.store(key, text, { ...options, ...callbacks }));
const fetchText = async (key: string, options?: CacheOptions) => {
  const result = await outcome((callbacks) => cache.fetch(key, { ...options, ...callbacks }));
  return "text" in result ? result.text : null;
};

describe.each(["database", "web storage"])("entries in the %s", (backEnd) => {
  beforeEach(() => {
    // Must come before the constructor, which opens the database and so settles the back end for
    // good.
    if (backEnd === "database") globalThis.sqlitePlugin = sqlitePlugin();
    cache = new SmartCache();
  });

  // Each row gives a name, the options and the lifetime expected in milliseconds. A known region
  // overrules `ttl`, so "daily" lasts a day in spite of the 5; "Daily" isn't that region, so the
  // leading number of "90 or so" counts as 90 minutes.
  test.each<[string, CacheOptions, number]>([
    ["the region's", { region: "daily", ttl: 5 }, day],
    ["the caller's, for a region without one", { region: "Daily", ttl: "90 or so" }, 90 * minute],
    ["a day without a number", { ttl: "abc" }, day],
    ["nothing for 0", { ttl: 0 }, 0],
  ])("live as long as told: %s", async (_, options, lifetime) => {
    await store("key", "first", options);
    // A second write under the same key must replace the first, not fail or leave the old text.
    await store("key", "kept", options);
    // The last millisecond still counts as fresh, and the moment of expiry itself no longer does.
    // For a lifetime of 0 the clock stays at `now`, where the entry has already expired.
    vi.setSystemTime(now + Math.max(lifetime - 1, 0));
    expect(await fetchText("key", options)).toBe(lifetime ? "kept" : null);
    vi.setSystemTime(now + lifetime);
    expect(await fetchText("key", options)).toBeNull();
  });

  test("are removed alone, by region or by namespace", async () => {
    // The second region would be cleared with the first if the dot were taken for a wildcard. The
    // keys differ by index because the database ignores the region when it tells entries apart.
    const places = [
      { namespace: "user", region: "MAT.ALG" },
      { namespace: "user", region: "MATxALG" },
      { namespace: "zembradata", region: "MAT.ALG" },
      { namespace: "other" },
    ];
    const kept = async () => {
      const texts = await Promise.all(places.map((place, index) => fetchText(`key${index}`, place)));
      // Gives the indexes of the entries still there: a missing one adds an empty list, which
      // `flatMap` drops.
      return texts.flatMap((text, index) => (text === null ? [] : index));
    };
    const fill = () => Promise.all(places.map((place, index) => store(`key${index}`, "text", place)));

    await fill();
    await outcome((callbacks) => cache.clear_region("MAT.ALG", null, callbacks));
    // Without a namespace, entries 0 and 2 go, as both lie in "MAT.ALG". With "user" below, only
    // entry 0 does.
    expect(await kept()).toEqual([1, 3]);
    await fill();
    await outcome((callbacks) => cache.clear_region("MAT.ALG", "user", callbacks));
    expect(await kept()).toEqual([1, 2, 3]);
    await fill();
    await outcome((callbacks) => cache.clear_namespace("user", callbacks));
    expect(await kept()).toEqual([2, 3]);
    await outcome((callbacks) => cache.remove("key3", { namespace: "other", ...callbacks }));
    expect(await kept()).toEqual([2]);
  });

  test("whose reader raises an error are reported as missing, once", async () => {
    await store("key", "text");
    const failures: unknown[] = [];
    // Called without `outcome`, so that its own callback can throw and each failure is collected.
    cache.fetch("key", {
      cachesuccess() {
        throw new Error("refused");
      },
      cachefailure: (error) => failures.push(error),
    });
    await until(() => expect(failures).toEqual([new Error("refused")]));
  });

  test("need proper names", async () => {
    expect(() => cache.fetch("key", { namespace: "a b" })).toThrow("Invalid namespace");
    expect(() => cache.store("key", "", { region: "a/b" })).toThrow("Invalid region name");
    // `fetch` and `store` throw on a bad name, whereas `remove` hands the error to `cachefailure`.
    expect(await outcome((callbacks) => cache.remove("key", { region: "a/b", ...callbacks }))).toHaveProperty(
      "error.message",
      "Invalid region name, must be alphanumeric(allows _ and .)",
    );
  });
});

test("options can be handed on again: their lifetime stays in minutes", async () => {
  cache = new SmartCache();
  const options = { ttl: 5 };
  cache.store("key", "text", options);
  cache.store("key", "text", options);
  // Five minutes are 300,000 ms. Had the first call changed the caller's record, the second would
  // have taken 300000 for minutes.
  expect(localStorage.getItem("SC::default::none::key::EXPIRES")).toBe(String(now + 5 * minute));
});

test("a failing database statement is reported once", async () => {
  globalThis.sqlitePlugin = sqlitePlugin();
  cache = new SmartCache();
  // Dropping the table makes the following select fail, which raises both the statement's error
  // and the transaction's.
  cache.dbconn?.transaction(
    (transaction) => transaction.executeSql("drop table smart_cache", []),
    () => {},
    () => {},
  );
  const cachefailure = vi.fn();
  cache.fetch("key", { cachefailure });
  // The write creates the table again, and waiting for it gives the failed fetch time to report.
  await store("later", "the table is back");
  expect(cachefailure).toHaveBeenCalledOnce();
  expect(await fetchText("later")).toBe("the table is back");
});

test("enciphered entries belong to the session that wrote them", async () => {
  cache = new SmartCache();
  const options = { encrypt: true, cacheSpace: "session" };
  writeCookie("auth", "session-one");
  await store("key", "größer", options);
  expect(await fetchText("key", options)).toBe("größer");
  // Without `encrypt` the text comes back just as it lies in the storage, still enciphered.
  expect(await fetchText("key", { cacheSpace: "session" })).toMatch(/^U2FsdGVkX1/);
  // The cookie serves as the passphrase, so a new one can't decipher the old entry, which then
  // reads as missing.
  writeCookie("auth", "session-two");
  expect(await fetchText("key", options)).toBeNull();
  // Removes the cookie, which would otherwise be the passphrase in the next test.
  writeCookie("auth", "", { maxAge: 0 });
});

test("without a passphrase nothing is kept that should be enciphered", async () => {
  cache = new SmartCache();
  const before = globalThis.deployment;
  globalThis.deployment = { ...before, CACHE_PASSPHRASE: "" };
  expect(await store("key", "secret", { encrypt: true })).toHaveProperty("error");
  // Enciphering comes before the first item is set, so its failure leaves nothing half written.
  expect(localStorage.length).toBe(0);
  globalThis.deployment = before;
});

test("expired entries make room in a full storage", () => {
  onFullStorage(dropExpiredEntries);
  localStorage.clear();
  localStorage.setItem("SC::default::daily::old::DATA", "x".repeat(5_200_000));
  // One millisecond after the start of 1970, so long expired.
  localStorage.setItem("SC::default::daily::old::EXPIRES", "1");
  localStorage.setItem("SC::default::daily::new::DATA", "kept");
  localStorage.setItem("SC::default::daily::new::EXPIRES", String(Date.now() + 60_000));
  const place = "y".repeat(100_000);
  localStore.set("davidive_dar_config", place);
  expect(localStore.get("davidive_dar_config")).toBe(place);
  // The fresh entry must outlive the clearing that made room.
  expect(localStore.get("SC::default::daily::new::DATA")).toBe("kept");
  localStorage.clear();
});

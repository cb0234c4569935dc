/*
 * Tests the cache that a page shares, with its local, session and memory stores, and the storage
 * in memory beneath the last. Results come back directly instead of through callbacks, so the
 * tests simply compare values. The stores outlive each test, which is why they are emptied after
 * every one.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createMockStores, storageAPI } from "./storage-api";
import cache from "./zembra-smart-cache";

const hour = 60 * 60_000;
const daily = { namespace: "ajaxCache", region: "daily" };

afterEach(() => {
  vi.useRealTimers();
  cache.clearAll();
});

test("each store keeps its own, and any other name means the local one", () => {
  for (const storageType of ["memory", "session", "elsewhere"])
    cache.store("key", storageType, { storageType });
  // "elsewhere" names no store, so its text went to the local one, where "local" and a missing
  // name find it.
  expect(
    ["memory", "session", "local", undefined].map((storageType) => cache.fetch("key", { storageType })),
  ).toEqual(["memory", "session", "elsewhere", "elsewhere"]);
  localStorage.setItem("somebody", "else's");
  // Every object inherits this name, but it is no store's own, so the local store is cleared and
  // the session's entry stays.
  cache.clearStore("constructor");
  expect([cache.fetch("key"), cache.fetch("key", { storageType: "session" })]).toEqual([null, "session"]);
  expect(localStorage.getItem("somebody")).toBe("else's");
});

test("an entry belongs to its namespace and region, and they are cleared alone", () => {
  const places = [daily, { ...daily, region: "weekly" }, { ...daily, namespace: "other" }];
  const fill = () => places.forEach((place, index) => void cache.store("key", String(index), place));
  // A missing entry gives null and drops out, leaving the indexes stored as texts.
  const kept = () => places.flatMap((place) => cache.fetch("key", place) ?? []);
  fill();
  cache.clearRegion("daily", "ajaxCache");
  expect(kept()).toEqual(["1", "2"]);
  fill();
  cache.clearRegion("daily");
  expect(kept()).toEqual(["1"]);
  fill();
  cache.clearNamespace("ajaxCache");
  expect(kept()).toEqual(["2"]);
});

test("a daily entry lives a day, and the clean-up leaves what is fresh and what the page remembers", () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const memory = { ...daily, storageType: "memory" };
  cache.store("old", "text", daily);
  cache.store("old", "text", memory);
  vi.advanceTimersByTime(23 * hour);
  expect(cache.fetch("old", daily)).toBe("text");
  cache.store("new", "text", daily);
  // Now 24 hours have passed for "old", which ends its day, and one for "new".
  vi.advanceTimersByTime(hour);
  expect(cache.fetch("old", daily)).toBeNull();
  cache.cleanUpExpiredData();
  // The two items left are the text and the expiry of "new".
  expect(
    cache
      .getStore("local")
      .items.names()
      .filter((name) => /old|new/.test(name)),
  ).toHaveLength(2);
  // The expired "old" still has both its items in memory, which the clean-up doesn't visit.
  expect(cache.getStore("memory").items.names()).toHaveLength(2);
});

test("a storage in memory behaves like the web view's", () => {
  const [one, other] = [storageAPI(), storageAPI()];
  one.setItem("b", "text");
  // A falsy value is stored as an empty text: it counts in `length`, yet reads as null.
  one.setItem("1", 0 as unknown as string);
  // Names that are whole numbers come first in an object's order, so `key(0)` is "1" although "b"
  // was set earlier.
  expect([one.length, one.getItem("1"), one.getItem("b"), one.key(0), one.key(2)]).toEqual([
    2,
    null,
    "text",
    "1",
    null,
  ]);
  expect(other.length).toBe(0);
  one.clear();
  expect([one.length, one.getItem("b")]).toEqual([0, null]);
});

test("a page whose storages are replaced leaves no trace in its own", () => {
  const names = Object.keys(localStorage);
  // Nothing here undoes the swap, so a test added after this one would run on the replaced
  // storages.
  createMockStores();
  cache.store("key", "text");
  expect(cache.fetch("key")).toBe("text");
  // One entry makes two items, the text and its expiry.
  expect([localStorage.length, sessionStorage.length]).toEqual([2, 0]);
  expect(Object.keys(localStorage)).toEqual(names);
});

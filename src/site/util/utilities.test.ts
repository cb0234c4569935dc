/*
 * Tests the site's smaller helpers for dates, trees, timeouts, page data, scrolling and addresses.
 * A fake clock stands at one moment for each test, so that ages and waits come out the same on
 * every run.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PageUrl } from "./address";
import { getTimeDifference, getTimeInUserTimeZone } from "./dates";
import { getAssignmentDetails } from "./page-resource";
import { getContextURL } from "./question-context";
import { ScrollToTopWidget } from "./scroll-to-top";
import { Timeout } from "./timeout";
import { mergeChildren, mergeChildrenRecursive } from "./tree";

/**
 * Months count from 0, so this is noon on 20 April 2017, in local time.
 */
const now = new Date(2017, 3, 20, 12, 0);
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => void vi.useRealTimers());

// Ages are rounded, not cut: 89 minutes are still 1 hour, 90 are 2, and 23.5 hours are a day. A
// negative age, a moment in the future, counts as "Just Now".
test.each([
  [MINUTE / 2 - 1, "Just Now", "Just Now"],
  [-DAY, "Just Now", "Just Now"],
  [MINUTE, "1 min ago", "1m"],
  [89 * MINUTE, "1 hour ago", "1h"],
  [90 * MINUTE, "2 hours ago", "2h"],
  [23.5 * 60 * MINUTE, "1 day ago", "1d"],
  [29 * DAY, "29 days ago", "29d"],
  [45 * DAY, "2 months ago", "2mo"],
  [540 * DAY, "2 years ago", "2y"],
])("%i milliseconds ago", (age, big, small) => {
  expect(getTimeDifference(new Date(now.getTime() - age).toISOString())).toEqual({ big, small });
});

// The dates are made in local time and passed on in UTC, so the expected texts hold in whatever
// time zone the tests run.
test.each([
  [new Date(2017, 3, 20, 11, 1), "Just Now"],
  [new Date(2017, 3, 20, 0, 5), "Today, 12:05am"],
  [new Date(2017, 2, 7, 23), "March 07, 2017"],
])("a time on this device's clock: %s", (time, text) => {
  expect(getTimeInUserTimeZone(time.toISOString())).toBe(text);
});

test("a tree becomes a line from its third level on", () => {
  const [w, y, z] = [{ id: "w" }, { id: "y" }, { id: "z" }];
  const x = { id: "x", depth: 4, kids: [y] };
  const node = { id: "node", depth: 3, kids: [x, z] };
  const ids = (nodes: object[]) => nodes.map((found) => (found as { id: string }).id).join(" ");
  // `node` is at depth 3, so it is followed by its kids; `x` brings `y` along before `z` has its
  // turn.
  expect(ids(mergeChildrenRecursive([node, w], "kids"))).toBe("node x y z w");
  // Above the third level a node keeps its place, and only the list inside its copy is flattened.
  const [branch] = mergeChildrenRecursive([{ depth: 1, kids: [node, w] }], "kids");
  expect(ids(branch!.kids)).toBe("node x y z w");
  // Once there is a cluster, only the `children` of clusters count, whatever name is asked for, so
  // `w` drops out.
  expect(ids(mergeChildrenRecursive([{ sourceLevel: "Cluster", children: [y, z] }, w], "kids"))).toBe("y z");
  expect(ids(mergeChildren([{ kids: [w, y] }, {}, { kids: [z] }], "kids"))).toBe("w y z");
});

test("a wait gives what it was made with, unless it is cancelled", async () => {
  const waits = [new Timeout(100, "d"), new Timeout(100, "d")];
  const ends = Promise.allSettled(waits.map((wait) => wait.start()));
  waits[1]!.cancel();
  vi.advanceTimersByTime(100);
  // The rejection has no reason; `toEqual` ignores the undefined property.
  expect(await ends).toEqual([{ status: "fulfilled", value: "d" }, { status: "rejected" }]);
  expect(() => new Timeout(Number.NaN).start()).toThrow("Timeout must be number.");
});

test("what a page shows can be given to a class", () => {
  Object.assign(globalThis, {
    artifact_json: {
      title: "Lines",
      artifactID: 7,
      artifactType: "video",
      collections: [{ handle: "algebra" }],
    },
  });
  expect(getAssignmentDetails()).toMatchObject({
    title: "Lines",
    domaineid: "",
    mtype: "video",
    collectionHandle: "algebra",
    collectionCreatorID: "",
  });
  expect(() => getContextURL("lesson")).toThrow("unhandled contextType");
  expect(() => getContextURL("")).toThrow("bad contextType");
});

test("a page has one way to its top", () => {
  // The second widget finds the first one's element in the page, so its own 5 is ignored and 300
  // stays.
  const [first, second] = [new ScrollToTopWidget(300), new ScrollToTopWidget(5)];
  expect([document.querySelectorAll(".scroll-to-top-widget").length, second.getMinScrollTop()]).toEqual([
    1, 300,
  ]);
  first.setMinScrollTop(-5);
  expect(second.getMinScrollTop()).toBe(0);
});

test("an address is read, changed and written", () => {
  // 443 is the default port of HTTPS and reads as "". The last `a` wins, `flag` has no value and
  // is left out, and only the first "=" separates name from value.
  const address = new PageUrl("https://learn.example:443/a/b/?a=1&b=2&a=3&flag&c=d=e#y=2");
  expect(address).toMatchObject({ port: "", path_fragments: ["a", "b"] });
  expect(Object.entries(address.search_params)).toEqual([
    ["a", "3"],
    ["b", "2"],
    ["c", "d=e"],
  ]);
  expect(address.updateHashParams({ x: "1" }).href).toMatch(/\?a=3&b=2&c=d%3De#y=2&x=1$/);
  // An empty value removes a parameter. The hash was changed in place, as `x=1` shows, but the
  // search isn't: the next line still finds the old one.
  expect(address.updateSearchParams({ a: "", c: "" }).url()).toBe("https://learn.example/a/b/?b=2#y=2&x=1");
  expect(address.href).toContain("a=3");
  expect([address.setSearch("").search, address.updateHashParams({ x: "", y: "" }).hash]).toEqual(["?", "#"]);
  const read = (value: string) => new PageUrl(`/p?q=${value}`).search_params.q;
  // "%2520" is decoded twice, to "%20" and then to a blank. What can't be decoded stays, as does a
  // plus.
  expect(["%2520", "100%25", "100%", "a+b"].map(read)).toEqual([" ", "100%", "100%", "a+b"]);
  expect(new PageUrl("/a//b").path_fragments).toEqual(["a", "", "b"]);
});

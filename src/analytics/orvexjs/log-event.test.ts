import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { settings } from "../../platform/settings";
import { writeCookie } from "../../platform/storage";
import { cookieDomain } from "./ids";
import { sharedLibrary } from "./index";
import { createInstance, type Instance } from "./instance";
import { cipher } from "./member-cookie";
import type { Fields } from "./merge";

const orvexjs = sharedLibrary();

const request = vi.spyOn(globalThis, "fetch");
let library: Instance;

beforeEach(() => {
  localStorage.clear();
  request.mockReset().mockResolvedValue(new Response("{}"));
  library = createInstance({ clientID: "1001" });
});
afterEach(() => {
  globalThis.deployment!.APP_MODE = true;
  globalThis.ads_userid = undefined;
  for (const name of ["ovxr", "ovxr-test", "orvexjsSessionID", "orvexjsVisitorID"]) {
    writeCookie(name, "", { path: "/", maxAge: 0 });
  }
});

const lastBody = () => String(request.mock.lastCall?.[1]?.body);
const lastPayload = (): Fields =>
  JSON.parse(decodeURIComponent(new URLSearchParams(lastBody()).get("payload")!.replaceAll("%", "%25")));

test("an event leaves as the form that the service stores", () => {
  library.logEvent("vdq_x", { t: "it's a", n: null, nested: { a: [1] } });
  expect(request.mock.lastCall?.[0]).toBe(`${location.origin}/orvex/record/event`);
  expect(lastBody()).toMatch(/^eventType=VDQ_X&clientID=1001&payload=%7B/);
  expect(lastBody()).toContain("it%2527s+a");
  expect(Object.keys(lastPayload()).slice(-5)).toEqual(["memberID", "sessionID", "visitorID", "t", "nested"]);
  expect(lastPayload()).not.toHaveProperty("n");
});

test("a list leaves in one request, as its caller made it", () => {
  library.logEvent([{ eventType: "a", clientID: "7", payload: { b: 1 } }, { eventType: "c" }]);
  expect(request.mock.lastCall?.[0]).toBe(`${location.origin}/orvex/record/event/bulk`);
  expect(Object.fromEntries(new URLSearchParams(lastBody()))).toEqual({
    clientID: "1001",
    events: '[{"eventType":"A","payload":{"b":1}},{"eventType":"C"}]',
  });
  request.mockClear();
  expect(() => library.logEvent([{ eventType: "a" }, {}])).toThrow("Bulk upload requires events");
  expect(request).not.toHaveBeenCalled();
});

test("without a client id nothing is sent and no id is made", () => {
  expect(() => createInstance().logEvent("x")).toThrow("Required clientID is missing.");
  expect(localStorage).toHaveLength(0);
});

test("the callback hears how the request ended", async () => {
  const outcomes = (answer: Promise<Response>) =>
    new Promise((resolve) => {
      request.mockReturnValueOnce(answer);
      library.logEvent("x", {}, { success: () => resolve("arrived"), error: () => resolve("lost") });
    });
  expect(await outcomes(Promise.resolve(new Response(null, { status: 304 })))).toBe("arrived");
  expect(await outcomes(Promise.resolve(new Response(null, { status: 500 })))).toBe("lost");
  expect(await outcomes(Promise.reject(new TypeError("offline")))).toBe("lost");
});

const elsewhere = "https://events.example/record";
test.each<
  [string, { given?: unknown; cookie?: string; global?: string; address?: string; sent: number | null }]
>([
  ["the caller's own", { given: "12ab", cookie: "ovxr-test", sent: 12 }],
  ["none that begins with digits", { given: "ab", sent: null }],
  ["the cookie's for a guest", { given: "2", cookie: "ovxr-test", global: "9", sent: 345 }],
  ["a guest stays a guest without the cookie", { given: "2", global: "9", sent: 2 }],
  ["the page's", { given: 0, global: "9", sent: 9 }],
  ["the configured one", { sent: 77 }],
  ["no production cookie for another address", { cookie: "ovxr", address: elsewhere, sent: 77 }],
  [
    "the production cookie",
    { cookie: "ovxr", address: `https://${settings().PRODUCTION_HOST}/record`, sent: 345 },
  ],
])("member id: %s", (_, { given, cookie, global, address = elsewhere, sent }) => {
  const enciphered = cipher.hexlify(cipher.encode(settings().MEMBER_COOKIE_KEY, "345"));
  if (cookie) writeCookie(cookie, enciphered, { path: "/" });
  globalThis.ads_userid = global;
  library.set("config", { memberID: "77", apis: { recordEvent: address } });
  library.logEvent("x", { memberID: given });
  expect(lastPayload().memberID).toBe(sent);
});

test.each([true, false])("ids hold until their time is over; in the app: %s", (isApp) => {
  globalThis.deployment!.APP_MODE = isApp;
  const ids = () => {
    library.logEvent("x");
    return [lastPayload().sessionID, lastPayload().visitorID];
  };
  const [session, visitor] = ids();
  expect(session).toMatch(/^[0-9a-zA-Z]{25}$/);
  expect(ids()).toEqual([session, visitor]);
  if (!isApp) return;
  vi.useFakeTimers({ now: Date.now() + 31 * 60_000 });
  const later = ids();
  vi.useRealTimers();
  expect(later[0]).not.toBe(session);
  expect(later[1]).toBe(visitor);
});

test("hosts of the maker share the ids, others keep their own", () => {
  expect(cookieDomain("learn.zembra.example", "zembra.example")).toBe(".zembra.example");
  expect(cookieDomain("notzembra.example", "zembra.example")).toBe("notzembra.example");
});

test("a record is merged into the configuration, a field is replaced", () => {
  library.set("config", { apis: { recordEvent: "/a" } });
  expect(library.get("config").apis).toMatchObject({
    recordEvent: "/a",
    recordEventBulk: expect.any(String),
  });
  library.set("config:apis", { recordEvent: "/b" });
  expect(library.get("config:apis")).toEqual({ recordEvent: "/b" });
});

test("merging never reaches the prototype of every object", () => {
  const target = orvexjs.extend(true, {}, JSON.parse('{"__proto__": {"spoilt": 1}, "a": {"b": [1]}}'));
  expect(target).toEqual({ a: { b: [1] } });
  expect({}).not.toHaveProperty("spoilt");
});

test("fields of the page view win over everything", () => {
  library.set("config", { mixins: { pageViewData: () => ({ memberID: 5, view: "a" }) } });
  library.logEvent("x", { view: "b" });
  expect(lastPayload()).toMatchObject({ memberID: 5, view: "a" });
});

test("time away from a page that comes back doesn't count", () => {
  vi.useFakeTimers({ now: Date.now() + 60_000 });
  orvexjs.set("config", { clientID: "1001" });
  dispatchEvent(new PageTransitionEvent("pageshow", { persisted: true }));
  vi.advanceTimersByTime(3400);
  dispatchEvent(new PageTransitionEvent("pagehide", { persisted: true }));
  vi.useRealTimers();
  expect(lastBody()).toMatch(/^eventType=VDQ_TIMESPENT&/);
  expect(lastPayload().duration).toBe(3);
});

test("the window's queue records as the library does", () => {
  orvexjs.set("config", { clientID: "1001" });
  globalThis.orvex!.push({ eventName: "first" }, { eventName: "second" });
  expect(request).not.toHaveBeenCalled();
  globalThis.orvex!.flush();
  const sent = request.mock.calls.map(([, options]) =>
    new URLSearchParams(String(options?.body)).get("eventType"),
  );
  expect(sent).toEqual(["SECOND", "FIRST"]);
});

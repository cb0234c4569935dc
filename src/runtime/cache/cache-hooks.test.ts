/*
 * Runs real requests against the local service with the response cache in front, and checks when a
 * reply comes from the cache and when from the network. Tests queue replies for their own path,
 * send requests through ask, and then look at the answer or at what the service received. The
 * number of arguments that success gets tells the source: one from the cache, three from the
 * network.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { sqlitePlugin } from "../../../tests/setup/sqlite";
import { until } from "../../../tests/setup/until";
import { type RequestSettings, sendRequest } from "../../platform/http";
import { phone } from "../../platform/phone";
import { useResponseCache } from "./cache-hooks";

// The local service is shared by all test files, so each test has an address of its own.
let path: string;

// Called once for the whole file, because it adds a filter to the page's requests and a call per
// test would add another.
useResponseCache();
beforeAll(() => new Promise<void>((resolve) => phone.ready(resolve)));

// Entries, the shared cache and the database plugin outlive a test, so they are reset here; a test
// that wants the database sets the plugin before its first request.
beforeEach(() => {
  path = `/vbd/cached/${crypto.randomUUID()}`;
  vi.spyOn(console, "log").mockImplementation(() => {});
  localStorage.clear();
  globalThis.smartcache_instance = undefined;
  globalThis.sqlitePlugin = undefined;
});

/**
 * Replies are queued one after the other, so the first request gets the first of them.
 */
async function answerWith(...responses: unknown[]): Promise<void> {
  for (const response of responses) await answerNext(path, { response });
}

/** Sends a request and answers what its callbacks received, `success` by its first argument's response. */
async function ask(settings: Partial<RequestSettings> = {}) {
  const success = vi.fn();
  const error = vi.fn();
  const complete = vi.fn();
  sendRequest({ url: path, dataType: "json", localCache: true, success, error, complete, ...settings });
  // Either callback ends the wait, so a failed request gives a result too instead of running into
  // the time limit.
  await until(() => expect(success.mock.calls.length + error.mock.calls.length).toBeGreaterThan(0));
  return {
    response: success.mock.calls[0]?.[0]?.response,
    successArguments: success.mock.calls[0]?.length,
    failed: error.mock.calls.length > 0,
    completed: complete.mock.calls.length > 0,
  };
}

test.each(["web storage", "database"])(
  "%s answers a repeated request for the region's lifetime",
  async (backEnd) => {
    if (backEnd === "database") globalThis.sqlitePlugin = sqlitePlugin();
    await answerWith("first", "second");
    // The region's own lifetime of 10080 minutes wins over the ttl of 5, which the times below
    // prove.
    const weekly = { localCache: { region: "weekly", ttl: 5 } };
    const sent = Date.now();
    expect(await ask(weekly)).toEqual({
      response: "first",
      successArguments: 3,
      failed: false,
      completed: true,
    });
    // The request as made is aborted once the cache has answered, so complete stays silent.
    expect(await ask(weekly)).toEqual({
      response: "first",
      successArguments: 1,
      failed: false,
      completed: false,
    });
    expect(await received(path)).toHaveLength(1);

    const [week, minute] = [10080 * 60_000, 60_000];
    // Only Date is faked: the timers that requests and waiting may need keep running. The minute
    // on either side of the week leaves room for the time between sending and storing.
    vi.useFakeTimers({ toFake: ["Date"], now: sent + week - minute });
    expect((await ask(weekly)).response).toBe("first");
    vi.setSystemTime(sent + week + minute);
    expect((await ask(weekly)).response).toBe("second");
    vi.useRealTimers();
  },
);

test("an entry is named by address, method and data, and only a GET is kept", async () => {
  await answerWith("got", "posted");
  await ask({ data: { a: 1 } });
  expect((await ask({ data: { a: 1 }, type: "POST" })).response).toBe("posted");
  // The names read namespace, region, then key. The region stays "none" because a ttl of 1440
  // minutes is filled in; without any ttl it would become "default". The key is the path, "GET"
  // and "a=1" run together.
  expect(Object.keys(localStorage).sort()).toEqual([
    `SC::default::none::${path}GETa=1::DATA`,
    `SC::default::none::${path}GETa=1::EXPIRES`,
  ]);
});

test("a forced request asks the network and refreshes the entry", async () => {
  await answerWith("old", "fresh");
  await ask();
  // A cache on the way may answer it only where the caller says so: then its address stays the same.
  expect((await ask({ forceToCall: true, cache: true })).response).toBe("fresh");
  // The first request carries the time stamp "_", since caching along the way is off unless the
  // caller's own settings say true.
  expect((await received(path)).map(({ query }) => Object.keys(query))).toEqual([["_"], []]);
  expect(await ask()).toMatchObject({ response: "fresh", successArguments: 1 });
});

test("a refused value is neither served nor kept", async () => {
  await answerWith("mine", "theirs", "refused", "last");
  // The fixed key makes all four requests share one entry, whatever their checks allow.
  const keep = (allowed: string[]) => ({
    localCache: { key: "member", validatedata: (data: any) => allowed.includes(data.response) },
  });
  await ask(keep(["mine"]));
  // The kept "mine" fails this check, so it is removed and the network is asked; "theirs" passes
  // and takes its place.
  expect((await ask(keep(["theirs"]))).response).toBe("theirs");
  // A fresh reply that fails the check still reaches the caller, but isn't stored.
  expect((await ask(keep([]))).response).toBe("refused");
  expect((await ask(keep(["last"]))).response).toBe("last");
});

test("a damaged entry, and a full storage, still lead to the reply", async () => {
  await answerWith("first", "second");
  await ask();
  localStorage.setItem(`SC::default::none::${path}GET::DATA`, "{");
  // Replaced only after the damaged entry is written, which needs the real setItem. Storing the
  // second reply then fails, and the caller must get it all the same.
  const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  expect(await ask()).toMatchObject({ response: "second", successArguments: 3 });
  full.mockRestore();
});

test("a failed request is the caller's to handle", async () => {
  await answerNext(path, { httpStatus: 500 });
  expect(await ask()).toMatchObject({ failed: true, completed: true, successArguments: undefined });
});

test("a bad name is raised before anything is sent", async () => {
  const send = (forceToCall: boolean) => () =>
    sendRequest({ url: path, localCache: { namespace: "a/b" }, forceToCall });
  // Both ways are tried because the names are checked before the code parts into reading the cache
  // and asking the network. The error must come out of the call itself.
  expect(send(false)).toThrow("Invalid namespace");
  expect(send(true)).toThrow("Invalid namespace");
  expect(await received(path)).toEqual([]);
});

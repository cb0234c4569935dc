/*
 * Checks the order in which the CDN cache host and the service itself are asked, and what ends
 * that order early. The local service stands behind both, so the query tells them apart: a request
 * to the CDN carries expirationAge, one to the service doesn't. Custom clients replace
 * davidiveDarClient where a test needs a certain member or endpoint.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { onRequestFailure } from "../../platform/http";
import { settings } from "../../platform/settings";
import { readCookie, writeCookie } from "../../platform/storage";
import { configure } from "../config";
import { CDNCache, davidiveDarClient } from "./cdn-cache";

// The local service is shared by all test files, so each test has an address of its own.
let path: string;

beforeEach(() => {
  path = `/vbd/search/${crypto.randomUUID()}`;
  vi.spyOn(console, "log").mockImplementation(() => {});
});

async function queries(at: string): Promise<string[]> {
  return (await received(at)).map(({ url }) => new URL(url).search);
}

/**
 * Resolves with the reply's response, or with the error's status text, so a failure shows up as an
 * unexpected value. The change is applied before fetch, which reads the settings when it is
 * called.
 */
function ask(change: (cdn: CDNCache) => CDNCache, client = davidiveDarClient): Promise<unknown> {
  return new Promise((resolve) => {
    const cdn = new CDNCache(
      {
        url: path,
        data: { pageSize: 200 },
        dataType: "json",
        success: (reply) => resolve(reply.response),
        error: (_, textStatus) => resolve(textStatus),
      },
      client,
    );
    change(cdn).fetch();
  });
}

test("the CDN is asked first, the service itself when that fails", async () => {
  const failed = vi.fn();
  onRequestFailure(failed);
  await answerNext(path, { response: "from the CDN" });
  expect(await ask((cdn) => cdn.setExpirationAge("weekly"))).toBe("from the CDN");
  // Dropping the connection makes the CDN request fail with something other than "abort", which is
  // what leads to the service.
  await answerNext(path, { drop: true });
  await answerNext(path, { response: "from the service" });
  expect(await ask((cdn) => cdn)).toBe("from the service");
  // The first line belongs to the first fetch; the other two are the second fetch's failed try,
  // with the default age, and its repair.
  expect(await queries(path)).toEqual([
    "?pageSize=200&expirationAge=weekly",
    "?pageSize=200&expirationAge=daily",
    "?pageSize=200",
  ]);
  // What the service repaired is no failure of the page's.
  expect(failed).not.toHaveBeenCalled();
});

test.each([
  ["a member", 42, "&user=42"],
  ["a guest", undefined, ""],
])("%s has entries of their own", async (_, id, user) => {
  const client = { ...davidiveDarClient, findMember: (found: (id?: number) => void) => found(id) };
  // Entries per member live under a path of their own: "/vbd/search/…" is asked for as
  // "/my/vbd/search/…".
  await answerNext(`/my${path}`, { response: "mine" });
  expect(await ask((cdn) => cdn.cacheUserInfo(true), client)).toBe("mine");
  expect(await queries(`/my${path}`)).toEqual([`?pageSize=200&expirationAge=daily${user}`]);
});

test("in the app without a CDN, the service itself answers at once", async () => {
  vi.spyOn(assessment_configs, "isApp").mockReturnValue(true);
  await answerNext(path, { response: "from the service" });
  // An empty endpoint can't fall back to the page's host here, because in the app that host is the
  // phone.
  expect(await ask((cdn) => cdn, { ...davidiveDarClient, endpoint: () => "" })).toBe("from the service");
  expect(await queries(path)).toEqual(["?pageSize=200"]);
});

test("while nobody knows who is signed in, the service itself answers", async () => {
  const client = { ...davidiveDarClient, findMember: (_: unknown, failed: () => void) => failed() };
  await answerNext(path, { response: "the member's own" });
  expect(await ask((cdn) => cdn.cacheUserInfo(true), client)).toBe("the member's own");
  // The path without "/my" is used as well, since that prefix belongs to the CDN's entries per
  // member.
  expect(await queries(path)).toEqual(["?pageSize=200"]);
});

test("an aborted request ends without asking the service", async () => {
  // The delay keeps the reply away until after the abort.
  await answerNext(path, { delay: 100, response: "late" });
  const success = vi.fn();
  const error = vi.fn();
  const cdn = new CDNCache({ url: path, success, error });
  cdn.fetch();
  const request = cdn.getXHR();
  request?.abort();
  // Asking the service would have put a new request in this place.
  expect(cdn.getXHR()).toBe(request);
  expect([success, error].flatMap((callback) => callback.mock.calls)).toEqual([]);
});

test("the version cookie follows the configured version", () => {
  const before = globalThis.deployment;
  // The cookie is set for the maker's domain, to which the test's host doesn't belong.
  globalThis.deployment = { ...before, SITE_DOMAIN: "" };
  // Comes after the domain is changed, so that settings() is read with the new deployment in
  // place.
  configure(settings());
  writeCookie("cdnAPIver", "old");
  // Creating the object is enough to renew the cookie; nothing is fetched.
  new CDNCache({ url: path });
  expect(readCookie("cdnAPIver")).toBe(assessment_configs.CDN_API_VERSION);
  globalThis.deployment = before;
});

/*
 * Checks zembraajax and its relatives against a local service: each test plans an answer with
 * answerNext, makes the call, and where the request itself matters reads back what arrived with
 * received. Both go by path, so every test takes a path of its own. The host prefix, the CDN
 * prefix and the cache outlive a call and are therefore reset after each test.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import type { PlannedAnswer } from "../../../local-service/context";
import { answerNext, received } from "../../../tests/setup/service";
import cache from "../cache/zembra-smart-cache";
import zembraajax, {
  ajax,
  cdnCache,
  resetHostPrefix,
  setHostPrefix,
  ZEMBRAAPIError,
  zembraAuthAjax,
} from ".";
import { buildAjaxCacheKey, type ZembraOptions } from "./options";

const { origin } = location;
const form = "application/x-www-form-urlencoded";
const usual = { "content-type": form, "x-requested-with": "XMLHttpRequest" };
let path: string;

beforeEach(() => {
  path = `/vbd/get/${crypto.randomUUID()}`;
});

afterEach(() => {
  resetHostPrefix();
  cdnCache.setCDNPrefix("");
  cache.clearAll();
});

// Each row gives the options, then the method, query and body expected at the service, then the
// headers. The encoded payload is the base64 of {"a":"é"} in UTF-8, where é takes two bytes.
test.each<
  [name: string, options: Omit<ZembraOptions, "url">, sent: string[], headers: Record<string, string>]
>([
  ["a plain GET", {}, ["GET"], usual],
  ["data in the query", { data: { a: 1 } }, ["GET", "?a=1"], usual],
  ["data in the body", { method: "POST", data: { a: "b c" } }, ["POST", "a=b+c"], usual],
  [
    "a JSON body",
    { method: "put", contentType: "json", data: { a: 1 }, requestedWith: false },
    ["PUT", '{"a":1}'],
    { "content-type": "application/json" },
  ],
  [
    "an encoded payload",
    { method: "post", data: { a: "é" }, encodeJSONPayload: true, requestedWith: false },
    ["POST", '"eyJhIjoiw6kifQ=="'],
    { "content-type": "application/json; charset=UTF-8" },
  ],
  [
    "the caller's headers",
    { requestedWith: { "x-lab": "7" } },
    ["GET"],
    { "content-type": form, "x-lab": "7" },
  ],
  [
    "no headers of theirs to the CDN",
    { cdnCache: true, requestedWith: { "x-lab": "7" } },
    ["GET", "?expirationAge=daily"],
    { "content-type": form },
  ],
  ["no caches after all", { cdnCache: true, localCache: true, nocache: true }, ["GET"], usual],
])("a request leaves as its options say: %s", async (_, options, sent, headers) => {
  setHostPrefix(origin);
  await answerNext(path, { response: { total: 3 } });
  expect(await zembraajax({ url: path, ...options })).toEqual({ total: 3 });
  const [request] = await received(path);
  // An empty query or body is filtered out, so a row lists just the parts that it expects: a plain
  // GET leaves ["GET"].
  expect([request!.method, new URL(request!.url).search, request!.body].filter(Boolean)).toEqual(sent);
  // The browser adds headers of its own, so the comparison is limited to these three; one that is
  // absent must be absent from the row too.
  const names = ["content-type", "x-requested-with", "x-lab"].filter((name) => name in request!.headers);
  expect(Object.fromEntries(names.map((name) => [name, request!.headers[name]]))).toEqual(headers);
});

test("the CDN's own address takes the place of the request's, whose options stay as they are", async () => {
  // The prefix ends with a slash and the address below starts without one, so the two join to
  // "/my" plus the path.
  cdnCache.setCDNPrefix(`${origin}/my/`);
  await answerNext(`/my${path}`, { response: "from the CDN" });
  const options = {
    url: `${path.slice(1)}?a=1`,
    data: { b: 2 },
    cdnCache: { expirationAge: "weekly" },
  } as const;
  // A deep copy, since a change inside data or cdnCache would show in a mere reference as well.
  const before = structuredClone(options);
  expect(await zembraajax(options)).toBe("from the CDN");
  // The order matters here: the address's own query comes first, then the data, then the age for
  // the CDN.
  expect(new URL((await received(`/my${path}`))[0]!.url).search).toBe("?a=1&b=2&expirationAge=weekly");
  expect(options).toEqual(before);
});

// The answers are raw bodies, so that malformed replies can be planned. A response of 0 counts as
// missing because checkReply tests for a truthy value.
test.each<[name: string, answer: PlannedAnswer, message: string]>([
  ["no JSON", { body: "<p>Busy</p>" }, "Invalid Zembra JSON response. Could not parse json."],
  ["no envelope", { body: "{}" }, "Invalid Zembra JSON response. response and responseHeader not available"],
  [
    "no payload",
    { body: '{"responseHeader":{"status":0},"response":0}' },
    '"response" key is not available in the api response',
  ],
  ["a refusal without words", { body: '{"responseHeader":{"status":5}}' }, "unknown error"],
])("a reply that is of no use is said to be so: %s", async (_, answer, message) => {
  await answerNext(path, answer);
  await expect(zembraajax(path)).rejects.toThrow(message);
});

test("a refusal holds all that the service said", async () => {
  // This status travels in the envelope's responseHeader, from where the error takes its
  // statusCode.
  await answerNext(path, { status: 1009, response: { message: "Please sign in" } });
  const refusal = await zembraajax(path).catch((error) => error);
  expect(refusal).toBeInstanceOf(ZEMBRAAPIError);
  expect(refusal).toMatchObject({
    name: "ZEMBRAAPIError",
    message: "Please sign in",
    statusCode: 1009,
    responseHeader: { status: 1009 },
  });
});

test("a lost request is not taken for a reply", async () => {
  await answerNext(path, { drop: true });
  await expect(zembraajax(path)).rejects.toMatchObject({ reason: "lost" });
});

test("the second equal GET is answered from this device, but never one that failed", async () => {
  // Two answers are planned for three calls. The refusal with status 7 must not be stored, so the
  // second call goes out and gets "first"; the third finds that in the cache, which leaves two
  // requests at the service.
  await answerNext(path, { status: 7 });
  await answerNext(path, { response: "first" });
  const ask = () => zembraajax({ url: path, data: { a: "b c" }, localCache: true });
  await expect(ask()).rejects.toMatchObject({ statusCode: 7 });
  expect([await ask(), await ask()]).toEqual(["first", "first"]);
  expect(await received(path)).toHaveLength(2);
  // The key is the address, the method and the encoded data run together, with a space written as
  // %20.
  expect(buildAjaxCacheKey("/vbd/x", { a: 1, b: "c d" })).toBe("/vbd/xGETa=1&b=c%20d");

  // Same address and data as the cached GET, yet the answer must be the new one: a POST isn't
  // served from the cache.
  await answerNext(path, { response: "posted" });
  expect(await zembraajax({ url: path, method: "post", data: { a: "b c" }, localCache: true })).toBe(
    "posted",
  );
});

test("a reply can be had as it came", async () => {
  await answerNext(path, { body: "plain text" });
  expect(await zembraajax({ url: path, responseType: "text" })).toBe("plain text");
  await answerNext(path, { status: 7 });
  // ajax doesn't check the envelope, so a refusal resolves like any reply: status is the 200 of
  // HTTP, and the 7 stays in the body.
  expect(await ajax(path)).toMatchObject({ status: 200, body: { responseHeader: { status: 7 } } });
});

test("options that can't be used raise at once, and a method that isn't one when it would leave", async () => {
  // These two throw before there is a promise, hence the wrapping functions. The bad method is
  // found inside the async ajax and so arrives as a rejection, in lower case.
  expect(() => zembraajax("")).toThrow(new TypeError("Options must be string or object."));
  expect(() => zembraajax({ url: "" })).toThrow("options object does not have a URL");
  await expect(zembraajax({ url: path, method: "PATCH" })).rejects.toThrow("Invalid http method: patch");
});

test("what only the member may see is asked for over https alone", async () => {
  const sent: string[] = [];
  const open = XMLHttpRequest.prototype.open;
  // Records the address that was asked for and opens a local one in its place, so the test needs
  // no https service.
  XMLHttpRequest.prototype.open = function (this: XMLHttpRequest, method: string, url: string | URL) {
    sent.push(`${method} ${url}`);
    open.call(this, method, "/nowhere", true);
  };
  // The caller's forceHttps: false must not win. How the request ends is of no interest, so a
  // rejection is swallowed.
  await zembraAuthAjax({ url: path, forceHttps: false }).catch(() => {});
  // Put back before the assertion, so that a failed expectation can't leave the replacement to
  // later tests.
  XMLHttpRequest.prototype.open = open;
  expect(sent).toEqual([`GET ${origin.replace("http:", "https:")}${path}`]);
});

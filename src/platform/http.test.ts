import { expect, test } from "vitest";
import { answerNext, received } from "../../tests/setup/service";
import {
  addPreFilter,
  formEncode,
  type HttpRequest,
  onRequestFailure,
  type RequestSettings,
  requestsInFlight,
  sendRequest,
} from "./http";

/** Sends a request, and tells which callbacks ran, in order, and how it ended. */
function outcome(settings: RequestSettings, sent?: (request: HttpRequest) => void) {
  return new Promise<unknown[]>((resolve) => {
    const calls: string[] = [];
    const request = sendRequest({
      ...settings,
      beforeSend: () => void calls.push("before"),
      success: () => void calls.push("success"),
      error: () => void calls.push("error"),
      complete: (ended, textStatus) => {
        calls.push("complete");
        resolve([calls.join(" "), textStatus, ended.readyState, ended.status, ended.statusText]);
      },
    });
    sent?.(request);
  });
}

test.each([
  ["answered", { body: "{}" }, {}, "success", "success", 4, 200, "OK"],
  ["refused", { httpStatus: 500 }, {}, "error", "error", 4, 500, "Internal Server Error"],
  ["unreadable", { body: "<p>" }, {}, "error", "parsererror", 4, 200, "parsererror"],
  ["dropped", { drop: true }, {}, "error", "error", 0, 0, "error"],
  ["dropped while the page waits", { drop: true }, { async: false }, "error", "error", 0, 0, "error"],
  ["too slow", { body: "{}", delay: 2000 }, { timeout: 50 }, "error", "timeout", 0, 0, "timeout"],
])("a request that is %s", async (name, answer, settings, called, ...end) => {
  const path = `/auth/http/${name.replaceAll(" ", "-")}`;
  await answerNext(path, answer);
  expect(await outcome({ url: path, dataType: "json", ...settings })).toEqual([
    `before ${called} complete`,
    ...end,
  ]);
  expect(requestsInFlight()).toBe(0);
});

test("null is a field that is missing, but for other people's code, and counts in a list", async () => {
  const path = "/auth/http/unknown";
  const sent = { a: { b: null, c: [null, { d: null }] }, e: 0 };
  await answerNext(path, { body: JSON.stringify(sent), times: 2 });
  const ask = (asSent?: boolean) =>
    new Promise((success) => sendRequest({ url: path, dataType: "json", asSent, success }));
  expect(await ask()).toStrictEqual({ a: { c: [null, {}] }, e: 0 });
  expect(await ask(true)).toStrictEqual(sent);
});

test("an aborted request, and one whose address can't be one", async () => {
  await answerNext("/auth/http/aborted", { body: "{}", delay: 2000 });
  const aborted = await outcome({ url: "/auth/http/aborted" }, (request) => request.abort());
  expect(aborted).toEqual(["before error complete", "abort", 0, 0, "abort"]);
  expect(await outcome({ url: "http://[" })).toEqual(["before error complete", "error", 0, 0, "error"]);
});

test("data travels in the query of a GET and in the body of a POST", async () => {
  await outcome({ url: "/auth/http/data?x=1#y", data: { a: "b c", d: "é&" }, cache: false });
  await outcome({ url: "/auth/http/data", type: "POST", data: { a: "b c", d: "é&" }, cache: false });
  const [get, post] = await received("/auth/http/data");
  expect(get!.url).toMatch(/\/auth\/http\/data\?x=1&a=b\+c&d=%C3%A9%26&_=\d+$/);
  expect(post!.url).toMatch(/\/auth\/http\/data$/);
  expect(post!.form).toEqual({ a: "b c", d: "é&" });

  expect(formEncode({ b: [1, { c: 2 }], d: { e: null }, half: "\ud83d" })).toBe(
    "b%5B%5D=1&b%5B1%5D%5Bc%5D=2&d%5Be%5D=&half=%EF%BF%BD",
  );
});

test("no request waits for ever unless it is meant to", () => {
  const limits: unknown[] = [];
  addPreFilter((settings, _, request) => {
    if (settings.url !== "/auth/http/limits") return;
    limits.push(settings.timeout);
    request.abort();
  });
  sendRequest({ url: "/auth/http/limits" });
  sendRequest({ url: "/auth/http/limits", timeout: 0 });
  expect(limits).toEqual([120_000, 0]);
});

test("a pre-filter may answer in place of the network", async () => {
  const seen: unknown[] = [];
  addPreFilter((settings, original, request) => {
    if (settings.url !== "/auth/http/filtered") return;
    seen.push(settings.type, settings.data, original.data);
    request.abort();
    settings.success?.("kept", "success", request);
  });
  const request = sendRequest({
    url: "/auth/http/filtered",
    data: { a: 1 },
    success: (data) => seen.push(data),
    error: () => seen.push("error"),
    complete: () => seen.push("complete"),
  });
  expect(seen).toEqual(["GET", "a=1", { a: 1 }, "kept"]);
  expect(request.status).toBe(0);
  expect(await received("/auth/http/filtered")).toEqual([]);
});

test("the page hears of each failure, also when the caller's own handler breaks", async () => {
  await answerNext("/auth/http/broken-handler", { httpStatus: 404 });
  const heard = new Promise((resolve) => {
    onRequestFailure((request, settings, textStatus) => resolve([settings.url, request.status, textStatus]));
  });
  const raised = new Promise((resolve) => {
    addEventListener(
      "error",
      (event) => {
        event.preventDefault();
        event.stopImmediatePropagation();
        resolve(event.message);
      },
      { capture: true, once: true },
    );
  });
  sendRequest({
    url: "/auth/http/broken-handler",
    error() {
      throw new Error("a fault of the caller");
    },
  });
  expect(await heard).toEqual(["/auth/http/broken-handler", 404, "error"]);
  expect(await raised).toContain("a fault of the caller");
});

test("a form with a file leaves whole", async () => {
  const data = new FormData();
  data.set("picture", new File(["<svg/>"], "me.svg", { type: "image/svg+xml" }));
  await outcome({ url: "/auth/http/upload", type: "POST", data });
  const [request] = await received("/auth/http/upload");
  expect(request!.body).toContain('name="picture"; filename="me.svg"');
  expect(request!.body).toContain("<svg/>");
});

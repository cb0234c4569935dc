/*
 * Runs the site's request helpers against a prepared service and checks what the page shows, what
 * callers receive and what is actually sent. Answers are queued for an address before the request
 * that uses them, and sent requests are read back by address.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { writeCookie } from "../../platform/storage";
import { getLocation } from "./location";
import { showLoadingIcon } from "./overlays";
import { ajax, zembraajax } from "./request";
import { getApiUrl } from "./service-address";

let url: string;

beforeEach(() => {
  // A fresh address for each test keeps its queued answers and recorded requests apart from those
  // of the others.
  url = `/vbd/get/${crypto.randomUUID()}`;
  document.body.innerHTML = `<p id="loading-icon" class="js-loading-icon hide"></p>
    <p id="page-disable" class="js-page-disable hide"></p><p id="own" class="js-loading-icon hide"></p>`;
});

const shown = () => [...document.querySelectorAll("p:not(.hide)")].map(({ id }) => id);

test("a request shows its overlays while any is on its way", async () => {
  showLoadingIcon();
  // The delay keeps the first request under way while the second starts and the overlays are
  // checked.
  await answerNext(url, { response: { total: 3 }, delay: 300 });
  const success = vi.fn();
  const first = ajax({ url, isShowLoading: true, isPageDisable: true, success });
  // Nothing is awaited before this, so the overlays must appear in the same turn in which the
  // request is sent.
  expect(shown()).toEqual(["loading-icon", "page-disable"]);
  // This request replaces what the first asked to show, and since one is already running, its own
  // indicator appears at once.
  const second = ajax({ url: "/vbd/nothing", isShowLoading: true, loadingElement: "#own" }).catch(String);
  expect(shown()).toContain("own");
  expect((await first).response).toEqual({ total: 3 });
  expect(success).toHaveBeenCalledOnce();
  await second;
  // By now only "#own" is noted as the indicator; "#loading-icon" still gets hidden through its
  // js-loading-icon class.
  await expect.poll(shown).toEqual([]);
});

test("a reply is handed over whole, and its failure as what it is", async () => {
  await answerNext(url, { body: "<p>Busy</p>" });
  const error = vi.fn();
  await expect(ajax({ url, error })).rejects.toMatchObject({ error: expect.stringContaining("JSON") });
  expect(error).toHaveBeenCalledOnce();
  // The same reply is queued twice because the two helpers judge it differently: ajax resolves
  // with it, while zembraajax takes a message in the response for a failure.
  await answerNext(url, { status: 5, response: { message: "No" } });
  await expect(ajax({ url })).resolves.toMatchObject({ response: { message: "No" } });
  await answerNext(url, { status: 5, response: { message: "No" } });
  await expect(zembraajax({ url })).rejects.toMatchObject({
    errorType: "APIError",
    response: { message: "No" },
  });
  await answerNext(url, { httpStatus: 500 });
  await expect(zembraajax({ url })).rejects.toMatchObject({ errorType: "HTTPError", status: "error" });
});

test("a request leaves as its options say", async () => {
  await ajax({ url, method: "POST", data: "é", base64: true }).catch(() => {});
  const [sent] = await received(url);
  // "é" is the two bytes C3 A9 in UTF-8, which make "w6k=" in Base64.
  expect([sent!.method, sent!.body, sent!.headers["content-type"]]).toEqual([
    "POST",
    "w6k=",
    expect.stringContaining("text/plain"),
  ]);
  // These tests run as the app does, in which a path is one of the service.
  expect(getApiUrl("vbd/group/my")).toBe(`${location.origin}/vbd/group/my`);
  expect(getApiUrl("auth/get/info/my", true)).toBe(`${location.origin}/auth/get/info/my`);
});

test("a page asks once where its visitor is", async () => {
  const path = "/orvex/get/location/ip";
  await answerNext(path, { response: { ip_info: { country: "FR", city: "Lyon" } } });
  // The cookie's fields are laid over the service's reply, so the country changes to "IN" while
  // the city stays "Lyon".
  writeCookie("zembra-faux-location", btoa(JSON.stringify({ country: "IN" })));
  // This path is fixed, unlike the random ones, so only the increase in requests is compared.
  const before = (await received(path)).length;
  // The very same promise must come back, even before the reply has arrived.
  expect(getLocation()).toBe(getLocation());
  expect(await getLocation()).toEqual({ country: "IN", city: "Lyon" });
  expect(await received(path)).toHaveLength(before + 1);
});

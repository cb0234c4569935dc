import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { settings } from "../../platform/settings";
import type { DavidiveDarHelper } from "../ae";
import { configure } from "../config";
import { installNetworkErrorModal } from "./network-error";
import { ajax, checkOfflineNetwork, disableNetworkModal } from "./requests";
import { getNetworkOffline, setNetworkOffline } from "./retry";
import { enableCalyra } from "./switches";
import { onUnsentAnswers } from "./unsent-answers";

const checkForNetwork = vi.fn();

beforeEach(() => {
  configure(settings());
  globalThis.davidiveDarHelper = { checkForNetwork } as unknown as DavidiveDarHelper;
});
afterEach(() => {
  checkForNetwork.mockClear();
  document.getElementById("networkErrorMessage")?.remove();
});

test("a reply with an error code is the caller's to judge", async () => {
  const url = "/vbd/ajax/envelope";
  await answerNext(url, { status: 14006, response: { a: 1 } });
  setNetworkOffline(true);
  const reply = await new Promise((success) => ajax({ url, data: 0 as never, timeout: 0, success }));
  expect(reply).toEqual({ responseHeader: { status: 14006 }, response: { a: 1 } });
  expect(getNetworkOffline()).toBe(false);
  const [request] = await received(url);
  expect(request!.query).toEqual({ _: expect.any(String) });
});

test("only a request that the page waits for returns its reply", async () => {
  const url = "/vbd/ajax/waiting";
  await answerNext(url, { body: "[1]", times: 2 });
  const success = vi.fn();
  expect(ajax({ url, async: false, success })).toBe("[1]");
  expect(success.mock.lastCall?.[0]).toEqual([1]);
  expect(ajax({ url, async: undefined, success })).toBe("");
});

test.each([
  ["a dropped connection", { drop: true }, 120000, true],
  ["no answer in time", { delay: 2000, body: "{}" }, 50, true],
  ["a service that is down", { httpStatus: 503 }, 120000, true],
  ["a fault of the service", { httpStatus: 500 }, 120000, false],
  ["an unreadable reply", { body: "<p>" }, 120000, false],
])("lost network: %s", async (name, answer, timeout, lost) => {
  const url = `/vbd/ajax/${name.replaceAll(" ", "-")}`;
  await answerNext(url, answer);
  const isLost = await new Promise((resolve) => {
    ajax({ url, timeout, error: (request, textStatus) => resolve(checkOfflineNetwork(request, textStatus)) });
  });
  expect(isLost).toBe(lost);
});

test("an aborted request is no lost network", () => {
  expect(checkOfflineNetwork({ readyState: 0, status: 0 }, "abort")).toBe(false);
});

test("on the web the dialog opens for a lost network alone, and costs no answer", async () => {
  configure({ ...settings(), APP_MODE: false });
  const modal = installNetworkErrorModal();
  const url = "/vbd/ajax/missing";
  await answerNext(url, { httpStatus: 404 });
  await new Promise<void>((ended) => ajax({ url, complete: () => ended() }));
  expect(modal.classList).not.toContain("open");

  await answerNext(url, { drop: true });
  await new Promise<void>((ended) => ajax({ url, complete: () => ended() }));
  expect(modal.classList).toContain("open");
  let isKept = true;
  const send = vi.fn(() => {
    isKept = false;
  });
  onUnsentAnswers(() => isKept, send);
  modal.querySelector("button")!.click();
  expect(modal.classList).not.toContain("open");
  expect(send).toHaveBeenCalledOnce();
  modal.remove();
});

test("a failure that nobody handles is shown, until the page is about to leave", async () => {
  const url = "/vbd/ajax/unhandled";
  await answerNext(url, { httpStatus: 500, times: 5 });
  const fail = () => new Promise<void>((ended) => ajax({ url, complete: () => ended() }));

  await fail();
  expect(checkForNetwork).toHaveBeenCalledExactlyOnceWith(true);

  configure({ ...settings(), APP_MODE: false });
  await fail();
  const modal = installNetworkErrorModal();
  expect(modal.classList).not.toContain("open");
  await fail();
  expect(modal.classList).toContain("open");
  modal.remove();

  const unopened = installNetworkErrorModal();
  disableNetworkModal();
  await fail();
  configure(settings());
  await fail();
  expect(unopened.classList).not.toContain("open");
  expect(checkForNetwork).toHaveBeenCalledTimes(1);
});

test("the lab-host bridge stays off once it was found off", () => {
  enableCalyra();
  assessment_configs.ENABLE_CALYRA = true;
  expect(enableCalyra()).toBe(false);
});

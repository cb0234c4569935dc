import { beforeEach, expect, test, vi } from "vitest";
import { onRequestFailure, sendRequest } from "../../platform/http";
import { getActiveAjaxCount } from "../../runtime/requests/requests";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { davidiveDarHelper } from "../helper";
import "./network";

let holdsAnswers = false;
onUnsentAnswers(() => holdsAnswers);

beforeEach(() => {
  davidiveDarHelper.ajaxErrors = 0;
  holdsAnswers = false;
  phone!.reset();
  document.body.innerHTML = "";
});

const modal = () => document.querySelector<HTMLElement>("#networkErrorModal:not(.hide)");
const retry = () => modal()!.querySelector<HTMLElement>(".closeNetworkModal")!.click();

/** Plans an answer of the local service, and waits until the page has dealt with it. */
async function fail(path: string, answer: object): Promise<void> {
  await fetch("/service-control/answer-next", {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify({ path: path.replace(/\?.*/, ""), ...answer }),
  });
  await new Promise<void>((resolve) => {
    sendRequest({ url: path, dataType: "json", complete: () => resolve() });
  });
}

test("with a connection the second failed request shows the network modal, and what tells nothing never counts", async () => {
  onRequestFailure(davidiveDarHelper.ajaxErrorHandler);
  const path = "/assessment/api/watched";
  const line = vi.spyOn(console, "log");

  await fail("/auth/watched?token=abc", { httpStatus: 500 });
  expect(line.mock.calls.flat().join(" ")).toMatch(/count: 0 500 .*\/auth\/watched$/);
  expect(modal()).toBeNull();

  await fail(path, { httpStatus: 404 });
  await fail(path, { body: "no JSON" });
  sendRequest({ url: path }).abort();
  await new Promise<void>((resolve) => {
    sendRequest({ url: "file:///install_state.nfo", complete: () => resolve() });
  });
  expect(modal()).toBeNull();

  await fail(path, { httpStatus: 500 });
  expect(modal()).not.toBeNull();
});

test("a missing file of the app itself is no fault of the network", () => {
  const service = API_SERVER_URL;
  globalThis.API_SERVER_URL = "https://service.example";
  const answer = { status: 500, statusText: "error" } as Parameters<
    typeof davidiveDarHelper.ajaxErrorHandler
  >[0];
  davidiveDarHelper.ajaxErrorHandler(answer, { url: "../data/list.json" }, "error");
  expect(davidiveDarHelper.ajaxErrors).toBe(0);
  davidiveDarHelper.ajaxErrorHandler(answer, { url: "https://service.example/x" }, "error");
  expect(davidiveDarHelper.ajaxErrors).toBe(1);
  globalThis.API_SERVER_URL = service;
});

test("an attempt that works without network is left alone", () => {
  document.body.innerHTML = `<div id="dtAttemptModal" style="visibility: hidden"></div><div id="spAttemptModal"></div>`;
  expect(davidiveDarHelper.checkForNetwork(true)).toBe(false);
  expect(modal()).toBeNull();
  document.getElementById("spAttemptModal")!.style.visibility = "hidden";
  expect(davidiveDarHelper.checkForNetwork(true)).toBe(false);
  expect(modal()).not.toBeNull();
});

test("Retry loads the page again once there is a connection, unless answers would be lost", () => {
  const reloads = vi.fn((event: NavigateEvent) => event.preventDefault());
  navigation.addEventListener("navigate", reloads);

  phone!.set({ connection: "none" });
  expect(davidiveDarHelper.checkForNetwork()).toBe(false);
  retry();
  expect(reloads).not.toHaveBeenCalled();
  expect(modal()).not.toBeNull();

  phone!.set({ connection: "wifi" });
  retry();
  expect(reloads).toHaveBeenCalledTimes(1);
  expect(reloads.mock.calls[0]![0].navigationType).toBe("reload");

  holdsAnswers = true;
  retry();
  expect(reloads).toHaveBeenCalledTimes(1);
  expect(modal()).toBeNull();
  expect(document.querySelectorAll("#networkErrorModalOverlay:not(.hide)")).toHaveLength(0);
  navigation.removeEventListener("navigate", reloads);
});

test("the start page checks the network after a failure that nobody handles", async () => {
  davidiveDarHelper.initAjaxSetup();
  const check = vi.spyOn(davidiveDarHelper, "checkForNetwork");
  await fail("/assessment/api/watched", { httpStatus: 404 });
  expect(check.mock.calls).toEqual([[]]);
  check.mockRestore();
  expect(getActiveAjaxCount()).toBe(0);
});

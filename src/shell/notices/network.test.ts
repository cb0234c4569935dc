import { beforeEach, expect, test, vi } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { onRequestFailure, sendRequest } from "../../platform/http";
import { onUnsentAnswers } from "../../runtime/requests/unsent-answers";
import { slots } from "../slots";
import { ajaxErrorHandler, checkForNetwork, initAjaxSetup } from "./network";

let holdsAnswers = false;
onUnsentAnswers(() => holdsAnswers);

beforeEach(() => {
  slots.ajaxErrors = 0;
  holdsAnswers = false;
  phone!.reset();
  document.body.innerHTML = "";
});

const modal = () => document.querySelector<HTMLElement>("#networkErrorModal:not(.hide)");
const retry = () => modal()!.querySelector<HTMLElement>(".closeNetworkModal")!.click();

/** Plans an answer of the local service, and waits until the page has dealt with it. */
async function fail(path: string, answer: object): Promise<void> {
  await answerNext(path.replace(/\?.*/, ""), answer);
  await new Promise<void>((resolve) => {
    sendRequest({ url: path, dataType: "json", complete: () => resolve() });
  });
}

test("with a connection the second failed request shows the network modal, and what tells nothing never counts", async () => {
  onRequestFailure(ajaxErrorHandler);
  const path = "/assessment/api/watched";
  const line = vi.spyOn(console, "log");

  await fail("/auth/watched?token=abc", { httpStatus: 500 });
  expect(line.mock.calls.flat().join(" ")).toMatch(/count: 0 500 .*\/auth\/watched$/);
  expect(modal()).toBeNull();

  await fail(path, { httpStatus: 404 });
  await fail(path, { body: "no JSON" });
  sendRequest({ url: "/assessment/api/left" }).abort(); // may still arrive, and would take the next answer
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
  const answer = { status: 500, statusText: "error" } as Parameters<typeof ajaxErrorHandler>[0];
  ajaxErrorHandler(answer, { url: "../data/list.json" }, "error");
  expect(slots.ajaxErrors).toBe(0);
  ajaxErrorHandler(answer, { url: "https://service.example/x" }, "error");
  expect(slots.ajaxErrors).toBe(1);
  globalThis.API_SERVER_URL = service;
});

test("an attempt that works without network is left alone", () => {
  document.body.innerHTML = `<div id="dtAttemptModal" style="visibility: hidden"></div><div id="spAttemptModal"></div>`;
  expect(checkForNetwork(true)).toBe(false);
  expect(modal()).toBeNull();
  document.getElementById("spAttemptModal")!.style.visibility = "hidden";
  expect(checkForNetwork(true)).toBe(false);
  expect(modal()).not.toBeNull();
});

test("Retry loads the page again once there is a connection, unless answers would be lost", () => {
  const reloads = vi.fn((event: NavigateEvent) => event.preventDefault());
  navigation.addEventListener("navigate", reloads);

  phone!.set({ connection: "none" });
  expect(checkForNetwork()).toBe(false);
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
  initAjaxSetup();
  phone!.set({ connection: "none" });
  await fail("/assessment/api/watched", { httpStatus: 404 });
  expect(modal()).not.toBeNull();
});

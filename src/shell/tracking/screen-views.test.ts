import { beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { settings } from "../../platform/settings";
import { localStore } from "../../platform/storage";
import { configure } from "../../runtime/config";
import { setUserInfo } from "../app-state";
import { slots } from "../slots";
import { logAppADSEvent } from "./app-events";
import { logScreenViewEventForApp } from "./screen-views";

const set = vi.fn();
const logEvent = vi.fn();
const tracker = { start: vi.fn(), setDimension: vi.fn(), view: vi.fn() };

beforeEach(() => {
  vi.clearAllMocks();
  configure(settings());
  pretended.reset();
  localStore.remove("davidive_dar_config");
  slots.isSC = false;
  globalThis.dataLayer = undefined;
  globalThis.orvexjs = { set, logEvent } as unknown as typeof globalThis.orvexjs;
  Object.assign(phone, { tracker });
});

test("a screen view of the app reaches the tracker and the event service", () => {
  setUserInfo({ uID: "77" });
  logScreenViewEventForApp("Dashboard", { isSC: true });
  logScreenViewEventForApp("Index", { isSC: false });

  expect(tracker.start).toHaveBeenCalledWith("sample-android");
  expect(tracker.setDimension.mock.calls).toEqual([
    ["1", "korvella2017"],
    ["1", "korvella2017"],
  ]);
  expect(tracker.view.mock.calls).toEqual([["Dashboard"], ["Index"]]);
  expect(set).toHaveBeenLastCalledWith("config", {
    clientID: "1001",
    memberID: "77",
    apis: { recordEvent: ADS_SERVER_API, recordEventBulk: `${ADS_SERVER_API}/bulk` },
    declarativePlugin: { enabled: true, defaultDomEvent: "touchstart" },
  });
  expect(logEvent).toHaveBeenLastCalledWith("APP_SCREEN_VIEW", {
    program: "korvella2017",
    screeen_name: "Index",
    app_platform: "Android",
    device: "Browser",
    app_version: assessment_configs.VERSION,
    app_name: "davidiveDar",
    resWidth: innerWidth,
    resHeight: innerHeight,
  });
});

test("a screen view of the web site reaches the tag manager and the event service", () => {
  configure({ ...settings(), APP_MODE: false });
  logScreenViewEventForApp("Index");
  expect(dataLayer).toEqual([
    { event: "VirtualPageView", virtualPageURL: "Index", virtualPageTitle: "", isSC: false },
  ]);
  expect(tracker.view).not.toHaveBeenCalled();
  // Marked elements are still recorded when a mouse clicks them.
  expect(set.mock.lastCall![1].declarativePlugin).toEqual({ enabled: true, defaultDomEvent: "click" });
  expect(logEvent).toHaveBeenCalledWith("APP_SCREEN_VIEW", {
    program: "",
    screeen_name: "Index",
    app_version: "",
    app_name: "web",
    resWidth: innerWidth,
    resHeight: innerHeight,
  });
});

test("a token in the address of a screen reaches neither the services nor the console", () => {
  const line = vi.spyOn(console, "log");
  logScreenViewEventForApp("ExternalUrl/https://a.example/?token=abc&tab=2");
  logAppADSEvent("VDQ_X", { password: "abc" });
  expect(tracker.view).toHaveBeenCalledWith("ExternalUrl/https://a.example/?tab=2");
  expect(line.mock.calls.flat().join()).toContain("Logging ADS event: VDQ_X");
  expect(line.mock.calls.flat().join()).not.toContain("abc");
});

test("nothing that fails inside a screen view reaches the screen", () => {
  tracker.start.mockImplementationOnce(() => {
    throw new Error("no tracker id");
  });
  const line = vi.spyOn(console, "log");
  logScreenViewEventForApp("Index");
  expect(line).toHaveBeenCalledWith("Exception logging screen view event: no tracker id");
});

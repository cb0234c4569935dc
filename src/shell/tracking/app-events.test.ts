import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ads } from "../../analytics/ads/service";
import { localStore } from "../../platform/storage";
import { getSessionID, logSignInEvent, logSignUpEvent } from "./app-events";

beforeEach(() => {
  vi.useFakeTimers();
  localStore.remove("davidive_dar_config");
});
afterEach(() => vi.useRealTimers());

test("a sign-in goes on when its event has ended, or soon without it, and once", () => {
  const goOn = vi.fn();
  const logADSEventWithPayload = vi.spyOn(ads, "logADSEventWithPayload").mockImplementation(() => {});
  logSignInEvent({ memberID: "77" }, goOn);
  const [name, payload, callback] = logADSEventWithPayload.mock.calls[0]!;
  expect(name).toBe("VDQ_SIGNINS");
  expect(payload).toEqual({ referrer: "davidiveDar_android", authType: "zembra", memberID: "77" });
  expect(goOn).not.toHaveBeenCalled();
  callback!.error!();
  vi.advanceTimersByTime(10_000);
  expect(goOn).toHaveBeenCalledTimes(1);

  logSignUpEvent({ authType: "google" }, goOn);
  vi.advanceTimersByTime(3000);
  logADSEventWithPayload.mock.calls[1]![2]!.success!();
  expect(goOn).toHaveBeenCalledTimes(2);
});

test("a session of the app lasts 30 minutes from its start", () => {
  const id = getSessionID();
  expect(id).toMatch(/^[0-9a-zA-Z]{25}$/);
  vi.advanceTimersByTime(30 * 60 * 1000);
  expect(getSessionID()).toBe(id);
  vi.advanceTimersByTime(1);
  expect(getSessionID()).not.toBe(id);
});

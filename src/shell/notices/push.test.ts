import { beforeEach, expect, test, vi } from "vitest";
import { opened } from "../../../tests/setup/opened";
import { received } from "../../../tests/setup/service";
import type { PushNotificationPayload } from "../../platform/phone";
import { appLocalStorage } from "../app-state";
import { showModalPopup } from "./pop-ups";
import { onNotification, registerForPushNotifications } from "./push";

vi.mock("./pop-ups", { spy: true });
const state = appLocalStorage;

beforeEach(() => {
  vi.clearAllMocks();
  vi.useRealTimers();
  phone!.reset();
  for (const field of ["lastPushCheck", "offset", "practice-app-view"] as const) state.setItem(field, "");
});

test("the device is made known to the service, and hears from it", async () => {
  vi.spyOn(Date.prototype, "getTimezoneOffset").mockReturnValue(-330);
  registerForPushNotifications();
  const registered = async () => (await received("/vbd/register/device")).map(({ form }) => form);
  await expect
    .poll(registered)
    .toContainEqual(expect.objectContaining({ pushIdentifier: "browser", timezone: "-330" }));

  phone!.notify({ title: "Hi", message: "There", count: "3", additionalData: { foreground: true } });
  expect(showModalPopup).toHaveBeenCalledExactlyOnceWith(
    "Hi",
    "There",
    "www/ui/davidivedar/index.html",
    "OK",
    "Dismiss",
    undefined,
  );
  expect(phone!.state.badge).toBe(3);
});

test.each<[string, PushNotificationPayload, number]>([
  ["an assignment that was tapped", { count: 5, additionalData: { type: "ASSIGNMENT" } }, 1],
  [
    "an assignment in the foreground",
    { count: 5, additionalData: { type: "ASSIGNMENT", foreground: true } },
    5,
  ],
  ["no count", { count: 0, additionalData: {} }, 1],
])("number on the icon after %s", (_, notification, badge) => {
  phone!.set({ badge: 1 });
  onNotification(notification);
  expect(phone!.state.badge).toBe(badge);
  expect(showModalPopup).not.toHaveBeenCalled();
});

test("the summer dashboard of today needs no notification, yesterday's does", () => {
  vi.useFakeTimers({ now: new Date(2017, 6, 3, 23, 30) });
  const page = location.href;
  history.replaceState(null, "", "/ui/davidivedar/index.html");
  state.setItem("practice-app-view", "dashboard");
  globalThis.pageLoadTime = new Date();
  const notification = { title: "Day 15", message: "Go", additionalData: { type: "SC", foreground: true } };

  onNotification(notification);
  expect(showModalPopup).not.toHaveBeenCalled();
  expect(state.getItem("lastPushCheck")).toBe("2017-07-03");

  vi.setSystemTime(new Date(2017, 6, 4, 8));
  onNotification(notification);
  expect(showModalPopup).toHaveBeenCalledTimes(1);
  history.replaceState(null, "", page);
});

test("a tapped summer notification leads to the dashboard", () => {
  onNotification({ additionalData: { type: "SC" } });
  expect(state.getItem("practice-app-view")).toBe("dashboard");
  expect(opened).toEqual([]);
});

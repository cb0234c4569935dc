/*
 * Drives a page with pretended phone events under a fake clock, and checks the back button, the
 * network modal and what a return to the app does. `init` runs once, so all tests share its
 * handlers, and a back handler left in `slots` outlives its test. Reloads are caught and counted.
 */
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { openLayer } from "../../platform/windows/layers";
import type { DavidiveDarHelper } from "../../runtime/ae";
import { appLocalStorage } from "../app-state";
import { checkForPullMessage } from "../notices/daily-message";
import { checkForNetwork, checkForOtherPractices } from "../notices/network";
import { slots } from "../slots";
import { init } from "./follow-phone";

vi.mock("../notices/network", { spy: true });
vi.mock("../notices/daily-message", { spy: true });
vi.mocked(checkForNetwork).mockReturnValue(true);
const redirectURL = vi.fn();
globalThis.davidiveDarHelper = {
  appLocalStorage,
  checkForOtherPractices,
  redirectURL,
} as unknown as DavidiveDarHelper;
const exitApp = vi.fn();
vi.spyOn(phone, "exitApp", "get").mockReturnValue(exitApp);

const reloads = vi.fn();
// A real reload would tear down the running tests, so it is cancelled here and only counted.
navigation.addEventListener("navigate", (event) => {
  if (event.navigationType !== "reload") return;
  event.preventDefault();
  reloads();
});

const state = appLocalStorage;
const ownAddress = location.href;
const home = "/ui/davidivedar/index.html";
const now = new Date(2017, 6, 3, 12);

// The fake clock must be in place before `init`, whose two-second timer the first test runs out by
// hand.
vi.useFakeTimers({ now });
init();
document.dispatchEvent(new Event("deviceready"));
// The repeated event must not bind the handlers twice, or the counts below would double.
document.dispatchEvent(new Event("deviceready"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.setSystemTime(now);
  // Changes the address without loading a page, because the return to the app is judged by the
  // path.
  history.replaceState(null, "", home);
  for (const field of ["url", "storedDate", "practice-app-view"] as const) state.setItem(field, "");
});
afterAll(() => history.replaceState(null, "", ownAddress));

test("the message of the day is looked for where it can show", async () => {
  vi.advanceTimersByTime(2000);
  await expect.poll(() => vi.mocked(checkForPullMessage).mock.calls).toHaveLength(1);
  expect(document.body.classList).toContain("android");
});

test("the screen answers the back button; at its top level the app closes", () => {
  pretended.fire("backbutton");
  expect(exitApp).toHaveBeenCalledTimes(1);
  // A handler that returns undefined hasn't dealt with the press, so the app still closes.
  slots.backButtonHandler = () => {};
  pretended.fire("backbutton");
  expect(exitApp).toHaveBeenCalledTimes(2);
  const handler = vi.fn(() => true);
  slots.backButtonHandler = handler;
  pretended.fire("backbutton");
  expect(exitApp).toHaveBeenCalledTimes(2);

  let isOpen = true;
  const goBack = vi.fn(() => {
    isOpen = false;
  });
  openLayer({ isOpen: () => isOpen, goBack });
  pretended.fire("backbutton");
  // The open layer takes this press, so the screen's handler stays at its one call from before.
  // Once the layer is closed, the next press reaches the handler again.
  expect([goBack.mock.calls.length, handler.mock.calls.length]).toEqual([1, 1]);
  pretended.fire("backbutton");
  expect([goBack.mock.calls.length, handler.mock.calls.length]).toEqual([1, 2]);
});

test("the network modal shows when the phone loses its connection, whatever its type says", () => {
  pretended.fire("offline");
  expect(vi.mocked(checkForNetwork).mock.calls).toEqual([[true]]);
  pretended.fire("online");
  expect(reloads).toHaveBeenCalledTimes(1);
});

const minute = 60_000;
// Whole minutes are compared: 30 minutes and 59 seconds round down to 30 and stay, while 31
// minutes reload.
test.each([
  ["was never opened", null, 1],
  ["was opened 30 minutes and 59 seconds ago", 30 * minute + 59_000, 0],
  ["was opened 31 minutes ago", 31 * minute, 1],
])("back in the app, the summer dashboard %s", (_, age, times) => {
  state.setItem("practice-app-view", "dashboard");
  if (age !== null) state.setItem("storedDate", new Date(now.getTime() - age));
  pretended.fire("resume");
  expect(reloads).toHaveBeenCalledTimes(times);
  if (times) expect(state.getItem("storedDate")).toBe(now.toISOString());
});

test("a link that waited opens on return, in place of a reload, but not from the sign-in page", () => {
  const link = "zembraapp://assignment?assignmentPage=true";
  state.setItem("practice-app-view", "dashboard");
  state.setItem("url", link);
  history.replaceState(null, "", "/login.html");
  pretended.fire("resume");
  // The path has no index.html in it, so the return ends before the link is touched.
  expect(state.getItem("url")).toBe(link);

  history.replaceState(null, "", home);
  pretended.fire("resume");
  expect(redirectURL).toHaveBeenCalledExactlyOnceWith(link);
  // The link is cleared once it is used, so the next return doesn't open it again.
  expect(state.getItem("url")).toBe(false);
  expect(reloads).not.toHaveBeenCalled();
});

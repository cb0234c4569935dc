/*
 * Starts the shell's watching once for all tests here, then checks push registration, failed
 * requests and the logging of script errors through spies.
 */
import { expect, test, vi } from "vitest";
import { sendRequest } from "../../platform/http";
import { ajaxErrorHandler } from "../notices/network";
import { registerForPushNotifications } from "../notices/push";
import { followEveryPage } from "./every-page";

vi.mock("../notices/network", { spy: true });
vi.mock("../notices/push", { spy: true });
followEveryPage();

test("every page is watched, however often the phone says that it is ready", async () => {
  document.dispatchEvent(new Event("deviceready"));
  document.dispatchEvent(new Event("deviceready"));
  // Registration comes after a timer and a late import, so the test polls for it. The second event
  // must not add a call.
  await expect.poll(() => vi.mocked(registerForPushNotifications).mock.calls).toHaveLength(1);

  const failed = new Promise((resolve) => {
    sendRequest({ url: "/assessment/api/none", complete: resolve });
  });
  await failed;
  expect(ajaxErrorHandler).toHaveBeenCalledTimes(1);
});

test("a script error leaves a line in the log, without what signs a learner in", () => {
  const line = vi.spyOn(console, "log").mockReturnValue();
  // The logged line must lack `&launch_key=k3y`, while the rest of the address stays readable.
  const filename = "/ui/?test&launch_key=k3y";
  const error = new ErrorEvent("error", { message: "x is not defined", filename, lineno: 7 });
  window.dispatchEvent(error);
  expect(line).toHaveBeenCalledWith("Error: x is not defined in /ui/?test at line 7");
});

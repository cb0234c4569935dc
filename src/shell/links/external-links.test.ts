import { beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { openExternalUrl, setStatusBarColor } from "./external-links";

beforeEach(() => pretended.reset());

test("an outside address opens where it can, and a failure is told", () => {
  const openBrowser = vi.spyOn(phone, "openBrowser").mockReturnValue(null);
  const message = document.createElement("p");
  message.className = "hide";
  const available = vi.spyOn(phone.browserTab!, "isAvailable");
  const open = vi.spyOn(phone.browserTab!, "open");

  available.mockImplementationOnce((answer) => answer(false));
  openExternalUrl("https://example.org", message);
  expect(openBrowser).toHaveBeenCalledWith("https://example.org", "_system");
  expect(message.className).toBe("hide");

  open.mockImplementationOnce((_, failed) => failed("blocked"));
  openExternalUrl("https://example.org", message);
  expect(message.textContent).toBe("There was an error when we tried to reach our server. Please try later.");
  expect(message.className).toBe("");

  available.mockImplementationOnce((_, failed) => failed("no answer"));
  openExternalUrl("https://example.org", message);
  expect(message.textContent).toBe("There was an error signing you in. Please try again or try later.");
});

test("the status bar is black on Android, and takes the screen's colour elsewhere", () => {
  const colour = vi.spyOn(phone.statusBar!, "setColor");
  setStatusBarColor("#C7F0F3");
  pretended.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" } });
  setStatusBarColor("#C7F0F3");
  setStatusBarColor();
  expect(colour.mock.calls.flat()).toEqual(["#000000", "#C7F0F3", "#3399CC"]);
});

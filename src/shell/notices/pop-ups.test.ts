import { beforeEach, expect, test, vi } from "vitest";
import { shell } from "../../platform/shell";
import { davidiveDarHelper } from "../helper";
import "../app-state";
import "../links/external-links";
import "./pop-ups";
import "../start/app-platform";

const checkLogin = vi.fn();
const doPageAction = vi.fn();
const openBrowser = vi.spyOn(shell, "openBrowser").mockReturnValue(null);

beforeEach(() => {
  vi.clearAllMocks();
  phone!.reset();
  document.body.innerHTML = "";
  Object.assign(davidiveDarHelper, {
    checkLogin,
    doPageAction,
    runInstallScripts: (goOn: () => void) => goOn(),
  });
});

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const dimmed = () => find("#networkErrorModalOverlay:not(.hide)") !== null;

test("a message keeps its formatting and loses what could act; labels are text", () => {
  davidiveDarHelper.showModalPopup(
    "<b>New</b>",
    `Well <i>done</i><img src="x" onerror="alert(1)">`,
    "www/ui/davidivedar/index.html",
    "<b>Go</b>",
  );
  expect(find(".message-title b")!.textContent).toBe("New");
  expect(find(".message-body i")!.textContent).toBe("done");
  expect(find(".message-body img")!.hasAttribute("onerror")).toBe(false);
  expect(find("#popup_modal_act")!.textContent).toBe("<b>Go</b>");
  expect(find("#popup_modal_dismiss")!.textContent).toBe("OK, got it");

  davidiveDarHelper.showModalPopup("Only", "the last", "", "Go");
  expect(document.querySelectorAll("#messagePopupModal")).toHaveLength(1);
  expect(find("#popup_modal_act")).toBeNull();
});

test.each([
  ["SC", "zembraapp://assignment", [["zembraapp://assignment"]], [], "dashboard"],
  ["", "www/ui/davidivedar/index.html", [["www/ui/davidivedar/index.html"]], [], false],
  ["supportmsg", "https://example.org/a", [], [["https://example.org/a", "_system", "location=yes"]], false],
])("the action of a message of type %o opens %s", (type, action, inApp, outside, view) => {
  davidiveDarHelper.appLocalStorage.setItem("practice-app-view", "");
  davidiveDarHelper.showModalPopup("Title", "Body", action, "Go", "", type);
  find("#popup_modal_act")!.click();
  expect(doPageAction.mock.calls).toEqual(inApp);
  expect(openBrowser.mock.calls).toEqual(outside);
  expect(davidiveDarHelper.appLocalStorage.getItem("practice-app-view")).toBe(view);
});

test("the start of the app goes on when its message is dismissed", () => {
  davidiveDarHelper.showModalPopup("Title", "Body", "", "", "", "SC");
  expect(dimmed()).toBe(true);
  find("#popup_modal_dismiss")!.click();
  expect(checkLogin).not.toHaveBeenCalled();
  expect(dimmed()).toBe(false);

  davidiveDarHelper.showModalPopup("Title", "Body", "", "", "", "supportmsg");
  document.activeElement!.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
  expect(find("#messagePopupModal:not(.hide)")).toBeNull();
  expect(checkLogin).toHaveBeenCalledExactlyOnceWith();
});

test("the question for an e-mail address dims the page again", () => {
  davidiveDarHelper.showModalPopup("Title", "Body");
  find("#popup_modal_dismiss")!.click();
  davidiveDarHelper.showModalPopup("Facebook Login", "Your address:", "fbLogin", "", "Okay");
  expect(dimmed()).toBe(true);
  expect(find("#fb-email")).toBeInstanceOf(HTMLInputElement);
  expect(find("#fb-email-button")!.textContent).toBe("Okay");
  expect(find("#popup_modal_dismiss")).toBeNull();
});

test("an update can be put off until the version is no longer supported", () => {
  const field = document.createElement("input");
  document.body.append(field);
  field.focus();
  davidiveDarHelper.showModalPopup("Title", "Body");
  davidiveDarHelper.showUpdateAvailable();
  find(".dismissUpdate")!.click();
  expect(checkLogin).toHaveBeenCalledTimes(1);
  expect(dimmed()).toBe(true); // for the message that still shows
  find("#popup_modal_dismiss")!.click();
  expect(dimmed()).toBe(false);
  expect(document.activeElement).toBe(field);

  find("#versionErrorModal")!.remove();
  const exitApp = vi.fn();
  vi.spyOn(shell, "exitApp", "get").mockReturnValue(exitApp);
  davidiveDarHelper.showUpdateAvailable(true);
  expect(find(".dismissUpdate")).toBeNull();
  find(".update")!.click();
  expect(openBrowser).toHaveBeenCalledWith(encodeURI(APP_DOWNLOAD_URL.android), "_system");
  expect(exitApp).toHaveBeenCalled();
});

test("an outside address opens where it can, and a failure is told", () => {
  const message = document.createElement("p");
  message.className = "hide";
  const available = vi.spyOn(shell.browserTab!, "isAvailable");
  const open = vi.spyOn(shell.browserTab!, "open");

  available.mockImplementationOnce((answer) => answer(false));
  davidiveDarHelper.openExternalUrl("https://example.org", message);
  expect(openBrowser).toHaveBeenCalledWith("https://example.org", "_system");
  expect(message.className).toBe("hide");

  open.mockImplementationOnce((_, failed) => failed("blocked"));
  davidiveDarHelper.openExternalUrl("https://example.org", message);
  expect(message.textContent).toBe("There was an error when we tried to reach our server. Please try later.");
  expect(message.className).toBe("");

  available.mockImplementationOnce((_, failed) => failed("no answer"));
  davidiveDarHelper.openExternalUrl("https://example.org", message);
  expect(message.textContent).toBe("There was an error signing you in. Please try again or try later.");
});

test("the status bar is black on Android, and takes the screen's colour elsewhere", () => {
  const colour = vi.spyOn(shell.statusBar!, "setColor");
  davidiveDarHelper.setStatusBarColor("#C7F0F3");
  phone!.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" } });
  davidiveDarHelper.setStatusBarColor("#C7F0F3");
  davidiveDarHelper.setStatusBarColor();
  expect(colour.mock.calls.flat()).toEqual(["#000000", "#C7F0F3", "#3399CC"]);
});

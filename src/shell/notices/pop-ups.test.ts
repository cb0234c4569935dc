import { beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { appLocalStorage } from "../app-state";
import { doPageAction } from "../links/page-action";
import { checkLogin } from "../start/routing";
import { showModalPopup, showUpdateAvailable } from "./pop-ups";

vi.mock("../start/routing", { spy: true });
vi.mock("../links/page-action", { spy: true });
vi.mocked(checkLogin).mockReturnValue();
vi.mocked(doPageAction).mockReturnValue();
const openBrowser = vi.spyOn(phone, "openBrowser").mockReturnValue(null);

beforeEach(() => {
  vi.clearAllMocks();
  pretended.reset();
  document.body.innerHTML = "";
});

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const dimmed = () => find("#networkErrorModalOverlay:not(.hide)") !== null;

test("a message keeps its formatting and loses what could act; labels are text", () => {
  showModalPopup(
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

  showModalPopup("Only", "the last", "", "Go");
  expect(document.querySelectorAll("#messagePopupModal")).toHaveLength(1);
  expect(find("#popup_modal_act")).toBeNull();
});

test.each([
  ["SC", "zembraapp://assignment", [["zembraapp://assignment"]], [], "dashboard"],
  ["", "www/ui/davidivedar/index.html", [["www/ui/davidivedar/index.html"]], [], false],
  ["supportmsg", "https://example.org/a", [], [["https://example.org/a", "_system", "location=yes"]], false],
])("the action of a message of type %o opens %s", (type, action, inApp, outside, view) => {
  appLocalStorage.setItem("practice-app-view", "");
  showModalPopup("Title", "Body", action, "Go", "", type);
  find("#popup_modal_act")!.click();
  expect(vi.mocked(doPageAction).mock.calls).toEqual(inApp);
  expect(openBrowser.mock.calls).toEqual(outside);
  expect(find("#messagePopupModal:not(.hide)")).toBeNull();
  // The app's start, which waited for the answer, goes on behind the browser.
  expect(checkLogin).toHaveBeenCalledTimes(type === "supportmsg" ? 1 : 0);
  expect(appLocalStorage.getItem("practice-app-view")).toBe(view);
});

test("the start of the app goes on when its message is dismissed", () => {
  showModalPopup("Title", "Body", "", "", "", "SC");
  expect(dimmed()).toBe(true);
  find("#popup_modal_dismiss")!.click();
  expect(checkLogin).not.toHaveBeenCalled();
  expect(dimmed()).toBe(false);

  showModalPopup("Title", "Body", "", "", "", "supportmsg");
  document.activeElement!.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
  expect(find("#messagePopupModal:not(.hide)")).toBeNull();
  expect(checkLogin).toHaveBeenCalledExactlyOnceWith();
});

test("the question for an e-mail address dims the page again", () => {
  showModalPopup("Title", "Body");
  find("#popup_modal_dismiss")!.click();
  showModalPopup("Facebook Login", "Your address:", "fbLogin", "", "Okay");
  expect(dimmed()).toBe(true);
  expect(find("#fb-email")).toBeInstanceOf(HTMLInputElement);
  expect(find("#fb-email-button")!.textContent).toBe("Okay");
  expect(find("#popup_modal_dismiss")).toBeNull();
});

test("an update can be put off until the version is no longer supported", () => {
  const field = document.createElement("input");
  document.body.append(field);
  field.focus();
  showModalPopup("Title", "Body");
  showUpdateAvailable();
  find(".dismissUpdate")!.click();
  expect(checkLogin).toHaveBeenCalledTimes(1);
  expect(dimmed()).toBe(true); // for the message that still shows
  find("#popup_modal_dismiss")!.click();
  expect(dimmed()).toBe(false);
  expect(document.activeElement).toBe(field);

  find("#versionErrorModal")!.remove();
  const exitApp = vi.fn();
  vi.spyOn(phone, "exitApp", "get").mockReturnValue(exitApp);
  showUpdateAvailable(true);
  expect(find(".dismissUpdate")).toBeNull();
  find(".update")!.click();
  expect(openBrowser).toHaveBeenCalledWith(encodeURI(APP_DOWNLOAD_URL.android), "_system");
  expect(exitApp).toHaveBeenCalled();
});

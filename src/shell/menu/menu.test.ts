import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { opened } from "../../../tests/setup/opened";
import { goBackInLayer } from "../../platform/layers";
import { draw } from "../../platform/markup";
import { shell } from "../../platform/phone";
import { localStore } from "../../platform/storage";
import { sharedCache } from "../../runtime/cache/smart-cache";
import { ajax } from "../../runtime/requests/requests";
import { appLocalStorage } from "../app-state";
import { showModalPopup } from "../notices/pop-ups";
import { initHeader } from ".";
import { initHeader as initAssessmentHeader } from "./assessment-pages";
import { appHeader } from "./markup";
import "../../../www/styles/main.css";

vi.mock("../../runtime/requests/requests", { spy: true });
const home = `${location.origin}/ui/davidivedar/index.html`;
const state = appLocalStorage;
const views = () => [state.getItem("practice-app-view"), state.getItem("practice-back-view")];

const $ = (selector: string) => document.querySelector<HTMLElement>(selector)!;
const isShown = (selector: string) => $(selector).getClientRects().length > 0;
const entry = (name: string) =>
  [...document.querySelectorAll<HTMLElement>(".userdropdownitems-app")].find((element) =>
    element.textContent!.includes(name),
  )!;

function touch(element: HTMLElement, moved = 0): void {
  const at = (clientX: number) => [new Touch({ identifier: 1, target: element, clientX, clientY: 10 })];
  element.dispatchEvent(new TouchEvent("touchstart", { bubbles: true, changedTouches: at(10) }));
  element.dispatchEvent(new TouchEvent("touchend", { bubbles: true, changedTouches: at(10 + moved) }));
}

beforeEach(() => {
  localStore.remove("davidive_dar_config");
  draw(appHeader("home", "Subjects"), document.body);
});

afterEach(() => {
  vi.restoreAllMocks();
  document.body.className = "";
  document.documentElement.className = "";
  draw(null, document.body);
  $("#networkErrorModalOverlay")?.remove();
});

test("the menu opens from its icon, holds the focus, and gives it back", async () => {
  initHeader({ name: "Ada <b>Winter</b>" });
  expect($(".user-name").textContent).toBe("Ada <b>Winter</b>");
  expect(isShown("#userInfoMenu")).toBe(false);

  $(".for-android").focus();
  await userEvent.keyboard("{Enter}");
  expect(isShown("#userInfoMenu")).toBe(true);
  await userEvent.keyboard("{Tab}");
  expect(document.activeElement).toBe(entry("Subjects"));
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}");
  expect(document.activeElement).toBe(entry("Sign Out"));

  await userEvent.keyboard("{Escape}");
  expect(document.activeElement).toBe($(".for-android"));
  await expect.poll(() => isShown("#userInfoMenu") || isShown("#networkErrorModalOverlay")).toBe(false);
});

test("a message over the open menu leaves it and its backdrop in place", () => {
  initHeader({});
  $(".for-android").click();
  showModalPopup("Hello", "there");
  $("#networkErrorModalOverlay").click();
  expect(goBackInLayer()).toBe(true);
  expect(isShown("#messagePopupModal")).toBe(false);
  expect(isShown("#userInfoMenu")).toBe(true);
  expect(isShown("#networkErrorModalOverlay")).toBe(true);
  expect([goBackInLayer(), goBackInLayer()]).toEqual([true, false]);
  expect(document.body.className).not.toContain("slide-left");
  $("#messagePopupModal").remove();
});

test("one tap is one action, however often the header was set up", () => {
  const backButtonHandler = vi.fn();
  initHeader({ backButtonHandler });
  initHeader({ backButtonHandler });

  const now = vi.spyOn(Event.prototype, "timeStamp", "get").mockReturnValue(-2000);
  touch($("#backButton"));
  $("#backButton").click();
  expect(backButtonHandler).toHaveBeenCalledTimes(1);

  now.mockReturnValue(-1000);
  touch($("#backButton"), 6);
  expect(backButtonHandler).toHaveBeenCalledTimes(1);
  $("#backButton").click();
  expect(backButtonHandler).toHaveBeenCalledTimes(2);
});

test.each([
  ["Subjects", {}, "", ["browse", "details"]],
  ["My Assignments", {}, "?assignmentPage=true", ["assignment", "details"]],
  ["Korvella Dashboard", {}, "", ["enroll", "details"]],
  ["Korvella Report", { isScOver: true, isScEnrolled: true }, "", ["report2017", "details"]],
])("%s opens the home page at its view", async (name, season, query, expected) => {
  state.setItem("practice-app-view", "details");
  initHeader(season);
  entry(name).click();
  expect(views()).toEqual(expected);
  expect(opened).toEqual([home + query]);

  entry(name).click();
  expect(views()).toEqual(expected);
  expect(opened).toHaveLength(2);
});

test("the way back to the subjects starts at their list", () => {
  state.setItem("subject", "math");
  initHeader({});
  entry("Subjects").click();
  expect(state.getItem("subject")).toBe(false);
  expect(localStore.get("browseView")).toBe("true");
  entry("Korvella").click();
  expect(localStore.get("browseView")).toBe("false");
});

test("who didn't take part in a season that is over finds no entry for it", () => {
  initHeader({ isScOver: true });
  expect(entry("Korvella").matches(".hide")).toBe(true);
});

test("links lead to the system's browser, the in-app browser or a page of the app", () => {
  const openBrowser = vi.spyOn(shell, "openBrowser").mockReturnValue(null);
  initHeader({});
  const link = entry("Help").querySelector("a")!;
  const follow = (className: string, address: string) => {
    link.className = className;
    link.dataset.href = address;
    link.click();
  };
  entry("username").click();
  follow("a-link", "");
  expect(openBrowser).not.toHaveBeenCalled();

  follow("a-link", "/help");
  follow("inapp-link", "/go?to=http");
  expect(openBrowser.mock.calls).toEqual([
    [`${AUTH_SERVER_URL}/help`, "_system", "location=yes"],
    ["/go?to=http", "_blank", "location=no"],
  ]);

  entry("Settings").click();
  expect(opened).toEqual([`${location.origin}/account.settings.html?ep=${location.href}`]);
});

test("the web site's own menu takes the place of this one", () => {
  vi.spyOn(assessment_configs, "isApp").mockReturnValue(false);
  initHeader({});
  expect(isShown("#right-menu")).toBe(false);
});

test("signing out hands over to the page", async () => {
  const onLogOut = vi.fn();
  initHeader({ onLogOut });
  entry("Sign Out").click();
  await expect.poll(() => onLogOut.mock.calls.length).toBe(1);
});

test("the assessment pages count what is to do, and the settings page leads back to them", () => {
  state.setItem("totalIncompleteAssignment", 2);
  initAssessmentHeader({ isSCOver: true });
  expect(isShown("#right-menu > .asmt-count-cont")).toBe(true);
  expect(entry("Korvella").matches(".hide")).toBe(true);
  $("#asmtCount").click();
  expect(isShown("#userInfoMenu")).toBe(false);

  entry("Settings").click();
  expect(opened[0]).toContain(`/account.settings.html?ep=${location.href}`);

  state.setItem("totalIncompleteAssignment", 0);
  initAssessmentHeader({});
  expect(isShown("#right-menu > .asmt-count-cont")).toBe(false);
});

test("signing out on an assessment page leaves nothing of the member, unless the service didn't hear", async () => {
  const request = vi.mocked(ajax).mockReturnValue("");
  const kept = () =>
    new Promise((answer) =>
      sharedCache().fetch("score", {
        namespace: "user",
        cachesuccess: answer,
        cachefailure: () => answer(null),
      }),
    );
  await new Promise<void>((done) =>
    sharedCache().store("score", "95", { namespace: "user", cachesuccess: () => done() }),
  );
  state.setItem("uID", 1001);
  initAssessmentHeader({});
  entry("Sign Out").click();
  expect([state.getItem("uID"), await kept(), opened.length]).toEqual([1001, "95", 0]);

  const [settings] = request.mock.calls[0]!;
  expect(settings.url).toBe(`${API_SERVER_URL}/auth/signout`);
  settings.success!({ responseHeader: { status: 0 } }, "success", {} as never);
  await expect.poll(() => opened[0]).toMatch(/\/login\.html$/);
  expect([state.getItem("uID"), await kept()]).toEqual([false, null]);
});

/*
 * Tests the drawn header in a browser, with the real style sheets, from the outside: by clicks,
 * keys and what is then shown. Before each test the home page's header is drawn into an empty
 * body, and the tests then tell it more through the two `init` functions or draw another one over
 * it. What a tap leads to is read from the stored views, from the spied calls and from `opened`,
 * which lists the addresses of page loads.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { opened } from "../../../tests/setup/opened";
import { draw } from "../../platform/markup";
import { phone } from "../../platform/phone";
import { localStore } from "../../platform/storage";
import { goBackInLayer } from "../../platform/windows/layers";
import { sharedCache } from "../../runtime/cache/smart-cache";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import { appLocalStorage } from "../app-state";
import { showModalPopup } from "../notices/pop-ups";
import { appHeader } from "./header";
import { initAssessmentHeader, initHeader } from "./init-header";
import "../../../www/styles/main.css";

// With `spy` the module keeps its real behaviour and its calls are recorded. The sign-out test
// puts answers of its own in place.
vi.mock("../../runtime/requests/fetch-reply", { spy: true });
const home = `${location.origin}/ui/davidivedar/index.html`;
const state = appLocalStorage;
/**
 * The current view first, then the one to go back to.
 */
const views = () => [state.getItem("practice-app-view"), state.getItem("practice-back-view")];

const $ = (selector: string) => document.querySelector<HTMLElement>(selector)!;
/**
 * An element has no boxes while it or a parent has `display: none`, so this sees a hidden menu's
 * contents as hidden too.
 */
const isShown = (selector: string) => $(selector).getClientRects().length > 0;
/**
 * Part of the text is enough: "Korvella" finds the entry as Dashboard and as Report. Despite the
 * `!` the result is undefined when no entry matches, which one test relies on.
 */
const entry = (name: string) =>
  [...document.querySelectorAll<HTMLElement>(".userdropdownitems-app")].find((element) =>
    element.textContent!.includes(name),
  )!;

beforeEach(() => {
  localStore.remove("davidive_dar_config");
  // An assignment count of 0 still draws the entry My Assignments; leaving the count out would
  // drop it.
  draw(appHeader({ isHome: true, title: "Subjects", member: {}, assignments: 0 }), document.body);
});

afterEach(() => {
  vi.restoreAllMocks();
  // The class `slide-left` on the body means an open menu. Left over from one test, it would keep
  // the menu of the next from opening.
  document.body.className = "";
  document.documentElement.className = "";
  draw(null, document.body);
  // The backdrop isn't part of the drawn markup, so drawing nothing doesn't take it away.
  $("#networkErrorModalOverlay")?.remove();
});

test("the menu opens from its icon, holds the focus, and gives it back", async () => {
  // The markup in the name must come out as plain text.
  initHeader({ name: "Ada <b>Winter</b>" });
  expect($(".user-name").textContent).toBe("Ada <b>Winter</b>");
  expect(isShown("#userInfoMenu")).toBe(false);

  $(".for-android").focus();
  await userEvent.keyboard("{Enter}");
  expect(isShown("#userInfoMenu")).toBe(true);
  // The focus starts on the menu itself. The profile link has no `href` and can't be focused, so
  // Tab reaches Subjects first, and Shift+Tab from there goes round to the last entry.
  await userEvent.keyboard("{Tab}");
  expect(document.activeElement).toBe(entry("Subjects"));
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}");
  expect(document.activeElement).toBe(entry("Sign Out"));

  await userEvent.keyboard("{Escape}");
  expect(document.activeElement).toBe($(".for-android"));
  // The menu and backdrop are hidden by a timer after the slide of 200 ms, hence the polling.
  await expect.poll(() => isShown("#userInfoMenu") || isShown("#networkErrorModalOverlay")).toBe(false);
});

test("a message over the open menu leaves it and its backdrop in place", () => {
  initHeader({});
  $(".for-android").click();
  showModalPopup("Hello", "there");
  // While the message is shown, a click on the shared backdrop must not close the menu. The first
  // step back then takes the message alone.
  $("#networkErrorModalOverlay").click();
  expect(goBackInLayer()).toBe(true);
  expect(isShown("#messagePopupModal")).toBe(false);
  expect(isShown("#userInfoMenu")).toBe(true);
  expect(isShown("#networkErrorModalOverlay")).toBe(true);
  // The second step back closes the menu, and the third finds nothing left to close.
  expect([goBackInLayer(), goBackInLayer()]).toEqual([true, false]);
  expect(document.body.className).not.toContain("slide-left");
  $("#messagePopupModal").remove();
});

test("the header follows the page's state, and what others say of it goes before that", () => {
  const [back, others] = [vi.fn(), vi.fn()];
  const header = { title: "Lines", member: { firstName: "Ada", lastName: "Winter" }, assignments: 2 };
  draw(appHeader({ ...header, back }), document.body);
  expect($("#headerText").textContent).toBe("Lines");
  expect($(".user-name").textContent).toBe("Ada Winter");
  expect($("#right-menu > .asmt-count-cont").textContent!.trim()).toBe("2 to do");
  $("#backButton").click();

  // Told twice on purpose: one click must still call the handler once, not once for each telling.
  initHeader({ name: "Ben", backButtonHandler: others });
  initHeader({ name: "Ben", backButtonHandler: others });
  $("#backButton").click();
  // The page now has no back control of its own, so the button is hidden although a handler was
  // told from outside. The name told before still goes before the page's, while the count follows
  // the page because `initHeader` says nothing of it.
  draw(appHeader({ ...header, back: null, assignments: 0 }), document.body);
  expect([back, others].map((heard) => heard.mock.calls.length)).toEqual([1, 1]);
  expect($(".user-name").textContent).toBe("Ben");
  expect($("#backButton").matches(".hidden")).toBe(true);
  expect(isShown("#right-menu > .asmt-count-cont")).toBe(false);
});

test("the page of a guest, or without assignments, has no way to what is missing", () => {
  // A member without data still has a menu, here without the entry for assignments. With null
  // there is no menu at all.
  draw(appHeader({ title: "Lines", member: {} }), document.body);
  expect(entry("My Assignments")).toBeUndefined();
  draw(appHeader({ title: "Lines", member: null }), document.body);
  expect($("#userInfoMenu")).toBeNull();
});

// Each row gives the entry, the season told, the query of the opened address, and the view and way
// back stored afterwards.
test.each([
  ["Subjects", {}, "", ["browse", "dashboard"]],
  ["My Assignments", {}, "?assignmentPage=true", ["assignment", "dashboard"]],
  ["Korvella Dashboard", {}, "", ["enroll", "dashboard"]],
  ["Korvella Report", { isScOver: true, isScEnrolled: true }, "", ["report2017", "dashboard"]],
])("%s opens the home page at its view", async (name, season, query, expected) => {
  state.setItem("practice-app-view", "dashboard");
  initHeader(season);
  entry(name).click();
  expect(views()).toEqual(expected);
  expect(opened).toEqual([home + query]);

  // The same entry again loads the page a second time, but the way back stays "dashboard" and
  // doesn't become the view itself.
  entry(name).click();
  expect(views()).toEqual(expected);
  expect(opened).toHaveLength(2);
});

test("the way back to the subjects starts at their list", () => {
  state.setItem("subject", "math");
  initHeader({});
  entry("Subjects").click();
  // A value that is gone reads as false.
  expect(state.getItem("subject")).toBe(false);
  expect(localStore.get("browseView")).toBe("true");
  entry("Korvella").click();
  expect(localStore.get("browseView")).toBe("false");
});

test("whoever didn't take part in a season that is over finds no entry for it", () => {
  // Enrolment counts as false when it isn't told.
  initHeader({ isScOver: true });
  expect(entry("Korvella").matches(".hide")).toBe(true);
});

test("links lead to the system's browser, the in-app browser or a page of the app", () => {
  const openBrowser = vi.spyOn(phone, "openBrowser").mockReturnValue(null);
  initHeader({ name: "Ada" });
  const link = entry("Help").querySelector("a")!;
  const follow = (className: string, address: string) => {
    link.className = className;
    link.dataset.href = address;
    link.click();
  };
  // The profile's address is empty, and so is the next one: neither opens anything.
  entry("Ada").click();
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
  // The spy has to be in place before `initHeader`, whose redrawing asks it.
  vi.spyOn(assessment_configs, "isApp").mockReturnValue(false);
  initHeader({});
  expect($("#userInfoMenu")).toBeNull();
});

test("the assessment pages count what is to do, and the settings page leads back to them", () => {
  // Stored before the call, since the count is taken when the header is told, not followed
  // afterwards.
  state.setItem("totalIncompleteAssignment", 2);
  initAssessmentHeader({ isSCOver: true });
  expect(isShown("#right-menu > .asmt-count-cont")).toBe(true);
  expect(entry("Korvella").matches(".hide")).toBe(true);
  entry("Settings").click();
  expect(opened[0]).toContain(`/account.settings.html?ep=${location.href}`);

  state.setItem("totalIncompleteAssignment", 0);
  initAssessmentHeader({});
  expect(isShown("#right-menu > .asmt-count-cont")).toBe(false);
});

test.each([true, false])("signing out leaves nothing of the member, answered: %s", async (isAnswered) => {
  // Calls from the row before would otherwise be counted again below.
  const request = vi.mocked(fetchReply).mockClear();
  if (isAnswered) request.mockResolvedValue({});
  else request.mockRejectedValue(new Error("Lost"));
  // A miss answers null instead of failing, so that it can be compared like a value.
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
  $(".for-android").click();
  entry("Sign Out").click();
  // The second tap comes while the request is under way and must not send another.
  entry("Sign Out").click();
  expect(request.mock.calls.map(([address]) => address)).toEqual(["/auth/signout"]);
  expect(isShown(".sign-out .loader")).toBe(true);
  await expect.poll(() => opened[0]).toMatch(/\/login\.html$/);
  expect([localStore.get("davidive_dar_config"), await kept()]).toEqual([null, null]);

  const onLogOut = vi.fn();
  // A handler of the page's own takes the place of opening the sign-in page, so `opened` keeps its
  // one address from before.
  initHeader({ onLogOut });
  entry("Sign Out").click();
  await expect.poll(() => onLogOut.mock.calls.length).toBe(1);
  expect(opened).toHaveLength(1);
});

/*
 * Runs the header's parts against a small page that is rebuilt before each test: browser
 * detection, the side menu, title bar events, signing out and the seasonal greeting. Time, window
 * width and the toolkit are replaced where a test depends on them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { checkBrowser, warnOfOldBrowser } from "./browser";
import { greet } from "./holiday";
import { navigation } from "./navigation";

/**
 * Offers just what looking for notifications asks of a member; for a guest that ends before the
 * view is loaded.
 */
const guest = { getUser: async () => ({ isLoggedIn: () => false }) } as unknown as Parameters<
  typeof navigation
>[0];

// New markup drops the listeners on its elements, but those on document and window outlive a test.
// The body's class has to be reset separately, since innerHTML doesn't touch it.
beforeEach(() => {
  document.body.innerHTML = `
    <header>
      <div id="browserDetect" class="hide"><b id="browserVersion"></b><a href="#">Close</a></div>
      <button id="side-reveal-icon"></button>
      <nav><ul id="top-bar-left-section"><li class="side-bar-expanded expanded"></li></ul></nav>
      <p><button class="js-header-overlay" hidden></button></p>
      <a href="#out?/account/signout">Sign out</a>
    </header>
    <div id="overlay-container"></div><footer></footer>`;
  document.body.className = "";
});

// Without a Trident number the engine is NaN, so both comparisons with it fail and version 7 is
// old for being below 11. With Trident 7, version 7 is 0 ahead, less than 4, hence compatibility;
// version 11 is exactly 4 ahead and fine.
test.each([
  ["an older one", "Mozilla/5.0 (compatible; MSIE 10.0; Trident/6.0)", "old"],
  ["without a word of its engine", "Mozilla/4.0 (compatible; MSIE 7.0)", "old"],
  ["one that pretends to be older", "Mozilla/4.0 (compatible; MSIE 7.0; Trident/7.0)", "compatibility"],
  ["the last of its kind", "Mozilla/5.0 (Trident/7.0; rv:11.0) like Gecko", "fine"],
  ["any other", "Mozilla/5.0 (X11) Gecko/20100101 Firefox/110.0", null],
])("browsers: %s", (_, userAgent, found) => {
  expect(checkBrowser(userAgent)).toBe(found);
});

test("whoever has an old browser is told where there are newer ones", () => {
  warnOfOldBrowser("Mozilla/4.0 (compatible; MSIE 7.0)");
  const banner = document.getElementById("browserDetect")!;
  expect(banner.textContent).toContain("Please upgrade to the latest version for a better experience.");
  expect(banner.checkVisibility()).toBe(true);
  // The upgrade link was put in before the banner's own, so the second link is the one that closes
  // it.
  banner.querySelectorAll("a")[1]!.click();
  expect(banner.checkVisibility()).toBe(false);
  document.documentElement.classList.remove("ie");
});

test("the side menu slides away in half a second, and with a wider window", () => {
  vi.useFakeTimers();
  navigation(guest).init();
  // Initialised twice on purpose: were the icon's listener added again, one click would open the
  // menu and at once begin to close it.
  navigation(guest).init();
  const icon = document.getElementById("side-reveal-icon")!;
  const isOpen = () => [document.body, document.querySelector("footer")!].map(({ className }) => className);
  icon.click();
  expect(isOpen()).toEqual(["side-bar-active nav-visible-body", "hide-important"]);
  icon.click();
  vi.advanceTimersByTime(499);
  expect(isOpen()[0]).toContain("side-bar-active");
  vi.advanceTimersByTime(1);
  expect(isOpen()).toEqual(["", ""]);
  expect(document.querySelector(".expanded")).toBeNull();

  icon.click();
  // 768 is the first width that counts as wide, so the resize closes the open menu through its
  // icon.
  vi.spyOn(window, "innerWidth", "get").mockReturnValue(768);
  window.dispatchEvent(new Event("resize"));
  vi.advanceTimersByTime(500);
  expect(isOpen()).toEqual(["", ""]);
  vi.useRealTimers();
});

test("other scripts of the site move the title bar by the events of their toolkit", () => {
  const heard: Record<string, () => void> = {};
  // Returns itself from off, because on is chained to it, and keeps each listener by its type so
  // that the test can call it.
  const wrapped = {
    off: () => wrapped,
    on: (type: string, listener: () => void) => Object.assign(heard, { [type]: listener }),
  };
  vi.stubGlobal("$", () => wrapped);
  navigation(guest).init();
  const { classList } = document.querySelector("header")!;
  heard["hide.small.navigation"]!();
  expect(classList.contains("hide-title-bar")).toBe(true);
  heard["show.small.navigation"]!();
  expect(classList.contains("hide-title-bar")).toBe(false);
  vi.unstubAllGlobals();
});

test("signing out forgets the member, and nothing else", () => {
  localStorage.clear();
  // The first name is on the list of kept data, the second matches by containing "collabBooks",
  // and the third does neither.
  for (const name of ["userResponse", "my-collabBooks-7", "currentUserID"]) localStorage.setItem(name, "1");
  navigation(guest).init();
  document.querySelector<HTMLElement>("[href*=signout]")!.click();
  expect(Object.keys(localStorage)).toEqual(["currentUserID"]);
});

test("greetings go with their season", () => {
  const found = () => document.querySelectorAll(".js-header-overlay, #overlay-container").length;
  // Months count from zero, so these are 29 and 31 December, on either side of the end date.
  greet(new Date(2015, 11, 29));
  expect(found()).toBe(2);
  greet(new Date(2015, 11, 31));
  expect(found()).toBe(0);
});

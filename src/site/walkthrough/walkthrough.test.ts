/*
 * Runs the walkthrough in a real page, with clicks and touches as a visitor would make them. The
 * first test follows the slides of a plain visit through moving, closing and a second start; the
 * other covers the markers and the start button on a learning platform. Both look at what is
 * visible and at the attributes for events, not at the inner state.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { writeCookie } from "../../platform/storage";
import { AdaptiveWalkthrough } from "./walkthrough";

beforeEach(() => {
  // An age of 0 drops the cookie, so each test begins as in a browser that hasn't shown the
  // slides.
  writeCookie("walkthrough", "", { maxAge: 0 });
  document.body.innerHTML = `<div id="walkthrough"><div id="place"></div></div>
    <div id="assignment-full-page" style="display: none"></div>`;
});

/**
 * `checkVisibility` takes the ancestors into account, so an element in a hidden parent isn't seen
 * either.
 */
const seen = (selector: string) =>
  [...document.querySelectorAll<HTMLElement>(selector)].filter((element) => element.checkVisibility());
const tap = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();
const container = () => document.getElementById("place")!;

/**
 * Moves one finger sideways from 300; a negative distance goes to the next slide.
 */
function swipe(by: number): void {
  const row = document.querySelector(".slides")!;
  const touch = (clientX: number) => new Touch({ identifier: 1, target: row, clientX, clientY: 100 });
  row.dispatchEvent(new TouchEvent("touchstart", { touches: [touch(300)], changedTouches: [touch(300)] }));
  row.dispatchEvent(new TouchEvent("touchend", { changedTouches: [touch(300 + by)] }));
}
const current = () => document.querySelector(".dot.current")?.getAttribute("data-ov-walkthrough_slide");

test("a browser shows the slides once by itself, and stays on them", () => {
  const slides = new AdaptiveWalkthrough();
  expect(slides.init({ container: container() })).toBe(true);
  expect(seen("#walkthrough")).toHaveLength(1);
  swipe(100);
  expect(current()).toBe("1");
  // Five swipes for four slides: the last ones must not lead past the end.
  for (const _ of "12345") swipe(-100);
  expect(current()).toBe("4");
  expect(document.querySelector<HTMLElement>(".slide-arrow.next")!.hidden).toBe(true);
  tap(".dot.position-3");
  const arrows = [...document.querySelectorAll(".slide-arrow")].map((arrow) =>
    arrow.getAttribute("data-ov-desc"),
  );
  expect(arrows).toEqual(["walkthrough left slide 3", "walkthrough right slide 3"]);

  tap("[title=Close]");
  // Closing hides the walkthrough, shows the assignment instead and goes back to the first slide.
  expect([seen("#walkthrough").length, seen("#assignment-full-page").length, current()]).toEqual([0, 1, "1"]);
  // The first start left the cookie, so this one stays hidden. It still draws, and four dots
  // rather than eight show that the earlier drawing was removed.
  expect(slides.init({ container: container() })).toBe(false);
  expect([seen("#walkthrough").length, document.querySelectorAll(".dot").length]).toEqual([0, 4]);
});

test("numbers explain themselves one at a time, and the start is the page's", () => {
  const success = vi.fn();
  // A context selects the platform's slides, the ones with markers.
  new AdaptiveWalkthrough().init({ container: container(), context: "ltiApp", success });
  const message = () => document.querySelector(".walkthrough-message")?.textContent?.slice(0, 12);
  // The second "1" in a row closes its message, hence the undefined below.
  const said = ["1", "2", "1", "1", "2"].map((number) => {
    tap(`#img_cont0 .walkthrough-marker:nth-of-type(${number}) > button`);
    return message();
  });
  expect(said).toEqual(["Students nee", "Question dif", "Students nee", undefined, "Question dif"]);
  // A click outside the markers closes the message through the listener on the document.
  document.body.click();
  expect(message()).toBeUndefined();
  tap(".walkthrough-start");
  expect([success.mock.calls.length, seen("#place").length]).toEqual([1, 0]);
});

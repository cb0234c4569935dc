/*
 * Runs the panel of recommended resources in a laid-out page against a service with prepared
 * replies. A test queues its reply with `answerNext` before it calls `show`, because the panel
 * sends its request as soon as it is shown. `show` resolves when the panel reports the end of that
 * request, so the checks after it see the drawn result. The tests share `container`, which is made
 * anew for each of them.
 */
import "../../www/styles/main.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { swipe } from "../../tests/setup/finger";
import { answerNext, received } from "../../tests/setup/service";
import { showRecommended } from "./panel";

const path = "/vbd/get/recommendations";
/**
 * The title also serves as id and handle, so a check can tell by one word which resource was
 * drawn, opened or recorded.
 */
const resource = (artifactType: string, title: string, assessmentScore?: number) => ({
  artifactID: title,
  artifactType,
  handle: title,
  title,
  type: { name: artifactType },
  perma: `/${artifactType}/${title}`,
  domain: { encodedID: "MAT.ALG.130", handle: "Lines", branchInfo: { handle: "Algebra" } },
  assessmentScore,
});
/**
 * Five resources, of which the practice gets no tile. The two lessons show that their order is
 * reversed, and the scores 59.4 and 59.5 lie on either side of the limit for being shown.
 */
const modalities = [
  resource("lecture", "video", 59.4),
  resource("asmtpractice", "practice"),
  resource("lesson", "first lesson", 59.5),
  resource("lesson", "second lesson"),
  resource("rwa", "real world", 84),
];

let container: HTMLElement;
const tiles = () => [...container.querySelectorAll<HTMLElement>(".modality-tile")];
/**
 * `settings` is spread last and can replace the defaults. A test that passed its own `drawn` would
 * leave this promise pending.
 */
const show = (settings = {}) =>
  new Promise<void>((drawn) => {
    showRecommended(container, { encodedID: "MAT.ALG.130", instanceID: "attempt", drawn, ...settings });
  });

beforeEach(() => {
  container = document.createElement("div");
  // At 360 pixels `tilesFitting` gives floor(360 / 140) = 2 tiles side by side, which the
  // positions expected below rely on.
  container.style.width = "360px";
  document.body.append(container);
});
afterEach(() => {
  container.remove();
  // Also here, so that a test that fails while the clock is replaced doesn't leave it so for the
  // next one.
  vi.useRealTimers();
});

test("lessons come first, and a score worth saying is said", async () => {
  await answerNext(path, { response: { modalities } });
  await show();
  expect(tiles().map((tile) => tile.querySelector(".title")!.textContent)).toEqual([
    "second lesson",
    "first lesson",
    "video",
    "real world",
  ]);
  // In tile order: no score, 59.5 rounded to 60, 59.4 too low to be shown, and 84.
  expect(tiles().map((tile) => tile.querySelector(".percentScore")?.textContent)).toEqual([
    undefined,
    "60%",
    undefined,
    "84%",
  ]);
  // Counts the whole reply, including the practice that has no tile.
  expect(localStorage.getItem("totalRecommendations")).toBe("5");
});

test("arrows and fingers move the tiles one by one, as far as there are any", async () => {
  await answerNext(path, { response: { modalities } });
  await show();
  const arrow = (way: string) => container.querySelector<HTMLElement>(`.slide-arrow.${way}`)!;
  const inSight = () => {
    const { left, right } = container.getBoundingClientRect();
    // One pixel of tolerance, as scrolling can end on a fraction of a pixel.
    const isInSight = (tile: HTMLElement) =>
      tile.getBoundingClientRect().left >= left - 1 && tile.getBoundingClientRect().right <= right + 1;
    return tiles().flatMap((tile, index) => (isInSight(tile) ? index : []));
  };
  await expect.poll(inSight).toEqual([0, 1]);
  expect(arrow("previous").hidden).toBe(true);
  // Two clicks, faster than the strip can scroll.
  arrow("next").click();
  // With four tiles and two in sight, the last place is 2. The second click has to count from the
  // place that the first one set, not from where the strip has scrolled to.
  arrow("next").click();
  // The arrow follows the panel's state at once, while the tiles have to be polled until the
  // scrolling ends.
  expect(arrow("next").hidden).toBe(true);
  await expect.poll(inSight).toEqual([2, 3]);

  const { left, top } = container.querySelector(".tile-strip")!.getBoundingClientRect();
  // The finger moves 120 pixels to the right, which brings back one earlier tile: from 2 and 3 to
  // 1 and 2.
  await swipe([left + 100, top + 60], [left + 220, top + 60]);
  await expect.poll(inSight).toEqual([1, 2]);
  await expect.poll(() => arrow("next").hidden).toBe(false);
});

test("two taps within a second open a resource once, and are recorded once", async () => {
  await answerNext(path, { response: { modalities } });
  const open = vi.fn();
  await show({ open, instanceID: "two-taps" });
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const [lesson, other] = tiles();
  lesson!.click();
  vi.advanceTimersByTime(500);
  lesson!.click();
  expect(open).toHaveBeenCalledTimes(1);
  other!.click();
  expect(open).toHaveBeenCalledTimes(2);
  // This tap comes 1100 ms after the first one. It opens again because the ignored tap at 500 ms
  // doesn't start a new second, which would last until 1500 ms.
  vi.advanceTimersByTime(600);
  lesson!.click();
  expect(open.mock.lastCall![0]).toMatchObject({
    handle: "second lesson",
    context: "Lines",
    branch: "algebra",
    url: "/algebra/Lines/lesson/second lesson?referrer=assessment_dashboard_page_app",
  });
  vi.useRealTimers();
  // Counts only what was recorded for this test's own `instanceID`.
  const taken = async () =>
    (await received("/vbd/record/userAction"))
      .filter(({ query }) => query.instanceID === "two-taps")
      .map(({ query }) => query.userAction);
  // Four taps, three records: the ignored tap leaves none.
  await expect.poll(taken).toEqual(["second lesson", "first lesson", "second lesson"]);
});

test.each([
  ["lost", { drop: true }, /connection|network/i],
  ["refused", { status: 10001, response: { message: "Come back later." } }, /Come back later\./],
])("a request that is %s can be repeated", async (_, answer, says) => {
  await answerNext(path, answer);
  await show();
  expect(container.textContent).toMatch(says);
  await answerNext(path, { response: { modalities } });
  // The promise of `show` is already settled by the failed request, so the result of the repeated
  // one has to be polled.
  [...container.querySelectorAll("button")].find(({ textContent }) => textContent === "Try again")!.click();
  await expect.poll(() => tiles().length).toBe(4);
});

test("guests are told to sign in; a concept without resources has no panel", async () => {
  await answerNext(path, { status: 1009 });
  await show({ title: "Study" });
  expect(container.textContent).toContain("Please login to view recommendations!!!");
  // The second panel takes the place of the first in the same container. The empty text shows that
  // even the title "Study" is left out.
  await answerNext(path, { response: { modalities: [] } });
  await show({ title: "Study" });
  expect(container.textContent).toBe("");
});

import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { cdp } from "vitest/browser";
import { refuseSecondTaps } from "./second-tap";

refuseSecondTaps();

/** Taps as fast as possible: `userEvent` would wait until the page is ready. */
async function tap([x, y]: [number, number]): Promise<void> {
  const frame = window.frameElement!.getBoundingClientRect();
  const scale = frame.width / innerWidth;
  const place = { x: frame.left + x * scale, y: frame.top + y * scale };
  for (const type of ["mousePressed", "mouseReleased"] as const)
    await cdp().send("Input.dispatchMouseEvent", { type, ...place, button: "left", clickCount: 1 });
}

let taps: string[];
const tapped = (name: string) => () => void taps.push(name);

/** Each test taps at a place of its own, since that of the test before may still be covered. */
let left = 0;
const here = (): [number, number] => [left + 40, 40];

function button(name: string, onTap: () => void): HTMLButtonElement {
  const element = document.createElement("button");
  element.textContent = name;
  element.style.cssText = `position: fixed; inset: 0 auto auto ${left}px; width: 80px; height: 80px`;
  element.onclick = onTap;
  return element;
}

beforeEach(() => {
  taps = [];
  left += 90;
  // However long this machine takes for a tap, the next one comes soon after it.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
});
afterEach(() => void vi.useRealTimers());

test.each([
  ["at once", (show: () => void) => show()],
  [
    "with a later picture",
    (show: () => void) => void requestAnimationFrame(() => requestAnimationFrame(show)),
  ],
  [
    "on a phone that is busy meanwhile",
    (show: () => void) => {
      show();
      for (const start = performance.now(); performance.now() < start + 400; );
    },
  ],
])("a second tap doesn't reach what the first one brings %s", async (_, bring) => {
  const late = button("late", tapped("late"));
  const early = button("early", () => {
    tapped("early")();
    bring(() => early.replaceWith(late));
  });
  document.body.append(early);
  await tap(here());
  await expect.poll(() => late.isConnected).toBe(true);
  await tap(here());
  expect(taps.filter((name) => name === "late")).toEqual([]);

  vi.runAllTimers();
  await expect.poll(() => document.elementFromPoint(...here())).toBe(late);
  await tap(here());
  await expect.poll(() => taps.at(-1)).toBe("late");
  late.remove();
});

test("what stays under the finger takes every tap", async () => {
  const key = button("7", tapped("7"));
  document.body.append(key);
  for (const _ of "123") await tap(here());
  await expect.poll(() => taps).toEqual(["7", "7", "7"]);
  key.remove();
});

test("the words beside a box tick it", async () => {
  const label = document.createElement("label");
  label.style.cssText = "position: fixed; inset: 200px auto auto 0";
  label.innerHTML = `Algebra, at length <input type="checkbox">`;
  document.body.append(label);
  await tap([10, 210]);
  await expect.poll(() => label.querySelector("input")!.checked).toBe(true);
  label.remove();
});

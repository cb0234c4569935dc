import { cdp } from "vitest/browser";

type Point = [x: number, y: number];

/**
 * Swipes with real touch events, so that the browser scrolls or cancels as on a phone. Points are those of this page.
 */
export async function swipe(...path: Point[]): Promise<void> {
  const frame = window.frameElement!.getBoundingClientRect();
  const scale = frame.width / innerWidth;
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", point?: Point) =>
    cdp().send("Input.dispatchTouchEvent", {
      type,
      touchPoints: point ? [{ x: frame.left + point[0] * scale, y: frame.top + point[1] * scale }] : [],
    });
  await touch("touchStart", path[0]);
  for (const [at, to] of path.entries()) {
    const from = path[at - 1] ?? to;
    for (let step = 1; step <= 6; step++) {
      await touch("touchMove", [
        from[0] + ((to[0] - from[0]) * step) / 6,
        from[1] + ((to[1] - from[1]) * step) / 6,
      ]);
    }
  }
  await touch("touchEnd");
}

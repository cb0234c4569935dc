import type { Page } from "@playwright/test";

type Point = [x: number, y: number];

/** A finger that wipes from one point of the screen to another. */
export async function wipe(page: Page, from: Point, to: Point): Promise<void> {
  const client = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...points: Point[]) =>
    client.send("Input.dispatchTouchEvent", { type, touchPoints: points.map(([x, y]) => ({ x, y })) });
  await touch("touchStart", from);
  for (let step = 1; step <= 8; step++) {
    const on = (axis: 0 | 1) => from[axis] + ((to[axis] - from[axis]) * step) / 8;
    await touch("touchMove", [on(0), on(1)]);
  }
  // A finger that lifts while it moves throws the page, and the next tap would only stop that.
  await page.waitForTimeout(100);
  await touch("touchMove", to);
  await touch("touchEnd");
}

import { afterEach, expect, test, vi } from "vitest";
import { timer } from "./timer";

afterEach(() => void vi.useRealTimers());

test("a countdown ticks to its end, and stands still in between", () => {
  vi.useFakeTimers();
  const times: string[] = [];
  const tick = (...time: string[]) => times.push(time.join(":"));
  timer.set(3601, tick);
  vi.advanceTimersByTime(2000);
  timer.stop();
  vi.advanceTimersByTime(5000);
  expect(times).toEqual(["0 1:00:0 1", "0 1:00:00", "00:59:59"]);

  timer.start(tick);
  vi.advanceTimersByTime(1000);
  expect(times.at(-1)).toBe("00:59:58");

  times.length = 0;
  timer.set(1, tick);
  vi.advanceTimersByTime(5000);
  expect(times).toEqual(["00:00:0 1", "00:00:00"]);
});

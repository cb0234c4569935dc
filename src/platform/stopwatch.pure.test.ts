/*
 * Runs the stopwatch and the alarm on fake timers, which replace performance.now() as well, so
 * time passes only where a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startAlarm, startStopwatch } from "./stopwatch";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("only the time that the question is seen counts", () => {
  const watch = startStopwatch();
  vi.advanceTimersByTime(10_000);
  watch.pause();
  vi.advanceTimersByTime(60_000);
  watch.resume();
  vi.advanceTimersByTime(5_900);
  watch.stop();
  watch.resume();
  vi.advanceTimersByTime(9_000);
  // 10 s before the pause and 5.9 s after it make 15.9, rounded down; the last 9 s are lost
  // because resume() does nothing after stop().
  expect(watch.seconds()).toBe(15);
});

test("an alarm waits while it is paused, and can be put off when it goes off", () => {
  const acted = vi.fn();
  const alarm = startAlarm(30_000, acted);
  vi.advanceTimersByTime(10_000);
  alarm.pause();
  vi.advanceTimersByTime(20_000);
  alarm.resume();
  vi.advanceTimersByTime(19_999);
  expect(acted).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(acted).toHaveBeenCalledTimes(1);
  // Nothing is left of the 30 s, so resuming fires at the next tick.
  alarm.resume();
  vi.advanceTimersByTime(0);
  expect(acted).toHaveBeenCalledTimes(2);
  alarm.cancel();
  alarm.resume();
  vi.advanceTimersByTime(99_999);
  expect(acted).toHaveBeenCalledTimes(2);
});

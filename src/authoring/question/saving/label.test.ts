import { expect, test, vi } from "vitest";
import { draw } from "../../../platform/markup";
import { firstState, nothingSaved } from "../state";
import { start, update } from "../store";
import { countFromSave, savedAgo, savedLabel } from "./label";

const [minute, hour, day] = [60, 3600, 86_400];

test.each([
  [0, "Question saved"],
  [30, "Saved 30 second(s) ago"],
  [90, "Saved 1 min(s) ago"],
  [2 * minute, "Saved 2 min(s) ago"],
  [59 * minute, "Saved 59 min(s) ago"],
  [23 * hour, "Saved 23 hour(s) ago"],
  [2 * day, "Saved 2 day(s) ago"],
])("after %d seconds: %s", (seconds, text) => {
  expect(savedAgo(seconds * 1000)).toBe(text);
});

test("the half minutes count from the last save", () => {
  vi.useFakeTimers();
  const label = document.createElement("div");
  start((state) => {
    draw(savedLabel(state), label);
    countFromSave(state);
  }, firstState);
  for (const _ of "12") {
    update({ saving: { ...nothingSaved, savedAt: Date.now() } });
    vi.advanceTimersByTime(29_000);
    expect(label.textContent).toContain("Question saved");
    vi.advanceTimersByTime(1000);
    expect(label.textContent).toContain("Saved 30 second(s) ago");
    vi.advanceTimersByTime(10_000);
  }
  vi.useRealTimers();
});

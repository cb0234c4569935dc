import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { loadPage } from "../address/hand-off";
import { bindForLoad, bindForResize, resize, scrollWindow } from "./frame-size";
import type { AssessmentFrameListener } from "./frames";

describe("the size asked of the host", () => {
  const host = { resize: vi.fn() };
  const page = document.createElement("div");
  bindForResize();

  beforeEach(() => {
    host.resize.mockClear();
    window.assessmentFrameListener = host;
    document.body.style.cssText = "width: 800px; margin: 0; padding: 0";
    document.body.append(page);
  });
  afterEach(() => {
    window.assessmentFrameListener = undefined;
    page.replaceChildren();
    page.remove();
  });

  test.each<[number, Parameters<typeof resize>[0], number]>([
    [100, undefined, 300],
    [500, { height: 1000 }, 1000],
    [500, { height: 200 }, 550],
    [1500, { reduceSpace: true, _height: 120 }, 300],
    [1500, { reduceSpace: true, _height: 700 }, 700],
    [1500, { reduceSpace: true }, 1550],
  ])("a page %d px high, asked with %o: %d px", (height, asked, expected) => {
    page.style.height = `${height}px`;
    resize(asked);
    const reduceSpace = asked?.reduceSpace ?? false;
    expect(host.resize.mock.calls).toEqual([
      [{ width: 800, height: expected, noPadding: false, reduceSpace }],
    ]);
  });

  test("an open dialog counts with its place in the page", () => {
    page.style.height = "400px";
    page.innerHTML = `<div class="reveal-modal open" style="position: absolute; top: 100px; height: 600px"></div>`;
    resize({ modal: true });
    expect(host.resize.mock.calls[0]?.[0].height).toBe(750);
  });

  test("a frame that is folded away asks only once it is unfolded", () => {
    vi.useFakeTimers();
    page.style.height = "700px";
    const width = vi.spyOn(window, "innerWidth", "get").mockReturnValue(0);
    resize({ height: 3700 });
    width.mockRestore();
    expect(host.resize).not.toHaveBeenCalled();
    window.dispatchEvent(new Event("resize"));
    vi.runAllTimers();
    expect(host.resize.mock.calls.map(([{ height }]) => height)).toEqual([750]);
    vi.useRealTimers();
  });

  test("the watch ends once the page has settled", () => {
    vi.useFakeTimers();
    bindForLoad();
    vi.advanceTimersByTime(10_000);
    expect(host.resize).toHaveBeenCalledTimes(2);
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
  });
});

test("a page of another origin around this one raises nothing", () => {
  const foreign = {
    get assessmentFrameListener(): AssessmentFrameListener {
      throw new DOMException("Blocked");
    },
  };
  vi.spyOn(window, "parent", "get").mockReturnValue(foreign as unknown as Window & typeof globalThis);
  resize();
  scrollWindow();
  loadPage({ page: "testDetails" });
  vi.restoreAllMocks();
});

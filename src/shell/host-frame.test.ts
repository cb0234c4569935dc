import { afterEach, expect, test, vi } from "vitest";
import { resizeDesktopIframe, resizeDesktopIframeWithElement, triggerAFLEvent } from "./host-frame";

// The test runner frames this page, as the web site does.
const host = window.parent;
const frame = host.document.createElement("div");
frame.id = "assessmentFrame";

afterEach(() => {
  frame.remove();
  host.assessmentFrameListener = undefined;
  vi.restoreAllMocks();
});

test("the host's frame follows the page, or one element of it", () => {
  host.document.body.append(frame);
  document.body.innerHTML = `<div style="height: 300px"><p id="part" style="height: 120px; margin: 0"></p></div>`;
  resizeDesktopIframe();
  expect(frame.style.height).toBe(`${document.body.offsetHeight + 50}px`);
  resizeDesktopIframeWithElement("part");
  expect(frame.style.height).toBe("120px");
  resizeDesktopIframeWithElement("missing");
  expect(frame.style.height).toBe("120px");
});

test("the host hears of the page's events", () => {
  const trigger = vi.fn();
  host.assessmentFrameListener = { trigger };
  const event = { type: "summerPageChange", pagePath: "/week" };
  triggerAFLEvent(event);
  expect(trigger).toHaveBeenCalledExactlyOnceWith(event);
});

test("a host without frame or listener, or of another origin, is left alone", () => {
  const askAll = () => {
    resizeDesktopIframe();
    triggerAFLEvent({ type: "summerPageChange" });
  };
  askAll();
  const foreign = new Proxy({} as Window, {
    get() {
      throw new DOMException("Blocked a frame", "SecurityError");
    },
  });
  vi.spyOn(window, "parent", "get").mockReturnValue(foreign as typeof window.parent);
  askAll();
});

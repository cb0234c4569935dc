import type { AssessmentFrameListener } from "../runtime/frame/frames";
import { frameHost } from "../runtime/frame/host";

/** The web site's frame that holds this page; null in a page of its own or under a foreign one. */
export function hostFrame(): HTMLElement | null {
  if (window === window.top) return null;
  try {
    return window.parent.document.getElementById("assessmentFrame");
  } catch {
    return null;
  }
}

function setHostFrameHeight(measure: () => number): void {
  const frame = hostFrame();
  if (!frame) return;
  frame.style.height = "0"; // a page that fills its frame would measure the frame
  frame.style.height = `${measure()}px`;
}

export function resizeDesktopIframe(): void {
  setHostFrameHeight(() => document.body.offsetHeight + 50);
}

export function resizeDesktopIframeWithElement(id: string): void {
  const element = document.getElementById(id);
  if (element) setHostFrameHeight(() => element.offsetHeight);
}

type HostEvent = Parameters<NonNullable<AssessmentFrameListener["trigger"]>>[0];

export function triggerAFLEvent(event: HostEvent): void {
  if (window === window.top) return;
  frameHost().trigger?.(event);
}

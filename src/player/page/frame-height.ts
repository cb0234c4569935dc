import { resize } from "../../runtime/frame/frame-size";
import { getAssessmentFrameListener } from "../../runtime/frame/frames";
import { player } from "../store";

/** Keeps the height of the host's frame in step with what the page shows. */
export function resizeWindow({ noPadding = false } = {}): void {
  if (!getAssessmentFrameListener()) return;
  const shown = player().controls.mobileView ? document.getElementById("container") : document.body;
  const height = shown?.offsetHeight ?? 0;
  // Only ever asks for more height: hosts add a margin to each request, so that the frame would grow and grow.
  if (window.innerHeight < height) resize({ height: height + 50, noPadding });
}

/** The frame in which the quiz builder shows its preview. */
export function builderFrame(): HTMLElement | null {
  const frame = window.frameElement; // null also where the host is of another origin
  return frame?.id === "testContainer" ? (frame as HTMLElement) : null;
}

/** Fits the frame of the quiz builder's preview, which doesn't follow its page. */
export function resizeTestpreview(): void {
  const frame = builderFrame();
  const container = document.getElementById("container");
  // Without a question there is nothing to fit: a message keeps the room that it had.
  if (!frame || !container?.offsetHeight) return;
  const room = container.querySelector(".display-text img") ? 400 : 200;
  frame.style.height = `${container.offsetHeight + room}px`;
}
